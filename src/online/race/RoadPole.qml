import QtQuick
import Dossard

/// Stands beside the road with a sign on it, and comes nearer with the race.
Item {
    id: pole

    required property LiveSection scene
    property real km
    property real high: 2               // in bikes
    default property alias sign: board.data
    readonly property real place: scene.live(scene.xOf(km))

    // Not half behind what lies over the road
    readonly property bool isFree: place - 18 > scene.before && place + 18 < scene.width - scene.behind

    visible: opacity > 0 && place > -20 && place < scene.width + 20
    opacity: isFree ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.smooth } }
    x: place
    y: visible ? scene.live(scene.roadAt(place)) : 0

    Rectangle {
        x: -1.5
        y: -height
        width: 3
        height: pole.high * pole.scene.bike
        color: Theme.text
        opacity: 0.8
    }
    Item {
        id: board
        y: -pole.high * pole.scene.bike
    }
}
