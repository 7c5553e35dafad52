import QtQuick
import Dossard

/// Room for a column of things that may be higher than the screen.
Flickable {
    id: area

    default property alias content: column.data
    property alias spacing: column.spacing

    function toTop() { contentY = 0 }

    contentHeight: column.height
    clip: true
    boundsBehavior: Flickable.StopAtBounds

    Column {
        id: column
        anchors.left: parent.left
        width: area.width - Theme.gap   // numbers at the end stay clear of the scroll mark
        spacing: Theme.gap
    }
    ScrollMark {
        parent: area
        view: area
    }
}
