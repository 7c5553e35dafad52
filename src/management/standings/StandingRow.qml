import QtQuick
import Dossard

/// A team or a rider in the season's standings. What belongs to the player can't be opened from here.
ListRow {
    id: row

    required property standingLine modelData

    function inkOf(wins) { return isOwn ? Theme.text : wins ? Theme.quiet : Theme.faint }

    height: Theme.isSmall ? Theme.rowHeight : Theme.touch
    usable: !isOwn
    isOwn: modelData.isOwn
    spoken: modelData.place + " " + modelData.name

    NumberText { text: row.modelData.place; color: row.inkOf(1); font.weight: row.isOwn ? Font.DemiBold : Font.Normal }
    Item { Flag { anchors.verticalCenter: parent.verticalCenter; country: row.modelData.country } }
    Item {
        GameText {
            id: name
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            width: Math.min(implicitWidth, parent.width - team.width - 8)
            text: row.modelData.name
            font.pixelSize: Theme.textLarge
            font.weight: Font.DemiBold
        }
        GameText {
            id: team
            anchors { left: name.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
            text: row.modelData.team ? "(" + row.modelData.team + ")" : ""
            color: row.inkOf(1)
        }
    }
    Item {
        Icon {
            anchors.centerIn: parent
            visible: row.modelData.scouted > 0 && !row.isOwn
            name: "visibility"
            size: 18
            color: Theme.quiet
        }
    }
    NumberText { text: row.modelData.stageWins; color: row.inkOf(row.modelData.stageWins); font.weight: Font.Normal }
    NumberText { text: row.modelData.raceWins; color: row.inkOf(row.modelData.raceWins); font.weight: Font.Normal }
    NumberText { text: Words.number(row.modelData.points); font.pixelSize: Theme.textLarge }
    Item {}
}
