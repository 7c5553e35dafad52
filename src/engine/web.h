#pragma once

#include "task.h"

#include <QNetworkAccessManager>
#include <QUrl>

#include <memory>

/// One request and, once `done`, its answer.
struct WebRequest {
    bool done = false;
    int status = 0;  ///< HTTP status; 0 if the server could not be reached
    QByteArray body;
    QString error;        ///< empty if all went well
    double progress = 0;  ///< 0 to 1, while the size is known: of what is sent, then of the answer

    bool succeeded() const { return done && error.isEmpty(); }
};

/// Asks web services. A server that stays silent for 20 s counts as out of reach, and so does one
/// whose answer is longer than 40 MB or isn't there after 10 minutes. Tasks wait for the answer:
///
///     const auto request = engine().web().get(address);
///     co_await answer(request);
///     if (request->succeeded()) …
class Web {
public:
    Web();

    std::shared_ptr<WebRequest> get(const QUrl& address);
    /// Sends nothing unless the server has this key: PKCS#1 in upper-case hexadecimal digits.
    std::shared_ptr<WebRequest> getFrom(const QString& key, const QUrl& address);
    std::shared_ptr<WebRequest> post(const QUrl& address, const QByteArray& body, const QByteArray& type);

    /// Whether the last server that was asked has a certificate that isn't valid on this device's date.
    bool isClockDoubtful() const { return isClockDoubtful_; }

    /// Accepts servers that this authority vouches for, beside those that the system knows. PEM.
    static void trust(const QByteArray& authority);

private:
    std::shared_ptr<WebRequest> follow(QNetworkReply* reply);

    bool isClockDoubtful_ = false;
    QNetworkAccessManager network_;
};

inline TaskWait answer(std::shared_ptr<WebRequest> request) {
    constexpr qint64 patience = 1000;  // ms; the service may be a part of this program and need its frames
    return outside([request = std::move(request)] { return request->done; }, patience);
}
