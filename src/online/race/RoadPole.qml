import QtQuick
import Dossard

/// Stands beside the road with a sign on it, and comes nearer with the race.
Item {
    id: pole

    required property var section       // a RaceSection
    property real km
    property real high: 2               // in bikes
    default property alias sign: board.data
    readonly property real place: section.live(section.xOf(km))

    visible: place > -20 && place < section.width + 20
    x: place
    y: visible ? section.live(section.yOf(km)) : 0

    Rectangle {
        x: -1.5
        y: -height
        width: 3
        height: pole.high * pole.section.bike
        color: Theme.text
        opacity: 0.8
    }
    Item {
        id: board
        y: -pole.high * pole.section.bike
    }
}
