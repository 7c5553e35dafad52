import QtQuick
import Dossard

/// Asks before a youth moves up, and how that is paid for: with a token, or by watching a video.
GameDialog {
    id: dialog

    required property YouthSquadScreen screen

    panel: screen.promoteTween
    title: Words.of("txtIntoSquad")
    text: Words.with("txtIntoSquadText", screen.firstContract, screen.seniorSalary)
    details: Column {
        spacing: Theme.gap

        RiderSummary { width: parent.width; rider: dialog.screen.rider }
        LockNotice { width: parent.width; visible: dialog.screen.fillsReserve; text: Words.of("txtWeakestToReserve") }
        ValueRow { width: parent.width; text: Words.of("txtContractDaysLeft"); value: dialog.screen.firstContractDays }
        VideoButton {
            width: parent.width
            visible: dialog.tokens
            video: dialog.screen.manager.video
            onClicked: dialog.screen.PromoteSubAd()
        }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtPromote")
    tokens: screen.promotionPrice
    usable: screen.manager.tokens >= tokens
    reason: Words.of("txtNotEnoughTokens")
    onAccepted: screen.PromoteSubToken()
}
