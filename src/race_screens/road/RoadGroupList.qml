import QtQuick
import Dossard

/// The groups on the road, from the first to the last. What doesn't fit scrolls.
Glass {
    id: list

    required property var screen        // a LiveRoadRace or a RaceClient
    property real room: 400             // how high it may get
    readonly property int followed: screen.group.number
    readonly property int rider: screen.rider.code
    property bool isScrolled: false     // by the player; then it stays there until he chooses another rider

    function show() { rows.positionViewAtIndex(followed - 1, ListView.Contain) }

    onRiderChanged: {
        isScrolled = false
        show()
    }
    onFollowedChanged: if (!isScrolled) show()

    height: Math.min(rows.contentHeight + 8, room)

    ListView {
        id: rows
        anchors { fill: parent; margins: 4 }
        model: list.screen.groups
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        onMovementStarted: list.isScrolled = true
        delegate: RoadGroupEntry {
            width: rows.width
            isFollowed: modelData.number === list.followed
            onClicked: list.screen.ShowGroup(modelData.number)
        }
    }
    ScrollMark { view: rows }
}
