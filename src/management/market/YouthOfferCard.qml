import QtQuick
import Dossard

/// A youth whom the scouts have found: what is known so far, and the price of a place in the youth squad.
Card {
    id: card

    required property YouthScoutingScreen screen
    readonly property riderRow rider: screen.rider

    CardStack {
        subject: card.rider.code
        spacing: Theme.isSmall ? 8 : 12

        Grid {
            id: who
            width: parent.width
            columns: Theme.isSmall ? 2 : 1      // a phone has no room for a wide picture of a whole head
            spacing: 12
            verticalItemAlignment: Grid.AlignVCenter

            Portrait {
                id: face
                width: Theme.isSmall ? height : who.width
                height: Theme.isSmall ? 104 : 280
                radius: Theme.radius
                from: Theme.isSmall ? 0 : 0.1
                source: card.rider.portrait
            }
            Item {
                width: Theme.isSmall ? who.width - face.width - who.spacing : who.width
                height: 42

                RiderName { anchors { left: parent.left; right: flag.left; verticalCenter: parent.verticalCenter } surname: card.rider.surname; firstName: card.rider.firstName }
                Flag { id: flag; anchors { right: parent.right; verticalCenter: parent.verticalCenter } width: 32; country: card.rider.country }
            }
        }
        Column {
            width: parent.width

            ValueRow { width: parent.width; text: Words.of("txtAge"); value: card.rider.age || "?" }
            ValueRow { width: parent.width; text: Words.of("txtSpeciality"); value: sign.title || "?" }
            SkillRow { width: parent.width; text: Words.of("txtAverage"); value: card.rider.average || -1 }
            SkillRow { width: parent.width; text: Words.of("txtPotential"); value: card.rider.potential || -1 }
            ValueRow { width: parent.width; text: Words.of("txtSalary"); value: card.rider.salary }
        }
        SpecialityIcon { id: sign; visible: false; speciality: card.rider.speciality }

        actions: ActionButton {
            width: parent.width
            kind: ActionButton.Next
            text: Words.of("txtHire")
            tokens: card.screen.price
            usable: !card.screen.lock && card.screen.manager.tokens >= card.screen.price
            reason: Words.of(card.screen.lock || "txtNotEnoughTokens")
            onClicked: card.screen.AskToSign()
        }
    }
}
