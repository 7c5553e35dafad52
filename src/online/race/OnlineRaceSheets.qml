import QtQuick
import Dossard

/// The questions and notices over an online race, and its result.
Item {
    id: sheets

    required property RaceClient screen

    anchors.fill: parent

    RoadHelp {
        panel: sheets.screen.infoPanel
        signs: sheets.screen.isTrial ? [["timer", "txtHelpAlone"]] : [
            ["touch_app", "txtHelpOrders"],
            ["air", "txtHelpPull"],
            ["call_split", "txtHelpEchelon"],
            ["redo", "txtHelpAnswer"],
            ["speed", "txtHelpLimit"],
            ["favorite", "txtHelpSpent"],
            ["bolt", "txtHelpExplosiveness"]
        ]
        onAccepted: sheets.screen.CloseInfo()
    }
    GameDialog {
        panel: sheets.screen.exitPanel
        icon: "logout"
        title: Words.of("txtLeaveRace")
        text: (sheets.screen.areAllIn ? "" : Words.of("txtLeaveOnlineText") + "\n") + Words.of("txtResultOnlyThere")
        kind: ActionButton.Danger
        accept: Words.of("txtLeave")
        decline: Words.of("txtRideOn")
        onAccepted: sheets.screen.ExitFromRace()
        onDeclined: sheets.screen.ClosePopUpExitPanel()
    }
    PanelView {
        panel: sheets.screen.resultPanel
        dismissible: false
        OnlineResultView { screen: sheets.screen }
    }
    GameDialog {
        panel: sheets.screen.kickPanel
        icon: "block"
        title: Words.of("txtKicked")
        text: Words.of("txtKick" + sheets.screen.kickReason)
        accept: Words.of("txtToLobby")
        onAccepted: sheets.screen.ExitFromRace()
    }
}
