import QtQuick
import Dossard

/// The first question of a new career: a team that exists, or one of one's own.
Page {
    id: page

    required property GameSelection screen

    title: Words.of("txtNewCareer")
    onBack: screen.Back()

    Row {
        id: cards
        anchors.centerIn: parent
        spacing: 1.5 * Theme.gap

        ChoiceCard {
            width: Math.min(520, (cards.parent.width - cards.spacing) / 2)
            height: Math.min(440, cards.parent.height)
            wordsHeight: 118
            title: Words.of("txtTakeOverTeam")
            text: Words.of("txtTakeOverTeamText")
            onClicked: page.screen.SelectBD(GameSelection.ExistingTeam)
            KitRow { size: Math.min(150, parent.width * 0.32); kits: [[3, "1C4FA0", "FFFFFF"], [1, "D81E3A", "FFFFFF"], [6, "0F8A5F", "F2C200"]] }
        }
        ChoiceCard {
            width: Math.min(520, (cards.parent.width - cards.spacing) / 2)
            height: Math.min(440, cards.parent.height)
            wordsHeight: 118
            title: Words.of("txtFoundTeam")
            text: Words.of("txtFoundTeamText")
            onClicked: page.screen.SelectBD(GameSelection.FoundedTeam)
            KitRow { size: 170; kits: [[11, "F2F5FA", "F2F5FA"]] }
            Rectangle {
                anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: 96; bottom: parent.bottom; bottomMargin: 20 }
                width: 56
                height: 56
                radius: 28
                color: Theme.accent
                Icon { anchors.centerIn: parent; name: "palette"; size: 32; color: Theme.accentInk }
            }
        }
    }
}
