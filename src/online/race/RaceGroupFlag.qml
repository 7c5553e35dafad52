import QtQuick
import Dossard

/// A group's name and gap, over its first rider. Where groups are close, names get shorter.
Pressable {
    id: flag

    required property var scene         // a RaceSection
    required property var group         // a RoadGroupFacts
    property int followed               // the chosen rider's group, whose name covers others
    readonly property bool isFollowed: group.number === followed
    readonly property bool isCovered: !isFollowed && Math.abs(scene.live(scene.headOf(followed)) - head) < 66
    property real rightEdge
    readonly property real head: scene.live(scene.headOf(group.number))
    readonly property real free: scene.live(scene.roomOf(group.number))
    readonly property real middle: head - scene.bike * 0.5

    visible: head >= 0 && !isCovered && (free > width + 2 || isFollowed || group.own > 0)
    x: Math.min(middle - width / 2, rightEdge - width)
    z: isFollowed ? 2 : group.own > 0 ? 1 : 0
    width: words.width + 16
    height: Theme.isSmall ? 26 : 30
    radius: height / 2
    spoken: "G" + group.number

    Rectangle {
        x: flag.middle - flag.x
        y: flag.height
        width: 1
        height: Math.max(0, flag.scene.live(flag.scene.roadAt(flag.middle)) - flag.y - y - flag.scene.bunchHeight - (flag.group.own ? flag.scene.face + 10 : 2))
        color: Qt.alpha(Theme.text, 0.4)
    }
    Rectangle {
        anchors.fill: parent
        radius: flag.radius
        color: flag.isFollowed ? Theme.accent : flag.hovered ? Theme.accentLight : Theme.text
        border { width: 1; color: Theme.groundBottom }
    }
    Row {
        id: words
        anchors.centerIn: parent
        spacing: 6
        GameText { text: "G" + flag.group.number; color: Theme.accentInk; font.weight: Font.Black }
        GameText {
            visible: text && (flag.free > 110 || flag.isFollowed)
            text: flag.group.gap
            color: Theme.accentInk
            font.weight: Font.DemiBold
        }
    }
}
