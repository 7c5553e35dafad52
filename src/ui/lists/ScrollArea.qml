import QtQuick
import Dossard

/// Room for a column of things that may be higher than the screen. What gets the focus scrolls into view. One
/// that lies on the page itself runs from the bar to the screen's edge: anchors.topMargin and bottomMargin are
/// -Theme.margin then.
Flickable {
    id: area

    default property alias content: column.data
    property alias spacing: column.spacing
    property var subject        // what it tells about: another one is read from the top
    readonly property Item focused: Window.activeFocusItem

    function toTop() { contentY = 0 }
    onSubjectChanged: toTop()
    function show(item) {
        const top = item.mapToItem(column, 0, 0).y
        const lowest = Math.max(0, top - 40)      // its name stands above it
        const end = Math.max(0, contentHeight - height)     // nothing slides that can all be seen
        contentY = Math.min(end, lowest, Math.max(contentY, top + item.height + spacing - height))
    }
    onFocusedChanged: {
        for (let item = focused?.focusedPart?.parent; item; item = item.parent)
            if (item === column)
                show(focused.focusedPart)
    }

    contentHeight: column.height
    clip: true
    boundsBehavior: Flickable.StopAtBounds

    Column {
        id: column
        anchors.left: parent.left
        width: area.width
        topPadding: Math.max(0, -area.anchors.topMargin)
        bottomPadding: Math.max(0, -area.anchors.bottomMargin)
        spacing: Theme.gap
    }
    ScrollMark {
        parent: area.parent
        view: area
        anchors.rightMargin: -8     // clear of numbers at the end
    }
}
