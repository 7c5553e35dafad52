/*
 * Speaks HTTP/1.x over one TLS socket. Bytes gather in received_ until a head and its body are
 * complete, the server's handler gets the request, and its answer is written back; goOn lets read
 * take the next request only when that has left the socket. answering_ keeps read out from handle
 * to goOn, and sending_ marks the part in which the answer is written. Timers and the server's
 * shared room bound how long and how much a slow caller can hold.
 */
#include "http_caller.h"

#include <QPointer>

namespace {

constexpr qint64 longAnswer = 256 * 1024;  // bytes; only shared worlds and lists of them are longer

constexpr const char* reasonOf(int status) {
    switch (status) {
        case 200:
            return "OK";
        case 400:
            return "Bad Request";
        case 404:
            return "Not Found";
        case 413:
            return "Content Too Large";
        case 503:
            return "Service Unavailable";
        default:
            return "-";
    }
}

}  // namespace

HttpCaller::HttpCaller(HttpsServer& server, QSslSocket& socket)
    : QObject(&socket), server_(server), socket_(socket), caller_(plainForm(socket.peerAddress())) {
    patience_.setSingleShot(true);
    connect(&patience_, &QTimer::timeout, &socket_, &QSslSocket::abort);
    connect(&socket_, &QSslSocket::readyRead, this, &HttpCaller::read);
    connect(&socket_, &QSslSocket::disconnected, &socket_, &QObject::deleteLater);
    connect(&socket_, &QSslSocket::encryptedBytesWritten, this, [this] {
        if (!sending_) return;
        wait();
        goOn();
    });
    // Limits what piles up unread while an answer is pending; the rest stays with the sender.
    socket_.setReadBufferSize(256 * 1024);
    allow(0);
    // The socket may have closed or received bytes before the signals were connected, and neither
    // would be reported again.
    if (socket_.state() != QAbstractSocket::ConnectedState) socket_.deleteLater();
    if (socket_.bytesAvailable() > 0) read();
}

HttpCaller::~HttpCaller() { giveRoomBack(); }

/// Time for so many bytes to come or go.
void HttpCaller::allow(qint64 bytes) {
    const HttpsServer::Limits& limits = server_.limits_;
    // With the default limits, 1,600,000 bytes get 60,000 + 100,000 = 160,000 ms, while the
    // longest body would get more than 600,000 and is cut to that.
    deadline_.setRemainingTime(
        std::min<qint64>(limits.longestSilence + bytes / limits.slowestPace, limits.longestWay));
    wait();
}

void HttpCaller::wait() {
    // Starts the silence timer anew, but never past the deadline, so a trickle of bytes can't keep
    // the connection.
    patience_.start(
        static_cast<int>(std::min<qint64>(server_.limits_.longestSilence, deadline_.remainingTime())));
}

void HttpCaller::read() {
    if (answering_) return;  // what comes meanwhile waits in the socket
    received_ += socket_.readAll();
    if (bodyLength_ < 0) {
        const qsizetype end = received_.indexOf("\r\n\r\n");
        if (end > HttpsServer::longestHead || (end < 0 && received_.size() > HttpsServer::longestHead)) {
            return refuse(413);
        }
        if (end < 0) return;  // the rest is on its way, but not for ever
        const QByteArray head = received_.left(end);
        received_.remove(0, end + 4);
        readHead(head);
        // readHead has refused, and its answer is already on the way.
        if (bodyLength_ < 0) return;
    }
    if (received_.size() < bodyLength_) return wait();
    request_.body = received_.left(bodyLength_);
    // What follows the body belongs to the next request and stays for goOn.
    received_.remove(0, bodyLength_);
    handle();
}

/// Sets `bodyLength_`, or refuses.
void HttpCaller::readHead(const QByteArray& head) {
    const QList<QByteArray> lines = head.split('\n');
    const QList<QByteArray> first = lines[0].trimmed().split(' ');
    const bool isKnown = first.size() == 3 && (first[0] == "GET" || first[0] == "POST") &&
                         first[1].startsWith('/') && first[2].startsWith("HTTP/1.");
    if (!isKnown) return refuse(400);
    request_ = {.isPost = first[0] == "POST", .target = first[1], .caller = caller_};
    // Who calls this machine by its outer name comes from that address too.
    request_.isLocal = request_.caller.isLoopback() || request_.caller == plainForm(socket_.localAddress());
    keeps_ = first[2] == "HTTP/1.1";

    qsizetype length = -1;
    bool waitsForLeave = false;
    for (const QByteArray& line : lines.mid(1)) {
        const qsizetype colon = line.indexOf(':');
        const QByteArray name = line.left(colon).toLower();
        const QByteArray value = line.mid(colon + 1).trimmed();
        // Only Content-Length tells how long a body is, so chunked ones are refused.
        if (colon < 1 || name == "transfer-encoding") return refuse(400);
        if (name == "cookie") request_.cookie = value;
        if (name == "connection" && value.toLower() == "close") keeps_ = false;
        if (name == "expect") waitsForLeave = true;
        if (name != "content-length") continue;
        bool isNumber = false;
        const qsizetype given = value.toLongLong(&isNumber);
        // A second Content-Length finds length set already and is refused.
        if (!isNumber || given < 0 || length >= 0) return refuse(400);
        length = given;
    }
    length = std::max<qsizetype>(length, 0);
    if (length > (request_.isPost ? HttpsServer::longestBody : 0)) return refuse(413);
    if (length > 0) {
        // The place is taken before 100 Continue invites the body.
        if (!server_.uploads_.take(caller_, 1)) return refuse(503);
        holdsUpload_ = true;
        allow(length);
        if (waitsForLeave) socket_.write("HTTP/1.1 100 Continue\r\n\r\n");
    }
    bodyLength_ = length;
}

void HttpCaller::handle() {
    answering_ = true;
    patience_.stop();
    // The socket may be gone before the reply comes; the QPointer is null then.
    server_.handler_(request_, [self = QPointer(this)](const HttpAnswer& answer) {
        if (self) self->answer(answer);
    });
}

void HttpCaller::answer(const HttpAnswer& answer) {
    const qint64 size = answer.body.size();
    giveRoomBack();
    if (size > longAnswer) {
        // A refusal has no body, so this recursion ends after one step.
        if (!server_.downloads_.take(caller_, size)) return refuse(503);
        holdsDownload_ = size;
    }
    QByteArray head = "HTTP/1.1 " + QByteArray::number(answer.status) + ' ' + reasonOf(answer.status) +
                      "\r\nContent-Type: " + answer.type + "\r\nContent-Length: " + QByteArray::number(size) +
                      "\r\n";
    if (!answer.cookie.isEmpty()) head += "Set-Cookie: " + answer.cookie + "; Path=/; Secure; HttpOnly\r\n";
    if (!keeps_) head += "Connection: close\r\n";
    request_ = {};
    bodyLength_ = -1;
    // Set here too because a refusal can come without handle(), and read must stay out until goOn.
    answering_ = sending_ = true;
    allow(size);
    socket_.write(head + "\r\n" + answer.body);
    if (!keeps_) return socket_.disconnectFromHost();  // nothing more is read
    // Later, not within this answer: thousands of requests may have come at once.
    QMetaObject::invokeMethod(this, &HttpCaller::goOn, Qt::QueuedConnection);
}

/// Takes the next request once the last answer has gone out. Else the answers to somebody who never reads
/// them would fill the memory.
void HttpCaller::goOn() {
    // Runs from the queued call and after encrypted bytes were written; once sending_ is cleared,
    // further calls do nothing.
    if (!sending_ || !keeps_ || socket_.bytesToWrite() + socket_.encryptedBytesToWrite() > 0) return;
    answering_ = sending_ = false;
    giveRoomBack();
    allow(0);
    if (!received_.isEmpty() || socket_.bytesAvailable() > 0) read();
}

void HttpCaller::refuse(int status) {
    // After a malformed or oversized request nobody can tell where the next one begins, so the
    // connection ends.
    keeps_ = false;
    answer({.status = status});
}

void HttpCaller::giveRoomBack() {
    // exchange clears the mark, so that the destructor gives back only what is still held.
    if (std::exchange(holdsUpload_, false)) server_.uploads_.giveBack(caller_, 1);
    if (const qint64 size = std::exchange(holdsDownload_, 0)) server_.downloads_.giveBack(caller_, size);
}
