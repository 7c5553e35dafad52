import QtQuick
import Dossard

/// What a sprint, climb or finish gives, place by place. Whoever crosses the line takes the next one.
Glass {
    id: panel

    required property list<contestedPlace> places
    property var point                  // a ContestedPoint, where nothing else tells which one it is
    property string jersey: "green"     // whose points they are
    property real room: 400
    readonly property int rowHeight: Theme.isSmall ? 30 : 29
    readonly property int taken: Array.from(places).filter(place => place.rider).length
    readonly property bool givesClimb: Array.from(places).some(place => place.climb)      // a finish on a summit

    onTakenChanged: view.positionViewAtIndex(Math.max(0, taken - 1), ListView.Contain)

    density: 0.9
    height: Math.min(room, head.height + view.count * rowHeight + 10)

    Item {
        id: head
        anchors { left: parent.left; right: parent.right; leftMargin: 12; rightMargin: 12 }
        height: (Theme.isSmall ? 34 : 42) + (panel.point ? 8 : 0)
        JerseyMarks { id: shirt; anchors { left: parent.left; verticalCenter: parent.verticalCenter } jerseys: [panel.jersey]; size: 22 }
        Column {
            anchors { left: shirt.right; leftMargin: 8; right: parent.right; verticalCenter: parent.verticalCenter }
            GameText { width: parent.width - (panel.givesClimb ? 30 : 0); text: panel.point?.name ?? Words.of("txtPoints"); fits: true; font.pixelSize: Theme.textLarge; font.weight: Font.Bold }
            GameText { width: parent.width; visible: panel.point !== undefined; text: panel.point ? Words.kilometres(panel.point.km, 1) + " · " + panel.point.slope + " · G" + panel.point.group : ""; color: Theme.quiet; font.pixelSize: Theme.textSmall }
        }
        JerseyMarks { anchors { right: parent.right; verticalCenter: parent.verticalCenter } visible: panel.givesClimb; jerseys: ["red"]; size: 20 }
    }
    ListView {
        id: view
        anchors { fill: parent; margins: 5; topMargin: head.height }
        model: panel.places
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        delegate: Rectangle {
            id: row
            required property contestedPlace modelData
            required property int index
            width: view.width
            height: panel.rowHeight
            radius: 7
            color: modelData.isOwn ? Theme.own : modelData.rider ? Qt.alpha(Theme.raised, 0.6) : "transparent"

            OwnStrip { visible: row.modelData.isOwn }
            NumberText { id: place; anchors { left: parent.left; leftMargin: LayoutMirroring.enabled ? 8 : 4 } width: 22; height: parent.height; text: row.index + 1; color: Theme.quiet }
            GameText {
                id: who
                anchors { left: place.right; leftMargin: 10 }
                width: Math.min(implicitWidth, row.width - 120 - climb.width)
                height: parent.height
                text: row.modelData.rider || "–"
                fits: true
                color: row.modelData.rider ? Theme.text : Theme.faint
                font.weight: row.modelData.rider ? Font.DemiBold : Font.Normal
            }
            GameText { anchors { left: who.right; leftMargin: 5 } height: parent.height; visible: row.modelData.rider; text: "(" + row.modelData.team + ")"; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            NumberText { id: points; anchors { right: climb.left; rightMargin: panel.givesClimb ? 4 : 0 } width: 34; height: parent.height; text: "+" + row.modelData.points; color: row.modelData.rider ? Theme.text : Theme.quiet }
            NumberText { id: climb; anchors { right: parent.right; rightMargin: 8 } width: panel.givesClimb ? 30 : 0; height: parent.height; visible: width > 0; text: row.modelData.climb ? "+" + row.modelData.climb : ""; color: Theme.quiet }
        }
    }
    ScrollMark { view: view }
}
