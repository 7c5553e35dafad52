#include "player_presence.h"

PlayerPresence& PlayerPresence::shared() {
    static PlayerPresence presence;
    return presence;
}

void PlayerPresence::setAway(bool isAway) {
    if (isAway == isAway_) return;
    isAway_ = isAway;
    emit changed();
}

#include "moc_player_presence.cpp"
