import QtQuick
import Dossard

/// The player's game worlds, one window at a time.
FocusScope {
    id: view

    required property var screen    // EditorControl

    Keys.onEscapePressed: screen.Back()     // on forms, which have no back button

    component Step: PanelView {
        property int window

        modal: false
        dismissible: false
        isOpen: view.screen.currentWindow === window
        onIsOpenChanged: if (isOpen) forceActiveFocus()
        Component.onCompleted: if (isOpen) forceActiveFocus()
    }

    Step { window: 0; WorldsPage { screen: view.screen } }
    Step { window: 1; WorldKindPage { screen: view.screen } }
    Step { window: 2; EditorTeamsPage { screen: view.screen } }
    Step { window: 3; EditorSquadPage { screen: view.screen } }
    Step { window: 4; RiderEditorPage { screen: view.screen } }
    Step { window: 5; TeamDataPage { screen: view.screen } }
    Step { window: 6; EditorKitPage { screen: view.screen } }
    Step { window: 7; FacePage { screen: view.screen } }
    Step { window: 12; SharedWorldsPage { screen: view.screen } }

    LoadingPanel {
        panel: view.screen.popUpLock
        text: Words.of("txtPreparingWorld")
    }
    UnsavedDialog {
        panel: view.screen.leaving
        onAccepted: view.screen.agree()
    }
    DeleteWorldDialog {
        screen: view.screen
        panel: view.screen.replacing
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
