import QtQuick
import Dossard

/// Who else goes for it: one for each team, the strongest first. Only scouted riders show what they are worth.
Glass {
    id: panel

    required property list<pointRival> rivals
    property real room: 400
    readonly property int rowHeight: Theme.isSmall ? 30 : 32

    density: 0.9
    height: Math.min(room, head.height + view.count * rowHeight + 10)

    Item {
        id: head
        anchors { left: parent.left; right: parent.right; leftMargin: 12; rightMargin: 14 }
        height: Theme.isSmall ? 34 : 42
        GameText { anchors { left: parent.left; right: count.left; rightMargin: 6 } height: parent.height; text: Words.of("txtYourRivals"); fits: true; font.pixelSize: Theme.textLarge; font.weight: Font.Bold }
        NumberText { id: count; anchors.right: parent.right; height: parent.height; text: panel.rivals.length; color: Theme.quiet }
    }
    ListView {
        id: view
        anchors { fill: parent; margins: 5; topMargin: head.height }
        model: panel.rivals
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        delegate: Item {
            id: row
            required property pointRival modelData
            width: view.width
            height: panel.rowHeight

            Jersey { id: shirt; anchors { left: parent.left; leftMargin: 7; verticalCenter: parent.verticalCenter } width: 24; pattern: row.modelData.kit[0]; color1: row.modelData.kit[1]; color2: row.modelData.kit[2] }
            GameText { id: who; anchors { left: shirt.right; leftMargin: 9 } width: Math.min(implicitWidth, row.width - 112 - marks.width); height: parent.height; text: row.modelData.name; font.weight: Font.DemiBold }
            GameText { id: team; anchors { left: who.right; leftMargin: 5 } height: parent.height; text: "(" + row.modelData.team + ")"; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            JerseyMarks { id: marks; anchors { left: team.right; leftMargin: 4; verticalCenter: parent.verticalCenter } jerseys: row.modelData.jerseys; size: 18 }
            NumberText { id: average; anchors { right: parent.right; rightMargin: 9 } width: 24; height: parent.height; text: row.modelData.average || "–"; color: row.modelData.average ? Theme.text : Theme.faint }
        }
    }
    ScrollMark { view: view }
}
