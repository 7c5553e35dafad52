import QtQuick
import Dossard

/// What somebody has won, season by season: this one first. A rider's seasons also name his team then.
Card {
    id: card

    required property list<seasonRecord> seasons
    property bool showsTeam: false
    property bool scrolls: false        // in a card of its own height
    readonly property var figures: [["races", "txtRaces"], ["stages", "txtStageWon"], ["wins", "txtRacesWon"], ["points", "txtPoints"]]
    readonly property real column: Math.min(86, (width - 2 * padding - (showsTeam ? 74 : 90)) / 4)

    component Line: Item {
        id: line
        property string name
        property string team
        property var values
        property color color: Theme.text
        property bool isHead: false

        width: parent.width
        height: isHead ? 34 : card.scrolls && !Theme.isSmall ? 42 : 32

        GameText {
            anchors { left: parent.left; right: cells.left; rightMargin: Theme.gapSmall }
            height: parent.height
            text: line.name + (line.team ? " · " + line.team : "")
            fits: true
            color: line.color
            font.weight: line.isHead ? Font.DemiBold : Font.Normal
            font.pixelSize: line.isHead ? Theme.textSmall + 1 : Theme.textBody
        }
        Row {
            id: cells
            anchors.right: parent.right
            Repeater {
                model: line.values
                NumberText {
                    required property var modelData
                    width: card.column
                    height: line.height
                    leftPadding: 3
                    text: line.isHead ? modelData : Words.number(modelData)
                    fits: true
                    wrapMode: line.isHead ? Text.WordWrap : Text.NoWrap
                    maximumLineCount: 2
                    lineHeight: 0.9
                    color: line.color
                    font.pixelSize: line.isHead ? Theme.textSmall : Theme.textBody
                    font.weight: line.isHead ? Font.Normal : Font.DemiBold
                }
            }
        }
    }

    implicitHeight: 2 * padding + 34 + 32 * seasons.length

    Line {
        id: head
        isHead: true
        name: Words.of("txtSeason")
        values: card.figures.map(figure => Words.of(figure[1]))
        color: Theme.quiet
    }
    ListView {
        id: view
        anchors { left: parent.left; right: parent.right; top: head.bottom; bottom: parent.bottom }
        model: card.seasons
        clip: true
        interactive: card.scrolls
        boundsBehavior: Flickable.StopAtBounds
        delegate: Line {
            required property int index
            required property seasonRecord modelData
            width: view.width
            name: modelData.season
            team: card.showsTeam ? modelData.team : ""
            values: card.figures.map(figure => modelData[figure[0]])
            color: index ? Theme.quiet : Theme.text

            Rectangle { width: parent.width; height: 1; color: Theme.line; opacity: 0.6 }
        }
    }
    ScrollFade { view: view; visible: card.scrolls && !view.atYEnd }
}
