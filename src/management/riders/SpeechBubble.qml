import QtQuick
import Dossard

/// What somebody beside it says.
Item {
    id: bubble

    property string text
    property bool isHappy: true
    readonly property color color: isHappy ? Theme.good : Theme.weak
    readonly property color ground: Theme.mix(Theme.raised, color, 0.14)

    implicitHeight: Math.max(88, said.implicitHeight + 2 * Theme.gap)

    Rectangle {
        anchors { horizontalCenter: parent.left; horizontalCenterOffset: 2; verticalCenter: parent.verticalCenter }
        width: 18
        height: 18
        rotation: 45
        color: bubble.ground
    }
    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: bubble.ground
    }
    Icon {
        id: face
        anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        name: bubble.isHappy ? "sentiment_very_satisfied" : "sentiment_dissatisfied"
        size: 32
        color: bubble.color
    }
    GameText {
        id: said
        anchors { left: face.right; leftMargin: 12; right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        wrapMode: Text.Wrap
        text: bubble.text
        font.pixelSize: Theme.textLarge
        font.weight: Font.DemiBold
    }
}
