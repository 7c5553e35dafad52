import QtQuick
import Dossard

/// One of the filters: its name, what it is set to, and its control below.
Column {
    property alias text: title.text
    property alias value: title.value

    spacing: 6

    ValueRow {
        id: title
        width: parent.width
        implicitHeight: 20
    }
}
