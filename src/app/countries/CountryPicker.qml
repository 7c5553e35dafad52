import QtQuick
import Dossard

/// All countries, over a page. A search may have a way to take the `whole` world instead.
PanelView {
    id: picker

    required property CountryChoice countries
    property string whole
    signal wholeTaken()
    signal taken()

    content: Item {
        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: Math.min(1000, parent.width - 2 * Theme.margin)
            height: Math.min(624, parent.height - 2 * Theme.margin)
            caption: Words.of("txtChooseCountry")

            CountryList {
                anchors { fill: parent; bottomMargin: confirm.height + 12 }
                countries: picker.countries
            }
            ActionButton {
                anchors { left: parent.left; bottom: parent.bottom }
                visible: text
                icon: "public"
                text: picker.whole
                onClicked: picker.wholeTaken()
            }
            ActionButton {
                id: confirm
                anchors { right: parent.right; bottom: parent.bottom }
                width: 260
                kind: ActionButton.Next
                text: Words.of("txtConfirm")
                usable: picker.countries.chosen >= 0
                reason: Words.of("txtChooseCountry")
                onClicked: picker.taken()
            }
        }
    }
}
