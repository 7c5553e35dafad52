import QtQuick
import Dossard

/// A search with a range, and a card of values that may be higher than its room.
Page {
    id: page

    required property var screen

    title: Words.of("txtSearch")

    Card {
        id: search
        anchors.left: parent.left
        width: 400
        height: 140
        caption: Words.of("txtRiders")

        ValueRow {
            id: ages
            anchors { left: parent.left; right: parent.right }
            text: Words.of("txtAge")
            value: page.screen.youngest.value + "–" + page.screen.oldest.value
        }
        RangeSlider {
            anchors { left: parent.left; right: parent.right; top: ages.bottom }
            low: page.screen.youngest
            high: page.screen.oldest
            spoken: Words.of("txtAge")
        }
    }
    Card {
        anchors { left: search.right; leftMargin: Theme.gap; right: parent.right; top: parent.top }
        height: 240
        caption: Words.of("txtFinances")

        CardStack {
            spacing: 0
            Repeater {
                model: ["txtSponsors", "txtShop", "txtSalary", "txtStaff", "txtVehicles", "txtBikes", "txtTrainingCamp", "txtTotal"]
                ValueRow {
                    required property int index
                    required property string modelData
                    width: parent.width
                    text: Words.of(modelData)
                    value: (index * 137 + 12) + " k"
                }
            }
        }
    }
}
