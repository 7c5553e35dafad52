#include "web.h"

#include <QNetworkReply>
#include <QNetworkRequest>
#include <QSslCertificate>
#include <QSslConfiguration>
#include <QTimer>

namespace {

constexpr qint64 longestAnswer = 40'000'000;  // bytes
constexpr auto longestTime = std::chrono::minutes(10);

}  // namespace

Web::Web() { network_.setTransferTimeout(20'000); }

std::shared_ptr<WebRequest> Web::get(const QUrl& address) {
    return follow(network_.get(QNetworkRequest(address)));
}

std::shared_ptr<WebRequest> Web::post(const QUrl& address, const QByteArray& body, const QByteArray& type) {
    QNetworkRequest request(address);
    request.setHeader(QNetworkRequest::ContentTypeHeader, type);
    return follow(network_.post(request, body));
}

void Web::trust(const QByteArray& authority) {
    QSslConfiguration usual = QSslConfiguration::defaultConfiguration();
    usual.addCaCertificates(QSslCertificate::fromData(authority, QSsl::Pem));
    QSslConfiguration::setDefaultConfiguration(usual);
}

std::shared_ptr<WebRequest> Web::follow(QNetworkReply* reply) {
    auto request = std::make_shared<WebRequest>();
    const auto tell = [request](qint64 done, qint64 total) {
        if (total > 0) request->progress = static_cast<double>(done) / static_cast<double>(total);
    };
    QObject::connect(reply, &QNetworkReply::uploadProgress, reply, tell);
    QObject::connect(reply, &QNetworkReply::downloadProgress, reply,
                     [reply, tell](qint64 done, qint64 total) {
                         tell(done, total);
                         if (std::max(done, total) > longestAnswer) reply->abort();
                     });
    QTimer::singleShot(longestTime, reply, &QNetworkReply::abort);
    QObject::connect(reply, &QNetworkReply::finished, reply, [request, reply] {
        request->status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
        request->body = reply->readAll();
        if (reply->error() != QNetworkReply::NoError) request->error = reply->errorString();
        request->done = true;
        reply->deleteLater();
    });
    return request;
}
