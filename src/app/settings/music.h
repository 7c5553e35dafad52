#pragma once

#include "component.h"

#include <memory>

class QSoundEffect;

/// The background music, one for all scenes: found by its name. Until it is heard for the first time it
/// costs nothing, and on a device without sound it stays silent.
class Music : public Component {
    Q_OBJECT
public:
    static constexpr auto objectName = "Musika";

    Music();
    ~Music() override;

    void setMuted(bool muted);

    void wake() override;

private:
    void begin();
    void play();

    std::unique_ptr<QSoundEffect> player_;
    bool muted_ = true;
};
