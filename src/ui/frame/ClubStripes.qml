import QtQuick
import Dossard

/// The club's colour as quiet stripes across the ground, as quiet for every club.
Item {
    id: stripes

    clip: true

    Repeater {
        model: [{from: 0, width: 64, strength: 0.26}, {from: 84, width: 24, strength: 0.18}, {from: 128, width: 10, strength: 0.12}]

        Rectangle {
            required property var modelData

            x: stripes.width - 140 - modelData.from
            y: -stripes.height / 2
            width: modelData.width
            height: stripes.height * 2
            rotation: 35
            color: Theme.ground(Theme.club)
            opacity: modelData.strength
            antialiasing: true
        }
    }
}
