import QtQuick
import Dossard

/// Sample texts, one line a language, each in the font of its script.
Item {
    required property var screen

    Column {
        anchors.fill: parent
        anchors.margins: Theme.margin
        Repeater {
            model: screen.samples
            Text {
                required property var modelData
                width: parent.width
                height: parent.height / screen.samples.length
                verticalAlignment: Text.AlignVCenter
                elide: Text.ElideRight
                text: modelData.text
                color: Theme.text
                font.family: modelData.family
                font.pixelSize: Theme.textLarge
            }
        }
    }
}
