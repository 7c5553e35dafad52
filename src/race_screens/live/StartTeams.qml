import QtQuick
import Dossard

/// The teams at the start, each with its level.
Glass {
    id: panel

    property list<liveTeam> teams

    SectionTitle {
        id: title
        anchors { left: parent.left; top: parent.top; margins: Theme.gap; topMargin: 12 }
        text: Words.of("txtTeams")
    }
    Grid {
        id: grid
        anchors { fill: parent; margins: Theme.gapSmall; topMargin: 34 }
        columns: 2
        columnSpacing: 6
        readonly property real rowHeight: Math.min(72, height / Math.max(1, Math.ceil(panel.teams.length / columns)))

        Repeater {
            model: panel.teams
            Rectangle {
                id: team
                required property liveTeam modelData
                width: (grid.width - grid.columnSpacing) / 2
                height: grid.rowHeight
                radius: Theme.radiusSmall
                color: modelData.isOwn ? Theme.own : "transparent"

                OwnStrip { visible: team.modelData.isOwn }
                Flag { id: flag; anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter } width: 22; country: team.modelData.country }
                GameText {
                    anchors { left: flag.right; leftMargin: 8 }
                    height: parent.height
                    text: team.modelData.shortName
                    font.weight: Font.DemiBold
                }
                Gauge {
                    anchors { left: parent.left; leftMargin: 86; right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
                    value: team.modelData.level
                }
            }
        }
    }
}
