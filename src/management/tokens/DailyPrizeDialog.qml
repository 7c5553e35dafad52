import QtQuick
import Dossard

/// A new day's present: some tokens, or twice as many for a video.
PanelView {
    id: dialog

    required property DailyPrize screen

    panel: screen.dailyPrizeTween
    dismissible: false

    PrizeCard {
        TokenGlow {
            width: parent.width
            height: Theme.isSmall ? 130 : 190
            tokens: dialog.screen.tokens
        }
        GameText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: Words.of("txtDailyPrize")
            fits: true
            font.pixelSize: Theme.textTitle
            font.weight: Font.Bold
            bottomPadding: Theme.gapSmall
        }
        ActionButton {
            width: parent.width
            kind: ActionButton.Next
            text: Words.of("txtCollect")
            tokens: dialog.screen.tokens
            onClicked: dialog.screen.GetDailyPrize()
        }
        VideoButton {
            width: parent.width
            video: dialog.screen.manager.video
            tokens: 2 * dialog.screen.tokens
            onClicked: dialog.screen.DailyPrizeAd()
        }
    }
}
