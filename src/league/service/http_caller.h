#pragma once

#include "https_server.h"

#include <QSslSocket>
#include <QTimer>

/// One connection to the server: takes its requests one after the other, and lives as long as the socket.
class HttpCaller : public QObject {
    Q_OBJECT
public:
    HttpCaller(HttpsServer& server, QSslSocket& socket);
    ~HttpCaller() override;

private:
    void read();
    void readHead(const QByteArray& head);
    void handle();
    void answer(const HttpAnswer& answer);
    void refuse(int status);
    void endBody();

    HttpsServer& server_;
    QSslSocket& socket_;
    QTimer patience_;
    QByteArray received_;
    HttpRequest request_;
    qsizetype bodyLength_ = -1;  ///< −1 while the head is incomplete
    bool holdsBody_ = false;     ///< counts among the server's bodies
    bool keeps_ = true;          ///< the connection, after the answer
    bool answering_ = false;
};
