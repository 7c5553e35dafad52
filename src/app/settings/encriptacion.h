#pragma once

#include <QString>

/// Hides texts behind a password: what comes out is Base64, and the same text always gives the same. It
/// keeps a text from being read in passing; it doesn't show whether somebody has changed it.
class Encriptacion {
public:
    QString PasswordHash;  ///< the password, 10 printable ASCII characters
    QString SaltKey;       ///< 8 ASCII characters
    QString VIKey;         ///< initialisation vector, 16 ASCII characters

    QString Encrypt(const QString& text) const;  ///< "E-1" after any error
    QString Decrypt(const QString& text) const;  ///< "E-2" after any error
};
