#include "player_presence.h"

PlayerPresence& PlayerPresence::shared() {
    static PlayerPresence presence;
    return presence;
}

void PlayerPresence::set(Attention attention) {
    if (attention == attention_) return;
    attention_ = attention;
    emit changed();
}

#include "moc_player_presence.cpp"
