import QtQuick
import Dossard

/// A card that glows in a club's colour from above. `color1` as it is stored: six hexadecimal digits.
Rectangle {
    property string color1
    readonly property color glow: color1 ? Theme.ground(Qt.color("#" + color1.slice(-6))) : Theme.cardTop

    radius: 16
    border.color: Theme.edge
    gradient: Gradient {
        GradientStop { position: 0; color: Theme.mix(Theme.cardTop, glow, 0.9) }
        GradientStop { position: 0.55; color: Theme.mix(Theme.cardBottom, glow, 0.25) }
        GradientStop { position: 1; color: Theme.cardBottom }
    }
}
