import QtQuick
import Dossard

/// The game's name on the number that a rider pins to the back. Everything grows with `size`, the height
/// of the letters.
Item {
    id: logo

    property real size: 56

    implicitWidth: name.implicitWidth + 1.1 * size
    implicitHeight: 1.62 * size
    rotation: -2
    Accessible.role: Accessible.StaticText
    Accessible.name: "Dossard"

    Rectangle {
        anchors { fill: parent; topMargin: 0.06 * logo.size; bottomMargin: -0.06 * logo.size }
        radius: 0.16 * logo.size
        color: Theme.accentDeep
    }
    Rectangle {
        anchors.fill: parent
        radius: 0.16 * logo.size
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.accentLight }
            GradientStop { position: 0.5; color: Theme.accent }
        }
    }
    Repeater {
        model: 4        // the holes for the pins

        Rectangle {
            required property int index
            readonly property real inset: 0.16 * logo.size
            x: index % 2 ? logo.width - inset - width : inset
            y: index < 2 ? inset : logo.height - inset - height
            width: 0.1 * logo.size
            height: width
            radius: width / 2
            color: Theme.accentInk
        }
    }
    Text {
        id: name
        anchors.centerIn: parent
        text: "DOSSARD"
        color: Theme.accentInk
        font.pixelSize: logo.size * 1.25
        font.weight: Font.Black
        font.italic: true
        font.letterSpacing: -0.02 * logo.size
    }
}
