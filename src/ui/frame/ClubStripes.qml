import QtQuick
import Dossard

/// The club's colour as quiet stripes across the ground.
Item {
    clip: true

    Repeater {
        model: [{at: 150, width: 44, strength: 0.16}, {at: 70, width: 20, strength: 0.10}, {at: 0, width: 90, strength: 0.06}]

        Rectangle {
            required property var modelData

            x: parent.width - modelData.at - 260
            y: -200
            width: modelData.width
            height: parent.height + 400
            rotation: 35
            color: Theme.club
            opacity: modelData.strength
            antialiasing: true
        }
    }
}
