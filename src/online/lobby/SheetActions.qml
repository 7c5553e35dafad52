import QtQuick
import Dossard

/// The buttons of a sheet, at its end.
Item {
    default property alias content: row.data

    height: row.height

    Row {
        id: row
        anchors.right: parent.right
        spacing: 12
    }
}
