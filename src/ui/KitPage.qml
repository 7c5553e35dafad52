import QtQuick
import Dossard

/// Every part of the kit on one page.
Item {
    Text {
        anchors.centerIn: parent
        text: "Dossard"
        color: Theme.accent
        font.pixelSize: Theme.textHuge
    }
}
