/*
 * Sends GET and POST requests through Qt and turns each reply into a shared `WebRequest` that a
 * task can wait for. The three ways to ask end in `follow`, which ties the reply's signals to that
 * record: progress while bytes move, then status, body and error, and `done` last. The handlers
 * share ownership of the record, so it outlives the reply, and a caller may drop it early.
 */
#include "web.h"

#include "log.h"

#include <QNetworkCookieJar>
#include <QNetworkReply>
#include <QNetworkRequest>
#include <QSslCertificate>
#include <QSslConfiguration>
#include <QSslError>
#include <QSslKey>
#include <QTimer>

#include <algorithm>

namespace {

constexpr int patience = 20'000;              // ms without any news
constexpr qint64 longestAnswer = 40'000'000;  // bytes
constexpr auto longestTime = std::chrono::minutes(10);

/// The certificate holds the key in an envelope, of which PKCS#1 is the end.
bool hasKey(const QSslCertificate& certificate, const QString& key) {
    const QString shown = certificate.publicKey().toDer().toHex().toUpper();
    // Every string ends with an empty one, so an empty key has to be refused by itself.
    const bool isRight = !key.isEmpty() && shown.endsWith(key);
    Log::write("The server's key is " + shown.right(key.size()) +
               (isRight ? ", as it should be" : ", a strange one"));
    return isRight;
}

/// Without the address's values: who logs or shows what went wrong tells no secrets.
QString faultOf(const QNetworkReply& reply) {
    return reply.errorString().replace(reply.url().toString(), reply.url().toString(QUrl::RemoveQuery));
}

}  // namespace

Web::Web() { network_.setTransferTimeout(patience); }

std::shared_ptr<WebRequest> Web::get(const QUrl& address) {
    return follow(network_.get(QNetworkRequest(address)));
}

std::shared_ptr<WebRequest> Web::getFrom(const QString& key, const QUrl& address) {
    // Only a new connection shows the server's certificate, but all share what the server wants to be kept.
    auto* network = new QNetworkAccessManager(&network_);
    network->setTransferTimeout(patience);
    network->setCookieJar(network_.cookieJar());
    // `setCookieJar` has just made the new manager the jar's parent. Without this line the jar
    // would be deleted with that manager while `network_` still uses it.
    network_.cookieJar()->setParent(&network_);
    QNetworkReply* reply = network->get(QNetworkRequest(address));
    // Qt emits this after the handshake and before it sends the request, so an abort here keeps
    // the address's path and values from leaving.
    QObject::connect(reply, &QNetworkReply::encrypted, reply, [reply, key] {
        if (!hasKey(reply->sslConfiguration().peerCertificate(), key)) reply->abort();
    });
    // The manager is needed as long as its reply. It goes by way of the event loop, since it is
    // the reply's parent and mustn't be deleted from within the reply's destructor.
    QObject::connect(reply, &QObject::destroyed, network, &QObject::deleteLater);
    return follow(reply);
}

std::shared_ptr<WebRequest> Web::post(const QUrl& address, const QByteArray& body, const QByteArray& type) {
    QNetworkRequest request(address);
    request.setHeader(QNetworkRequest::ContentTypeHeader, type);
    return follow(network_.post(request, body));
}

void Web::trust(const QByteArray& authority) {
    QSslConfiguration usual = QSslConfiguration::defaultConfiguration();
    for (const QSslCertificate& certificate : QSslCertificate::fromData(authority, QSsl::Pem)) {
        if (!usual.caCertificates().contains(certificate)) usual.addCaCertificate(certificate);
    }
    // The configuration above is a copy: the additions count from here on, for connections that
    // begin later.
    QSslConfiguration::setDefaultConfiguration(usual);
}

std::shared_ptr<WebRequest> Web::follow(QNetworkReply* reply) {
    auto request = std::make_shared<WebRequest>();
    const auto tell = [request](qint64 done, qint64 total) {
        // Qt gives -1 for an unknown size; then the last value stays. 5 MB of 20 MB give 0.25.
        if (total > 0) request->progress = static_cast<double>(done) / static_cast<double>(total);
    };
    QObject::connect(reply, &QNetworkReply::uploadProgress, reply, tell);
    QObject::connect(reply, &QNetworkReply::downloadProgress, reply,
                     [reply, tell](qint64 done, qint64 total) {
                         tell(done, total);
                         // An announced size is enough to stop at once; if none is known, what has
                         // arrived so far counts.
                         if (std::max(done, total) > longestAnswer) reply->abort();
                     });
    QTimer::singleShot(longestTime, reply, &QNetworkReply::abort);
    // An address without a scheme asks no server, so what the last one showed stays.
    if (!reply->url().isRelative()) isClockDoubtful_ = false;
    QObject::connect(reply, &QNetworkReply::sslErrors, reply, [this](const QList<QSslError>& faults) {
        isClockDoubtful_ = std::ranges::any_of(faults, [](const QSslError& fault) {
            return fault.error() == QSslError::CertificateNotYetValid ||
                   fault.error() == QSslError::CertificateExpired;
        });
    });
    // An abort ends here too, with an error. Without an HTTP answer the attribute is empty and the
    // status becomes 0.
    QObject::connect(reply, &QNetworkReply::finished, reply, [request, reply] {
        request->status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
        request->body = reply->readAll();
        if (reply->error() != QNetworkReply::NoError) request->error = faultOf(*reply);
        request->done = true;
        reply->deleteLater();
    });
    return request;
}
