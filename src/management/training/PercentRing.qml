import QtQuick
import Dossard

/// A percentage as a ring in the colour of its band, with the number inside.
Canvas {
    id: ring

    property real value
    property string text
    property real thickness: 9

    implicitWidth: 116
    height: width
    onValueChanged: requestPaint()
    onWidthChanged: requestPaint()
    onPaint: {
        const pen = getContext("2d")
        const top = -Math.PI / 2
        const arc = (part, colour) => {
            pen.beginPath()
            pen.strokeStyle = colour
            pen.arc(width / 2, height / 2, (width - thickness) / 2, top, top + 2 * Math.PI * part)
            pen.stroke()
        }
        pen.reset()
        pen.lineWidth = thickness
        pen.lineCap = "round"
        arc(1, Theme.well)
        arc(Math.min(value, 100) / 100, Theme.band(value))
    }

    Column {
        anchors.centerIn: parent

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            text: Math.round(ring.value) + "%"
            font.pixelSize: ring.width * 0.24
            font.weight: Font.Bold
        }
        GameText {
            width: ring.width - 3 * ring.thickness
            horizontalAlignment: Text.AlignHCenter
            fits: true
            text: ring.text
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
    }
}
