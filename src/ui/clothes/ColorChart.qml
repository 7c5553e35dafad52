import QtQuick
import Dossard

/// All colours. While a finger is on the chart, `touched` tells at which parts of its width and height; a
/// bubble above the finger shows the colour that lies under it. `released` tells that the finger is gone.
Item {
    id: chart

    property color color            // the one being picked
    signal touched(real x, real y)
    signal released()

    Picture {
        anchors.fill: parent
        path: "UI/ColorChart"
        fillMode: Image.Stretch
    }
    Rectangle {
        anchors { fill: parent; margins: -2 }
        radius: 3
        color: "transparent"
        border { width: 2; color: Theme.edge }
    }
    FingerArea {
        id: area
        property point finger
        function tell(at) {
            finger = at
            chart.touched(at.x / width, at.y / height)
        }

        anchors.fill: parent
        holds: FingerArea.All
        onTouched: at => tell(at)
        onMoved: at => tell(at)
        onPressedChanged: if (!pressed) chart.released()

        HoverHandler { cursorShape: Qt.CrossCursor }
    }
    Rectangle {
        visible: area.pressed
        x: Math.max(0, Math.min(area.finger.x, chart.width)) - width / 2
        y: Math.max(0, Math.min(area.finger.y, chart.height)) - height - 22
        width: 56
        height: width
        radius: width / 2
        color: chart.color
        border { width: 4; color: Theme.text }
    }
}
