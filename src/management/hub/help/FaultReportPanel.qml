import QtQuick
import Dossard

/// A report of a fault to the game's makers.
PanelView {
    id: panel

    required property FaultReport screen
    readonly property int step: screen.step
    onStepChanged: Window.window?.settle()      // other buttons stand where "Send" was

    panel: screen.BugPanel
    dismissible: screen.canLeave

    ClubPanelCard {
        title: Words.of("txtReportFault")
        wanted: 640
        onClosed: panel.screen.CancelBuggy()

        CardStack {
            spacing: 14
            gap: 20

            GameText {
                width: parent.width
                wrapMode: Text.Wrap
                text: Words.of("txtReportText")
                color: Theme.quiet
                font.pixelSize: Theme.textLarge
                lineHeight: 1.2
            }
            TextInputBox {
                width: parent.width
                icon: "alternate_email"
                hint: Words.of("txtMailAddress")
                control: panel.screen.mailText
                enabled: panel.step !== FaultReport.Sending
            }
            TextAreaBox {
                width: parent.width
                height: Theme.isSmall ? 96 : 150
                hint: Words.of("txtWhatHappened")
                control: panel.screen.descriptionText
                enabled: panel.step !== FaultReport.Sending
            }
            Rectangle {
                width: parent.width
                height: Math.max(56, answer.height + 2 * 12)
                visible: panel.step !== FaultReport.Writing
                radius: Theme.radiusSmall
                color: Theme.well

                Icon {
                    id: mark
                    anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                    name: ["", "hourglass_top", "check_circle", "error"][panel.step]
                    size: 28
                    color: [Theme.text, Theme.quiet, Theme.good, Theme.dangerText][panel.step]
                }
                Column {
                    id: answer
                    anchors { left: mark.right; right: parent.right; margins: Theme.gap; verticalCenter: parent.verticalCenter }
                    spacing: 8

                    GameText {
                        width: parent.width
                        text: panel.step === FaultReport.Sent ? Words.of("txtReportSent")
                            : panel.step === FaultReport.Sending ? Words.of("txtSending")
                            : panel.screen.draft ? Words.with("txtReportSaved", panel.screen.address, panel.screen.draft)
                            : Words.of("txtReportFailed")
                        wrapMode: Text.Wrap
                        font.pixelSize: Theme.textLarge
                    }
                    BusyBar { width: parent.width; visible: panel.step === FaultReport.Sending }
                }
            }
            actions: Row {
                anchors.right: parent.right
                spacing: 12

                ActionButton {
                    visible: panel.step !== FaultReport.Writing
                    width: 130
                    kind: panel.step === FaultReport.Sent ? ActionButton.Next : ActionButton.Plain
                    text: Words.of("txtOk")
                    usable: panel.screen.canLeave
                    onClicked: panel.screen.CloseBuggy()
                }
                ActionButton {
                    visible: panel.step !== FaultReport.Sent
                    width: 170
                    kind: ActionButton.Next
                    icon: "send"
                    text: Words.of("txtSend")
                    usable: panel.screen.mailText.text && panel.screen.descriptionText.text && panel.step !== FaultReport.Sending
                    reason: Words.of(panel.step === FaultReport.Sending ? "txtSending" : "txtFillBoth")
                    onClicked: panel.screen.OpenSending()
                }
            }
        }
    }
}
