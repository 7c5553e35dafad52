import QtQuick
import Dossard

/// A sprint, a climb or the finish: what it gives, and who took it.
SidePanel {
    id: panel

    required property RoadRaceScreen screen
    readonly property roadPointPage point: screen.point
    readonly property int rowHeight: Theme.isSmall ? 32 : 36

    bodyHeight: name.height + 6 + table.count * rowHeight
    head: Item {
        Pager {
            anchors.horizontalCenter: parent.horizontalCenter
            page: panel.screen.pointToShow
            pages: panel.screen.totalPoints
            onTurned: page => page > panel.screen.pointToShow ? panel.screen.NextPoint() : panel.screen.PrevPoint()
        }
    }
    onClosed: screen.CloseSpecialPoints()

    RoadPointSign {
        id: mark
        anchors { left: parent.left; leftMargin: 6; verticalCenter: name.verticalCenter }
        icon: panel.point.sign
    }
    GameText {
        id: name
        anchors { left: mark.right; leftMargin: 10; right: km.left; rightMargin: 10 }
        height: 30
        text: panel.point.name
        fits: true
        font.pixelSize: Theme.textLarge
        font.weight: Font.DemiBold
    }
    GameText { id: km; anchors { right: parent.right; rightMargin: 12 } height: name.height; text: Words.kilometres(panel.point.km, 1); color: Theme.quiet }
    SidePanelList {
        id: table
        anchors { fill: parent; topMargin: name.height + 6 }
        rows: panel.screen.pointPlaces
        delegate: SidePanelRow {
            id: row
            required property roadPointPlace modelData
            required index
            readonly property bool isTaken: modelData.rider
            readonly property bool scores: modelData.points > 0
            width: table.width
            height: panel.rowHeight
            isOwn: modelData.isOwn
            opacity: scores ? 1 : Theme.faded

            NumberText { id: place; anchors { left: parent.left; leftMargin: 6 } width: 24; height: parent.height; text: row.index + 1; color: Theme.quiet }
            GameText {
                id: who
                anchors { left: place.right; leftMargin: 12 }
                width: Math.min(implicitWidth, parent.width - 150)
                height: parent.height
                text: row.modelData.rider || "--------------"
                color: row.isTaken ? Theme.text : Theme.faint
                font.weight: row.isTaken ? Font.DemiBold : Font.Normal
            }
            GameText { anchors { left: who.right; leftMargin: 6 } height: parent.height; text: "(" + (row.modelData.team || "---") + ")"; color: row.isTaken ? Theme.quiet : Theme.faint; font.pixelSize: 13 }
            NumberText { anchors { right: parent.right; rightMargin: 12 } height: parent.height; text: row.scores ? "+" + row.modelData.points : "--"; color: row.isTaken ? Theme.text : Theme.quiet }
        }
    }
}
