import QtQuick
import Dossard

/// A rider of the youth squad: what he trains, what he is like, and the way up or out.
Card {
    id: card

    required property Juveniles screen

    CardStack {
        subject: card.screen.rider.code
        spacing: Theme.isSmall ? 8 : 12

        RiderSummary { width: parent.width; rider: card.screen.rider }
        Item {
            width: parent.width
            height: 20
            GameText { anchors.left: parent.left; text: Words.with("txtHeightWeight", card.screen.rider.height, card.screen.rider.weight); color: Theme.quiet }
            GameText { anchors.right: parent.right; text: Words.of(card.screen.rider.age < 19 ? "txtSub18" : "txtSub23") + " · \u2068" + card.screen.rider.salary + "\u2069"; font.weight: Font.Medium }
        }
        TrainedSkills {
            width: parent.width
            skills: card.screen.skills
            trained: card.screen.trained
            onChosen: index => card.screen.ChangeTraining(index)
        }
        SectionTitle { width: parent.width; text: Words.of("txtCharacter") }
        TraitList { width: parent.width; traits: card.screen.traits }
        actions: [
            ActionButton { width: parent.width; visible: !Theme.isSmall; icon: "toll"; text: Words.of("txtBoost"); onClicked: card.screen.OpenInteractJuvenil() },
            Row {
                width: parent.width
                spacing: 12
                readonly property real rest: width - spacing - (Theme.isSmall ? 56 + spacing : 0)
                ActionButton { width: 56; visible: Theme.isSmall; icon: "toll"; spoken: Words.of("txtBoost"); onClicked: card.screen.OpenInteractJuvenil() }
                ActionButton { width: parent.rest * 0.48; kind: ActionButton.Danger; text: Words.of("txtRelease"); onClicked: card.screen.DespedirJuvenil() }
                ActionButton {
                    width: parent.rest * 0.52
                    kind: ActionButton.Next
                    text: Words.of("txtPromote")
                    usable: !card.screen.promotionLock
                    reason: usable ? "" : Words.of(card.screen.promotionLock)
                    onClicked: card.screen.PromoteSubRider()
                }
            }
        ]
    }
}
