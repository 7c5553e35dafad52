import QtQuick
import Dossard

/// A rider of another team who was chosen in a list without room for his card, such as the standings.
ManagerPage {
    id: page

    required property OtherRiderScreen screen

    manager: screen.manager
    title: Words.of("txtRider")

    RiderPortraitCard {
        id: who
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? 216 : 312
        showsStatus: false
        rider: page.screen.rider

        GameText {
            width: parent.width
            visible: page.screen.tellsTraits
            text: Words.with("txtHeightWeight", page.screen.rider.height, page.screen.rider.weight)
            color: Theme.quiet
        }
    }
    SkillsCard {
        anchors { left: who.right; leftMargin: Theme.gap; right: terms.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom }
        skills: page.screen.skills
    }
    Card {
        id: terms
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        caption: Words.of("txtContract")

        CardStack {
            subject: page.screen.rider.code
            OtherRiderTerms { width: parent.width; screen: page.screen }
            SectionTitle { width: parent.width; visible: page.screen.tellsTraits; text: Words.of("txtCharacter") }
            TraitList { width: parent.width; visible: page.screen.tellsTraits; traits: page.screen.traits }
            actions: OtherRiderActions { width: parent.width; screen: page.screen }
        }
    }
}
