import QtQuick
import Dossard

/// The player's game worlds, one window at a time.
FocusScope {
    id: view

    required property EditorControl screen

    Keys.onEscapePressed: screen.Back()     // on forms, which have no back button

    component Step: PanelView {
        property int window

        modal: false
        dismissible: false
        isOpen: view.screen.currentWindow === window
        onIsOpenChanged: if (isOpen) forceActiveFocus()
        Component.onCompleted: if (isOpen) forceActiveFocus()
    }

    Step { window: EditorControl.WorldsWindow; WorldsPage { screen: view.screen } }
    Step { window: EditorControl.KindWindow; WorldKindPage { screen: view.screen } }
    Step { window: EditorControl.TeamsWindow; EditorTeamsPage { screen: view.screen } }
    Step { window: EditorControl.SquadWindow; EditorSquadPage { screen: view.screen } }
    Step { window: EditorControl.RiderWindow; RiderEditorPage { screen: view.screen } }
    Step { window: EditorControl.TeamWindow; TeamDataPage { screen: view.screen } }
    Step { window: EditorControl.KitWindow; EditorKitPage { screen: view.screen } }
    Step { window: EditorControl.FaceWindow; FacePage { screen: view.screen } }
    Step { window: EditorControl.SharedWindow; SharedWorldsPage { screen: view.screen } }

    LoadingPanel {
        panel: view.screen.popUpLock
        text: Words.of("txtPreparingWorld")
    }
    UnsavedDialog {
        panel: view.screen.leaving
        text: [view.screen.doomedWorld, Words.of("txtLeaveUnsavedText")].filter(line => line).join("\n")
        onAccepted: view.screen.agree()
    }
    UnsavedWorldDialog {
        panel: view.screen.leavingOut
        title: view.screen.doomedWorld
        onAccepted: view.screen.agree()
    }
    DeleteWorldDialog {
        screen: view.screen
        panel: view.screen.replacing
        isReplaced: true
        onAccepted: view.screen.agree()
    }
    GameDialog {
        panel: view.screen.failure
        icon: "report_problem"
        title: Words.of("txtFailed")
        text: view.screen.failureText && view.screen.failureText !== "txtFailed" ? Words.of(view.screen.failureText) : ""
        accept: Words.of("txtOk")
        onAccepted: view.screen.failure.close()
    }
}
