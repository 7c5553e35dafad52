/*
 * Encrypts ASCII text to Base64 and back, with a cipher built anew from Key and IV at each call.
 * With a key set, start schedules a round trip of a sample text through both directions.
 */
#include "super_decoder.h"

#include "aes_cipher.h"
#include "log.h"

namespace {

constexpr double testAfter = 3;  // s

AesCipher cipher(const SuperDecoder& settings) {
    return {settings.Key.toLatin1(), settings.IV.toLatin1(), AesCipher::Padding::counted};
}

/// Characters beyond ASCII become "?".
QByteArray ascii(QString text) {
    for (QChar& character : text) {
        if (character.unicode() > 127) character = '?';
    }
    // Every character now fits one byte, which is how Decrypt reads them back.
    return text.toLatin1();
}

}  // namespace

QString SuperDecoder::Encrypt(const QString& decrypted) const {
    return cipher(*this).encrypt(ascii(decrypted)).toBase64();
}

QString SuperDecoder::Decrypt(const QString& encrypted) const {
    return QString::fromLatin1(cipher(*this).decrypt(AesCipher::fromBase64(encrypted)));
}

void SuperDecoder::start() {
    if (!Key.isEmpty()) after(testAfter, &SuperDecoder::StartTest);
}

void SuperDecoder::StartTest() {
    const QString sample =
        "UPDATE Team SET Level = 80 WHERE TeamCode = 1; UPDATE Rider SET Age = 20 WHERE RiderCode = 1;";
    Log::write("TEST");
    Log::write(sample);
    const QString encrypted = Encrypt(sample);
    Log::write("Encrypted: " + encrypted);
    Log::write("Decrypted: " + Decrypt(encrypted));
}

#include "moc_super_decoder.cpp"
