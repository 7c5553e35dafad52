import QtQuick
import Dossard

/// What binds a rider to the team, and what he rides for.
Card {
    id: card

    required property RiderCardScreen screen
    readonly property contractTerms contract: screen.contract
    default property alias more: lower.data

    caption: Words.of("txtContract")

    Row {       // in the line of the caption
        anchors { right: parent.right; bottom: parent.top; bottomMargin: 8 }
        visible: role.title
        spacing: 6

        ContractRoleIcon { id: role; anchors.verticalCenter: parent.verticalCenter; width: 18; role: card.contract.role; color: Theme.accent }
        TightText { narrowsFirst: true; width: Math.min(implicitWidth, card.width / 2); text: role.title; font.weight: Font.Medium }
    }
    CardStack {
        subject: card.screen.rider.code
        spacing: 12

        Row {
            id: facts
            width: parent.width
            spacing: 6

            Repeater {
                model: [["txtSeasons", card.contract.seasons], ["txtSalary", card.contract.salary],
                        ["txtBonus", card.contract.bonus], ["txtPoints", card.screen.points]]
                FactBlock {
                    required property int index
                    required property var modelData
                    width: (facts.width - 3 * facts.spacing) * (index ? 0.235 : 0.295)     // "Temporadas" is a long word for a short number
                    text: Words.of(modelData[0])
                    value: modelData[1]
                }
            }
        }
        Column {
            width: parent.width
            spacing: 4

            GameText {
                width: parent.width
                visible: !card.contract.races.length
                text: Words.of("txtNoObjectives")
                color: Theme.quiet
            }
            Repeater {
                model: card.contract.races
                Fact {
                    required property string modelData
                    anchors.left: parent.left
                    icon: "flag"
                    text: modelData
                    color: Theme.text
                    iconColor: Theme.accent
                }
            }
        }
        Column {
            id: lower
            width: parent.width
            visible: children.length > 0
        }
        actions: Row {
            width: parent.width
            spacing: 12
            layoutDirection: Qt.RightToLeft     // the next step lies under the thumb

            ActionButton {
                width: (parent.width - 12) * 0.6
                visible: !card.contract.isAgreed
                kind: ActionButton.Next
                text: Words.of("txtRenew")
                usable: !card.screen.renewLock
                reason: card.screen.renewLock ? Words.of(card.screen.renewLock) : ""
                onClicked: card.screen.manager.screenWith("OpenRenew").OpenRenew()
            }
            Fact {
                width: (parent.width - 12) * 0.6
                height: 48
                visible: card.contract.isAgreed
                icon: "check_circle"
                text: Words.of("txtSigned")
                iconColor: Theme.good
            }
            ActionButton {
                width: (parent.width - 12) * 0.4
                kind: ActionButton.Danger
                text: Words.of("txtRelease")
                usable: !card.screen.fireLock
                reason: card.screen.fireLock ? Words.of(card.screen.fireLock) : ""
                onClicked: card.screen.OpenFireRider()
            }
        }
    }
}
