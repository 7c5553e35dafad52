import QtQuick
import Dossard

/// An article's price on its slider. A new one holds once it is confirmed.
Column {
    id: row

    required property var screen

    ValueRow { width: parent.width; height: 26; text: Words.of("txtPrice"); value: row.screen.priceSlider.value }
    Item {
        width: parent.width
        height: Theme.touch

        ValueSlider {
            anchors { left: parent.left; right: confirm.visible ? confirm.left : parent.right; rightMargin: confirm.visible ? 8 : 0 }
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
