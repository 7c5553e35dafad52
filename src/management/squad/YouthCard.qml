import QtQuick
import Dossard

/// A rider of the youth squad, and the way up or out.
Card {
    id: card

    required property YouthSquadScreen screen

    CardStack {
        subject: card.screen.rider.code
        spacing: Theme.isSmall ? 8 : 14

        RiderSummary { width: parent.width; rider: card.screen.rider }
        SkillColumn { width: parent.width; skills: card.screen.skills }
        ValueRow {
            width: parent.width
            text: Words.of("txtSalary")
            value: card.screen.rider.salary
        }
        Fact {
            anchors.left: parent.left
            visible: card.screen.isLastSeason
            icon: "hourglass_bottom"
            text: Words.of("txtLastYouthSeason")
            color: Theme.weak
        }
        actions: Row {
            width: parent.width
            spacing: 12

            ActionButton {
                width: (parent.width - 12) * 0.4
                kind: ActionButton.Danger
                text: Words.of("txtRelease")
                onClicked: card.screen.OpenPromoteFireSub(0)
            }
            ActionButton {
                width: (parent.width - 12) * 0.6
                kind: ActionButton.Next
                text: Words.of("txtPromote")
                usable: !card.screen.promotionLock
                reason: usable ? "" : Words.of(card.screen.promotionLock)
                onClicked: card.screen.OpenPromoteFireSub(1)
            }
        }
    }
}
