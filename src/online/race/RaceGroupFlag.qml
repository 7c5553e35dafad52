import QtQuick
import Dossard

/// A group's name and gap, over its first rider. Where groups are close, only those that matter have one.
Pressable {
    id: flag

    required property var scene         // a RaceSection
    required property var group         // a RoadGroupFacts
    property int followed               // the chosen rider's group
    property real rightEdge
    readonly property int naming: scene.names[group.number - 1] ?? 0       // a RaceMotion.Naming
    readonly property bool isFollowed: group.number === followed
    readonly property real head: naming ? scene.live(scene.headOf(group.number)) : -1
    readonly property real middle: head - scene.bike * 0.5

    visible: head >= 0
    x: Math.min(middle - width / 2, rightEdge - width)
    width: words.width + 16
    height: Theme.isSmall ? 26 : 30
    radius: height / 2
    spoken: "G" + group.number

    Rectangle {
        x: flag.middle - flag.x
        y: flag.height
        width: 1
        height: flag.visible ? Math.max(0, flag.scene.live(flag.scene.roadAt(flag.middle)) - flag.y - y - flag.scene.bunchHeight - (flag.group.own ? flag.scene.face + 10 : 2)) : 0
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
            visible: text && flag.naming > 1
            text: flag.group.gap
            color: Theme.accentInk
            font.weight: Font.DemiBold
        }
    }
}
