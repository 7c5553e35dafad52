import QtQuick
import Dossard

/// Where the race is on its road, and how far it still has to go.
Glass {
    id: card

    required property ProfileGraph graph
    property alias km: strip.km
    property alias marks: strip.marks
    property string place           // below the distance: whose it is, or where to
    readonly property bool isTight: width < 240         // on small phones, the road gets what room there is
    readonly property real toGo: Math.max(0, graph.length - 0.5 - km)     // the graph goes on behind the line

    Item {                      // turns round with the layout, which the road doesn't
        visible: width >= 40
        anchors { left: parent.left; leftMargin: card.isTight ? 10 : 14; right: figures.left; rightMargin: card.isTight ? 14 : 26; top: parent.top; topMargin: 9; bottom: parent.bottom; bottomMargin: 7 }

        RoadStrip {
            id: strip
            anchors.fill: parent
            graph: card.graph
        }
    }
    TextMetrics { id: written; font: where.font; text: card.place }     // its text's own size would follow the column's
    Column {
        id: figures
        anchors { right: parent.right; rightMargin: card.isTight ? 8 : 14; verticalCenter: parent.verticalCenter }
        width: card.isTight ? 84 : Math.max(Theme.isSmall ? 104 : 132, Math.min(240, 20 * Math.ceil((written.advanceWidth + 1) / 20)))

        NumberText {
            width: parent.width
            text: Words.kilometres(card.toGo, 1)
            fits: true
            font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
            font.weight: Font.Bold
        }
        NumberText {
            id: where
            width: parent.width
            text: card.place
            fits: true
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
            font.weight: Font.Normal
        }
    }
}
