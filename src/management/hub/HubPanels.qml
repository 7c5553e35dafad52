import QtQuick
import Dossard

/// The panels that can lie over any page of headquarters.
Item {
    id: panels

    required property ManagerControl screen
    readonly property HelpScreen help: screen.screenWith("OpenHelp")
    readonly property FaultReport report: screen.screenWith("OpenBuggy")

    ExchangeDialog { screen: panels.screen.screenWith("OpenBuyMoney") }
    HelpPanel { screen: panels.help }
    ConsoleDialog { screen: panels.help }
    Loader {
        anchors { left: parent.left; bottom: parent.bottom }
        active: panels.help.debug
        sourceComponent: OnScreenDebugView { screen: panels.help.debug }
    }
    FixPanelView { screen: panels.help.repair }
    FaultReportPanel { screen: panels.report }
    Notice {
        panel: panels.report.bugPopUp
        icon: panels.report.step === FaultReport.Sent ? "check_circle" : "error"
        color: panels.report.step === FaultReport.Sent ? Theme.good : Theme.dangerText
        text: Words.of(panels.report.step === FaultReport.Sent ? "txtReportSent" : "txtReportFailed")
    }
    SeasonEndPage { screen: panels.screen.screenWith("AskSeason") }
    HubDayPanels { screen: panels.screen.screenWith("siguienteEstado") }
    TokensDialog { screen: panels.screen.screenWith("OpenGetTokens") }
}
