import QtQuick
import Dossard

/// How hard the rider goes, for the right thumb: up for more. Above the line he gets tired, below it he recovers.
FocusScope {
    id: lever

    property int effort             // in %
    property real threshold
    property bool isRidden: true    // not in a pause
    readonly property int from: 90
    readonly property int to: 110
    readonly property bool isHard: effort >= threshold
    readonly property color tone: isHard ? Theme.weak : Theme.good
    signal dragged(int effort)

    function share(value) { return Math.max(0, Math.min(1, (value - from) / (to - from))) }
    function drag(value) {
        const wanted = Math.max(from, Math.min(to, Math.round(value)))
        if (wanted !== effort)
            dragged(wanted)
    }

    activeFocusOnTab: true
    Accessible.role: Accessible.Slider
    Accessible.name: Words.of("txtEffort")

    Rectangle {
        id: track
        anchors { fill: parent; topMargin: 22; bottomMargin: 22 }
        radius: Theme.radius
        color: Qt.alpha(Theme.well, 0.75)
        border.color: Theme.line

        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 4 }
            height: Math.max(12, (parent.height - 8) * lever.share(lever.effort))
            radius: Theme.radiusSmall
            color: Qt.alpha(lever.tone, 0.55)
        }
        Rectangle {
            id: line
            anchors { left: parent.left; right: parent.right }
            y: parent.height * (1 - lever.share(lever.threshold)) - 1
            height: 2
            color: Theme.text
        }
        Rectangle {                     // the lever's colour may lie behind the heart
            anchors { fill: heart; margins: -3 }
            radius: width / 2
            color: Theme.well
        }
        Icon {
            id: heart
            anchors { right: line.right; rightMargin: 4; bottom: line.top; bottomMargin: 2 }
            name: "favorite"
            size: 16
            color: lever.isHard ? Theme.danger : Theme.faint
            SequentialAnimation on scale {
                running: lever.isHard && lever.isRidden && lever.visible
                loops: Animation.Infinite
                NumberAnimation { to: 1.3; duration: 160 }
                NumberAnimation { to: 1; duration: 260 }
                onStopped: heart.scale = 1
            }
        }
    }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: track.y + track.height * (1 - lever.share(lever.effort)) - height / 2
        width: parent.width + 4
        height: Theme.touch
        radius: Theme.radius
        color: Theme.text
        border { width: 3; color: lever.tone }

        GameText {
            anchors.centerIn: parent
            text: Words.percent(lever.effort)
            color: Theme.accentInk
            font.pixelSize: Theme.textLarge
            font.weight: Font.Bold
        }
    }
    FingerArea {
        anchors { fill: parent; margins: -6 }
        holds: FingerArea.All
        function pull(at) {
            lever.drag(lever.from + (lever.to - lever.from) * (1 - (at.y + anchors.margins - track.y) / track.height))
        }
        onTouched: at => pull(at)
        onMoved: at => pull(at)

        HoverHandler { cursorShape: Qt.PointingHandCursor }
    }
}
