import QtQuick
import Dossard

/// All symbols, flags and logos on one page.
Item {
    id: page

    component Row9: Row { spacing: 14 }

    Column {
        anchors { fill: parent; margins: Theme.margin }
        spacing: 14

        Repeater {
            model: [{ folder: "UI/Specs/", from: 1, count: 9 }, { folder: "UI/RaceTypes/", from: 0, count: 5 },
                    { folder: "UI/Roles/", from: 1, count: 5 }, { folder: "UI/Bonus/", from: 1, count: 7 }]
            Row {
                id: line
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
                                number: line.modelData.from + symbols.index
                                width: modelData
                                color: width === 24 ? Theme.accent : Theme.text
                            }
                        }
                    }
                }
            }
        }
        Grid {
            columns: 26
            spacing: 8
            Repeater {
                model: 196
                Flag { required property int index; country: index; width: 36 }
            }
        }
    }
}
