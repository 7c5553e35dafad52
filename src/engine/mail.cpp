#include "mail.h"

#include "preferences.h"

#include <QFile>
#include <QFileInfo>
#include <QSslSocket>
#include <QTimer>

namespace {

constexpr int serverPatience = 20'000;  // ms

/// A line for the server, and the first digit of the answer that lets the talk go on.
struct MailStep {
    QByteArray line;
    char goodAnswer;
};

/// Base64 in lines that every server takes.
QByteArray encoded(const QByteArray& data) {
    constexpr qsizetype lineLength = 76;
    const QByteArray text = data.toBase64();
    QByteArray lines;
    lines.reserve(text.size() + text.size() / lineLength * 2 + 2);
    for (qsizetype i = 0; i < text.size(); i += lineLength) lines += text.mid(i, lineLength) + "\r\n";
    return lines;
}

QByteArray partHead(const QByteArray& type) {
    return "Content-Type: " + type + "\r\nContent-Transfer-Encoding: base64\r\n";
}

QByteArray contentOf(const Mail& mail, const QString& sender) {
    const QByteArray border = "=_dossard_part";  // Base64 never has a "_"
    QByteArray text = (sender.isEmpty() ? "" : "From: <" + sender.toLatin1() + ">\r\n") + "To: <" +
                      mail.to.toLatin1() + ">\r\nSubject: =?UTF-8?B?" + mail.subject.toUtf8().toBase64() +
                      "?=\r\nMIME-Version: 1.0\r\nContent-Type: multipart/mixed; boundary=\"" + border +
                      "\"\r\n\r\n--" + border + "\r\n" + partHead("text/plain; charset=UTF-8") + "\r\n" +
                      encoded(mail.body.toUtf8());
    QFile file(mail.attachment);
    if (!mail.attachment.isEmpty() && file.open(QIODevice::ReadOnly)) {
        text += "--" + border + "\r\n" + partHead("application/octet-stream") +
                "Content-Disposition: attachment; filename=\"" +
                QFileInfo(file.fileName()).fileName().toLatin1() + "\"\r\n\r\n" + encoded(file.readAll());
    }
    return text + "--" + border + "--\r\n";
}

/// The talk with the server about one mail. It ends itself.
class MailTalk : public QObject {
public:
    MailTalk(const MailServer& server, const Mail& mail, std::shared_ptr<MailDelivery> delivery)
        : delivery_(std::move(delivery)) {
        const QString sender = server.user.contains('@') ? server.user : mail.to;
        steps_.append({"EHLO dossard", '2'});
        if (!server.user.isEmpty()) {
            const QByteArray account = '\0' + server.user.toUtf8() + '\0' + server.password.toUtf8();
            steps_.append({"AUTH PLAIN " + account.toBase64(), '2'});
        }
        steps_.append({"MAIL FROM:<" + sender.toLatin1() + '>', '2'});
        steps_.append({"RCPT TO:<" + mail.to.toLatin1() + '>', '2'});
        steps_.append({"DATA", '3'});
        steps_.append({contentOf(mail, sender) + '.', '2'});

        connect(&socket_, &QSslSocket::readyRead, this, &MailTalk::read);
        connect(&socket_, &QSslSocket::bytesWritten, this, [this] { silence_.start(serverPatience); });
        connect(&socket_, &QSslSocket::errorOccurred, this, [this] { end(socket_.errorString()); });
        connect(&silence_, &QTimer::timeout, this, [this] { end("The server doesn't answer"); });
        silence_.setSingleShot(true);
        silence_.start(serverPatience);
        socket_.connectToHostEncrypted(server.host, server.port);
    }

private:
    void read() {
        while (socket_.canReadLine()) {
            const QByteArray answer = socket_.readLine().trimmed();
            const bool goesOn = answer.size() > 3 && answer[3] == '-';
            if (goesOn) continue;
            if (!answer.startsWith(expected_)) return end(QString::fromUtf8(answer));
            if (steps_.isEmpty()) {
                socket_.write("QUIT\r\n");
                return end({});
            }
            const MailStep step = steps_.takeFirst();
            expected_ = step.goodAnswer;
            socket_.write(step.line + "\r\n");
        }
    }

    void end(const QString& error) {
        if (delivery_->done) return;
        delivery_->error = error;
        delivery_->done = true;
        silence_.stop();
        socket_.disconnectFromHost();
        deleteLater();
    }

    std::shared_ptr<MailDelivery> delivery_;
    QList<MailStep> steps_;
    char expected_ = '2';  // the greeting
    QSslSocket socket_;
    QTimer silence_;
};

}  // namespace

MailServer MailServer::of(const Preferences& preferences) {
    const QString address = preferences.text("MailServer");
    MailServer server;
    server.host = address.section(':', 0, 0);
    if (const int port = address.section(':', 1, 1).toInt()) server.port = static_cast<quint16>(port);
    server.user = preferences.text("MailUser");
    server.password = qEnvironmentVariable("DOSSARD_MAIL_PASSWORD");
    return server;
}

QByteArray draftOf(const Mail& mail) { return "X-Unsent: 1\r\n" + contentOf(mail, {}); }

std::shared_ptr<MailDelivery> sendMail(const MailServer& server, const Mail& mail) {
    auto delivery = std::make_shared<MailDelivery>();
    if (server.host.isEmpty()) {
        delivery->error = "No mail server is set";
        delivery->done = true;
    } else {
        new MailTalk(server, mail, delivery);
    }
    return delivery;
}
