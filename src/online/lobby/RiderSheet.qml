import QtQuick
import Dossard

/// Who rides in an online race: five to eight of the career's riders.
LobbySheet {
    id: sheet

    required property LobbyRiders screen
    readonly property int stageType: screen.lobby.races.race.type
    readonly property string skill: stageType ? screen.skill() : ""

    panel: screen.riderListPanel
    title: Words.of("txtLineUp") + (skill ? " · " + Words.of(skill) : "")
    sheetWidth: 900
    sheetHeight: 640
    onDismissed: screen.CloseRiderList()

    body: Item {
        ScrollArea {
            id: area
            anchors.fill: parent

            Grid {
                id: grid
                width: area.width
                columns: 3
                spacing: 8

                Repeater {
                    model: sheet.screen.riderListGrid

                    OnlineRider {
                        required property int index
                        required property onlineRiderRow modelData
                        width: (grid.width - 16) / 3
                        rider: modelData
                        stageType: sheet.stageType
                        usable: modelData.isChosen || !sheet.screen.areFull
                        onClicked: sheet.screen.OnRiderSelected(index)
                    }
                }
            }
        }
        ScrollFade { view: area }
    }
    actions: Item {
        readonly property bool areEnough: sheet.screen.totalSelected >= sheet.screen.fewest

        height: 48

        GameText {
            anchors { left: parent.left; right: done.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
            text: "\u2066" + sheet.screen.totalSelected + "/" + sheet.screen.most + "\u2069" + (parent.areEnough ? "" : "  ·  " + Words.with("txtRidersNeeded", sheet.screen.fewest))
            fits: true
            color: parent.areEnough ? Theme.good : Theme.dangerText
            font { pixelSize: Theme.textTitle; weight: Font.Bold }
        }
        ActionButton {
            id: done
            anchors.right: parent.right
            width: 220
            kind: ActionButton.Next
            text: Words.of("txtOk")
            onClicked: sheet.screen.CloseRiderList()
        }
    }
}
