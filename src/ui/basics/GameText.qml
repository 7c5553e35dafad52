import QtQuick
import Dossard

/// A text of the game. Always plain: a name that a player made up can hold anything. One that `fits` gets
/// smaller before it is cut: for labels that are short in one language and long in another.
Text {
    property bool fits: false

    color: Theme.text
    font.pixelSize: Theme.textBody
    textFormat: Text.PlainText
    elide: Text.ElideRight
    fontSizeMode: fits ? Text.HorizontalFit : Text.FixedSize
    minimumPixelSize: Math.min(font.pixelSize, Theme.textLeast)
    horizontalAlignment: Text.AlignLeft  // said aloud, it turns round with the layout, whatever the letters
    verticalAlignment: Text.AlignVCenter
}
