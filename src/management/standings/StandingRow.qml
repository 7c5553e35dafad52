import QtQuick
import Dossard

/// A team or a rider in the season's standings. What belongs to the player can't be opened from here.
ListRow {
    id: row

    required property var model

    function inkOf(wins) { return isOwn ? Theme.text : wins ? Theme.quiet : Theme.faint }

    height: Theme.touch
    usable: !isOwn
    isOwn: model.isOwn
    spoken: model.place + " " + model.name

    NumberText { text: row.model.place; color: row.inkOf(1); font.weight: row.isOwn ? Font.DemiBold : Font.Normal }
    Item { Flag { anchors.verticalCenter: parent.verticalCenter; country: row.model.country } }
    Item {
        GameText {
            id: name
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            width: Math.min(implicitWidth, parent.width - team.width - 8)
            text: row.model.name
            font.pixelSize: Theme.textLarge
            font.weight: Font.DemiBold
        }
        GameText {
            id: team
            anchors { left: name.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
            text: row.model.team ? "(" + row.model.team + ")" : ""
            color: row.inkOf(1)
        }
    }
    Item {
        Icon {
            anchors.centerIn: parent
            visible: row.model.scouted > 0 && !row.isOwn
            name: "visibility"
            size: 18
            color: Theme.quiet
        }
    }
    NumberText { text: row.model.stageWins; color: row.inkOf(row.model.stageWins); font.weight: Font.Normal }
    NumberText { text: row.model.raceWins; color: row.inkOf(row.model.raceWins); font.weight: Font.Normal }
    NumberText { text: Words.number(row.model.points); font.pixelSize: Theme.textLarge }
}
