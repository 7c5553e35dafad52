import QtQuick
import Dossard

/// How the player leads the club for this whole career: from the manager's desk or from headquarters. Each card
/// shows its home in small.
Page {
    id: page

    required property GameSelection screen

    title: Words.of("txtHowToLead")
    onBack: screen.Back()

    Row {
        id: cards
        readonly property real cardWidth: Math.min(540, (parent.width - spacing) / 2)
        readonly property real cardHeight: Math.min(464, parent.height - hint.height - 8)

        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.isSmall ? 0 : 34 }
        spacing: 1.5 * Theme.gap

        ChoiceCard {
            width: cards.cardWidth
            height: cards.cardHeight
            wordsHeight: Theme.isSmall ? 150 : 136
            title: Words.of("txtFromDesk")
            text: Words.of("txtFromDeskText")
            note: Words.of("txtFromDeskFor")
            onClicked: page.screen.LeadFrom(GameSelection.FromDesk)

            HomeInSmall {
                blocks: [[67, 3, 30, 27]].concat(Array.from({length: 12}, (_, i) => [3 + (i % 6) * 15.8, 32.5 + Math.floor(i / 6) * 10.6, 14.8, 9.4]))
                scene: Qt.rect(3, 3, 62, 27)
            }
        }
        ChoiceCard {
            width: cards.cardWidth
            height: cards.cardHeight
            wordsHeight: Theme.isSmall ? 150 : 136
            title: Words.of("txtFromHub")
            text: Words.of("txtFromHubText")
            note: Words.of("txtFromHubFor")
            onClicked: page.screen.LeadFrom(GameSelection.FromHub)

            HomeInSmall {
                blocks: [[3, 3, 15, 50], [20, 29, 49, 5], [20, 36, 15.4, 17], [36.8, 36, 15.4, 17], [53.6, 36, 15.4, 17], [71, 3, 26, 31], [71, 36, 26, 17]]
                scene: Qt.rect(20, 3, 49, 24)
                rooms: 9
                races: [[2, 5], [9, 8], [20, 3], [26, 12], [41, 5]]
                decisions: 5
            }
        }
    }
    Fact {
        id: hint
        anchors { horizontalCenter: parent.horizontalCenter; top: cards.bottom; topMargin: Theme.isSmall ? 6 : Theme.margin }
        icon: "info"
        text: Words.of("txtLeadForGood")
    }
}
