/*
 * Encrypts and decrypts bytes with AES-256 in CBC mode through OpenSSL. Both directions share
 * run(), and any step that fails ends in a Failure instead of a partial result.
 */
#include "aes_cipher.h"

#include "failure.h"

#include <openssl/evp.h>

#include <memory>

namespace {

const unsigned char* data(const QByteArray& bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.constData());
}

}  // namespace

// OpenSSL gets bare pointers and reads 32 and 16 bytes from them, so shorter arrays must be
// refused here.
AesCipher::AesCipher(QByteArray key, QByteArray vector, Padding padding)
    : key_(std::move(key)), vector_(std::move(vector)), padding_(padding) {
    if (key_.size() != keyLength || vector_.size() != block) throw Failure("The key has the wrong length");
}

QByteArray AesCipher::fromBase64(const QString& text) {
    const auto read =
        QByteArray::fromBase64Encoding(text.toLatin1(), QByteArray::AbortOnBase64DecodingErrors);
    if (!read) throw Failure("This is no Base64 text");
    return *read;
}

QByteArray AesCipher::run(const QByteArray& bytes, bool encrypts) const {
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    // The output can be up to a block longer than the input: 16 bytes with counted padding encrypt
    // to 32.
    QByteArray result(bytes.size() + block, '\0');
    auto* out = reinterpret_cast<unsigned char*>(result.data());
    int length = 0;
    int rest = 0;
    const bool succeeded =
        context &&
        EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, data(key_), data(vector_), encrypts) &&
        EVP_CIPHER_CTX_set_padding(context.get(), padding_ == Padding::counted) &&
        EVP_CipherUpdate(context.get(), out, &length, data(bytes), static_cast<int>(bytes.size())) &&
        EVP_CipherFinal_ex(context.get(), out + length, &rest);
    if (!succeeded) throw Failure(encrypts ? "The text can't be encrypted" : "The text can't be decrypted");
    // Decrypting 32 bytes that hold 20 of text gives a length of 16 and a rest of 4.
    result.truncate(length + rest);
    return result;
}
