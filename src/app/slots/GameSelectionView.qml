import QtQuick
import Dossard

/// The choice of a career: one window at a time before the title's landscape.
FocusScope {
    id: view

    required property GameSelection screen

    component Step: PanelView {
        modal: false
        dismissible: false
        onIsOpenChanged: if (isOpen) forceActiveFocus()
        Component.onCompleted: if (isOpen) forceActiveFocus()
    }

    TitleBackdrop {
        anchors.fill: parent
        veil: view.screen.currentWindow === GameSelection.SlotsWindow ? 0.2 : 0.72
        Behavior on veil { NumberAnimation { duration: Theme.panel } }
    }
    Step {
        isOpen: view.screen.currentWindow === GameSelection.SlotsWindow
        SaveSlotsPage { screen: view.screen }
    }
    Step {
        isOpen: view.screen.currentWindow === GameSelection.NewGameWindow
        CareerKindPage { screen: view.screen }
    }
    Step {
        isOpen: view.screen.currentWindow === GameSelection.BaseWindow
        BaseDatabasePage { screen: view.screen }
    }
    Step {
        isOpen: view.screen.currentWindow === GameSelection.TeamWindow
        TeamGridPage { screen: view.screen }
    }
    Step {
        isOpen: view.screen.currentWindow === GameSelection.ManagerWindow
        ManagerNamePage { screen: view.screen }
    }
    Step {
        isOpen: view.screen.currentWindow === GameSelection.NewTeamWindow
        NewTeamPage { screen: view.screen.customTeam; onBack: view.screen.Back() }
    }
    Step {
        isOpen: view.screen.currentWindow === GameSelection.NewKitWindow
        NewKitPage { screen: view.screen.customTeam; onBack: view.screen.Back() }
    }
    Step {
        isOpen: view.screen.currentWindow === GameSelection.NewRiderWindow
        NewRiderPage { screen: view.screen.customTeam; onBack: view.screen.Back() }
    }
    Step {
        isOpen: view.screen.currentWindow === GameSelection.SettingsWindow
        SettingsPage {
            settings: view.screen.settings as Ajustes
            invitation: view.screen.invitation as Share
            onBack: view.screen.Back()
        }
    }

    Step {
        isOpen: view.screen.currentWindow === GameSelection.FrontEndWindow
        FrontEndPage { screen: view.screen }
    }

    GameDialog {
        panel: view.screen.popUpDelete
        kind: ActionButton.Danger
        icon: "delete_forever"
        title: Words.of("txtDeleteCareer")
        text: Words.with("txtDeleteCareerText", view.screen.doomedTeam)
        accept: Words.of("txtDelete")
        decline: Words.of("txtCancel")
        onAccepted: view.screen.ConfirmarBorrarPartida()
    }
    GameDialog {
        panel: view.screen.lockInfo
        icon: "lock"
        title: Words.of("txtEarnTeams")
        text: Words.of("txtEarnTeamsText")
        accept: Words.of("txtOk")
        onAccepted: view.screen.CloseLockInfoPanel()
    }
    GameDialog {
        panel: view.screen.failure
        icon: "report_problem"
        title: Words.of("txtFailed")
        text: view.screen.failureText ? Words.of(view.screen.failureText) : ""
        accept: Words.of(view.screen.isListWrong ? "txtRetry" : "txtOk")
        decline: view.screen.isListWrong && view.screen.games.rowCount() ? Words.of("txtClose") : ""
        onAccepted: view.screen.isListWrong ? view.screen.TryAgain() : view.screen.failure.close()
        onDeclined: view.screen.failure.close()
    }
    GameDialog {
        panel: view.screen.listRepaired
        icon: "healing"
        title: Words.of("txtListRepaired")
        text: Words.with(view.screen.isListNewer ? "txtListNewerText" : "txtListRepairedText", view.screen.careersFound)
              + (view.screen.oldList ? "\n\n" + Words.with("txtListKept", view.screen.oldList) : "")
        accept: Words.of("txtOk")
        onAccepted: view.screen.listRepaired.close()
    }
    LoadingCover { canvas: view.screen.loadingCanvas }
}
