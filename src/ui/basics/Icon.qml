import QtQuick
import Dossard

/// A picture from the icon font, by its name there: `Icon { name: "directions_bike" }`.
Text {
    property string name
    property real size: 24

    text: name
    color: Theme.text
    font.family: Theme.iconFont
    font.pixelSize: size
    textFormat: Text.PlainText
    width: size
    height: size
}
