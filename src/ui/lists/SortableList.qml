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
    property var tabLocks: []           // as the `locks` of a TabRow
    property int tab: 0
    property Component empty            // an EmptyState
    property alias delegate: view.delegate
    property alias footer: view.footer  // below the last row
    readonly property int count: view.count
    signal tabPicked(int index)
    signal sortAsked(var key)
    signal picked(int index)

    function toTop() { view.positionViewAtBeginning() }
    /// A row that is used again doesn't tell the model that the view has come to its end.
    function fetchMore() {
        view.forceLayout()
        if (view.atYEnd && rows?.fetchMore)
            rows.fetchMore(rows.index(-1, -1))
    }
    function showChosen() {
        if (chosen >= 0 && chosen < view.count)
            view.positionViewAtIndex(chosen, ListView.Contain)
    }
    onChosenChanged: Qt.callLater(showChosen)
    Component.onCompleted: Qt.callLater(showChosen)

    /// Where each column stands: [{x, width}]. One that isn't shown, or had to go, stands beside the list, where
    /// nobody sees it.
    readonly property var places: {
        const gap = 12
        const all = Array.from(columns).filter(column => column.isShown)
        const open = all.filter(column => column.width === 0)
        const away = -1     // a width; Map.delete would read beyond its memory in Qt 6.4
        const widths = new Map(all.map(column => [column, column.width]))
        const rest = () => {
            const fixed = Array.from(widths.values()).filter(width => width !== away).reduce((sum, width) => sum + width + gap, gap)
            return Math.max(0, width - fixed) / Math.max(open.length, 1)
        }
        const wanted = Math.max(0, ...open.map(column => column.least))
        const others = all.filter(column => column.width > 0 && column.least < column.width).reverse()
        for (const column of others.filter(column => column.least > 0))
            if (rest() < wanted)
                widths.set(column, column.least)
        for (const column of others.filter(column => column.least === 0))
            if (rest() < wanted)
                widths.set(column, away)
        for (const column of all.filter(column => column.width > 0 && !column.stays).reverse())
            if (rest() < Math.min(wanted, 90))      // a name can't be told any more
                widths.set(column, away)
        const share = rest()
        let x = gap
        return Array.from(columns).map(column => {
            if ((widths.get(column) ?? away) === away)
                return {x: width + gap, width: column.width}
            const place = {x: x, width: widths.get(column) || share}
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
            locks: list.tabLocks
            chosen: list.tab
            onPicked: index => list.tabPicked(index)
        }
    }
    Item {
        id: header
        z: 1        // a finger may be a little too low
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
                // Numbers stand at the right in every language; the mirrored layout turns the rest there too.
                readonly property bool isPushed: modelData.isNumber && !LayoutMirroring.enabled
                // A long title may use the gap beside its column, and more of it where no other title comes to meet it.
                readonly property ListColumn next: list.columns[index + (isPushed ? -1 : 1)] ?? null
                readonly property bool meets: next && next.title && next.width > 0 && next.isNumber !== modelData.isNumber && !LayoutMirroring.enabled
                readonly property int aside: meets ? 5 : next && next.title && next.width > 0 ? 8 : 12

                visible: x < list.width
                x: list.places[index].x
                width: list.places[index].width
                height: parent.height
                enabled: modelData.key !== undefined
                activeFocusOnTab: enabled
                spoken: modelData.title
                onClicked: {
                    list.sortAsked(modelData.key)
                    Qt.callLater(list.toTop)        // and not where the chosen row has gone
                }

                TightText {
                    // It stays with the last of several words.
                    readonly property string arrow: (head.modelData.title.includes(" ") ? "\u00a0" : " ") + (list.descending ? "▾" : "▴")

                    anchors { fill: parent; leftMargin: head.isPushed ? -head.aside : 0; rightMargin: head.isPushed ? 0 : -head.aside }
                    horizontalAlignment: head.isPushed ? Text.AlignRight : Text.AlignLeft
                    wrapMode: Text.WordWrap
                    maximumLineCount: 2
                    lineHeight: 0.9
                    text: (head.width < 30 ? "" : head.modelData.title) + (head.isSorted ? arrow : "")
                    color: head.isSorted ? Theme.accent : head.enabled && head.hovered ? Theme.text : Theme.quiet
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

        // A row that is used again may lose the focus to the whole list, where nobody sees it and Enter does nothing.
        readonly property bool isBare: Window.activeFocusItem === view
        function focusRow() {
            if (isBare && currentItem)
                currentItem.focus = true
        }
        onIsBareChanged: Qt.callLater(focusRow)
        onCurrentItemChanged: Qt.callLater(focusRow)

        onAtYEndChanged: Qt.callLater(list.fetchMore)
        onCountChanged: Qt.callLater(list.fetchMore)
    }
    ScrollFade { view: view }
    ScrollMark { view: view }
    Loader {
        anchors.centerIn: view
        width: Math.min(360, view.width - 2 * Theme.gap)
        active: view.count === 0
        sourceComponent: list.empty
    }
}
