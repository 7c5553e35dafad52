import QtQuick
import Dossard

/// The ten who share the race, by their race numbers: green while they follow it. A press tells more.
Pressable {
    id: ribbon

    required property RaceClient screen

    width: row.width + 16
    height: Theme.isSmall ? 30 : 36
    radius: height / 2
    spoken: Words.of("txtPlayers")
    onClicked: screen.OpenOnlinePlayers()

    Glass { anchors.fill: parent; radius: height / 2; z: -1; border.color: ribbon.hovered ? Theme.text : Qt.alpha(Theme.edge, 0.6) }
    Row {
        id: row
        anchors.centerIn: parent
        spacing: Theme.isSmall ? 4 : 6

        Repeater {
            model: ribbon.screen.players
            Rectangle {
                id: bib
                required property racePlayerRow modelData
                visible: modelData.team
                width: Theme.isSmall ? 38 : 48
                height: Theme.isSmall ? 20 : 24
                radius: 4
                color: modelData.isOwn ? Theme.accent : modelData.isOnline ? Theme.text : Theme.faint

                TightText {
                    anchors { fill: parent; margins: 2 }
                    horizontalAlignment: Text.AlignHCenter
                    text: bib.modelData.abb
                    color: Theme.accentInk
                    font { pixelSize: 12; weight: Font.Black }
                }
                Rectangle {
                    anchors { right: parent.right; top: parent.top; margins: -3 }
                    width: 9
                    height: 9
                    radius: 5
                    color: bib.modelData.isOnline ? Theme.good : Theme.danger
                    border.color: Theme.groundBottom
                }
            }
        }
    }
}
