import QtQuick
import Dossard

/// Says why something is or will be locked, in as many lines as it takes.
Item {
    property alias text: words.text
    property alias font: words.font

    implicitHeight: Math.max(sign.height, words.implicitHeight)

    Icon {
        id: sign
        anchors.left: parent.left
        name: "lock"
        size: 18
        color: Theme.weak
    }
    GameText {
        id: words
        anchors { left: sign.right; leftMargin: Theme.gapSmall; right: parent.right }
        wrapMode: Text.Wrap
        color: Theme.quiet
    }
}
