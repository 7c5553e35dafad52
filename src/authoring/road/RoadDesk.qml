import QtQuick
import Dossard

/// The road under the camera, with the tile that waits to be confirmed, over the stage's profile.
Item {
    id: desk

    required property var screen        // a RoadTool
    property bool isEdit: false
    property bool canDiscard: true
    property string question: "Tile " + screen.tile + " at km " + screen.point.km.toFixed(1)
    property alias marks: marks.data    // over the picture
    signal discarded()

    Item {
        id: view
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: profile.top; bottomMargin: 12 }
        clip: true

        RoadPicture { anchors.fill: parent; picture: desk.screen.picture }
        Rectangle {
            anchors.fill: parent
            color: "transparent"
            border { width: desk.isEdit ? 4 : 1; color: desk.isEdit ? Theme.danger : Theme.edge }
        }
        Rectangle {
            anchors { left: parent.left; top: parent.top; margins: 12 }
            width: facts.width + 28
            height: 40
            radius: 20
            color: "#d00d1320"
            Row {
                id: facts
                anchors.centerIn: parent
                spacing: Theme.gap
                GameText {
                    text: "km " + desk.screen.point.km.toFixed(1)
                    font.pixelSize: Theme.textLarge
                    font.weight: Font.Bold
                }
                Fact { icon: "terrain"; text: desk.screen.point.height + " m"; color: Theme.text }
                Fact { icon: "trending_up"; text: desk.screen.point.slope + " %"; color: Theme.text }
            }
        }
        Rectangle {
            anchors { left: parent.left; top: parent.top; leftMargin: 12; topMargin: 60 }
            visible: desk.screen.isCrossing
            width: warning.width + 28
            height: 36
            radius: 18
            color: "#d00d1320"
            border.color: Theme.danger
            Fact { id: warning; anchors.centerIn: parent; icon: "report_problem"; text: "The road runs into itself"; color: Theme.dangerText; iconColor: Theme.danger }
        }
        Item { id: marks; anchors.fill: parent }
        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
            visible: desk.screen.tile >= 0
            width: answers.width + 24
            height: 68
            radius: 14
            color: "#e00d1320"
            border.color: desk.isEdit ? Theme.danger : Theme.edge

            InputBlocker { anchors.fill: parent }
            Row {
                id: answers
                anchors.centerIn: parent
                spacing: 12
                TileSign {
                    anchors.verticalCenter: parent.verticalCenter
                    width: 40
                    height: 44
                    screen: desk.screen
                    tile: desk.screen.tile
                    color: Theme.accent
                }
                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: desk.question
                    font.pixelSize: Theme.textLarge
                    font.weight: Font.DemiBold
                }
                ActionButton {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: desk.canDiscard && !desk.isEdit
                    height: 44
                    text: "Discard"
                    onClicked: desk.discarded()
                }
                ActionButton {
                    anchors.verticalCenter: parent.verticalCenter
                    height: 44
                    kind: ActionButton.Next
                    icon: "check"
                    text: "Confirm"
                    onClicked: desk.screen.InstantiateTemp()
                }
            }
        }
    }
    Card {
        id: profile
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 112
        padding: 10

        ProfileGraphView {
            id: plot
            anchors { fill: parent; bottomMargin: 18 }
            graph: desk.screen.stageGraph
            labels: false
            cursorKm: desk.screen.point.km
        }
        Rectangle {     // what is laid
            width: plot.width * desk.screen.currentKM / desk.screen.points
            height: plot.height
            color: Theme.good
            opacity: 0.16
        }
        GameText {
            anchors { left: parent.left; bottom: parent.bottom }
            text: desk.screen.currentKM + " of " + desk.screen.points + " points have a tile"
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
        GameText {
            anchors { right: parent.right; bottom: parent.bottom }
            text: desk.screen.stageGraph.length + " km"
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
    }
}
