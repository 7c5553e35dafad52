import QtQuick
import Dossard

/// The small capitals above a group of things.
GameText {
    color: Theme.quiet
    font.pixelSize: Theme.textSmall
    font.weight: Font.Bold
    font.capitalization: Font.AllUppercase
    font.letterSpacing: LayoutMirroring.enabled ? 0 : 1  // Arabic letters hold hands
}
