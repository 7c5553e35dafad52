#include "stand_in_service.h"

#include "failure.h"
#include "web.h"

#include <QFile>
#include <QSslCertificate>
#include <QSslConfiguration>
#include <QSslKey>

namespace {

/// Tests run in the project's folder.
QByteArray keyFile(const QString& name) {
    QFile file("tests/support/stand_in_service_" + name + ".pem");
    if (!file.open(QIODevice::ReadOnly)) throw Failure(file.fileName() + ": " + file.errorString());
    return file.readAll();
}

}  // namespace

QSslConfiguration StandInService::keys(Certificate certificate) {
    Web::trust(keyFile("authority"));
    const QByteArray key = keyFile("key");
    QSslConfiguration keys = QSslConfiguration::defaultConfiguration();
    keys.setPrivateKey(QSslKey(key, QSsl::Rsa));
    keys.setLocalCertificate(QSslCertificate(certificate == Certificate::known ? key : keyFile("stranger")));
    return keys;
}

StandInService::StandInService(Certificate certificate) {
    server_.setSslConfiguration(keys(certificate));
    if (!server_.listen(QHostAddress::LocalHost)) throw Failure(server_.errorString());

    QObject::connect(&server_, &QTcpServer::pendingConnectionAvailable, &server_, [this] {
        QTcpSocket* caller = server_.nextPendingConnection();
        QObject::connect(caller, &QTcpSocket::disconnected, caller, &QObject::deleteLater);
        QObject::connect(caller, &QTcpSocket::readyRead, &server_, [this, caller] { reply(*caller); });
    });
}

void StandInService::reply(QTcpSocket& caller) {
    const QByteArray request = caller.peek(caller.bytesAvailable());
    if (!request.contains("\r\n\r\n")) return;  // the rest is on its way
    caller.readAll();

    asked.append(QUrl::fromEncoded(request.split(' ').value(1)));
    const auto found = answers.find(asked.last().path());
    const Answer answer = found != answers.end() ? found->second : Answer{{}, 404};
    caller.write("HTTP/1.1 " + QByteArray::number(answer.status) +
                 " -\r\nConnection: close\r\nContent-Length: " + QByteArray::number(answer.body.size()) +
                 "\r\n\r\n" + answer.body);
    caller.disconnectFromHost();
}
