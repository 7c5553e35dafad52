import QtQuick
import Dossard

/// A button that pays, so near to another one that a finger meets both.
Row {
    ActionButton { text: "Keep" }
    ActionButton { kind: ActionButton.Danger; text: "Dismiss" }
}
