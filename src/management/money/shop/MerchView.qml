import QtQuick
import Dossard

/// The fan shop: all articles on their shelves. The chosen one's price and production open beside them.
ManagerPage {
    id: page

    required property MerchScreen screen
    readonly property bool showsArticle: screen.chosen >= 0
    readonly property var names: ["txtJersey", "txtRainJacket", "txtCap", "txtBottle", "txtSocks", "txtShorts", "txtHelmet", "txtGlasses"]

    manager: screen.manager
    title: Words.of("txtShop")
    above: UnsavedDialog {
        panel: page.screen.unsaved
        onAccepted: page.screen.dropPrice()
    }

    Grid {
        id: shelves
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: parent.right; rightMargin: page.showsArticle ? detail.width + Theme.gap : 0 }
        columns: 4
        spacing: Theme.isSmall ? 8 : 12

        Repeater {
            model: page.screen.articles
            ArticleTile {
                width: (shelves.width - 3 * shelves.spacing) / 4
                height: (shelves.height - shelves.spacing) / 2
                manager: page.manager
                name: Words.of(page.names[code])
                isChosen: code === page.screen.chosen
                onClicked: page.screen.OpenMerchProduction(code)
            }
        }
    }
    ArticleCard {
        id: detail
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        visible: page.showsArticle
        screen: page.screen
        name: Words.of(page.names[article.code])
    }
}
