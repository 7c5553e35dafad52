import QtQuick
import Dossard

/// The first three of a race on their podium.
Rectangle {
    id: podium

    required property var screen    // with the three `riders`, the second at the left
    readonly property var steps: [{place: 2, height: 0.11}, {place: 1, height: 0.17}, {place: 3, height: 0.07}]

    gradient: Gradient {
        GradientStop { position: 0; color: "#24375f" }
        GradientStop { position: 0.8; color: "#4a6396" }
        GradientStop { position: 1; color: "#1b2743" }
    }

    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }

        Repeater {
            model: podium.steps
            Column {
                id: step
                required property int index
                required property var modelData

                anchors.bottom: parent.bottom
                spacing: -podium.height * 0.032     // they stand on it, not behind it

                Image {
                    z: 1
                    anchors.horizontalCenter: parent.horizontalCenter
                    height: podium.height * 0.78
                    width: height * 96 / 172
                    sourceSize: Qt.size(width * Theme.points, height * Theme.points)
                    source: podium.screen.riders[step.index].picture
                }
                Rectangle {
                    width: podium.height * 0.44
                    height: podium.height * step.modelData.height
                    color: step.modelData.place === 1 ? Theme.accent : Theme.raised
                    GameText {
                        anchors.centerIn: parent
                        text: step.modelData.place
                        color: step.modelData.place === 1 ? Theme.accentInk : Theme.text
                        font { pixelSize: parent.height * 0.6; weight: Font.Black }
                    }
                }
            }
        }
    }
}
