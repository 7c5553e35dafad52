import QtQuick
import Dossard

/// The mannequin from both sides, and what can be switched on it.
Row {
    id: sheet

    required property var screen    // Maniqui

    padding: Theme.margin
    spacing: Theme.margin

    Repeater {
        model: [sheet.screen.front, sheet.screen.back]
        Picture {
            required property string modelData
            height: sheet.height - 2 * sheet.padding
            width: height * 96 / 172
            path: modelData
        }
    }
    Item {
        width: 440
        height: sheet.height - 2 * sheet.padding

        ScrollArea {
            anchors.fill: parent
            spacing: 0

            Repeater {
                model: sheet.screen.regions
                Row {
                    id: region
                    required property string name
                    required property var layers

                    spacing: 4
                    GameText {
                        anchors.verticalCenter: parent.verticalCenter
                        width: 164
                        text: region.name
                    }
                    Repeater {
                        model: region.layers.length
                        ToggleChip {
                            required property int index
                            text: index + 1
                            on: region.layers[index]
                            onToggled: sheet.screen.ToggleClick(region.name, index + 1)
                        }
                    }
                }
            }
        }
    }
}
