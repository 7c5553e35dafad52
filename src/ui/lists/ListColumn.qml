import QtQuick
import Dossard

/// A column of a `SortableList`. Columns without a `width` share what is left. If that is less than their
/// `least` width, the others make room: first they shrink to their own `least`, then those go for which it
/// is 0, the last one first, and on the smallest phones any but what `stays`. Only columns with a `key` can be
/// sorted by.
QtObject {
    property string title
    property var key
    property real width: 0
    property real least: width || 180
    property bool isNumber: false
    property bool isShown: true
    property bool stays: false
}
