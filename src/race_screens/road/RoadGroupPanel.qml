import QtQuick
import Dossard

/// Who rides in a group.
SidePanel {
    id: panel

    required property RoadRaceScreen screen
    readonly property roadGroupFacts group: screen.groupInPanel
    readonly property int rowHeight: Theme.isSmall ? 40 : 46

    bodyHeight: table.count * rowHeight
    head: Item {
        Column {
            anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
            Row {
                anchors.left: parent.left
                spacing: 10
                GameText { text: "G" + panel.screen.shownGroup; font.pixelSize: Theme.textLarge; font.weight: Font.Bold }
                Fact { anchors.verticalCenter: parent.verticalCenter; icon: "directions_bike"; text: table.count }
            }
            GameText { anchors.left: parent.left; text: Words.kilometres(panel.group.km, 1) + " · " + panel.group.slope; color: Theme.quiet; font.pixelSize: Theme.textSmall }
        }
        Pager {
            anchors.right: parent.right
            page: panel.screen.shownGroup - 1
            pages: panel.screen.groupCount
            onTurned: page => panel.screen.ShowGroup(page + 1)
        }
    }
    onClosed: screen.ShowGroup(screen.shownGroup)

    SidePanelList {
        id: table
        anchors.fill: parent
        rows: panel.screen.groupRiders
        delegate: SidePanelRow {
            id: row
            required property roadGroupMember modelData
            required index
            width: table.width
            height: panel.rowHeight
            isOwn: modelData.isOwn

            SpecialityIcon { id: sign; anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter } speciality: row.modelData.speciality }
            Column {
                anchors { left: sign.right; leftMargin: 10; right: average.left; rightMargin: 6; verticalCenter: parent.verticalCenter }
                Row {
                    width: parent.width
                    spacing: 5
                    GameText { width: Math.min(implicitWidth, parent.width - 60); text: row.modelData.name; font.weight: Font.DemiBold }
                    Icon { anchors.verticalCenter: parent.verticalCenter; visible: name; name: row.modelData.deedIcon; size: 16 }
                    JerseyMarks { anchors.verticalCenter: parent.verticalCenter; jerseys: row.modelData.jerseys; size: 18; room: 4 * size }
                }
                GameText { width: parent.width; text: row.modelData.team; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            }
            NumberText { id: average; anchors { right: time.left; rightMargin: 6 } width: 24; height: parent.height; text: row.modelData.average || "–"; color: row.modelData.average ? Theme.text : Theme.faint }
            NumberText { id: time; anchors { right: parent.right; rightMargin: 10 } width: row.modelData.time ? 82 : 0; height: parent.height; text: row.modelData.time; fits: true; color: Theme.quiet; font.weight: Font.Normal }
        }
    }
}
