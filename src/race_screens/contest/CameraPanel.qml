import QtQuick
import Dossard

/// Where the race is seen from, and whether the other teams ride to win.
Glass {
    id: panel

    required property ContestRaceScreen screen
    readonly property var views: [["videocam", "txtCameraBehind", "BtnCam"], ["flight", "txtCameraHelicopter", "BtnCamHeli"], ["two_wheeler", "txtCameraMotorbike", "BtnCamMoto"]]

    width: 300
    height: column.height + 20
    density: 0.94

    Column {
        id: column
        x: 10
        y: 10
        width: parent.width - 20
        spacing: 10

        Row {
            width: parent.width
            spacing: 6
            Repeater {
                model: panel.views
                Pressable {
                    id: choice
                    required property var modelData
                    required property int index
                    readonly property bool isChosen: index === panel.screen.camera
                    width: (column.width - 12) / 3
                    height: Theme.isSmall ? 52 : 60
                    radius: 10
                    spoken: Words.of(modelData[1])
                    Accessible.role: Accessible.RadioButton
                    Accessible.checked: isChosen
                    onClicked: panel.screen[modelData[2]]()
                    Rectangle {
                        anchors.fill: parent
                        radius: parent.radius
                        color: choice.isChosen ? Theme.chosen : choice.hovered ? Theme.raised : "transparent"
                        border { width: choice.isChosen ? 2 : 1; color: choice.isChosen ? Theme.text : Theme.edge }
                    }
                    Column {
                        anchors.centerIn: parent
                        width: parent.width - 6
                        spacing: 2
                        Icon { anchors.horizontalCenter: parent.horizontalCenter; name: choice.modelData[0]; size: 22 }
                        GameText { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: choice.spoken; fits: true; color: choice.isChosen ? Theme.text : Theme.quiet; font.pixelSize: Theme.textSmall }
                    }
                }
            }
        }
        ToggleSwitch {
            width: parent.width
            text: Words.of("txtBots")
            on: panel.screen.botsOn
            onToggled: panel.screen.BotsOnOff()
        }
    }
}
