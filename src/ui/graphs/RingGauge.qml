import QtQuick
import Dossard

/// A percentage as a ring that fills from the top.
Canvas {
    id: ring

    property real value
    property color color: Theme.band(value)
    property real thickness: 9

    implicitWidth: 116
    height: width
    onValueChanged: requestPaint()
    onColorChanged: requestPaint()
    onWidthChanged: requestPaint()
    onPaint: {
        const pen = getContext("2d")
        const top = -Math.PI / 2
        const arc = (part, color) => {
            pen.beginPath()
            pen.strokeStyle = color
            pen.arc(width / 2, height / 2, (width - thickness) / 2, top, top + 2 * Math.PI * part)
            pen.stroke()
        }
        pen.reset()
        pen.lineWidth = thickness
        pen.lineCap = "round"
        arc(1, Theme.well)
        if (value > 0)
            arc(Math.min(value, 100) / 100, ring.color)
    }
}
