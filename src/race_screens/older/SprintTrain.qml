import QtQuick
import Dossard

/// The player's train for the line: who goes for it behind those who lead him out, how fast that makes him, and go.
Glass {
    id: train

    required property list<ownContestant> riders
    property string go
    signal started()

    readonly property var contester: Array.from(riders).find(rider => rider.part === OlderLiveRace.GoesForIt)
    readonly property var launchers: Array.from(riders).filter(rider => rider.part === OlderLiveRace.LeadsOut)
    readonly property real extra: launchers.reduce((sum, rider) => sum + rider.lead, 0)
    readonly property int size: Theme.isSmall ? 40 : 48

    height: size + 16
    width: row.width + 24

    Row {
        id: row
        anchors.centerIn: parent
        height: parent.height - 16
        spacing: Theme.isSmall ? 10 : 16

        Row {
            anchors.verticalCenter: parent.verticalCenter
            spacing: 2

            Item {
                width: train.size
                height: train.size
                Rectangle { anchors.fill: parent; radius: width / 2; color: "transparent"; border { width: 3; color: Theme.accent } }
                Portrait { anchors { fill: parent; margins: 4 } source: train.contester?.portrait ?? "" }
            }
            Repeater {
                model: train.launchers
                Row {
                    required property ownContestant modelData
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: 2
                    Icon { anchors.verticalCenter: parent.verticalCenter; name: LayoutMirroring.enabled ? "chevron_left" : "chevron_right"; size: 16; color: Theme.quiet }
                    Portrait { width: train.size - 12; height: width; source: parent.modelData.portrait }
                }
            }
        }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            GameText { anchors.left: parent.left; text: Words.with("txtKilometresPerHour", Words.number(train.contester ? train.contester.speed + train.extra : 0, 1)); font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle; font.weight: Font.Bold }
            GameText { anchors.left: parent.left; text: train.contester ? train.contester.name : Words.of("txtNobodyYet"); color: Theme.quiet; font.pixelSize: Theme.textSmall }
        }
        ActionButton {
            height: parent.height
            kind: ActionButton.Next
            icon: "sports_score"
            text: train.go
            usable: train.contester !== undefined
            reason: Words.of("txtChooseContester")
            onClicked: train.started()
        }
    }
}
