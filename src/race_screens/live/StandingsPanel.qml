import QtQuick
import Dossard

/// The race's standings as they were this morning.
SidePanel {
    id: panel

    required property LiveRace screen
    readonly property list<int> lists: [RaceList.General, RaceList.Young, RaceList.Points, RaceList.Mountain]

    bodyHeight: since.height + panel.screen.standings.rowCount() * (Theme.isSmall ? 36 : 40)
    head: ChoiceRow {
        labels: ["txtListGeneral", "txtListYoung", "txtPoints", "txtListMountain"].map(key => Words.of(key))
        chosen: panel.lists.indexOf(panel.screen.standing)
        onPicked: index => {
            panel.screen.SwitchGlobalClas(panel.lists[index])
            table.toTop()
        }
    }
    onClosed: screen.ShowClas()

    GameText {
        id: since
        anchors { left: parent.left; right: parent.right; leftMargin: 8; rightMargin: 8 }
        height: 22
        text: Words.of("txtBeforeThisStage")
        fits: true
        color: Theme.quiet
        font.pixelSize: Theme.textSmall
    }
    SidePanelList {
        id: table
        anchors { fill: parent; topMargin: since.height }
        rows: panel.screen.standings
        delegate: SidePanelRow {
            id: row
            required property liveStanding modelData
            required index
            width: table.width
            isOwn: modelData.isOwn

            NumberText { id: place; anchors { left: parent.left; leftMargin: 4 } width: 32; height: parent.height; text: row.modelData.place; color: Theme.quiet }
            GameText {
                id: name
                anchors { left: place.right; leftMargin: 10 }
                width: Math.min(implicitWidth, parent.width - 200 - jerseys.width)
                height: parent.height
                text: row.modelData.name
                font.weight: Font.DemiBold
            }
            JerseyMarks {
                id: jerseys
                anchors { left: name.right; leftMargin: 6; verticalCenter: parent.verticalCenter }
                jerseys: row.modelData.jerseys
                size: 20
                room: 4 * size
            }
            GameText { anchors { right: value.left; rightMargin: 8 } height: parent.height; text: row.modelData.team; color: Theme.quiet; font.pixelSize: 13 }
            NumberText { id: value; anchors { right: parent.right; rightMargin: 12 } width: 88; height: parent.height; text: row.modelData.value; fits: true }
        }
    }
}
