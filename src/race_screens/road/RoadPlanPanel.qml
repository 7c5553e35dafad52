import QtQuick
import Dossard

/// The player's riders, with three columns about each.
SidePanel {
    id: panel

    required property RoadRaceScreen screen
    required property var columns       // their words
    property alias delegate: list.delegate
    readonly property int columnWidth: 68
    readonly property real entryHeight: Math.max(Theme.rowHeight, list.height / Math.max(1, list.count))

    title: Words.of("txtStrategy")
    bodyHeight: heads.height + 2 + list.count * 64
    onClosed: screen.CloseTeamStrat()

    Row {
        id: heads
        anchors { right: parent.right; rightMargin: 6 }
        Repeater {
            model: panel.columns
            TightText {
                narrowsFirst: true
                required property string modelData
                width: panel.columnWidth
                height: 20
                horizontalAlignment: Text.AlignHCenter
                text: Words.of(modelData)
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
                font.weight: Font.DemiBold
            }
        }
    }
    SidePanelList {
        id: list
        anchors { fill: parent; topMargin: heads.height + 2 }
        rows: panel.screen.riders
    }
}
