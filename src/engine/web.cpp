#include "web.h"

#include <QNetworkReply>
#include <QNetworkRequest>
#include <QSslCertificate>
#include <QSslConfiguration>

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
    QObject::connect(reply, &QNetworkReply::downloadProgress, reply,
                     [request](qint64 received, qint64 total) {
                         if (total > 0)
                             request->progress = static_cast<double>(received) / static_cast<double>(total);
                     });
    QObject::connect(reply, &QNetworkReply::finished, reply, [request, reply] {
        request->status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
        request->body = reply->readAll();
        if (reply->error() != QNetworkReply::NoError) request->error = reply->errorString();
        request->done = true;
        reply->deleteLater();
    });
    return request;
}
