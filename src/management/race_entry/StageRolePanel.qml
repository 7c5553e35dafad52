import QtQuick
import Dossard

/// The roles that a rider can have, what he thinks of them, and who holds those that he can't have.
PanelView {
    id: panel

    required property StageStrategyScreen screen

    panel: screen.rolePopUp

    Item {
        anchors.fill: parent

        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: Math.min(480, parent.width - 2 * Theme.margin)
            height: Math.min(choices.implicitHeight + 2 * padding, parent.height - 2 * Theme.margin)

            CardStack {
                id: choices
                spacing: 6

                Row {
                    anchors.left: parent.left       // the right, in Arabic
                    height: 52
                    spacing: 12
                    Portrait { source: panel.screen.chosen.portrait }
                    GameText {
                        height: 44
                        text: panel.screen.chosen.firstName + " " + panel.screen.chosen.surname
                        font.pixelSize: Theme.textTitle
                        font.weight: Font.Bold
                    }
                }
                Repeater {
                    model: panel.screen.roles
                    StageRoleChoice {
                        required property roleOffer modelData
                        width: choices.width
                        offer: modelData
                        isChosen: panel.screen.chosen.role === modelData.role
                        onClicked: panel.screen.SelectRole(modelData.role)
                    }
                }
            }
        }
    }
}
