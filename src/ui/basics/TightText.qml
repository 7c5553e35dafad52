import QtQuick
import Dossard

/// A text on a small card: before it is cut, it gets smaller, and then narrower by up to a quarter. One that
/// `narrowsFirst` does it the other way round: names stay high. A text of several words may go on in another line instead.
Item {
    id: place

    property alias text: name.text
    property alias color: name.color
    property alias font: name.font
    property alias horizontalAlignment: name.horizontalAlignment
    property alias wrapMode: name.wrapMode
    property alias maximumLineCount: name.maximumLineCount
    property alias lineHeight: name.lineHeight
    property alias topPadding: name.topPadding
    property alias bottomPadding: name.bottomPadding
    property bool narrowsFirst: false

    implicitWidth: name.implicitWidth
    implicitHeight: name.implicitHeight

    TextMetrics {
        id: longest         // word
        font: name.font
        text: name.wrapMode === Text.NoWrap ? "" : name.text.split(" ").reduce((most, word) => word.length > most.length ? word : most)
    }
    GameText {
        id: name
        readonly property real line: wrapMode === Text.NoWrap ? implicitWidth : longest.advanceWidth
        readonly property real least: place.narrowsFirst ? line : 1.05 * line * minimumPixelSize / font.pixelSize    // small letters are broader
        readonly property real squeeze: Math.max(0.75, Math.min(1, place.width / Math.max(1, least)))

        anchors.left: parent.left
        width: place.width / squeeze
        height: place.height
        fits: true
        transform: Scale { origin.x: name.LayoutMirroring.enabled ? name.width : 0; xScale: name.squeeze }
    }
}
