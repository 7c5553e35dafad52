#pragma once

#include <QByteArray>
#include <QString>

/// Seals texts with a key: what comes out is Base64. Characters beyond ASCII become "?". Throws what it can't
/// do. AES in chained blocks.
class SuperDecoder {
public:
    static constexpr int keyLength = 32;     ///< bytes
    static constexpr int vectorLength = 16;  ///< bytes

    QByteArray Key;
    QByteArray IV;  ///< initialisation vector

    QString Encrypt(const QString& decrypted) const;
    QString Decrypt(const QString& encrypted) const;

private:
    QByteArray run(const QByteArray& bytes, bool encrypts) const;
};
