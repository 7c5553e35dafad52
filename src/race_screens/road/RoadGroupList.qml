import QtQuick
import Dossard

/// The groups on the road, from the first to the last. What doesn't fit scrolls.
Glass {
    id: list

    required property var screen        // the RaceController3
    property real room: 400             // how high it may get
    readonly property int followed: screen.group.number

    onFollowedChanged: rows.positionViewAtIndex(followed - 1, ListView.Contain)

    height: Math.min(rows.contentHeight + 8, room)

    ListView {
        id: rows
        anchors { fill: parent; margins: 4 }
        model: list.screen.groups
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        delegate: RoadGroupEntry {
            width: rows.width
            isFollowed: model.number === list.followed
            onClicked: list.screen.ShowGroup(model.number)
        }
    }
    ScrollMark { view: rows }
}
