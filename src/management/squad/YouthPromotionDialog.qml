import QtQuick
import Dossard

/// Asks how a youth's place in the squad is paid for: with a token, or by watching a video.
GameDialog {
    id: dialog

    required property var screen

    panel: screen.promoteTween
    title: Words.of("txtIntoSquad")
    text: Words.with("txtIntoSquadText", screen.seniorSalary)
    details: Column {
        spacing: Theme.gap

        RiderSummary { width: parent.width; rider: dialog.screen.rider }
        ActionButton {
            width: parent.width
            icon: "smart_display"
            text: Words.of("txtWatchVideo")
            onClicked: dialog.screen.PromoteSubAd()
        }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtPromote")
    tokens: 1
    usable: screen.manager.tokens > 0
    reason: Words.of("txtNotEnoughTokens")
    onAccepted: screen.PromoteSubToken()
}
