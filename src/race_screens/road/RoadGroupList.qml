import QtQuick
import Dossard

/// The groups on the road, from the first to the last. What doesn't fit scrolls.
Glass {
    id: list

    required property QtObject groups   // rows of `roadGroupFacts`
    required property int followed
    required property int rider         // who is chosen
    property real room: 400             // how high it may get
    property bool isScrolled: false     // by the player; then it stays there until he chooses another rider
    signal opened(int group)

    function show() { rows.positionViewAtIndex(followed - 1, ListView.Contain) }

    onRiderChanged: {
        isScrolled = false
        show()
    }
    onFollowedChanged: if (!isScrolled) show()

    height: Math.min(rows.count * Theme.rowHeight + 8, room)

    ListView {
        id: rows
        anchors { fill: parent; margins: 4 }
        model: list.groups
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        onMovementStarted: list.isScrolled = true
        delegate: RoadGroupEntry {
            width: rows.width
            isFollowed: modelData.number === list.followed
            onClicked: list.opened(modelData.number)
        }
    }
    ScrollMark { view: rows }
}
