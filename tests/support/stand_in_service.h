#pragma once

#include <QSslServer>
#include <QUrl>

#include <map>

/// A web service for tests. It answers GET by HTTPS with keys of its own, and only this machine can reach it:
///
///     StandInService service;
///     service.answers["/rankings"] = {R"("[{\"Code\":1}]")"};
class StandInService {
public:
    enum class Certificate { known, strange };  ///< the game's requests trust the known one only

    explicit StandInService(Certificate certificate = Certificate::known);

    /// With which a server of this machine proves who it is.
    static QSslConfiguration keys(Certificate certificate = Certificate::known);

    struct Answer {
        QByteArray body;
        int status = 200;
    };
    std::map<QString, Answer> answers;  ///< by path; others are answered with 404
    QList<QUrl> asked;                  ///< every request that got through

    QString host() const { return "localhost:" + QString::number(server_.serverPort()); }

private:
    void reply(QTcpSocket& caller);

    QSslServer server_;
};
