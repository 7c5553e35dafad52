import QtQuick
import Dossard

/// At the end of what leads to a page.
Icon {
    anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
    name: LayoutMirroring.enabled ? "chevron_left" : "chevron_right"
    size: 22
    color: Theme.faint
}
