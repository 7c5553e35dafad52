import QtQuick
import Dossard

/// The orders to the chosen rider, in the corner of the right thumb.
Glass {
    id: panel

    required property ownRoadRider rider
    required property QtObject offers       // rows of `roadOffer`
    required property bool statsShown
    property bool isEffortSent: false       // on its way to the race's host
    property bool isLimitSent: false
    property int lowestLimit: 0             // step that his order leaves
    signal statsPressed()
    signal ordered(string operation)
    signal effortPicked(int step)
    signal limitPicked(int step)

    width: Theme.isSmall ? 280 : 324
    height: column.height + 2 * column.y

    Column {
        id: column
        x: Theme.isSmall ? 4 : Theme.gapSmall
        y: x
        width: parent.width - 2 * x
        spacing: Theme.apart

        Item {
            width: parent.width
            height: Theme.isSmall ? 35 : 36

            GameText {
                anchors { left: parent.left; leftMargin: 4; right: stats.left; rightMargin: 4 }
                height: parent.height
                text: panel.rider.name
                fits: true
                font.pixelSize: Theme.textLarge
                font.weight: Font.Bold
            }
            Pressable {
                id: stats
                anchors.right: parent.right
                width: Theme.isSmall ? 82 : 96
                height: parent.height
                spoken: Words.of("txtStats")
                onClicked: panel.statsPressed()

                Rectangle {
                    anchors.fill: parent
                    radius: parent.radius
                    color: panel.statsShown ? Theme.chosen : stats.hovered ? Theme.raised : "transparent"
                    border.color: Theme.edge
                }
                Icon {
                    id: sign
                    anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter }
                    name: panel.statsShown ? "close" : "bar_chart"
                    size: 18
                }
                GameText {
                    anchors { left: sign.right; leftMargin: 3; right: parent.right; rightMargin: 6 }
                    height: parent.height
                    text: stats.spoken
                    fits: true
                    font.pixelSize: Theme.textSmall + 1
                }
            }
        }
        EffortSteps {                   // above the orders, which stay under the thumb when it comes and goes
            width: parent.width
            visible: panel.rider.isPulling && panel.rider.hasFreeEffort
            text: Words.of("txtEffort")
            step: panel.rider.effortStep
            isSent: panel.isEffortSent
            onPicked: step => panel.effortPicked(step)
        }
        Grid {
            id: grid
            width: parent.width
            columns: 3
            spacing: Theme.apart

            Repeater {
                model: panel.offers
                RoadOrderButton {
                    required property roadOffer modelData
                    width: (grid.width - (grid.columns - 1) * grid.spacing) / grid.columns
                    offer: modelData
                    onClicked: panel.ordered(modelData.operation)
                }
            }
        }
        EffortSteps {
            width: parent.width
            usable: panel.rider.hasFreeEffort
            reason: Words.of("txtNoOrdersNow")
            lowest: panel.lowestLimit
            lowestReason: Words.of("txtOrderTakesMore")
            text: Words.of("txtEffortLimit")
            step: panel.rider.limitStep
            isSent: panel.isLimitSent
            onPicked: step => panel.limitPicked(step)
        }
    }
}
