/*
 * Makes a salted SHA-256 text from an identifier and checks identifiers against it; the salt
 * stands in front, so the text alone is enough for a check.
 */
#include "league_identity.h"

#include <QCryptographicHash>
#include <QRandomGenerator>

namespace {

constexpr int saltLength = 16;  // hexadecimal digits

QString hashWith(const QString& salt, const QString& identifier) {
    return salt + QCryptographicHash::hash((salt + identifier).toUtf8(), QCryptographicHash::Sha256).toHex();
}

}  // namespace

QString hashOfIdentifier(const QString& identifier) {
    const quint64 random = QRandomGenerator::system()->generate64();
    // Padded because isIdentifier cuts the salt off by its length: "1f" gets fourteen zeros before
    // it.
    return hashWith(QString::number(random, 16).rightJustified(saltLength, '0'), identifier);
}

bool isIdentifier(const QString& identifier, const QString& hash) {
    return hashWith(hash.left(saltLength), identifier) == hash;
}
