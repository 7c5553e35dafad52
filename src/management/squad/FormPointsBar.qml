import QtQuick
import Dossard

/// How much of a season's form is still to be given away.
Item {
    id: bar

    required property int points        // left; below 0 the plan can't be saved
    required property int budget
    readonly property color tone: points < 0 ? Theme.danger : Theme.good

    implicitHeight: 48

    GameText {
        id: number
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: Math.max(46, implicitWidth + 12)
        text: Words.number(bar.points)
        color: bar.tone
        font.pixelSize: 32
        font.weight: Font.Bold
    }
    GameText {
        anchors { left: number.right; right: parent.right; bottom: parent.verticalCenter; bottomMargin: 1 }
        text: Words.of("txtFormPoints")
        color: Theme.quiet
        fits: true
    }
    Gauge {
        anchors { left: number.right; right: parent.right; top: parent.verticalCenter; topMargin: 7 }
        value: 100 * Math.abs(bar.points) / bar.budget
        color: bar.tone
    }
}
