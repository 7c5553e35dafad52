import QtQuick
import Dossard

/// All symbols, flags and logos on one page.
ScrollArea {
    Column {
        width: parent.width
        padding: Theme.margin
        spacing: 14

        Repeater {
            model: [{ folder: "UI/Specs/", from: 1, count: 9 }, { folder: "UI/RaceTypes/", from: 0, count: 5 },
                    { folder: "UI/Roles/", from: 1, count: 5 }, { folder: "UI/Bonus/", from: 1, count: 7 }]
            Flow {
                id: line
                width: parent.width - 2 * Theme.margin
                required property var modelData
                spacing: 14
                Repeater {
                    model: line.modelData.count
                    Row {
                        id: symbols
                        required property int index
                        spacing: 4
                        Repeater {
                            model: [16, 24, 64]
                            SymbolPicture {
                                required property int modelData
                                folder: line.modelData.folder
                                first: line.modelData.from
                                number: line.modelData.from + symbols.index
                                width: modelData
                                color: width === 24 ? Theme.accent : Theme.text
                            }
                        }
                    }
                }
            }
        }
        Flow {
            width: parent.width - 2 * Theme.margin
            spacing: 10
            Repeater {
                model: ["Stages/stage-mediamontana", "Stages/stage-altamontana", "Stages/stage-Llano", "Stages/stage-crono",
                        "Stages/pb_0", "Stages/maleta-bg", "ImagenesDeFondo/ciclista-bg"]
                Picture {
                    required property string modelData
                    width: 168
                    height: 100
                    path: "UI/" + modelData
                }
            }
        }
        Flow {
            width: parent.width - 2 * Theme.margin
            spacing: 8
            Repeater {
                model: 196
                Flag { required property int index; country: index; width: 36 }
            }
        }
    }
}
