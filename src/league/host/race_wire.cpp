/*
 * Cuts the byte stream of an encrypted socket into messages and hangs up on a side that sends too
 * much, too often or nothing at all. `read` gathers bytes in `buffer_` until a length and its
 * content are complete, then emits the content. The timer calls `beat`, which starts a new count
 * of messages, adds to the silence that `read` sets back to 0, and sends an empty message.
 */
#include "race_wire.h"

#include <QtEndian>

namespace {

constexpr int beatInterval = 5000;            // ms
constexpr qint64 longestBacklog = 1'000'000;  // bytes that the other side hasn't taken yet
constexpr qsizetype lengthSize = sizeof(quint32);

}  // namespace

RaceWire::RaceWire(QSslSocket* socket, const WireLimits& limits)
    : QObject(socket->parent()), socket_(socket), limits_(limits) {
    socket_->setParent(this);
    socket_->setReadBufferSize(limits.longestMessage + lengthSize);
    socket_->setSocketOption(QAbstractSocket::LowDelayOption, 1);  // orders don't wait for more to be sent
    connect(socket_, &QSslSocket::readyRead, this, &RaceWire::read);
    // Queued, because `abort` can emit `disconnected` while `read` or `beat` still runs.
    connect(socket_, &QSslSocket::disconnected, this, &RaceWire::ended, Qt::QueuedConnection);
    connect(&beats_, &QTimer::timeout, this, &RaceWire::beat);
    beats_.start(std::min(beatInterval, limits.longestSilence / 2));
    // What has happened before anybody listened
    QMetaObject::invokeMethod(this, &RaceWire::read, Qt::QueuedConnection);
    // A socket that is already down won't emit `disconnected` again.
    if (socket_->state() != QAbstractSocket::ConnectedState) {
        QMetaObject::invokeMethod(this, &RaceWire::ended, Qt::QueuedConnection);
    }
}

void RaceWire::send(const QByteArray& message) {
    if (isOver_ || socket_->state() != QAbstractSocket::ConnectedState) return;
    if (socket_->bytesToWrite() + socket_->encryptedBytesToWrite() > longestBacklog) return socket_->abort();
    const quint32 length = qToBigEndian(static_cast<quint32>(message.size()));
    socket_->write(reinterpret_cast<const char*>(&length), lengthSize);
    socket_->write(message);
}

void RaceWire::end() {
    // From here on `read` takes nothing, so `silence_` grows and `beat` cuts off a goodbye that
    // hangs.
    isOver_ = true;
    socket_->disconnectFromHost();
}

void RaceWire::read() {
    while (!isOver_ && socket_->bytesAvailable() > 0) {
        buffer_ += socket_->readAll();
        silence_ = 0;
        qsizetype start = 0;
        while (!isOver_ && buffer_.size() - start >= lengthSize) {
            const qsizetype length = qFromBigEndian<quint32>(buffer_.constData() + start);
            if (length > limits_.longestMessage || ++messages_ > limits_.mostMessages)
                return socket_->abort();
            if (buffer_.size() - start < lengthSize + length) {
                --messages_;  // the rest is on its way
                break;
            }
            start += lengthSize + length;
            if (length > 0) emit received(buffer_.mid(start - length, length));
        }
        buffer_.remove(0, start);
    }
}

void RaceWire::beat() {
    messages_ = 0;
    silence_ += beats_.interval();  // not more, however long this program itself has slept
    // With beats of 5000 ms and a limit of 15000, the third silent beat still passes and the
    // fourth, at 20000, aborts.
    if (silence_ > limits_.longestSilence) return socket_->abort();
    send({});
}
