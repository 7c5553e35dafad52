import QtQuick
import Dossard

/// A row of a `SortableList`. Each of its items is the cell of one column, in their order: it gets the
/// column's place and width and the row's height.
Pressable {
    id: row

    required property int index
    property bool isChosen: ListView.view && ListView.view.list.chosen === index
    property bool isOwn: false          // belongs to the player's team
    default property alias cells: cells.data
    readonly property real ringGap: -2
    readonly property var places: ListView.view ? ListView.view.list.places : []

    function arrange() {
        for (let i = 0; i < places.length && i < cells.children.length; ++i) {
            const cell = cells.children[i]
            cell.x = places[i].x
            cell.width = places[i].width
            cell.height = height
        }
    }
    onPlacesChanged: arrange()
    onHeightChanged: arrange()
    Component.onCompleted: {
        arrange()
        if (places.length !== cells.children.length)
            console.warn("A row has", cells.children.length, "cells for", places.length, "columns")
    }

    width: ListView.view ? ListView.view.width : 0
    height: Theme.rowHeight
    activeFocusOnTab: false
    onClicked: {
        ListView.view.currentIndex = index
        ListView.view.forceActiveFocus()
        ListView.view.list.picked(index)
    }

    Rectangle {
        anchors.fill: parent
        radius: row.radius
        color: row.isOwn ? Theme.own : row.isChosen || row.down ? Theme.raised : row.hovered ? Theme.hover : "transparent"
    }
    OwnStrip { visible: row.isOwn && !row.isChosen }
    Rectangle {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 8; leftMargin: 0 }
        visible: row.isChosen
        width: 3
        radius: 1.5
        color: Theme.accent
    }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        visible: !row.isChosen
        height: 1
        color: Theme.line
        opacity: 0.6
    }
    Item {
        id: cells
        anchors.fill: parent
    }
}
