import QtQuick
import Dossard

/// A text on a small card: before it is cut, it gets smaller, and then narrower by up to a quarter. One that
/// `narrowsFirst` does it the other way round: names stay high. A text of several words may go on in another line instead;
/// if it takes that, its last word may stand alone there.
Item {
    id: place

    property string text
    property alias color: name.color
    property alias font: name.font
    property alias fontSizeMode: name.fontSizeMode
    property alias horizontalAlignment: name.horizontalAlignment
    property alias verticalAlignment: name.verticalAlignment
    property alias wrapMode: name.wrapMode
    property alias maximumLineCount: name.maximumLineCount
    property alias lineHeight: name.lineHeight
    property alias topPadding: name.topPadding
    property alias bottomPadding: name.bottomPadding
    property bool narrowsFirst: false
    property int lines: maximumLineCount        // that it has room for at its smallest
    readonly property real shrinks: 1.05 * name.minimumPixelSize / font.pixelSize       // small letters are broader

    /// The longest line of a text that is spread over all the lines it may have.
    function longestLine(text) {
        const words = text.split(" ")
        const longest = parts => parts.reduce((most, part) => part.length > most.length ? part : most)
        for (let room = longest(words).length; ; ++room) {
            const filled = [words[0]]
            for (const word of words.slice(1)) {
                const longer = filled[filled.length - 1] + " " + word
                if (longer.length <= room)
                    filled[filled.length - 1] = longer
                else
                    filled.push(word)
            }
            if (filled.length <= Math.max(1, lines))
                return longest(filled)
        }
    }

    implicitWidth: name.implicitWidth
    implicitHeight: name.implicitHeight

    TextMetrics {
        id: joined          // its last two words are, if it is long
        font: name.font
        text: name.wrapMode === Text.NoWrap ? "" : place.longestLine(place.text)
    }
    TextMetrics {
        id: longest
        font: name.font
        text: name.wrapMode === Text.NoWrap ? "" : place.longestLine(name.text)
    }
    GameText {
        id: name
        readonly property real line: wrapMode === Text.NoWrap ? implicitWidth : longest.advanceWidth
        readonly property real least: place.narrowsFirst ? line : line * place.shrinks
        readonly property real squeeze: Math.max(0.75, Math.min(1, place.width / Math.max(1, least)))

        anchors.left: parent.left
        width: place.width / squeeze
        height: place.height
        text: joined.text && joined.advanceWidth * place.shrinks > place.width ? place.text.replace(/([^\d\s]{2})\u00a0(?=[^\d\s]{2})/g, "$1 ") : place.text
        fits: true
        transform: Scale { origin.x: name.LayoutMirroring.enabled ? name.width : 0; xScale: name.squeeze }
    }
}
