import QtQuick
import Dossard

/// A rider's tiredness below the form of his season.
Item {
    property alias graph: line.graph

    implicitHeight: 44

    DataGraphView {
        id: line
        anchors.fill: parent
        levels: [0, 0.5]
    }
    GameText {
        anchors { left: parent.left; top: parent.top; topMargin: 2 }
        text: Words.of("txtTiredness")
        color: Theme.quiet
        font.pixelSize: Theme.textSmall
    }
}
