#pragma once

#include "component.h"

/// Hides ASCII texts behind a fixed key: what comes out is Base64. Errors are thrown. Where `Key` is set, it
/// tries itself out a moment after its start and writes the result to the log.
class SuperDecoder : public Component {
    Q_OBJECT
public:
    QString Key;  ///< 32 ASCII characters
    QString IV;   ///< initialisation vector, 16 ASCII characters

    QString Encrypt(const QString& decrypted) const;
    QString Decrypt(const QString& encrypted) const;

    void start() override;
    void StartTest();
};
