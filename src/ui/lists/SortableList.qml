import QtQuick
import Dossard

/// A table of `ListRow`s, with `tabs` above it if it has several faces. The owner sorts: it keeps `sortedBy`
/// and `descending` and changes them when `sortAsked` tells the key of the pressed column.
Item {
    id: list

    property var rows
    property list<ListColumn> columns
    property var sortedBy
    property bool descending: false
    property int chosen: -1
    property var tabs: []
    property int tab: 0
    property Component empty            // an EmptyState
    property alias delegate: view.delegate
    signal tabPicked(int index)
    signal sortAsked(var key)
    signal picked(int index)

    function toTop() { view.positionViewAtBeginning() }

    /// Where each column stands: [{x, width}].
    readonly property var places: {
        const gap = 12
        const all = Array.from(columns)
        const fixed = all.reduce((sum, column) => sum + column.width, 0)
        const open = all.filter(column => column.width === 0).length
        const rest = Math.max(0, width - fixed - gap * (all.length + 1)) / Math.max(open, 1)
        let x = gap
        return all.map(column => {
            const place = {x: x, width: column.width || rest}
            x += place.width + gap
            if (LayoutMirroring.enabled)
                place.x = width - place.x - place.width
            return place
        })
    }

    Loader {
        id: tabRow
        anchors { left: parent.left; leftMargin: 8; top: parent.top; topMargin: active ? 4 : 0 }
        active: list.tabs.length > 0
        sourceComponent: TabRow {
            labels: list.tabs
            chosen: list.tab
            onPicked: index => list.tabPicked(index)
        }
    }
    Item {
        id: header
        anchors.top: tabRow.bottom
        width: parent.width
        height: Array.from(list.columns).some(column => column.title) ? 36 : 0
        visible: height > 0

        Repeater {
            model: list.columns

            Pressable {
                id: head
                required property ListColumn modelData
                required property int index
                readonly property bool isSorted: modelData.key !== undefined && list.sortedBy === modelData.key

                x: list.places[index].x
                width: list.places[index].width
                height: parent.height
                enabled: modelData.key !== undefined
                activeFocusOnTab: enabled
                spoken: modelData.title
                onClicked: list.sortAsked(modelData.key)

                GameText {
                    // A long title may use the gap beside its column.
                    anchors { fill: parent; leftMargin: head.modelData.isNumber ? -10 : 0; rightMargin: head.modelData.isNumber ? 0 : -10 }
                    horizontalAlignment: head.modelData.isNumber && !LayoutMirroring.enabled ? Text.AlignRight : Text.AlignLeft
                    fits: true
                    text: head.modelData.title + (head.isSorted ? list.descending ? " ▾" : " ▴" : "")
                    color: head.isSorted ? Theme.accent : head.hovered ? Theme.text : Theme.quiet
                    font.pixelSize: Theme.textSmall + 1
                    font.weight: Font.DemiBold
                }
            }
        }
    }
    ListView {
        id: view
        objectName: "listView"
        readonly property SortableList list: list
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: parent.bottom }
        model: list.rows
        clip: true
        reuseItems: true
        boundsBehavior: Flickable.StopAtBounds
        activeFocusOnTab: true
        enabled: count > 0
    }
    Rectangle {
        // The last row fades out while there are more below.
        anchors { left: view.left; right: view.right; bottom: view.bottom }
        height: 28
        visible: !view.atYEnd
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 1; color: Theme.cardBottom }
        }
    }
    ScrollMark { view: view }
    Loader {
        anchors.centerIn: view
        active: view.count === 0
        sourceComponent: list.empty
    }
}
