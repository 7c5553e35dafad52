import QtQuick
import Dossard

/// The race and its stages, in sight on every page to the start. Below the profile stands what the page is about,
/// and the `actions` that lead on.
Card {
    id: card

    required property var race          // the RaceEntryScreen
    property alias summary: about.data
    property alias actions: buttons.data

    Column {
        id: head
        width: parent.width
        spacing: Theme.isSmall ? 4 : 10

        Item {
            width: parent.width
            height: Theme.isSmall ? 22 : 28

            Flag { id: flag; anchors { left: parent.left; verticalCenter: parent.verticalCenter } width: Theme.isSmall ? 24 : 32; country: card.race.country }
            GameText {
                anchors { left: flag.right; leftMargin: 10; right: category.left; rightMargin: Theme.gapSmall }
                height: parent.height
                text: card.race.name
                fits: true
                font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
                font.weight: Font.Bold
            }
            RaceCategoryBadge {
                id: category
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                category: card.race.category
            }
        }
        EntryStageBrowser {
            width: parent.width
            race: card.race
        }
    }
    StageProfile {
        anchors {
            left: parent.left; right: parent.right; top: head.bottom; bottom: foot.top
            topMargin: Theme.gapSmall; bottomMargin: Theme.isSmall ? Theme.gapSmall : Theme.gap
        }
        graph: card.race.graph
        start: card.race.start
        finish: card.race.finish
    }
    Column {
        id: foot
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        spacing: Theme.isSmall ? 10 : Theme.gap

        Column {
            id: about
            width: parent.width
            spacing: Theme.gapSmall
            visible: children.length > 0
        }
        Column {
            id: buttons
            width: parent.width
            spacing: Theme.isSmall ? 8 : 12
        }
    }
}
