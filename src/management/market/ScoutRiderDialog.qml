import QtQuick
import Dossard

/// Offers to scout a rider who was chosen in the standings: for a token, or for watching a video. Lists with room
/// for a card do it there.
GameDialog {
    id: dialog

    required property OtherRiderScreen screen
    readonly property int standings: 24

    panel: screen.scoutRiderTween
    isOpen: panel.isOpen && screen.manager.currentWindow === standings
    title: Words.of("txtNotScouted")
    text: Words.of("txtScoutText")
    details: Column {
        spacing: Theme.gap

        RiderSummary { width: parent.width; rider: dialog.screen.rider }
        LockNotice {
            width: parent.width
            visible: dialog.screen.notice
            text: dialog.screen.notice ? Words.of(dialog.screen.notice) : ""
        }
        VideoButton {
            width: parent.width
            video: dialog.screen.manager.video
            onClicked: dialog.screen.ScoutWithAd()
        }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtScoutRider")
    tokens: 1
    usable: screen.manager.tokens > 0
    reason: Words.of("txtNotEnoughTokens")
    onAccepted: screen.ScoutWithToken()
    onDeclined: screen.CloseScout()
}
