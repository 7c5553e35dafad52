#include "https_server.h"

#include "failure.h"
#include "http_caller.h"

#include <QTimer>

HttpsServer::HttpsServer(const QSslConfiguration& keys, Handler handler) : handler_(std::move(handler)) {
    server_.setSslConfiguration(keys);
    // Callers count as pending until they are encrypted: with the usual 30, as many silent ones lock out all.
    server_.setMaxPendingConnections(1000);
    server_.setListenBacklogSize(500);
    connect(&server_, &QTcpServer::pendingConnectionAvailable, this, &HttpsServer::welcome);
    // Qt accepts nobody any more once the system has refused a connection, for want of file handles say.
    connect(&server_, &QTcpServer::acceptError, this,
            [this] { QTimer::singleShot(1000, &server_, [this] { server_.resumeAccepting(); }); });
}

void HttpsServer::listen(const QHostAddress& address, quint16 port) {
    if (!server_.listen(address, port)) {
        throw Failure("Port " + QString::number(port) + ": " + server_.errorString());
    }
}

void HttpsServer::welcome() {
    while (auto* socket = qobject_cast<QSslSocket*>(server_.nextPendingConnection())) {
        if (callers_ < mostCallers) {
            new HttpCaller(*this, *socket);
        } else {
            socket->abort();
            socket->deleteLater();
        }
    }
}
