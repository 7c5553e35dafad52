import QtQuick
import Dossard

/// The teams of a division, and beside them the chosen one at a closer look.
Page {
    id: page

    required property GameSelection screen
    readonly property TeamChoice teams: screen.teams

    title: Words.of("txtChooseTeam")
    tabs: [Words.of("txtFirstDivision"), Words.of("txtSecondDivision")]
    tab: teams.category - 1
    onTabPicked: index => teams.PopulateTeamGrid(index + 1)
    onBack: screen.Back()
    tools: Row {
        spacing: Theme.gapSmall
        Fact {
            anchors.verticalCenter: parent.verticalCenter
            icon: "military_tech"
            text: Words.with("txtManagerLevel", page.teams.playerLevel)
        }
        IconButton {
            icon: "info"
            spoken: Words.of("txtHelp")
            onClicked: page.screen.OpenLockInfoPanel()
        }
    }

    TeamGridView {
        anchors.fill: parent
        teams: page.teams
        onAccepted: page.screen.ManagerName()
    }
}
