import QtQuick
import Dossard

/// What a role does to a rider's satisfaction.
Row {
    property real mood
    property bool showsNumber: true
    readonly property color tone: mood > 0 ? Theme.good : mood < 0 ? Theme.dangerText : Theme.quiet

    spacing: 4

    Icon {
        anchors.verticalCenter: parent.verticalCenter
        name: parent.mood > 0 ? "sentiment_satisfied" : parent.mood < 0 ? "sentiment_dissatisfied" : "sentiment_neutral"
        size: 20
        color: parent.tone
    }
    NumberText {
        anchors.verticalCenter: parent.verticalCenter
        visible: parent.showsNumber
        width: 38
        text: Words.change(parent.mood, parent.mood % 1 ? 1 : 0)
        color: parent.tone
    }
}
