import QtQuick
import Dossard

/// Whether the league is open: a light and a word. It pulses while nobody knows yet.
Row {
    id: row

    property bool isGood: false
    property bool isAsking: false
    property alias text: label.text

    spacing: 8

    Rectangle {
        id: light
        y: (Math.min(label.height, 22) - height) / 2
        width: 10
        height: 10
        radius: 5
        color: row.isAsking ? Theme.quiet : row.isGood ? Theme.good : Theme.danger

        AnswerLerp on color { running: row.isAsking && row.visible; loops: Animation.Infinite; colorA: Theme.quiet; colorB: Theme.well }
    }
    GameText {
        id: label
        width: Math.min(implicitWidth, row.width - light.width - row.spacing)
        visible: !row.isAsking
        wrapMode: Text.Wrap
        font.pixelSize: Theme.isSmall ? Theme.textBody : Theme.textLarge
    }
}
