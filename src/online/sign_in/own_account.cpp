/*
 * Makes up a random account at the first sign-in, keeps it encrypted in a JSON file and gives the
 * same one back at later sign-ins. signIn() takes the account in memory if there is one, then the
 * file through read(), and only then makes a new one and hands it to write(). Both file methods go
 * through cipher(), which derives the key from this machine's id and the salt in the file.
 * signOut() clears memory alone, so the next signIn() finds the file's account again.
 */
#include "own_account.h"

#include "aes_cipher.h"
#include "failure.h"
#include "guard.h"

#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>
#include <QPasswordDigestor>
#include <QRandomGenerator>
#include <QSaveFile>
#include <QSysInfo>

namespace {

constexpr int secretLength = 32;  // bytes
constexpr int rounds = 10'000;

QByteArray secret(int bytes) {
    QByteArray made(bytes, '\0');
    // Filled in words of four bytes, so the length has to be a multiple of four: 32 bytes are 8
    // words. A remainder would stay zero.
    auto* words = reinterpret_cast<quint32*>(made.data());
    QRandomGenerator::system()->fillRange(words, bytes / static_cast<int>(sizeof *words));
    return made;
}

AesCipher cipher(const QByteArray& salt) {
    // The machine's id, the text after it, the rounds and the length all shape the key. Change
    // one, and read() puts the existing files aside as another machine's.
    const QByteArray key = QPasswordDigestor::deriveKeyPbkdf2(
        QCryptographicHash::Sha256, QSysInfo::machineUniqueId() + "Dossard", salt, rounds, secretLength);
    return {key, salt.left(AesCipher::block), AesCipher::Padding::counted};
}

}  // namespace

OwnAccount::OwnAccount(const QString& folder, const QString& name)
    : file_(folder.isEmpty() ? QString() : folder + "/league-account.json") {
    account_.name = name;
}

void OwnAccount::signIn(std::function<void(bool)> done) {
    const bool isReady = guarded([] { return QString("The league's account"); },
                                 [this] {
                                     if (!account_.identifier.isEmpty() || read()) return;
                                     account_.mail = secret(8).toHex() + "@player.invalid";
                                     account_.identifier = secret(secretLength).toHex();
                                     if (!file_.isEmpty()) write();
                                 });
    done(isReady);
}

/// The file stays: it is the only proof that the player's team in the league is his.
void OwnAccount::signOut() {
    account_.mail.clear();
    account_.identifier.clear();
}

/// False if there is no account yet, or one of another machine, which is put aside.
bool OwnAccount::read() {
    QFile file(file_);
    if (file_.isEmpty() || !file.exists()) return false;
    if (!file.open(QIODevice::ReadOnly)) throw Failure(file_ + ": " + file.errorString());
    const QJsonObject json = QJsonDocument::fromJson(file.readAll()).object();
    const auto bytes = [&](const char* name) {
        return QByteArray::fromBase64(json[name].toString().toLatin1());
    };
    QByteArray identifier;
    const bool isUnsealed = guarded([] { return QString("The league's account"); },
                                    [&] { identifier = cipher(bytes("salt")).decrypt(bytes("sealed")); });
    // Another key can yield garbage instead of a failure, so the length counts too: 64 hex digits
    // make the 32 bytes that signIn() drew.
    if (!isUnsealed || QByteArray::fromHex(identifier).size() != secretLength) {
        const QString aside = file_ + ".other-machine";
        // QFile::rename() doesn't replace a file that exists, so an older one put aside has to go
        // first.
        QFile::remove(aside);
        if (!file.rename(aside)) throw Failure(file_ + ": " + file.errorString());
        return false;
    }
    account_.mail = json["mail"].toString();
    account_.identifier = QString::fromLatin1(identifier);
    return true;
}

void OwnAccount::write() const {
    const QByteArray salt = secret(secretLength);
    const QByteArray sealed = cipher(salt).encrypt(account_.identifier.toLatin1());
    const QJsonObject json{{"mail", account_.mail},
                           {"salt", QString::fromLatin1(salt.toBase64())},
                           {"sealed", QString::fromLatin1(sealed.toBase64())}};
    // QSaveFile replaces the old file only at commit(), so a failure before that leaves it whole.
    // The permissions are set before the secret is written.
    QSaveFile file(file_);
    if (!file.open(QIODevice::WriteOnly) ||
        !file.setPermissions(QFileDevice::ReadOwner | QFileDevice::WriteOwner) ||
        file.write(QJsonDocument(json).toJson()) < 0 || !file.commit()) {
        throw Failure(file_ + ": " + file.errorString());
    }
}
