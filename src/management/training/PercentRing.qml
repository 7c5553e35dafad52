import QtQuick
import Dossard

/// A percentage as a ring in the colour of its band, with the number inside.
RingGauge {
    id: ring

    property string text

    Column {
        anchors.centerIn: parent

        GameText {
            anchors.horizontalCenter: parent.horizontalCenter
            text: Words.percent(ring.value)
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
