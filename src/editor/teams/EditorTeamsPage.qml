import QtQuick
import Dossard

/// The teams of the world that is being changed. Here it is saved.
Page {
    id: page

    required property EditorControl screen
    readonly property TeamEditor teams: screen.teams

    title: screen.worldName || Words.of(screen.isWomens ? "txtYourWomensWorld" : "txtYourMensWorld")
    tabs: [Words.of("txtFirstDivision"), Words.of("txtSecondDivision")]
    tab: teams.category - 1
    onTabPicked: index => teams.PopulateTeamGrid(index + 1)
    onBack: screen.Back()
    tools: ActionButton {
        height: Theme.touch
        icon: "save"
        text: Words.of("txtSaveWorld")
        onClicked: page.screen.SaveExit()
    }

    TeamGridView {
        anchors.fill: parent
        teams: page.teams
        action: Words.of("txtEdit")
        onAccepted: page.teams.LoadTeamToEdit(false)
    }
}
