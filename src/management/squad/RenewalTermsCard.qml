import QtQuick
import Dossard

/// How long the new contract runs and which races the rider aims at; and the offer itself.
Card {
    id: card

    required property RenewalScreen screen

    caption: Words.of("txtSeasons")
    note: Words.with("txtEndsInSeason", screen.lastSeason)

    CardStack {
        spacing: 6

        ChoiceRow {
            width: parent.width
            labels: card.screen.lengths
            chosen: card.screen.lengths.indexOf(card.screen.seasons)
            onPicked: index => card.screen.ChangeRenewSeasons(index)
        }
        SectionTitle {
            width: parent.width
            topPadding: Theme.isSmall ? 4 : 12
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
