import QtQuick
import Dossard

/// The teams of a division, and beside them the chosen one at a closer look.
Page {
    id: page

    required property var screen
    readonly property var teams: screen.teams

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

    GridView {
        id: grid
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: brief.left; margins: -4; rightMargin: 12; bottomMargin: -Theme.margin }
        bottomMargin: Theme.margin - 4
        model: page.teams.cells
        cellWidth: width / Math.floor(width / 190)
        cellHeight: Math.max((height - bottomMargin) / 6, 84)
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        delegate: TeamGridCell {
            width: grid.cellWidth
            height: grid.cellHeight
            isChosen: index === page.teams.chosen
            onClicked: page.teams.choose(index)
        }
    }
    ScrollMark { view: grid; anchors.rightMargin: -8 }
    TeamBrief {
        id: brief
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        teams: page.teams
        onAccepted: page.screen.ManagerName()
    }
}
