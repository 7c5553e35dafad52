#include "music.h"

#include "engine.h"
#include "player_presence.h"

#include <QSoundEffect>
#include <QUrl>

constexpr float softness = 0.4F;   // of full loudness: it lies below everything else
constexpr double firstRest = 1.5;  // s: finding the loudspeakers takes time, which the first screen needs

Music::Music() = default;
Music::~Music() = default;

void Music::wake() {
    if (auto* older = engine().find<Music>(objectName)) older->destroy();
    keep(objectName);
    connect(&PlayerPresence::shared(), &PlayerPresence::changed, this, &Music::play);
}

void Music::setMuted(bool muted) {
    muted_ = muted;
    if (player_) {
        player_->setMuted(muted);
    } else if (!muted) {
        cancel(&Music::begin);
        after(firstRest, &Music::begin);
    }
}

void Music::begin() {
    if (player_ || muted_) return;
    player_ = std::make_unique<QSoundEffect>();
    player_->setSource(QUrl::fromLocalFile(engine().packageFolder() + "/Music.wav"));
    player_->setLoopCount(QSoundEffect::Infinite);
    player_->setVolume(softness);
    play();
}

/// Unless the player is elsewhere: a pause, after which the loop begins anew.
void Music::play() {
    if (!player_) return;
    PlayerPresence::shared().isPlaying() ? player_->play() : player_->stop();
}

#include "moc_music.cpp"
