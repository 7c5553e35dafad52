import QtQuick
import Dossard

/// The best of the player's riders, with their place in large.
Item {
    id: best

    property var result

    height: Theme.isSmall ? 50 : 62

    Rectangle {
        anchors { fill: parent; bottomMargin: 6 }
        radius: 10
        color: Theme.own
    }
    Portrait {
        id: face
        anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter; verticalCenterOffset: -3 }
        width: Theme.isSmall ? 34 : 44
        height: width
        source: best.result?.portrait ?? ""
    }
    Column {
        anchors { left: face.right; leftMargin: 10; right: place.left; rightMargin: Theme.gapSmall; verticalCenter: face.verticalCenter }
        GameText { width: parent.width; text: best.result?.name ?? ""; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold }
        GameText { width: parent.width; text: best.result?.counted >= 0 ? Words.with("txtFact", Words.of("txtPoints"), best.result.value) : best.result?.value ?? ""; font.pixelSize: Theme.textSmall + 1 }
    }
    NumberText {
        id: place
        anchors { right: parent.right; rightMargin: 14; verticalCenter: face.verticalCenter }
        text: best.result?.place ?? ""
        font.pixelSize: Theme.isSmall ? Theme.textHuge : 32
        font.weight: Font.Bold
        color: best.result?.place === 1 ? Theme.accent : Theme.text
    }
}
