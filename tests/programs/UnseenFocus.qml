import QtQuick
import Dossard

/// Two buttons that the keyboard reaches; at one of them, nobody sees it.
Item {
    ActionButton { id: button; text: "Sign" }
    Rectangle { anchors { fill: button; margins: -10 } color: "black"; enabled: false }
    ActionButton { y: 200; text: "Cancel" }
}
