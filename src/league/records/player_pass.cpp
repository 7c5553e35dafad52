/*
 * Derives a player's pass as the HMAC-SHA256 of his code, keyed with the host's password, so equal
 * inputs give equal passes.
 */
#include "player_pass.h"

#include <QMessageAuthenticationCode>

QString passOfPlayer(const QString& hostPass, int UserCode) {
    // Half of the digest's 64 digits, which keeps 128 bits.
    constexpr int length = 32;  // hexadecimal digits
    return QMessageAuthenticationCode::hash(QByteArray::number(UserCode), hostPass.toUtf8(),
                                            QCryptographicHash::Sha256)
        .toHex()
        .left(length);
}
