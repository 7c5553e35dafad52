import QtQuick
import Dossard

/// An article's price on its slider. A new one holds once it is confirmed.
Column {
    id: row

    required property MerchScreen screen

    ValueRow {
        id: price
        width: parent.width
        height: Theme.isSmall ? 22 : 26
        text: Words.of("txtPrice")
        value: row.screen.priceSlider.value

        Fact {      // what people want at this price
            anchors { right: parent.right; rightMargin: price.figureWidth + Theme.gap; verticalCenter: parent.verticalCenter }
            icon: "shopping_cart"
            text: Words.with("txtMoneyPerDay", row.screen.demand)
        }
    }
    Item {
        width: parent.width
        height: Theme.touch

        ValueSlider {
            anchors { left: parent.left; right: confirm.left; rightMargin: 8 }      // also without a new price: it stays under the finger
            control: row.screen.priceSlider
            spoken: Words.of("txtPrice")
        }
        ActionButton {
            id: confirm
            anchors.right: parent.right
            visible: row.screen.isPriceNew
            width: Math.min(implicitWidth, parent.width / 2)
            height: Theme.touch
            text: Words.of("txtSetPrice")
            onClicked: row.screen.UpdatePrice()
        }
    }
}
