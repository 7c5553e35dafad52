import QtQuick
import Dossard

/// One of the game's pictures, as sharp as the screen allows, centred in the item without being stretched.
Image {
    property string path    // "UI/Flags/12"

    source: path ? "image://assets/" + path : ""
    sourceSize: Qt.size(Math.round(width * Theme.points), Math.round(height * Theme.points))
    fillMode: Image.PreserveAspectFit
    asynchronous: true
}
