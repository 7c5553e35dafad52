import QtQuick
import Dossard

/// The groups on the road, from the first to the last. What doesn't fit scrolls. Groups come and go ahead of
/// others, which get new numbers by it: once the list is scrolled, their rows stay where they are.
Glass {
    id: list

    required property QtObject groups   // rows of `roadGroupFacts`
    required property var order         // who stands for each of them
    required property var groupOf       // tells in which one a rider is by now
    required property int followed
    required property int rider         // who is chosen
    property real room: 400             // how high it may get
    property bool isScrolled: false     // by the player; then it stays there until he chooses another rider
    readonly property bool isWalked: rows.activeFocus && (Window.window?.keysInUse ?? false)    // with the keyboard
    property var known: []              // `order` as the rows stand
    property int moved: 0               // rows by which the list has scrolled by itself
    signal opened(int rider)            // of the group that is meant

    function scrollTo(y) {
        const before = rows.contentY
        rows.contentY = Math.max(0, Math.min(y, rows.count * Theme.rowHeight - rows.height))
        moved += Math.round((rows.contentY - before) / Theme.rowHeight)
    }
    function follow() {
        if (!isScrolled && !isWalked && groupOf(rider))
            reveal(groupOf(rider) - 1)
    }
    function reveal(row) {
        scrollTo(Math.max((row + 1) * Theme.rowHeight - rows.height, Math.min(rows.contentY, row * Theme.rowHeight)))
    }
    function walkedRow() {
        for (let row = 0; isWalked && row < known.length; ++row)
            if (rows.itemAtIndex(row)?.activeFocus)
                return row
        return -1
    }
    /// The groups have changed.
    function keepPlaces() {
        const walked = walkedRow()
        const top = Math.round(rows.contentY / Theme.rowHeight)
        const row = walked < 0 ? top : walked
        const gone = known[row] ? groupOf(known[row]) - 1 - row : 0
        known = Array.from(order)
        if (rows.moving)
            return
        rows.forceLayout()
        if (gone && top > 0)
            scrollTo(rows.contentY + gone * Theme.rowHeight)
        if (walked >= 0) {
            reveal(row + gone)
            rows.forceLayout()
            rows.itemAtIndex(row + gone)?.forceActiveFocus(Qt.OtherFocusReason)
        }
        follow()
    }

    onOrderChanged: keepPlaces()
    onFollowedChanged: keepPlaces()
    onRiderChanged: {
        isScrolled = false
        follow()
    }

    height: Math.min(rows.count, Math.floor((room - 8) / Theme.rowHeight)) * Theme.rowHeight + 8

    ListView {
        id: rows
        anchors { fill: parent; margins: 4 }
        model: list.groups
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        onMovementStarted: list.isScrolled = true
        onHeightChanged: list.follow()
        delegate: RoadGroupEntry {
            required property int index
            property var place          // where a finger has come down on it: the list may scroll before it goes
            width: rows.width
            isFollowed: modelData.number === list.followed
            onDownChanged: if (down) place = index - list.moved
            onClicked: {
                const pressed = place ?? index - list.moved
                place = undefined
                list.opened(list.isWalked ? list.order[index] : places.meant(pressed))     // the focus goes along with its group
            }
        }
    }
    ScrollMark { view: rows }
    SeenPlaces { id: places; order: list.order; first: -list.moved }
}
