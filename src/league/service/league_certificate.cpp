/*
 * Keeps one file with the league's private key and, after it, its self-signed certificates, the
 * one in use first. leagueCertificate reads the file, takes the oldest certificate that fits the
 * names and the date, or signs a new one with the same key, and writes the file only if its
 * content changes. keysOf loads that file later for the TLS connections and first compares it with
 * what the league's file says. As the key outlives its certificates, the pinned key stays the same
 * when a certificate is replaced.
 */
#include "league_certificate.h"

#include "failure.h"
#include "log.h"
#include "whole_file.h"

#include <QDir>
#include <QHostAddress>
#include <QRegularExpression>
#include <QSslCertificate>
#include <QSslKey>

#include <openssl/err.h>
#include <openssl/pem.h>
#include <openssl/rsa.h>
#include <openssl/x509v3.h>

#include <algorithm>

namespace {

constexpr int keyBits = 3072;  // the game compares the key in a form of this length
// Depends on keyBits: the modulus has 384 bytes, a leading zero and a header of 4, which is 389;
// the exponent 65537 adds 5 and the outer header 4, together 398.
constexpr int keyBytes = 398;  // the same as PKCS#1, at the end of the certificate's own form
constexpr int validDays = 3650;
constexpr int earlierDays = 30;  // for players whose clocks are slow

// Lets a unique_ptr free an OpenSSL object with that object's own function, also when check throws
// halfway.
template <class Thing, void (*release)(Thing*)>
struct Release {
    void operator()(Thing* thing) const { release(thing); }
};
void freeBio(BIO* bio) { BIO_free_all(bio); }
using Key = std::unique_ptr<EVP_PKEY, Release<EVP_PKEY, EVP_PKEY_free>>;
using Certificate = std::unique_ptr<X509, Release<X509, X509_free>>;
using Extension = std::unique_ptr<X509_EXTENSION, Release<X509_EXTENSION, X509_EXTENSION_free>>;
using Memory = std::unique_ptr<BIO, Release<BIO, freeBio>>;

// The message is the earliest error in OpenSSL's queue for this thread, which is taken off the
// queue by reading it.
void check(bool isDone) {
    if (!isDone) throw Failure(QString("The certificate: ") + ERR_error_string(ERR_get_error(), nullptr));
}

/// As certificates write them: "DNS:localhost,IP:127.0.0.1"
QString alternativeNames(const QStringList& names) {
    // A comma in a name would start another entry in the extension's text, so a name with any
    // character outside this set ends in a Failure.
    static const QRegularExpression usual("^[A-Za-z0-9.:-]+$");
    QStringList written = {"DNS:localhost", "IP:127.0.0.1"};
    for (const QString& name : names) {
        if (!usual.match(name).hasMatch()) throw Failure("This is no machine's name: " + name);
        const QString entry = (QHostAddress(name).isNull() ? "DNS:" : "IP:") + name;
        if (!written.contains(entry)) written.append(entry);
    }
    return written.join(',');
}

void extend(X509* certificate, int kind, const QByteArray& value) {
    X509V3_CTX context;
    X509V3_set_ctx_nodb(&context);
    // The certificate is passed as issuer and as subject, because it signs itself.
    X509V3_set_ctx(&context, certificate, certificate, nullptr, nullptr, 0);
    const Extension extension(X509V3_EXT_conf_nid(nullptr, &context, kind, value.constData()));
    // X509_add_ext adds a copy, so the extension made here is still ours to free.
    check(extension && X509_add_ext(certificate, extension.get(), -1) == 1);
}

QByteArray text(BIO* memory) {
    char* data = nullptr;
    const long size = BIO_get_mem_data(memory, &data);
    // The pointer leads into the BIO's own buffer, so the bytes are copied before the BIO is
    // freed.
    return {data, static_cast<qsizetype>(size)};
}

/// Key and certificate, PEM
QByteArray makeKeys(const QByteArray& oldKeys, const QString& names, const QDateTime& now) {
    Key key;
    // A file that has content but no readable key ends in a Failure at the check below; it isn't
    // replaced by a new key, which games elsewhere wouldn't know.
    if (!oldKeys.isEmpty()) {
        const Memory source(BIO_new_mem_buf(oldKeys.constData(), static_cast<int>(oldKeys.size())));
        key.reset(PEM_read_bio_PrivateKey(source.get(), nullptr, nullptr, nullptr));
    } else {
        key.reset(EVP_RSA_gen(keyBits));
    }
    check(key != nullptr);

    const Certificate certificate(X509_new());
    X509* it = certificate.get();
    // X.509 counts its versions from 0, and extensions need version 3.
    constexpr long version3 = 2;
    const qint64 serial = QDateTime::currentMSecsSinceEpoch();
    const auto setDay = [&](ASN1_TIME* time, int days) {
        return ASN1_TIME_set(time, now.addDays(days).toSecsSinceEpoch());
    };
    check(it && X509_set_version(it, version3) == 1 &&
          ASN1_INTEGER_set_int64(X509_get_serialNumber(it), serial) == 1 &&
          setDay(X509_getm_notBefore(it), -earlierDays) && setDay(X509_getm_notAfter(it), validDays) &&
          X509_set_pubkey(it, key.get()) == 1);
    // Two certificates of one name would be taken for each other by who trusts both.
    const QByteArray name = "Dossard league " + QByteArray::number(serial);
    X509_NAME* subject = X509_get_subject_name(it);
    check(X509_NAME_add_entry_by_txt(subject, "CN", MBSTRING_ASC,
                                     reinterpret_cast<const unsigned char*>(name.constData()), -1, -1,
                                     0) == 1 &&
          X509_set_issuer_name(it, subject) == 1);
    extend(it, NID_basic_constraints, "critical,CA:FALSE");
    extend(it, NID_ext_key_usage, "serverAuth");
    extend(it, NID_subject_alt_name, names.toLatin1());
    // The signature covers all that was set above, so nothing may be changed in the certificate
    // after this.
    check(X509_sign(it, key.get(), EVP_sha256()) > 0);

    const Memory written(BIO_new(BIO_s_mem()));
    // The key has to come first: leagueCertificate cuts the text at the first certificate to get
    // the key alone.
    check(written &&
          PEM_write_bio_PrivateKey(written.get(), key.get(), nullptr, nullptr, 0, nullptr, nullptr) == 1 &&
          PEM_write_bio_X509(written.get(), it) == 1);
    return text(written.get());
}

/// Empty if there is no such file.
QByteArray contentOf(const QString& path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

// The names are compared as sorted lists, so their order doesn't matter, but one name more or less
// does. A certificate stops fitting 30 days before it ends, so one made for 3650 days is replaced
// at the first start after about 3620.
bool fits(const QSslCertificate& certificate, const QString& names, const QDateTime& now) {
    QStringList held;
    for (const QString& name : certificate.subjectAlternativeNames().values(QSsl::DnsEntry))
        held.append("DNS:" + name);
    for (const QString& name : certificate.subjectAlternativeNames().values(QSsl::IpAddressEntry)) {
        held.append("IP:" + name);
    }
    QStringList wanted = names.split(',');
    held.sort();
    wanted.sort();
    constexpr int soon = 30;  // days
    return held == wanted && certificate.expiryDate() > now.addDays(soon);
}

}  // namespace

LeagueFile leagueCertificate(const QString& folder, const QStringList& names, const QDateTime& now) {
    QDir().mkpath(folder);
    const QString path = QDir(folder).absoluteFilePath("keys.pem");
    const QString wanted = alternativeNames(names);
    const QByteArray before = contentOf(path);
    QByteArray keys = before;
    // Picks the certificates out of the PEM text and passes over the key; without a file the list
    // is empty.
    QList<QSslCertificate> known = QSslCertificate::fromData(keys);
    // Games elsewhere know the oldest. It may look expired only because today's clock is ahead.
    std::ranges::stable_sort(known, {}, &QSslCertificate::effectiveDate);
    auto inUse = std::ranges::find_if(known, [&](const auto& it) { return fits(it, wanted, now); });
    if (inUse == known.end()) {
        keys = makeKeys(keys, wanted, now);
        // Inserting may move the list's storage, so the iterator is taken anew from the result.
        inUse = known.insert(inUse, QSslCertificate(keys));
    }
    // Moves the one in use to the front and leaves the others in their order: A, B, C with C in
    // use becomes C, A, B. Readers of the file, such as keysOf, take the first.
    std::rotate(known.begin(), inUse, inUse + 1);
    // Leaves only the key, to which all certificates are added again in their new order.
    keys.truncate(keys.indexOf("-----BEGIN CERTIFICATE"));
    for (const QSslCertificate& it : known) keys += it.toPem();
    if (keys != before) replaceFile(path, keys, FileReaders::owner);
    const QSslCertificate& certificate = known.first();
    // It stays, as games elsewhere know it, and it may be today's clock that is wrong.
    if (certificate.effectiveDate() > now) {
        Log::error("By this machine's clock, the league lets nobody in before " +
                   certificate.effectiveDate().toString(Qt::ISODate) + ". If the clock is right, remove " +
                   path + " and start again.");
    }
    return {.authority = certificate.toPem(),
            .pinnedKey = certificate.publicKey().toDer().right(keyBytes).toHex().toUpper(),
            .keys = path};
}

QSslConfiguration keysOf(const LeagueFile& file) {
    QFile source(file.keys);
    if (!source.open(QIODevice::ReadOnly)) {
        throw Failure("Players come in only if they are shown the league's certificate, which is in " +
                      file.keys + ": " + source.errorString());
    }
    const QByteArray keys = source.readAll();
    // From a text with several certificates QSslCertificate takes the first, which is the one in
    // use.
    if (QSslKey(keys, QSsl::Rsa).isNull() || QSslCertificate(keys) != QSslCertificate(file.authority)) {
        throw Failure("These aren't the keys of the league at " + file.host + ": " + file.keys +
                      ". Copy them anew, together with the league's file.");
    }
    QSslConfiguration configuration = QSslConfiguration::defaultConfiguration();
    configuration.setPrivateKey(QSslKey(keys, QSsl::Rsa));
    configuration.setLocalCertificate(QSslCertificate(keys));
    configuration.setPeerVerifyMode(QSslSocket::VerifyNone);  // players have no certificates
    return configuration;
}
