import QtQuick
import Dossard

/// A text of the game. Always plain: a name that a player made up can hold anything.
Text {
    color: Theme.text
    font.pixelSize: Theme.textBody
    textFormat: Text.PlainText
    elide: Text.ElideRight
    verticalAlignment: Text.AlignVCenter
}
