import QtQuick
import Dossard

/// Who was drawn alone, and beside him a batch.
Row {
    id: sheet

    required property var screen    // AvatarBatches

    padding: Theme.margin
    spacing: Theme.margin

    Image {
        width: 360
        height: sheet.height - 2 * sheet.padding
        sourceSize: Qt.size(width * Theme.points, height * Theme.points)
        fillMode: Image.PreserveAspectFit
        source: sheet.screen.middleShot
    }
    Grid {
        columns: 8
        Repeater {
            model: sheet.screen.myTexture
            Portrait {
                required property string modelData
                width: 104
                height: 104
                radius: 0
                source: modelData
            }
        }
    }
}
