import QtQuick
import Dossard

/// Asks for the code that support gave the player, and tells how the repair went.
PanelView {
    id: view

    required property SuperPatcher screen
    readonly property int step: !screen.fixResultPanel ? -1 : screen.fixResult
    readonly property bool isFixed: step === SuperPatcher.Fixed

    // What stands for each result, by its number; the last one for a code that brought no answer.
    readonly property var results: [
        { icon: "hourglass_top", color: Theme.quiet, text: Words.of("txtFixWaiting") },
        { icon: "check_circle", color: Theme.good, text: Words.of("txtFixDone") },
        { icon: "search_off", color: Theme.weak, text: Words.of("txtFixNone") },
        { icon: "error", color: Theme.bad, text: Words.of("txtFixFailed") },
        { icon: "wifi_off", color: Theme.weak, text: Words.of("txtFixNoAnswer") }
    ]

    panel: screen.fixPanel
    dismissible: !isFixed  // the scene still shows the career as it was

    FocusScope {
        focus: true

        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            // Room for the result from the beginning, so that nothing moves when it comes.
            readonly property real rest: height - (result.visible ? result.height + column.spacing : 0)
            anchors.horizontalCenter: parent.horizontalCenter
            y: Math.max(0, (parent.height - rest - result.least - column.spacing) / 2)
            width: 560
            height: column.height + 2 * padding
            padding: 24

            Column {
                id: column
                anchors { left: parent.left; right: parent.right }
                spacing: Theme.gap

                Row {
                    anchors.left: parent.left
                    spacing: 12

                    Icon {
                        id: sign
                        name: "build_circle"
                        size: 40
                        color: Theme.accent
                    }
                    GameText {
                        anchors.verticalCenter: parent.verticalCenter
                        width: column.width - sign.width - parent.spacing
                        text: Words.of("txtFixTitle")
                        fits: true
                        font.pixelSize: Theme.textTitle
                        font.weight: Font.Bold
                    }
                }
                GameText {
                    width: parent.width
                    wrapMode: Text.Wrap
                    text: Words.of("txtFixExplained")
                    color: Theme.quiet
                    font.pixelSize: Theme.textLarge
                    lineHeight: 1.2
                }
                Item {
                    width: parent.width
                    height: code.height

                    TextInputBox {
                        id: code
                        anchors { left: parent.left; right: send.left; rightMargin: 12 }
                        focus: true
                        icon: "key"
                        hint: Words.of("txtFixCode")
                        longest: 40
                        control: view.screen.userCode
                        Keys.onReturnPressed: event => send.pressByKey(event)
                    }
                    ActionButton {
                        id: send
                        anchors.right: parent.right
                        width: 150
                        kind: view.screen.okFixButton ? ActionButton.Plain : ActionButton.Next
                        text: Words.of("txtSend")
                        usable: view.screen.userCode.text && !view.screen.closeProgressBar && !view.isFixed
                        reason: view.screen.userCode.text ? "" : Words.of("txtFixCode")
                        onClicked: view.screen.SendCode()
                    }
                }
                Rectangle {
                    id: result
                    readonly property var shown: view.results[view.step === SuperPatcher.Waiting && !view.screen.closeProgressBar
                                                              ? 4 : Math.max(view.step, 0)]
                    readonly property int least: 64
                    width: parent.width
                    height: Math.max(least, told.height + 24)
                    visible: view.screen.fixResultPanel
                    radius: Theme.radiusSmall
                    color: Theme.well

                    Icon {
                        id: mark
                        anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                        name: result.shown.icon
                        size: 28
                        color: result.shown.color
                    }
                    Column {
                        id: told
                        anchors {
                            left: mark.right; right: parent.right; margins: Theme.gap
                            verticalCenter: parent.verticalCenter
                        }
                        spacing: 10

                        GameText {
                            width: parent.width
                            wrapMode: Text.Wrap
                            text: result.shown.text
                            font.pixelSize: Theme.textLarge
                        }
                        BusyBar {
                            width: parent.width
                            visible: view.screen.closeProgressBar
                        }
                    }
                }
                Row {
                    anchors.right: parent.right
                    spacing: 12

                    ActionButton {
                        visible: !view.screen.okFixButton
                        text: Words.of("txtClose")
                        onClicked: view.screen.CloseFixPanel()
                    }
                    ActionButton {
                        visible: view.screen.okFixButton
                        width: 120
                        kind: ActionButton.Next
                        text: Words.of("txtOk")
                        onClicked: view.screen.CloseBugResolution()
                    }
                }
            }
        }
    }
}
