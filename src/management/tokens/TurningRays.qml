import QtQuick
import Dossard

/// Rays of light that turn slowly round a point, which is where this item stands.
Item {
    id: rays

    property real length: 100
    property real breadth: 22
    property real strength: 0.3

    RotateSprite on rotation { running: rays.visible }

    Repeater {
        model: 12
        Rectangle {
            required property int index
            x: -width / 2
            width: rays.breadth
            height: rays.length
            transformOrigin: Item.Top
            rotation: index * 30
            antialiasing: true
            gradient: Gradient {
                GradientStop { position: 0.3; color: Qt.alpha(Theme.accent, rays.strength) }
                GradientStop { position: 1; color: Qt.alpha(Theme.accent, 0) }
            }
        }
    }
}
