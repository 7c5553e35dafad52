import QtQuick
import Dossard

/// A bike of the club, and how the work on it stands.
Item {
    id: bike

    required property bikeWork modelData
    readonly property bool isInWork: modelData.daysLeft > 0

    implicitHeight: 34

    GameText {
        anchors { left: parent.left; right: mark.left; rightMargin: 6 }
        height: 20
        text: Words.of(bike.modelData.name)
        fits: true
        font.weight: Font.Medium
    }
    Icon {
        id: mark
        anchors.right: parent.right
        visible: bike.isInWork || !Theme.isSmall        // the line below says the same
        width: visible ? size : 0
        name: bike.isInWork ? "build" : bike.modelData.isBest ? "check" : bike.modelData.isFree ? "upgrade" : "lock"
        size: 20
        color: bike.modelData.isFree ? Theme.accent : Theme.faint
    }
    BusyBar {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        visible: bike.isInWork
        implicitHeight: 6
        progress: bike.modelData.progress
    }
    GameText {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: -3 }
        visible: !bike.isInWork
        text: bike.isInWork ? "" : Words.of(bike.modelData.isBest ? "txtCantGetBetter" : bike.modelData.isFree ? "txtCanImprove" : bike.modelData.lock)
        fits: true
        color: bike.modelData.isFree ? Theme.accent : Theme.faint
        font.pixelSize: Theme.textSmall
    }
}
