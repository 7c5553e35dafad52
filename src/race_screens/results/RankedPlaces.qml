import QtQuick
import Dossard

/// How many places bring ranking points.
Fact {
    property int places

    visible: places > 0
    icon: "leaderboard"
    text: Words.with("txtRankedPlaces", places)
}
