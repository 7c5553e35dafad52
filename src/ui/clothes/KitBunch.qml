import QtQuick
import Dossard

/// Riders of the new team as they come down the road, side by side, each at their own rhythm.
Item {
    id: bunch

    property QtObject kit           // KitDesign
    property int riders: 7
    readonly property real size: height

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Repeater {
        model: bunch.riders

        KitRider {
            id: rider
            required property int index
            readonly property real fromMiddle: index - (bunch.riders - 1) / 2
            // The one in the middle leads; the others follow in a wedge.
            readonly property real distance: Math.abs(fromMiddle)
            readonly property real nearness: 1 - 0.07 * distance

            kit: bunch.kit
            place: index
            rank: 2 * distance - (fromMiddle < 0 ? 1 : 0)
            // One size for all, so that they share the picture of their kit.
            sourceSize: Qt.size(Math.round(bunch.size * 92 / 146 * Theme.points), Math.round(bunch.size * Theme.points))
            height: bunch.size * nearness
            width: height * 92 / 146
            x: bunch.width / 2 - width / 2 + fromMiddle * Math.min(bunch.width / bunch.riders, bunch.size * 0.56)
            y: (bunch.size - height) * 0.55
            z: -distance
            transformOrigin: Item.Bottom

            SequentialAnimation on rotation {
                loops: Animation.Infinite
                running: bunch.visible
                NumberAnimation { from: -1.6; to: 1.6; duration: 620 + rider.index * 37; easing.type: Easing.InOutSine }
                NumberAnimation { from: 1.6; to: -1.6; duration: 620 + rider.index * 37; easing.type: Easing.InOutSine }
            }
        }
    }
}
