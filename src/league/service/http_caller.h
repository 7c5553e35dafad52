#pragma once

#include "https_server.h"

#include <QDeadlineTimer>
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
    void goOn();
    void allow(qint64 bytes);
    void wait();
    void giveRoomBack();

    HttpsServer& server_;
    QSslSocket& socket_;
    const QHostAddress caller_;
    QTimer patience_;          // until the next news
    QDeadlineTimer deadline_;  // for all that comes or goes now, however little comes at a time
    QByteArray received_;
    HttpRequest request_;
    qsizetype bodyLength_ = -1;  ///< −1 while the head is incomplete
    bool holdsUpload_ = false;
    qint64 holdsDownload_ = 0;  ///< bytes
    bool keeps_ = true;         ///< the connection, after the answer
    bool answering_ = false;    ///< until the answer has gone out
    bool sending_ = false;
};
