import QtQuick
import Dossard

/// The small capitals above a group of things, by the rules of the player's language.
Item {
    id: title

    property string text
    property alias color: label.color
    property alias topPadding: label.topPadding
    property alias bottomPadding: label.bottomPadding

    implicitWidth: label.implicitWidth
    implicitHeight: label.implicitHeight

    TightText {
        id: label
        anchors.fill: parent
        text: Words.capitals(title.text)
        color: Theme.quiet
        font.pixelSize: Theme.textSmall
        font.weight: Font.Bold
        font.letterSpacing: LayoutMirroring.enabled || Theme.isSmall ? 0 : 1  // Arabic letters hold hands
    }
}
