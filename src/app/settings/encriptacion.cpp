/*
 * Turns text into Base64 and back with AES, under a key derived from password and salt. Both
 * directions build the same cipher from the settings and answer a Failure with an error text.
 */
#include "encriptacion.h"

#include "aes_cipher.h"
#include "failure.h"

#include <QPasswordDigestor>

namespace {

constexpr int rounds = 1000;

AesCipher cipher(const Encriptacion& settings) {
    if (settings.PasswordHash.isEmpty()) throw Failure("No password is set");
    const QByteArray key =
        QPasswordDigestor::deriveKeyPbkdf2(QCryptographicHash::Sha1, settings.PasswordHash.toUtf8(),
                                           settings.SaltKey.toLatin1(), rounds, AesCipher::keyLength);
    return {key, settings.VIKey.toLatin1(), AesCipher::Padding::none};
}

}  // namespace

QString Encriptacion::Encrypt(const QString& text) const {
    try {
        QByteArray bytes = text.toUtf8();
        const auto beyond = bytes.size() % AesCipher::block;
        // Fills the last block, since the cipher doesn't pad: 20 bytes become 32. Decrypt cuts
        // every zero at the end, so a text must not end in one.
        if (beyond) bytes.append(AesCipher::block - beyond, '\0');
        return cipher(*this).encrypt(bytes).toBase64();
    } catch (const Failure&) {
        return "E-1";
    }
}

QString Encriptacion::Decrypt(const QString& text) const {
    try {
        QByteArray bytes = cipher(*this).decrypt(AesCipher::fromBase64(text));
        while (bytes.endsWith('\0')) bytes.chop(1);
        return QString::fromUtf8(bytes);
    } catch (const Failure&) {
        return "E-2";
    }
}
