import QtQuick
import Dossard

/// A landscape with a road that comes towards us, the ground of a card. What rides there stands at its bottom.
Item {
    id: scene

    property int type: 1                // as of a StageLandscape
    property real share: 0.8            // of the height, for the riders
    property bool joinsRight: false     // what stands beside it goes on with the same card
    property bool joinsBelow: false
    property real words: 0              // so far down from the top, what is written there can be read on snow, too
    property color ground: Theme.groundTop
    default property alias content: road.data

    Item {
        anchors.fill: parent
        clip: true

        StageLandscape {
            anchors.fill: parent
            type: scene.type
            fillMode: Image.PreserveAspectCrop
        }
        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: parent.height * 0.4
            gradient: Gradient {
                GradientStop { position: 0; color: "transparent" }
                GradientStop { position: 0.35; color: Theme.raised }
                GradientStop { position: 1; color: Theme.card }
            }
        }
        Rectangle {
            width: parent.width
            height: scene.words * 1.5
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Theme.groundBottom, 0.8) }
                GradientStop { position: 0.65; color: Qt.alpha(Theme.groundBottom, 0.6) }
                GradientStop { position: 1; color: Qt.alpha(Theme.groundBottom, 0) }
            }
        }
        Item {
            id: road
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 10; bottomMargin: 8 }
            height: parent.height * scene.share
        }
    }
    Item {
        anchors.fill: parent
        clip: true

        RoundedCorners {
            anchors.rightMargin: scene.joinsRight ? -2 * radius : 0
            anchors.bottomMargin: scene.joinsBelow ? -2 * radius : 0
            ground: scene.ground
        }
    }
}
