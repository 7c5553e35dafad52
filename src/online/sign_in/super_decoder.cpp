/*
 * Encrypts and decrypts short texts with AES-256 in CBC mode through OpenSSL. Encrypt() reduces
 * the text to ASCII and wraps the result in Base64, Decrypt() unwraps it first, and both leave the
 * cipher to run(). Key and IV have to be set before either is called.
 */
#include "super_decoder.h"

#include "failure.h"

#include <openssl/evp.h>

#include <memory>

namespace {

const unsigned char* data(const QByteArray& bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.constData());
}

QByteArray ascii(QString text) {
    for (QChar& character : text) {
        if (character.unicode() > 127) character = '?';
    }
    return text.toLatin1();
}

}  // namespace

QString SuperDecoder::Encrypt(const QString& decrypted) const {
    return run(ascii(decrypted), true).toBase64();
}

QString SuperDecoder::Decrypt(const QString& encrypted) const {
    // By default Qt skips characters that aren't Base64; with this option they make the result
    // false.
    const auto bytes =
        QByteArray::fromBase64Encoding(encrypted.toLatin1(), QByteArray::AbortOnBase64DecodingErrors);
    if (!bytes) throw Failure("This is no Base64 text");
    return QString::fromLatin1(run(*bytes, false));
}

QByteArray SuperDecoder::run(const QByteArray& bytes, bool encrypts) const {
    // OpenSSL reads 32 and 16 bytes from the bare pointers, whatever the arrays hold.
    if (Key.size() != keyLength || IV.size() != vectorLength) throw Failure("The key has the wrong length");
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    QByteArray result(bytes.size() + vectorLength, '\0');  // a last block may come on top
    auto* out = reinterpret_cast<unsigned char*>(result.data());
    int length = 0;
    int rest = 0;
    const bool succeeded =
        context &&
        EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, data(Key), data(IV), encrypts) &&
        EVP_CipherUpdate(context.get(), out, &length, data(bytes), static_cast<int>(bytes.size())) &&
        EVP_CipherFinal_ex(context.get(), out + length, &rest);
    if (!succeeded) throw Failure(encrypts ? "The text can't be encrypted" : "The text can't be decrypted");
    // Padding fills the last block: 20 bytes give 16 from the update and 16 from the final call,
    // 32 in all.
    result.truncate(length + rest);
    return result;
}
