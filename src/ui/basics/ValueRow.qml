import QtQuick
import Dossard

/// A name and its value in one line of a card: an income, a contract's end, a record.
Item {
    property alias text: label.text
    property alias value: figure.text
    property alias color: figure.color
    readonly property alias figureWidth: figure.width

    implicitWidth: 300
    implicitHeight: 32

    GameText {
        id: label
        anchors { left: parent.left; right: figure.left; rightMargin: Theme.gapSmall }
        height: parent.height
        color: Theme.quiet
        fits: true
    }
    NumberText {
        id: figure
        anchors.right: parent.right
        width: LayoutMirroring.enabled ? Math.max(implicitWidth, 72) : implicitWidth    // units below units
        height: parent.height
    }
}
