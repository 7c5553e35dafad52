import QtQuick
import Dossard

/// All kits in several colours, large, small and in a bunch.
ScrollArea {
    id: page

    readonly property var colors: [["e4032e", "ffffff"], ["0b2a6f", "ffd105"], ["ffffff", "0a8f5b"], ["14161c", "ff7a00"],
                                   ["ffd105", "14161c"], ["1fa3e0", "ffffff"], ["f26fa8", "23245a"], ["7a1f3d", "e8c9a0"]]

    Column {
        width: parent.width
        padding: Theme.margin
        spacing: 14

        Flow {
            width: parent.width - 2 * Theme.margin
            spacing: 12
            Repeater {
                model: 6
                Jersey {
                    required property int index
                    readonly property var set: page.colors[index]
                    pattern: index + 1
                    color1: set[0]
                    color2: set[1]
                    shorts: index
                    width: 190
                }
            }
        }
        Repeater {
            model: 2
            Flow {
                id: line
                width: parent.width - 2 * Theme.margin
                required property int index
                spacing: 10
                Repeater {
                    model: 12
                    Jersey {
                        required property int index
                        pattern: index
                        color1: page.colors[(index + line.index * 3) % 8][0]
                        color2: page.colors[(index + line.index * 3) % 8][1]
                        width: 92
                    }
                }
            }
        }
        Flow {
            width: parent.width - 2 * Theme.margin
            spacing: 10
            Repeater {
                model: 22
                Jersey {
                    required property int index
                    pattern: index % 10
                    color1: page.colors[(index * 3 + 1) % 8][0]
                    color2: page.colors[(index * 3 + 1) % 8][1]
                    width: 46
                }
            }
        }
        Flow {
            width: parent.width - 2 * Theme.margin
            spacing: 6
            Repeater {
                model: 80
                Jersey {
                    required property int index
                    pattern: index < 40 ? index % 10 : (index * 7) % 10
                    color1: page.colors[(index * 5 + Math.floor(index / 8)) % 8][0]
                    color2: page.colors[(index * 5 + Math.floor(index / 8)) % 8][1]
                    width: 24
                }
            }
        }
        Picture { path: "UI/ColorChart"; width: parent.width - 2 * Theme.margin; height: 90; fillMode: Image.Stretch }
    }
}
