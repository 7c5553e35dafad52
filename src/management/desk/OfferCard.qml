import QtQuick
import Dossard

/// One of several offers side by side. The one that the player looks at is `marked`: a tap beside its buttons does
/// that.
Card {
    id: card

    property bool marked: false
    signal looked()

    border { width: marked ? 2 : 1; color: marked ? Theme.text : Theme.line }

    FingerArea { anchors { fill: parent; margins: -card.padding } onTapped: card.looked() }
}
