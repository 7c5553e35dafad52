import QtQuick
import Dossard

/// A number in a column. It stands at the right in every language, so that units stand below units.
GameText {
    LayoutMirroring.enabled: false
    horizontalAlignment: Text.AlignRight
    font.weight: Font.DemiBold
}
