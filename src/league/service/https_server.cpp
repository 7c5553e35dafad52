/*
 * Accepts TLS connections through server_ and gives each an HttpCaller, which reads the requests,
 * passes them to handler_ and writes the answers.
 */
#include "https_server.h"

#include "failure.h"
#include "http_caller.h"

HttpsServer::HttpsServer(const QSslConfiguration& keys, const Limits& limits, Handler handler)
    : limits_(limits),
      server_(keys, {.mostCallers = limits.mostCallers, .mostFromOneAddress = limits.mostFromOneAddress}),
      handler_(std::move(handler)) {
    connect(&server_, &QTcpServer::pendingConnectionAvailable, this, &HttpsServer::welcome);
}

void HttpsServer::listen(const QHostAddress& address, quint16 port) {
    if (!server_.listen(address, port)) {
        throw Failure("Port " + QString::number(port) + ": " + server_.errorString());
    }
}

void HttpsServer::welcome() {
    while (auto* socket = qobject_cast<QSslSocket*>(server_.nextPendingConnection())) {
        // The caller is a child of its socket and is deleted with it.
        new HttpCaller(*this, *socket);
    }
}
