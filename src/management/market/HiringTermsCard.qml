import QtQuick
import Dossard

/// When the rider joins, for how long, and which races he aims at; and the offer itself.
Card {
    id: card

    required property HiringScreen screen

    caption: Words.of("txtContract")
    note: Words.with("txtEndsInSeason", screen.lastSeason)

    CardStack {
        spacing: Theme.isSmall ? 6 : 10

        JoinChoice { width: parent.width; talk: card.screen }
        GameText {
            width: parent.width
            visible: card.screen.nextLock
            wrapMode: Text.Wrap
            text: card.screen.nextLock ? Words.of(card.screen.nextLock) : ""
            color: Theme.accent
        }
        ChoiceRow {
            width: parent.width
            labels: [1, 2, 3].slice(card.screen.leastSeasons - 1, card.screen.mostSeasons)
            chosen: card.screen.seasons - card.screen.leastSeasons
            onPicked: index => card.screen.ChangeHireSeasons(index + card.screen.leastSeasons - 1)
        }
        SectionTitle {
            width: parent.width
            topPadding: Theme.isSmall ? 4 : 10
            text: Words.of("txtObjectives")
        }
        TalkRaces { width: parent.width; talk: card.screen }
        GameText {
            width: parent.width
            wrapMode: Text.Wrap
            text: Words.of("txtObjectivesText")
            color: Theme.quiet
        }
        actions: TalkOfferButton { width: parent.width; talk: card.screen }
    }
}
