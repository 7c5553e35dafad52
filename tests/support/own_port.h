#pragma once

#include <QHostAddress>
#include <QTcpSocket>

/// A port for a test's own server. No other program gets it, not even while the server is away.
class OwnPort {
public:
    OwnPort() { held_.bind(QHostAddress::LocalHost, 0, QAbstractSocket::ReuseAddressHint); }

    int number() const { return held_.localPort(); }

private:
    QTcpSocket held_;  // bound, but it doesn't listen: the server may
};
