import QtQuick
import Dossard

/// A stage's profile. With `labels` it tells altitudes, kilometres, sprints and climbs; without them it is
/// the line alone, for small places.
Item {
    id: view

    required property ProfileGraph graph
    property bool labels: true
    property real cursorKm: -1      // a place on the road to point at; −1 for none

    readonly property int laneHeight: 26
    readonly property int kmStep: graph.length > 120 ? 50 : graph.length > 50 ? 20 : 10

    // On a low graph, only every second or third altitude is told.
    readonly property int levelStep: Math.max(1, Math.ceil(16 * graph.levels.length / Math.max(16, plot.height)))

    // A stage runs from left to right in every language.
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Accessible.role: Accessible.Chart
    Accessible.name: Words.kilometres(graph.length)

    LinePlot {
        id: plot
        anchors { fill: parent; leftMargin: view.labels ? 42 : 0; bottomMargin: view.labels ? 20 : 0 }
        textureSize: Qt.size(Math.ceil(width * Theme.pixels), Math.ceil(height * Theme.pixels))
        points: view.graph.points
        levels: view.graph.levels.map(level => level / view.graph.scale)
        color: Theme.accent
        levelColor: Theme.line
        thickness: view.labels ? 2.5 : 2
    }

    Repeater {
        model: view.labels && view.graph.length > 0 ? view.graph.levels : []
        GameText {
            required property int index
            required property int modelData
            anchors { right: plot.left; rightMargin: 6 }
            visible: (view.graph.levels.length - 1 - index) % view.levelStep === 0
            y: plot.height * (1 - modelData / view.graph.scale) - height / 2
            text: index === view.graph.levels.length - 1 ? Words.with("txtMetres", Words.number(modelData)) : Words.number(modelData)
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
    }
    Repeater {
        model: view.labels ? Math.ceil(view.graph.length / view.kmStep) : 0
        GameText {
            required property int index
            x: plot.x + Math.max(0, plot.width * index * view.kmStep / view.graph.length - width / 2)
            anchors.bottom: view.bottom
            visible: x + width + Theme.gapSmall < finish.x
            text: index * view.kmStep
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
    }
    Row {
        id: finish
        anchors { right: parent.right; bottom: parent.bottom }
        visible: view.labels && view.graph.length > 0
        spacing: 3
        Icon { name: "sports_score"; size: 14; color: Theme.text }
        GameText {
            text: Words.kilometres(Math.floor(view.graph.length))
            font.pixelSize: Theme.textSmall
        }
    }

    Rectangle {
        x: plot.x + plot.width * view.graph.placeOf(view.cursorKm)
        width: 2
        height: plot.height
        visible: view.cursorKm >= 0
        color: Theme.text

        Rectangle {
            x: Math.max(plot.x - parent.x, Math.min(-width / 2, view.width - parent.x - width))
            anchors.bottom: parent.bottom
            anchors.bottomMargin: 6
            visible: view.labels
            width: where.implicitWidth + 16
            height: 22
            radius: 11
            color: Theme.text
            GameText {
                id: where
                anchors.centerIn: parent
                text: Words.kilometres(view.cursorKm, 1) + " · " + Words.with("txtMetres", Words.number(view.graph.altitudeAt(view.cursorKm)))
                color: Theme.accentInk
                font.pixelSize: Theme.textSmall
                font.weight: Font.DemiBold
            }
        }
    }

    Repeater {
        model: view.labels ? view.graph.markers : null
        Item {
            id: marker
            required property profileMarker modelData

            x: plot.x + plot.width * modelData.place
            y: modelData.lane * view.laneHeight

            Rectangle {     // down to the road
                width: 1
                height: Math.max(0, plot.height * (1 - marker.modelData.height) - marker.y)
                color: sign.color
                opacity: 0.7
            }
            RoadPointSign {
                id: sign
                x: Math.min(-width / 2, view.width - marker.x - width)
                height: 20
                icon: marker.modelData.icon
                Accessible.name: marker.modelData.name
            }
        }
    }
}
