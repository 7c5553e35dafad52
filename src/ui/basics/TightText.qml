import QtQuick
import Dossard

/// A name on a small card: before it is cut, it gets narrower by up to a quarter, and then smaller. A label that
/// `shrinksFirst` gets smaller before it gets narrower. A text of several words may go on in another line instead.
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
    property bool shrinksFirst: false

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
        readonly property real least: place.shrinksFirst ? 1.05 * line * minimumPixelSize / font.pixelSize : line    // small letters are broader
        readonly property real squeeze: Math.max(0.75, Math.min(1, place.width / Math.max(1, least)))

        anchors.left: parent.left
        width: place.width / squeeze
        height: place.height
        fits: true
        transform: Scale { origin.x: name.LayoutMirroring.enabled ? name.width : 0; xScale: name.squeeze }
    }
}
