import QtQuick
import Dossard

/// A name on a small card: before it is cut, it gets narrower by up to a quarter, and then smaller.
Item {
    id: place

    property alias text: name.text
    property alias color: name.color
    property alias font: name.font
    property alias horizontalAlignment: name.horizontalAlignment

    implicitWidth: name.implicitWidth
    implicitHeight: name.implicitHeight

    GameText {
        id: name
        readonly property real squeeze: Math.max(0.75, Math.min(1, place.width / Math.max(1, implicitWidth)))

        anchors.left: parent.left
        width: place.width / squeeze
        height: place.height
        fits: true
        transform: Scale { origin.x: name.LayoutMirroring.enabled ? name.width : 0; xScale: name.squeeze }
    }
}
