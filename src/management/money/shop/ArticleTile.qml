import QtQuick
import Dossard

/// A fan article on its shelf: its stock, yesterday's sales, and how far a new run is.
Pressable {
    id: tile

    required property Desk manager
    required property int code
    required property int stock
    required property int sold
    required property int change
    required property real progress
    property string name
    property bool isChosen: false
    readonly property bool isNarrow: width < 120        // the sales stand below the stock

    radius: Theme.radius
    spoken: name
    scale: down ? 0.98 : 1

    Rectangle {
        anchors.fill: parent
        radius: tile.radius
        color: tile.isChosen || tile.hovered ? Theme.raised : Theme.card
        border { width: tile.isChosen ? 2 : 1; color: tile.isChosen ? Theme.text : tile.hovered ? Theme.edge : Theme.line }
    }
    ArticlePicture {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: title.top; margins: Theme.isSmall ? 10 : 20; bottomMargin: Theme.isSmall ? 6 : 14 }
        manager: tile.manager
        article: tile.code
        opacity: tile.stock ? 1 : 0.35
    }
    TightText {
        id: title
        anchors { left: parent.left; right: parent.right; bottom: facts.top; margins: tile.isNarrow ? 8 : 14; bottomMargin: 2 }
        text: tile.name
        font.weight: Font.DemiBold
    }
    Item {
        id: facts
        anchors { left: parent.left; right: parent.right; bottom: progress.top; leftMargin: 14; rightMargin: 14; bottomMargin: 6 }
        height: tile.isNarrow ? 40 : 24

        Fact {
            anchors { left: parent.left; verticalCenter: parent.verticalCenter; verticalCenterOffset: tile.isNarrow ? -10 : 0 }
            icon: "inventory_2"
            text: Words.number(tile.stock)
            color: tile.stock ? Theme.quiet : Theme.dangerText
        }
        SalesFact {
            anchors { right: parent.right; verticalCenter: parent.verticalCenter; verticalCenterOffset: tile.isNarrow ? 10 : 0 }
            isShort: tile.width < 160
            sold: tile.sold
            change: tile.change
        }
    }
    Gauge {
        id: progress
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 14; bottomMargin: 12 }
        opacity: tile.progress >= 0 ? 1 : 0
        value: tile.progress
        color: Theme.accent
    }
}
