import QtQuick
import Dossard

/// What a milestone has brought: tokens or money.
PanelView {
    id: dialog

    required property Hitos screen

    panel: screen.PanelCompletado

    Item {
        Confetti { anchors.fill: parent }
        PrizeCard {
            TokenGlow {
                width: parent.width
                height: Theme.isSmall ? 130 : 190
                visible: dialog.screen.prizeTokens
                tokens: dialog.screen.prizeTokens
            }
            Item {
                width: parent.width
                height: Theme.isSmall ? 130 : 170
                visible: dialog.screen.prizeMoney

                CoinStacks { anchors { horizontalCenter: parent.horizontalCenter; bottom: amount.top; bottomMargin: 10 } size: 3 }
                BigFigure {
                    id: amount
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    text: "+" + dialog.screen.prizeMoney
                    color: Theme.good
                }
            }
            GameText {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: dialog.screen.prizeName ? Words.of(dialog.screen.prizeName) : ""
                wrapMode: Text.Wrap
                font.pixelSize: Theme.textTitle
                font.weight: Font.Bold
                bottomPadding: Theme.gapSmall
            }
            ActionButton {
                width: parent.width
                kind: ActionButton.Next
                text: Words.of("txtOk")
                onClicked: dialog.dismiss()
            }
        }
    }
}
