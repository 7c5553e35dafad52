#pragma once

#include "component.h"

/// Makes a man as everybody begins: in underwear, with black eyebrows and without hair.
class AvatarMakerLegacy : public Component {
    Q_OBJECT
    Q_PROPERTY(QString avatar READ avatar NOTIFY made)
public:
    void start() override { GenerateAvatar(); }
    void GenerateAvatar();

    const QString& avatar() const { return avatar_; }  ///< his picture

signals:
    void made();

private:
    QString avatar_;
};
