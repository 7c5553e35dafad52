import QtQuick
import Dossard

/// Many faces on one sheet, to see whether they differ and none looks odd.
Grid {
    required property var screen

    columns: 16

    Repeater {
        model: parent.screen.faces

        Portrait {
            required property string modelData
            width: 80
            height: 80
            radius: 0
            source: modelData
        }
    }
}
