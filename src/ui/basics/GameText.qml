import QtQuick
import Dossard

/// A text of the game. Always plain: a name that a player made up can hold anything.
Text {
    color: Theme.text
    font.pixelSize: Theme.textBody
    textFormat: Text.PlainText
    elide: Text.ElideRight
    horizontalAlignment: Text.AlignLeft  // said aloud, it turns round with the layout, whatever the letters
    verticalAlignment: Text.AlignVCenter
}
