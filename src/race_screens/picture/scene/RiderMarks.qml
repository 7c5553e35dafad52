import QtQuick
import Dossard

/// Over the player's riders: what they are told, who rides sheltered, and the name of the one whom the camera
/// follows.
Repeater {
    id: marks

    required property Item picture
    // By PictureOrder; a sign says it without its colour, too
    readonly property var signs: ["air", "schedule", "local_fire_department", "redo", "bolt", "timer"]

    Item {
        id: mark

        required property int index
        required property real across
        required property real down
        required property real size
        required property int order
        required property bool isSheltered
        required property string name

        z: mark.name !== "" ? 1 : 0 // signs of those beside him would hide it

        // The winner and the followed rider: the name of who is further away stands above the other one.
        readonly property real raised: {
            for (let place = 0; mark.name && place < marks.count; ++place) {
                const other = marks.itemAt(place)
                const isNearer = other?.name && (other.down > mark.down || other.down === mark.down && place < mark.index)
                if (!isNearer)
                    continue
                const apart = Math.abs(other.across - mark.across) * marks.picture.width
                if (apart < (other.nameWidth + mark.nameWidth) / 2)
                    return Math.max(0, 28 - (other.down - mark.down) * marks.picture.height)
            }
            return 0
        }
        readonly property alias nameWidth: sign.width
        property real lift: raised
        Behavior on lift { SmoothedAnimation { velocity: 200 } }

        Column {
            id: sign
            x: mark.across * marks.picture.width - width / 2
            y: mark.down * marks.picture.height - height - mark.lift
            scale: mark.size
            transformOrigin: Item.Bottom
            spacing: 2

            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                visible: mark.name !== ""
                width: name.implicitWidth + 20
                height: 24
                radius: 12
                color: Theme.accent

                Text {
                    id: name

                    anchors.centerIn: parent
                    text: mark.name
                    color: Theme.accentInk
                    font.pixelSize: 14
                    font.weight: Font.Bold
                    textFormat: Text.PlainText
                }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 2

                Repeater {
                    model: [mark.isSheltered ? "shield" : "", mark.order < 0 ? "" : marks.signs[mark.order]]
                    Rectangle {
                        required property string modelData

                        visible: modelData !== ""
                        width: 24
                        height: 24
                        radius: 12
                        color: Theme.groundTop
                        border { width: 2; color: Theme.accent }

                        Icon { anchors.centerIn: parent; name: parent.modelData; size: 15; color: Theme.accent }
                    }
                }
            }
        }
    }
}
