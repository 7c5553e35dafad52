import QtQuick
import Dossard

/// A search with a range that has found nobody, and cards of values: in one that is too low they scroll.
Page {
    id: page

    required property var screen

    title: Words.of("txtSearch")

    ScrollArea {
        anchors { fill: parent; topMargin: -Theme.margin; bottomMargin: -Theme.margin }

        Flow {
            readonly property real side: Theme.isSmall ? (width - spacing) / 2 : 400
            width: parent.width
            spacing: Theme.gap

            Card {
                width: parent.side
                height: 250
                caption: Words.of("txtRiders")

                ValueRow {
                    id: ages
                    anchors { left: parent.left; right: parent.right }
                    text: Words.of("txtAge")
                    value: page.screen.youngest.value + "–" + page.screen.oldest.value
                }
                RangeSlider {
                    id: range
                    anchors { left: parent.left; right: parent.right; top: ages.bottom }
                    low: page.screen.youngest
                    high: page.screen.oldest
                    spoken: Words.of("txtAge")
                }
                TextInputBox {
                    anchors { left: parent.left; right: parent.right; top: range.bottom; topMargin: Theme.gap }
                    icon: "search"
                    hint: Words.of("txtName")
                }
            }
            Card {
                width: parent.width - parent.side - parent.spacing
                height: 250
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
            Card {
                width: parent.side
                height: 354

                EmptyState {
                    anchors.centerIn: parent
                    width: parent.width
                    icon: "person_search"
                    title: Words.of("txtEmptyList")
                    text: Words.of("txtNothingFound")
                    action: Words.of("txtSearch")
                }
            }
            Card {
                width: parent.width - parent.side - parent.spacing
                height: 354
                caption: Words.of("txtRider")

                Portrait {
                    id: face
                    anchors.left: parent.left
                    width: 88
                    height: 88
                    radius: Theme.radius
                }
                RiderStatusIcon {
                    anchors { right: face.right; bottom: face.bottom; margins: -4 }
                    status: 1
                }
                RiderName {
                    anchors { left: face.right; right: parent.right; leftMargin: Theme.gap; verticalCenter: face.verticalCenter }
                    height: 44
                    surname: "Larreta"
                    firstName: "Aitor"
                }
                Column {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    Repeater {
                        model: [["txtHighMountain", 81.4, 92], ["txtMidMountain", 76.8, 85], ["txtDescenso", 54.1, 60], ["txtSprint", 38.6, 71], ["txtPaves", -1, 0]]
                        SkillRow {
                            required property var modelData
                            width: parent.width
                            text: Words.of(modelData[0])
                            value: modelData[1]
                            potential: modelData[2]
                        }
                    }
                }
            }
        }
    }
}
