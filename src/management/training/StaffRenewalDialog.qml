import QtQuick
import Dossard

/// Asks how 15 more days of a contract are paid for, besides the wage: with a token, or by watching a video.
GameDialog {
    id: dialog

    required property Desk manager
    required property staffMember member
    required property int cost
    signal paidWithToken()
    signal paidWithVideo()

    title: Words.of(["txtRenewTrainer", "txtRenewTrainer", "txtRenewMechanic", "txtRenewPhysio"][member.kind])
    details: Column {
        spacing: Theme.gapSmall

        StaffFace { width: parent.width; side: 72; person: dialog.member }
        Item { width: 1; height: 1; visible: !Theme.isSmall }
        ValueRow { width: parent.width; text: Words.of("txtContractDaysLeft"); value: dialog.member.days }
        ValueRow { width: parent.width; text: Words.of("txtFifteenMoreDays"); value: Words.number(dialog.cost) }
        DebtNotice { width: parent.width; manager: dialog.manager; cost: dialog.cost }
        Item { width: 1; height: 1; visible: !Theme.isSmall }
        VideoButton {
            width: parent.width
            video: dialog.manager.video
            onClicked: dialog.paidWithVideo()
        }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtRenew")
    tokens: 1
    usable: manager.tokens > 0
    reason: Words.of("txtNotEnoughTokens")
    onAccepted: paidWithToken()
}
