import QtQuick
import Dossard

/// One fan article: how it sells, its price, and the run that fills its stock.
Card {
    id: card

    required property MerchScreen screen
    property string name
    readonly property articleRow article: screen.article

    CardStack {
        subject: card.article.code
        spacing: Theme.isSmall ? 2 : 10
        gap: Theme.isSmall ? 6 : Theme.gap

        Item {
            width: parent.width
            height: 30
            GameText {
                anchors { left: parent.left; right: Theme.isSmall ? facts.left : parent.right }
                height: parent.height
                text: card.name
                fits: true
                font.pixelSize: Theme.textTitle
                font.weight: Font.Bold
            }
            Row {
                id: facts
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                visible: Theme.isSmall
                spacing: Theme.gap
                Fact { anchors.verticalCenter: parent.verticalCenter; icon: "inventory_2"; text: Words.number(card.article.stock) }
                SalesFact { anchors.verticalCenter: parent.verticalCenter; sold: card.article.sold; change: card.article.change }
            }
        }
        Column {
            width: parent.width
            visible: !Theme.isSmall
            ValueRow { width: parent.width; height: 28; text: Words.of("txtInStock"); value: card.article.stock }
            Item {
                width: parent.width
                height: 28
                GameText { anchors.left: parent.left; height: parent.height; text: Words.of("txtSoldYesterday"); color: Theme.quiet }
                SalesFact { anchors { right: parent.right; verticalCenter: parent.verticalCenter } sold: card.article.sold; change: card.article.change }
            }
        }
        SalesChart { width: parent.width; sales: card.screen.sales; today: card.screen.manager.day }
        PriceRow { width: parent.width; screen: card.screen }
        Column {
            width: parent.width
            visible: !card.screen.isProducing

            ValueRow { width: parent.width; height: Theme.isSmall ? 22 : 26; text: Words.of("txtPiecesToMake"); value: card.screen.productionSlider.value }
            ValueSlider {
                width: parent.width
                control: card.screen.productionSlider
                spoken: Words.of("txtPiecesToMake")
            }
            Item {
                width: parent.width
                height: Theme.isSmall ? 20 : 26
                Fact { anchors { left: parent.left; verticalCenter: parent.verticalCenter } icon: "sell"; text: Words.with("txtPerPiece", card.screen.unitCost) }
                Fact { anchors { right: parent.right; verticalCenter: parent.verticalCenter } icon: "schedule"; text: Words.with("txtDaysNeeded", card.screen.days) }
            }
            GameText { width: parent.width; topPadding: Theme.gapSmall; wrapMode: Text.Wrap; text: Words.of("txtShopEachSeason"); color: Theme.quiet }
        }
        ArticlePicture {
            width: parent.width
            height: Theme.isSmall ? 84 : 130
            visible: card.screen.isProducing
            manager: card.screen.manager
            article: card.article.code
        }
        GaugeRow {
            width: parent.width
            visible: card.screen.isProducing
            stacked: true
            text: Words.with("txtInProduction", card.screen.producing)
            number: Words.with("txtDaysLeft", card.screen.daysLeft)
            value: 100 * (card.screen.days - card.screen.daysLeft) / card.screen.days
            color: Theme.accent
        }
        actions: ActionButton {
            width: parent.width
            visible: !card.screen.isProducing
            kind: ActionButton.Next
            icon: "factory"
            costs: true
            text: Words.with("txtMakeFor", card.screen.cost)
            usable: card.screen.isInTime
            reason: Words.of("txtSeasonEndsBefore")
            onClicked: card.screen.ProduceMerch()
        }
    }
}
