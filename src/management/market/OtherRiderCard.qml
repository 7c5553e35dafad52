import QtQuick
import Dossard

/// A rider of another team, beside the list in which he was chosen.
Card {
    id: card

    required property OtherRiderScreen screen

    CardStack {
        subject: card.screen.rider.code
        spacing: Theme.isSmall ? 8 : 12

        RiderSummary { width: parent.width; rider: card.screen.rider }
        GameText {
            width: parent.width
            visible: card.screen.tellsTraits
            text: Words.with("txtHeightWeight", card.screen.rider.height, card.screen.rider.weight)
            color: Theme.quiet
        }
        SkillColumn { width: parent.width; rowHeight: Theme.isSmall ? 0 : 26; skills: card.screen.skills }
        TraitList { width: parent.width; visible: card.screen.tellsTraits; traits: card.screen.traits }
        OtherRiderTerms { width: parent.width; screen: card.screen }
        actions: OtherRiderActions { width: parent.width; screen: card.screen }
    }
}
