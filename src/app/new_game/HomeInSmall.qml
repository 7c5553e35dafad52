import QtQuick
import Dossard

/// A home page in small, to tell one from the other. Places are in hundredths of its width.
Rectangle {
    id: home

    required property var blocks        // [x, y, width, height] of each card
    required property rect scene        // the next step
    property int rooms: 0               // lines in the first block
    property var races: []              // [x, width] of each in the second block
    property int decisions: 0           // lines beside the scene
    readonly property real unit: width / 100

    component Line: Rectangle { height: 1.6 * home.unit; radius: height / 2; color: Theme.edge }

    anchors.centerIn: parent
    width: Math.min(parent.width, parent.height * 1.78)
    height: width / 1.78
    radius: 8
    color: Theme.well
    border { width: 1; color: Theme.edge }

    Repeater {
        model: home.blocks
        Rectangle {
            required property var modelData
            x: modelData[0] * home.unit
            y: modelData[1] * home.unit
            width: modelData[2] * home.unit
            height: modelData[3] * home.unit
            radius: 4
            color: Theme.raised
        }
    }
    Item {
        x: home.scene.x * home.unit
        y: home.scene.y * home.unit
        width: home.scene.width * home.unit
        height: home.scene.height * home.unit
        clip: true

        StageLandscape { anchors.fill: parent; type: 2; fillMode: Image.PreserveAspectCrop }
        Rectangle { anchors { right: parent.right; bottom: parent.bottom; margins: 6 } width: 44; height: 11; radius: 3; color: Theme.accent }
        RoundedCorners { radius: 5; ground: Theme.well }
    }
    Repeater {
        model: home.rooms
        Line { required property int index; x: 5 * home.unit; y: (6 + index * 5.2) * home.unit; width: 11 * home.unit }
    }
    Repeater {
        model: home.races
        Line { required property var modelData; x: (20 + modelData[0]) * home.unit; y: 30.7 * home.unit; width: modelData[1] * home.unit; color: Theme.good }
    }
    Repeater {
        model: home.decisions
        Item {
            required property int index
            x: 73 * home.unit
            y: (6 + index * 5.4) * home.unit

            Rectangle { width: 3.6 * home.unit; height: width; radius: width / 2; color: parent.index ? Theme.edge : Theme.accent }
            Line { x: 5.5 * home.unit; y: home.unit; width: (15 - parent.index % 3 * 2.4) * home.unit; color: parent.index ? Theme.edge : Theme.quiet }
        }
    }
}
