import QtQuick
import Dossard

/// Game money, for tokens or for a video.
PanelView {
    id: dialog

    required property ExchangeScreen screen

    panel: screen.buyMoneyTween
    onDismissed: screen.CloseBuyMoney()

    Item {
        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: Math.min(940, parent.width - 2 * Theme.margin)
            height: offers.y + offers.height + 2 * padding
            padding: Theme.isSmall ? Theme.gap : 24

            GameText {
                anchors { left: parent.left; right: balance.left; rightMargin: Theme.gap }
                height: Theme.touch
                text: Words.of("txtGetMoney")
                font.pixelSize: Theme.textTitle
                font.weight: Font.Bold
            }
            Row {
                id: balance
                anchors.right: parent.right
                height: Theme.touch
                spacing: Theme.margin

                Fact {
                    anchors.verticalCenter: parent.verticalCenter
                    icon: "toll"
                    text: Words.number(dialog.screen.manager.tokens)
                    iconColor: Theme.accent
                    color: Theme.text
                    isStrong: true
                }
                Fact {
                    anchors.verticalCenter: parent.verticalCenter
                    icon: "account_balance_wallet"
                    text: dialog.screen.manager.money
                    iconColor: Theme.good
                    color: Theme.text
                    isStrong: true
                }
                IconButton { icon: "close"; spoken: Words.of("txtClose"); raised: true; onClicked: dialog.dismiss() }
            }
            Row {
                id: offers
                y: Theme.touch + Theme.gap
                width: parent.width
                spacing: 12

                Repeater {
                    model: dialog.screen.offers

                    MoneyOffer {
                        width: (offers.width - 3 * offers.spacing) / 4
                        wait: tokens ? "" : dialog.screen.manager.video.timeLeft
                        onBought: dialog.screen.BuyMoney(index)
                    }
                }
            }
        }
    }
}
