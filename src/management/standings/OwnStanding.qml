import QtQuick
import Dossard

/// Where the player's team stands among its neighbours. Of riders, all of the player's own. In a division without
/// them, its best ones.
Column {
    id: own

    required property list<standingLine> lines
    readonly property var all: Array.from(lines)
    readonly property bool hasOwn: all.some(line => line.isOwn)
    readonly property int at: Math.max(0, all.findIndex(line => line.isOwn))
    readonly property var best: all[at] ?? null
    readonly property int around: Theme.isSmall ? 2 : 5         // neighbours on either side
    readonly property var shown: best?.team && hasOwn ? all.filter(line => line.isOwn)
                                                      : all.slice(Math.max(0, at - around), at + around + 1)

    visible: best !== null
    spacing: Theme.isSmall ? 6 : Theme.gap

    Item {
        width: parent.width
        height: 48

        GameText {
            id: place
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            text: own.best?.place ?? ""
            font.pixelSize: Theme.isSmall ? 40 : 48
            font.weight: Font.Bold
        }
        Column {
            anchors { left: place.right; leftMargin: 14; right: parent.right; verticalCenter: parent.verticalCenter }

            GameText { width: parent.width; text: own.best?.name ?? ""; fits: true; font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
            GameText { width: parent.width; text: Words.with("txtPointsNumber", Words.number(own.best?.points ?? 0)); color: Theme.quiet }
        }
    }
    Column {
        width: parent.width

        Repeater {
            model: own.shown

            Item {
                id: line
                required property standingLine modelData
                readonly property bool isBest: modelData.place === own.best?.place

                width: parent.width
                height: Theme.isSmall ? 30 : 36

                Rectangle {
                    anchors { fill: parent; topMargin: 1; bottomMargin: 1 }
                    visible: line.isBest && own.hasOwn
                    radius: Theme.radiusSmall
                    color: Theme.own
                    OwnStrip {}
                }
                NumberText {
                    id: number
                    anchors { left: parent.left; leftMargin: 6 }
                    width: 30
                    height: parent.height
                    text: line.modelData.place
                    color: Theme.quiet
                    font.weight: Font.Normal
                }
                Flag { id: flag; anchors { left: number.right; leftMargin: 10; verticalCenter: parent.verticalCenter } country: line.modelData.country }
                GameText {
                    anchors { left: flag.right; leftMargin: 10; right: points.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                    text: line.modelData.name
                    font.weight: line.isBest ? Font.DemiBold : Font.Normal
                }
                NumberText {
                    id: points
                    anchors { right: parent.right; rightMargin: 8 }
                    height: parent.height
                    text: Words.number(line.modelData.points)
                    color: line.isBest ? Theme.text : Theme.quiet
                }
            }
        }
    }
}
