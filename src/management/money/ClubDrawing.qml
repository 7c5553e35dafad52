import QtQuick
import Dossard

/// A thing of the club, drawn in its colours.
Image {
    property string thing           // the name of a drawing in ClubDrawings
    property color color1: Theme.club
    property color color2: Theme.clubSecond
    property var more: []           // what the drawing takes besides

    readonly property ClubDrawings drawings: ClubDrawings {}
    readonly property var drawing: drawings[thing](color1, color2, ...more)
    readonly property string lights: '<defs>'
        + '<linearGradient id="light" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.2"/>'
        + '<stop offset="0.4" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity="0.3"/></linearGradient>'
        + '<linearGradient id="round" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#000" stop-opacity="0.25"/>'
        + '<stop offset="0.25" stop-color="#fff" stop-opacity="0.25"/><stop offset="0.55" stop-color="#fff" stop-opacity="0"/>'
        + '<stop offset="1" stop-color="#000" stop-opacity="0.35"/></linearGradient>'
        + '<linearGradient id="lens" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#ffb02e"/>'
        + '<stop offset="0.5" stop-color="#d8336b"/><stop offset="1" stop-color="#3b2a86"/></linearGradient></defs>'

    source: "data:image/svg+xml;utf8," + encodeURIComponent(
        `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${drawing[0]} ${drawing[1]}">${lights}${drawing[2]}</svg>`)
    sourceSize: {
        const scale = Math.min(width / drawing[0], height / drawing[1]) * Theme.pixels
        return Qt.size(Math.round(drawing[0] * scale), Math.round(drawing[1] * scale))
    }
    fillMode: Image.PreserveAspectFit
    verticalAlignment: Image.AlignBottom
}
