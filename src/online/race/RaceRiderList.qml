import QtQuick
import Dossard

/// Riders of the race: all of them in one of three orders, or those of a group.
SidePanel {
    id: panel

    required property RaceClient screen
    readonly property bool isGroup: screen.side === RaceClient.Group
    readonly property roadGroupFacts facts: screen.groupInPanel
    readonly property int rowHeight: Theme.isSmall ? 40 : 46

    bodyHeight: place.height + Math.max(rowHeight, table.count * rowHeight)
    head: isGroup ? group : orders
    onClosed: screen.CloseSide()

    Component {
        id: orders
        ChoiceRow {
            labels: [panel.screen.race.isOneDay ? "txtRace" : "txtStage"].concat(panel.screen.isTrial ? [] : ["txtPoints", "txtListMountain"]).map(key => Words.of(key))
            chosen: panel.screen.order
            onPicked: index => {
                panel.screen.ShowClas(index)
                table.toTop()
            }
        }
    }
    Component {
        id: group
        Item {
            GameText {
                id: number
                anchors { left: parent.left; leftMargin: 8 }
                height: parent.height
                text: "G" + panel.screen.shownGroup
                font { pixelSize: Theme.textLarge; weight: Font.Bold }
            }
            Fact { anchors { left: number.right; leftMargin: 12; verticalCenter: parent.verticalCenter } icon: "directions_bike"; text: table.count }
            Pager {
                anchors.right: parent.right
                page: panel.screen.shownGroup - 1
                pages: panel.screen.groupCount
                onTurned: page => panel.screen.ShowGroup(page + 1)
            }
        }
    }
    Row {
        id: place
        anchors { left: parent.left; leftMargin: 8 }
        height: visible ? 28 : 0
        visible: panel.isGroup
        spacing: 16

        Fact { anchors.verticalCenter: parent.verticalCenter; icon: "straighten"; text: Words.kilometres(panel.facts.km, 1) }
        Fact { anchors.verticalCenter: parent.verticalCenter; icon: "landscape"; text: panel.facts.slope }
        Fact { anchors.verticalCenter: parent.verticalCenter; visible: panel.facts.gap; icon: "schedule"; text: "\u2066+" + panel.facts.gap + "\u2069" }
    }
    SidePanelList {
        id: table
        anchors { fill: parent; topMargin: place.height }
        rows: panel.screen.listed
        delegate: SidePanelRow {
            id: row
            required property raceListRider modelData
            required index
            width: table.width
            height: panel.rowHeight
            isOwn: modelData.isOwn

            NumberText { id: rank; anchors { left: parent.left; verticalCenter: parent.verticalCenter } width: visible ? 30 : 0; visible: row.modelData.place > 0; text: row.modelData.place; color: Theme.quiet }
            SpecialityIcon { id: sign; anchors { left: rank.right; leftMargin: 8; verticalCenter: parent.verticalCenter } speciality: row.modelData.speciality }
            Column {
                anchors { left: sign.right; leftMargin: 8; right: clan.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
                Row {
                    width: parent.width
                    spacing: 5
                    GameText { width: Math.min(implicitWidth, parent.width - 21); text: row.modelData.name; color: row.modelData.isOwn ? Theme.good : Theme.text; font.weight: Font.DemiBold }
                    Icon { anchors.verticalCenter: parent.verticalCenter; visible: name; name: row.modelData.deedIcon; size: 16 }
                }
                GameText { width: parent.width; text: row.modelData.team; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            }
            Row {
                id: clan
                anchors { right: numbers.left; rightMargin: 6; verticalCenter: parent.verticalCenter }
                visible: panel.isGroup && row.modelData.clan
                width: visible ? implicitWidth : 0
                spacing: 3
                Icon { anchors.verticalCenter: parent.verticalCenter; name: "shield"; size: 14; color: row.modelData.isMate ? Theme.good : Theme.edge }
                GameText { width: Math.min(implicitWidth, 76); text: row.modelData.clan; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            }
            Row {
                id: numbers
                anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                NumberText { width: 28; visible: panel.isGroup; text: row.modelData.average }
                NumberText { width: 32; visible: !panel.isGroup && !panel.screen.isTrial; text: row.modelData.points || ""; color: Theme.good }
                NumberText { width: 32; visible: !panel.isGroup && !panel.screen.isTrial; text: row.modelData.mountain || ""; color: Theme.dangerText }
            }
        }
    }
}
