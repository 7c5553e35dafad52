import QtQuick
import Dossard

/// Offers fifteen more days to somebody whose contract would end during the race.
PanelView {
    id: panel

    required property var screen
    readonly property var person: screen.renewing

    panel: screen.preStaffRenew

    Item {
        anchors.fill: parent

        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: Math.min(460, parent.width - 2 * Theme.margin)
            height: Math.min(offer.implicitHeight + 2 * padding, parent.height - 2 * Theme.margin)
            padding: Theme.isSmall ? Theme.gap : 24

            CardStack {
                id: offer
                spacing: 12

                Item {
                    width: parent.width
                    height: face.height

                    Portrait { id: face; anchors.left: parent.left; width: Theme.isSmall ? 52 : 72; height: width; source: panel.person.portrait }
                    GameText {
                        id: name
                        anchors { left: face.right; leftMargin: Theme.gap; right: flag.left; rightMargin: Theme.gapSmall; verticalCenter: parent.verticalCenter }
                        text: panel.person.firstName + " " + panel.person.surname
                        fits: true
                        font.pixelSize: Theme.textTitle
                        font.weight: Font.Bold
                    }
                    Flag { id: flag; anchors { right: parent.right; verticalCenter: parent.verticalCenter } country: panel.person.country }
                }
                GameText {
                    width: parent.width
                    wrapMode: Text.Wrap
                    text: Words.of("txtRenewForRace")
                    color: Theme.quiet
                }
                Column {
                    width: parent.width
                    GaugeRow { width: parent.width; text: Words.of("txtAverage"); value: panel.person.media }
                    ValueRow { width: parent.width; text: Words.of("txtDays"); value: panel.person.daysLeft }
                    ValueRow { width: parent.width; text: Words.of("txtFifteenDays"); value: panel.person.price }
                }
                actions: Row {
                    width: parent.width
                    spacing: 12

                    ActionButton {
                        width: (parent.width - 12) / 2
                        icon: "smart_display"
                        text: Words.of("txtWatchVideo")
                        onClicked: panel.screen.RenewPreStaffAd()
                    }
                    ActionButton {
                        width: (parent.width - 12) / 2
                        kind: ActionButton.Next
                        text: Words.of("txtRenew")
                        tokens: 1
                        usable: panel.screen.manager.tokens > 0
                        reason: Words.of("txtNotEnoughTokens")
                        onClicked: panel.screen.RenewPreStaffToken()
                    }
                }
            }
        }
    }
}
