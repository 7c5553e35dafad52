import QtQuick
import Dossard

/// The time trial. While one of the player's riders is on the road, the left thumb steers and the right one sets the
/// effort. In between, the riders who are in, and who starts next.
FocusScope {
    id: view

    required property var screen        // the TimeTrialController
    readonly property bool isRiding: screen.racingYours
    readonly property int edge: Theme.isSmall ? 8 : 12
    readonly property int gap: Theme.isSmall ? 6 : 8
    readonly property real below: edge + (Theme.isSmall ? 46 : 56) + gap

    focus: true
    Keys.onEscapePressed: {
        if (screen.side === LiveRace.Standings)
            screen.ShowClas()
        else if (screen.side === LiveRace.Stats)
            screen.OpenStats()
        else
            screen.PopUpExit()
    }
    Keys.onPressed: event => {
        if (!isRiding)
            return
        event.accepted = true
        switch (event.key) {
        case Qt.Key_Left: screen.Left(); break
        case Qt.Key_Right: screen.Right(); break
        case Qt.Key_Up: screen.ChangeEffort(screen.ride.effort + 1); break
        case Qt.Key_Down: screen.ChangeEffort(screen.ride.effort - 1); break
        default: event.accepted = false
        }
    }

    WholeScreen {
        RoadPicture {                   // who waits on the line stands beside the table
            anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
            width: parent.width * (view.isRiding || Theme.isSmall ? 1 : 1.24)
            picture: view.screen.picture
        }
    }

    Item {
        id: display
        anchors.fill: parent
        visible: opacity > 0
        enabled: !view.screen.raceInfo.isOpen && !view.screen.clasPanel.isOpen
        opacity: enabled ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.smooth } }

        RaceHead {
            id: head
            anchors { left: parent.left; leftMargin: view.edge }
            y: view.edge
            width: Theme.isSmall ? 206 : 252
            height: view.below - view.edge - view.gap
            race: view.screen.race
        }
        RoadCard {
            anchors { left: head.right; right: speeds.visible ? speeds.left : tools.left; top: head.top; bottom: head.bottom; leftMargin: view.gap; rightMargin: view.gap }
            graph: view.screen.graph
            km: view.isRiding ? view.screen.ride.km : 0
            place: view.isRiding && view.screen.ride.isLastKm ? Words.of("txtLastKm") : view.screen.race.finish
            marks: view.isRiding ? [{km: km, icon: "directions_bike", isFirst: false, isFollowed: true}] : []
            border { width: view.isRiding && view.screen.ride.isLastKm ? 2 : 1; color: border.width > 1 ? Theme.danger : Qt.alpha(Theme.edge, 0.6) }
        }
        SpeedButtons {
            id: speeds
            anchors { right: tools.left; rightMargin: view.gap; top: head.top; bottom: head.bottom }
            visible: view.isRiding
            speeds: 2
            speed: view.screen.speed
            onPicked: speed => view.screen.ChangeSpeed(speed)
        }
        Row {
            id: tools
            anchors { right: exit.left; rightMargin: view.gap; top: head.top }
            spacing: view.gap

            RaceButton {
                height: head.height
                visible: view.screen.hasStandings
                icon: "leaderboard"
                text: Words.of("txtStandings")
                isOpen: view.screen.side === LiveRace.Standings
                onClicked: view.screen.ShowClas()
            }
            RaceButton {
                height: head.height
                visible: view.isRiding || view.screen.next.isOwn
                icon: "bar_chart"
                text: Words.of("txtStats")
                isOpen: view.screen.side === LiveRace.Stats
                onClicked: view.screen.OpenStats()
            }
        }
        RaceButton {
            id: exit
            anchors { right: parent.right; rightMargin: view.edge; top: head.top; bottom: head.bottom }
            width: height
            icon: "logout"
            text: Words.of("txtLeave")
            onClicked: view.screen.PopUpExit()
        }

        TrialPodium {
            anchors { left: parent.left; leftMargin: view.edge }
            y: view.below
            width: head.width
            opacity: view.isRiding && view.screen.side === LiveRace.NoSide ? 1 : 0
            places: view.screen.podium
        }
        RideComputer {
            id: computer
            anchors { right: parent.right; rightMargin: view.edge; bottom: parent.bottom; bottomMargin: view.edge }
            height: Math.min(380, parent.height - view.below - view.edge)
            visible: view.isRiding
            screen: view.screen
        }
        Item {
            id: steering
            anchors { left: parent.left; bottom: parent.bottom; margins: view.edge }
            width: wheel.width
            height: wheel.height
            visible: view.isRiding

            Row {                       // left is left in every language
                id: wheel
                LayoutMirroring.enabled: false
                spacing: view.gap
                SteerButton { side: -1; onClicked: view.screen.Left() }
                SteerButton { side: 1; onClicked: view.screen.Right() }
            }
        }
        Row {
            id: riders
            anchors {
                left: view.isRiding ? steering.right : parent.left
                right: view.isRiding ? computer.left : next.left
                bottom: parent.bottom
                margins: view.edge
            }
            spacing: 4

            Repeater {
                id: cards
                model: view.screen.riders
                TrialRiderCard {
                    required property var model
                    width: Math.min(120, (riders.width + riders.spacing) / cards.count - riders.spacing)
                    rider: model
                }
            }
        }

        TrialArrivals {
            anchors { left: parent.left; leftMargin: view.edge; top: head.bottom; topMargin: view.gap; bottom: riders.top; bottomMargin: view.gap }
            width: Math.min(640, riders.width)
            visible: !view.isRiding && view.screen.side === LiveRace.NoSide
            rows: view.screen.arrivals
        }
        TrialPodium {
            anchors { left: next.left; right: next.right; top: head.bottom; topMargin: view.gap }
            opacity: view.isRiding ? 0 : 1
            places: view.screen.podium
        }
        TrialNextStarter {
            id: next
            anchors { right: parent.right; bottom: parent.bottom; margins: view.edge }
            width: Theme.isSmall ? 290 : 340
            visible: !view.isRiding && view.screen.next.name
            screen: view.screen
        }
        Loader {                        // there is room for one panel
            id: side
            readonly property real room: (view.isRiding ? steering.y : riders.y) - view.gap - y

            anchors { left: parent.left; leftMargin: view.edge }
            y: view.below
            width: 340
            sourceComponent: [null, standings, stats][view.screen.side]
            onLoaded: item.room = Qt.binding(() => room)
        }
        Component { id: standings; StandingsPanel { screen: view.screen } }
        Component {
            id: stats
            StatsPanel {
                screen: view.screen
                facts: [view.screen.next.name]
            }
        }
    }

    LeaveRaceDialog { screen: view.screen; text: Words.of("txtLeaveTrialText") }
    PanelView {
        panel: view.screen.clasPanel
        modal: false
        dismissible: false
        StageEndView { screen: view.screen }
    }
    PanelView {
        panel: view.screen.raceInfo
        dismissible: false
        StageStartView { screen: view.screen }
    }
    LoadingCover { canvas: view.screen.loadingCanvas }
}
