import QtQuick
import Dossard

/// The stage as a thin strip: what is ridden lies in yellow, `marks` stand where riders are.
Item {
    id: strip

    required property ProfileGraph graph
    property real km                // ridden by the rider or group that is followed
    property var marks: []          // { km, icon, isFirst, isFollowed }
    readonly property real done: km > 0 ? graph.placeOf(km) : 0

    LayoutMirroring.enabled: false  // a stage runs from left to right in every language
    LayoutMirroring.childrenInherit: true

    component Road: LinePlot {
        width: strip.width
        height: strip.height
        textureSize: Qt.size(Math.ceil(width * Theme.pixels), Math.ceil(height * Theme.pixels))
        points: strip.graph.points
        thickness: 1.5
    }

    Road { color: Theme.quiet; opacity: 0.8 }
    Item {
        width: strip.width * strip.done
        height: strip.height
        clip: true
        Road { color: Theme.accent }
    }
    Repeater {
        model: strip.graph.markers
        Rectangle {                 // the sprints and climbs
            required property var model
            x: strip.width * model.place - 1
            y: strip.height * (1 - model.height)
            width: 2
            height: strip.height - y
            color: model.isSprint ? Theme.good : Theme.danger
        }
    }
    Repeater {
        model: strip.marks
        Rectangle {
            required property var modelData
            readonly property real road: strip.height * (1 - strip.graph.altitudeAt(modelData.km) / strip.graph.scale)

            // The first group's mark stands ahead of its place, the others behind theirs: near the end they'd hide it.
            x: strip.width * strip.graph.placeOf(modelData.km) - (modelData.isFirst ? 0 : width)
            y: Math.max(-6, road - height - 1)
            z: modelData.isFollowed ? 1 : 0
            width: 18
            height: 18
            radius: 9
            visible: modelData.isFollowed || strip.width > 120      // else they would hide the road
            color: modelData.isFollowed ? Theme.accent : Theme.text
            border { width: 1.5; color: Theme.accentInk }

            Icon {
                anchors.centerIn: parent
                name: parent.modelData.icon
                size: 12
                color: Theme.accentInk
            }
        }
    }
}
