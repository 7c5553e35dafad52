import QtQuick
import Dossard

/// The sales of five days, yesterday's at the end. The number of a full bar is fixed, so that articles can be
/// compared. Days before the season have no name.
Row {
    id: chart

    property list<int> sales            // the latest first
    property int today
    readonly property int fullBar: 80

    height: Theme.isSmall ? 72 : 120
    spacing: Theme.gapSmall

    Repeater {
        model: 5

        Item {
            id: column
            required property int index
            readonly property int daysAgo: 4 - index
            readonly property int day: chart.today - 1 - daysAgo
            readonly property int sold: chart.sales[daysAgo]

            width: (chart.width - 4 * chart.spacing) / 5
            height: chart.height

            Rectangle {
                id: track
                anchors { left: parent.left; right: parent.right; top: parent.top; bottom: name.top; bottomMargin: 4 }
                radius: 6
                color: Theme.well

                Rectangle {
                    id: bar
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    height: Math.max(radius, (track.height - 20) * Math.min(1, column.sold / chart.fullBar))
                    radius: 6
                    color: column.daysAgo === 0 ? Theme.good : Theme.edge
                    Behavior on height { NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutCubic } }
                }
                GameText {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: bar.top; bottomMargin: 2 }
                    text: Words.number(column.sold)
                    font.pixelSize: Theme.textSmall + 1
                    font.weight: Font.DemiBold
                }
            }
            GameText {
                id: name
                anchors { bottom: parent.bottom }
                width: parent.width
                height: 16
                horizontalAlignment: Text.AlignHCenter
                text: column.day < 1 ? "" : Theme.isSmall ? column.day : Words.with("txtDayNumber", column.day)
                color: Theme.quiet
                fits: true
                font.pixelSize: Theme.textSmall
            }
        }
    }
}
