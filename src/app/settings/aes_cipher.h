#pragma once

#include <QByteArray>
#include <QString>

/// AES with a key of 256 bits, in chained blocks. Throws what can't be done.
class AesCipher {
public:
    static constexpr int keyLength = 32;  ///< bytes
    static constexpr int block = 16;      ///< bytes

    /// How a text is brought to whole blocks: not at all, or by bytes that count themselves.
    enum class Padding { none, counted };

    AesCipher(QByteArray key, QByteArray vector, Padding padding);

    QByteArray encrypt(const QByteArray& bytes) const { return run(bytes, true); }
    QByteArray decrypt(const QByteArray& bytes) const { return run(bytes, false); }

    static QByteArray fromBase64(const QString& text);

private:
    QByteArray run(const QByteArray& bytes, bool encrypts) const;

    QByteArray key_;
    QByteArray vector_;
    Padding padding_;
};
