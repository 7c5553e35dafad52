#pragma once

#include "caller_network.h"
#include "league_door.h"

#include <QSslConfiguration>

#include <functional>

struct HttpRequest {
    bool isPost = false;
    QByteArray target;  ///< path and query, as sent
    QByteArray cookie;
    QByteArray body;
    QHostAddress caller;
    bool isLocal = false;  ///< from this machine
};

struct HttpAnswer {
    QByteArray body = {};
    int status = 200;
    QByteArray cookie = {};  ///< to be set, if there is one
    const char* type = "application/json; charset=utf-8";
};

/// Answers GET and POST by HTTPS, and holds out: a request has a greatest length and a longest time, callers
/// a greatest number, and who sends anything else is hung up on. (Qt HTTP Server takes bodies of any length
/// and waits for ever.)
class HttpsServer : public QObject {
    Q_OBJECT
public:
    using Reply = std::function<void(const HttpAnswer&)>;
    /// Calls `reply` once, now or later; the caller may be gone by then.
    using Handler = std::function<void(const HttpRequest&, const Reply& reply)>;

    static constexpr int longestHead = 32 * 1024;         ///< bytes; race hosts send results in their address
    static constexpr int longestBody = 42 * 1024 * 1024;  ///< bytes; a shared world of 30 MB in Base64
    struct Limits {
        int mostFromOneAddress;  ///< connections at the same time
        int mostCallers = 20'000;
        int longestSilence = 60'000;  ///< ms; players ask every 20 s
        int slowestPace = 16;         ///< bytes in a ms, for long requests and answers as a whole
        int longestWay = 600'000;     ///< ms, for any of them; games give up then, too
    };

    HttpsServer(const QSslConfiguration& keys, const Limits& limits, Handler handler);

    /// Port 0 takes any that is free. Throws.
    void listen(const QHostAddress& address, quint16 port);
    quint16 port() const { return server_.serverPort(); }

private:
    friend class HttpCaller;

    void welcome();

    const Limits limits_;
    // What is in memory for callers who may be slow. They give it back when the server ends, too.
    SharedRoom uploads_{12, 3};                      // being received or worked on
    SharedRoom downloads_{512'000'000, 64'000'000};  // bytes of long answers that haven't gone out yet
    LeagueDoor server_;
    Handler handler_;
};
