import QtQuick
import Dossard

/// The race stands before a sprint, a climb or the finish: the player names who goes for it, and who leads him out.
Item {
    id: view

    required property ContestRaceScreen screen
    readonly property int edge: Theme.isSmall ? 8 : 12
    readonly property int gap: Theme.isSmall ? 6 : 8
    readonly property real below: edge + (Theme.isSmall ? 46 : 56) + gap
    readonly property int side: Theme.isSmall ? 236 : 252
    readonly property real middle: width - 2 * (edge + side + gap)
    readonly property real listEnd: (train.width > middle ? train.y : cards.y) - gap
    readonly property list<ownContestant> own: screen.contestants

    PointPlaces {
        anchors { left: parent.left; leftMargin: view.edge }
        y: view.below
        width: view.side
        room: view.listEnd - y
        places: view.screen.places
        jersey: view.screen.contest.jersey
    }
    PointRivals {
        anchors { right: parent.right; rightMargin: view.edge }
        y: view.below
        width: view.side
        room: view.listEnd - y
        rivals: view.screen.rivals
    }
    SprintTrain {
        id: train
        anchors { horizontalCenter: parent.horizontalCenter; bottom: cards.top; bottomMargin: view.gap }
        width: Math.max(380, Math.min(560, view.middle))
        riders: view.own
        action: Words.of(view.screen.contest.isFinish ? "txtGoFinish" : view.screen.contest.isClimb ? "txtGoClimb" : "txtGoSprint")
        onStarted: view.screen.CreatePeople()
    }
    Row {
        id: cards
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: view.edge }
        spacing: 6
        Repeater {
            model: view.own
            ContestCard {
                required property ownContestant modelData
                width: Math.min(200, (view.width - 2 * view.edge + 6) / view.own.length - 6)
                rider: modelData
                onContested: view.screen.Contest(modelData.code)
                onLedOut: view.screen.LeadOut(modelData.code)
            }
        }
    }
}
