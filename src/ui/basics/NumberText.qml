import QtQuick
import Dossard

/// A number in a column. It stands at the right in every language, so that units stand below units.
GameText {
    horizontalAlignment: LayoutMirroring.enabled ? Text.AlignLeft : Text.AlignRight  // which mirroring turns round
    font.weight: Font.DemiBold
}
