import QtQuick
import Dossard

/// A column of a `SortableList`. Columns without a `width` share what is left. Only those with a `key`
/// can be sorted by.
QtObject {
    property string title
    property var key
    property real width: 0
    property bool isNumber: false
}
