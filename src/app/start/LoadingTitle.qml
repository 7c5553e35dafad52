import QtQuick
import Dossard

/// The title alone: the scene with the game's name, and what the game works at, if it says so. `canvas` is
/// the engine's LoadingCanvas.
Item {
    id: title

    property LoadingCanvas canvas
    property bool isRaised: false       // the name makes room for what comes below it

    TitleBackdrop { anchors.fill: parent }
    GameLogo {
        id: logo
        anchors.horizontalCenter: parent.horizontalCenter
        y: title.isRaised ? Theme.isSmall ? 14 : 36 : Theme.isSmall ? 90 : 150
        size: 72
        scale: title.isRaised ? (Theme.isSmall ? 24 : 40) / size : 1
        transformOrigin: Item.Top
        Behavior on y { NumberAnimation { duration: Theme.panel; easing.type: Easing.OutCubic } }
        Behavior on scale { NumberAnimation { duration: Theme.panel; easing.type: Easing.OutCubic } }
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; top: logo.bottom; topMargin: 56 }
        visible: !!title.canvas?.text
        width: 400
        height: 76
        radius: Theme.radius
        color: Theme.shade

        Column {
            anchors.centerIn: parent
            spacing: 12

            GameText {
                anchors.horizontalCenter: parent.horizontalCenter
                text: title.canvas?.text ? Words.of(title.canvas.text) : ""
                font.pixelSize: Theme.textLarge
                font.weight: Font.Medium
            }
            BusyBar {
                width: 352
                progress: title.canvas?.progress ?? -1
            }
        }
    }
}
