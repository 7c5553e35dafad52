import QtQuick
import Dossard

/// A road race. The left thumb finds what there is to know, the right one what there is to do, and the road
/// between them stays free.
FocusScope {
    id: view

    required property var screen        // a LiveRoadRace
    default property alias more: extras.data            // over the race, below the dialogs

    // What other races do differently
    property int speeds: 3
    property string hold                // why it can't be left, nor go faster
    property bool isElsewhere: false    // something else fills the screen
    property bool hasStrategy: true
    property bool hidesGroups: false    // something stands in their place
    property string place               // on the strip, in place of the finish's name
    property var marks: screen.marks
    property alias helpSigns: help.signs
    property alias extraButtons: extraRow.data
    readonly property alias cardsTop: cards.y
    readonly property alias headWidth: head.width
    readonly property alias headHeight: head.height

    function orderAnswer(rider) { screen.TryFastAnswer(rider) }

    readonly property int edge: Theme.isSmall ? 8 : 12
    readonly property int gap: Theme.isSmall ? 6 : 8
    readonly property real below: edge + (Theme.isSmall ? 46 : 56) + gap
    readonly property bool isOrdering: screen.ordersShown
    readonly property bool hasSide: screen.side !== LiveRace.NoSide

    focus: true
    Keys.onEscapePressed: {
        if (hasSide || isOrdering)
            closeAll()
        else if (!screen.isWritten && !hold)
            screen.PopUpExit()
    }
    function closeAll() {
        switch (screen.side) {
        case LiveRace.Standings: screen.ShowClas(); break
        case LiveRace.Strategy: screen.CloseTeamStrat(); break
        case LiveRace.SpecialPoints: screen.CloseSpecialPoints(); break
        case LiveRace.Group: screen.ShowGroup(screen.shownGroup); break
        }
        screen.YouCloseMyTralala()
    }

    WholeScreen {
        RoadPicture {
            id: road
            anchors.fill: parent
            picture: view.screen.picture
        }
        TapHandler {
            onTapped: road.isFlying ? road.scene.endFlight() : view.screen.YouCloseMyTralala()  // beside the panels
        }
    }

    Item {
        id: display
        anchors.fill: parent
        visible: opacity > 0
        enabled: !view.screen.raceInfo.isOpen && !view.screen.clasPanel.isOpen && !view.isElsewhere && !road.isFlying
        opacity: enabled ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.smooth } }

        RaceHead {
            id: head
            anchors { left: parent.left; leftMargin: view.edge }
            y: view.edge
            width: Theme.isSmall ? 224 : 252
            height: view.below - view.edge - view.gap
            race: view.screen.race
        }
        RoadCard {
            anchors { left: head.right; right: speeds.left; top: head.top; bottom: head.bottom; leftMargin: view.gap; rightMargin: view.gap }
            graph: view.screen.graph
            km: view.screen.group.km
            place: view.place || "G" + view.screen.group.number + " · " + view.screen.race.finish
            marks: view.marks
        }
        SpeedButtons {
            id: speeds
            anchors { right: extraRow.left; rightMargin: extraRow.width ? view.gap : 0; top: head.top; bottom: head.bottom }
            speeds: view.speeds
            fastest: view.hold ? 1 : view.speeds
            reason: view.hold
            speed: Math.min(view.screen.speed, fastest)
            onPicked: speed => view.screen.ChangeSpeed(speed)
        }
        Row {
            id: extraRow
            anchors { right: exit.left; rightMargin: view.gap; top: head.top; bottom: head.bottom }
        }
        RaceButton {
            id: exit
            anchors { right: parent.right; rightMargin: view.edge; top: head.top; bottom: head.bottom }
            width: height
            icon: "logout"
            text: Words.of("txtLeave")
            usable: !view.hold
            reason: view.hold
            opacity: usable ? 1 : 0.6
            onClicked: view.screen.PopUpExit()
        }

        RoadGroupList {
            anchors { left: parent.left; leftMargin: view.edge }
            y: view.below
            width: head.width
            room: cards.y - view.gap - y
            visible: !view.hasSide && !view.hidesGroups
            screen: view.screen
        }
        RoadSide {
            anchors { left: parent.left; leftMargin: view.edge }
            y: view.below
            room: (cards.visible ? cards.y - view.gap : parent.height - view.edge) - y
            screen: view.screen
        }
        RoadMessages {
            anchors { right: view.isOrdering && Theme.isSmall ? orders.left : tools.left; rightMargin: view.gap }
            y: view.below + (view.screen.canFinishEarly ? ending.height + view.gap : 0)
            messages: view.screen.messages
        }
        Column {
            id: tools
            anchors { right: parent.right; rightMargin: view.edge }
            y: view.below
            spacing: view.gap
            visible: !(view.isOrdering && Theme.isSmall)

            RaceButton {
                visible: view.hasStrategy
                icon: "assignment"
                text: Words.of("txtStrategy")
                isOpen: view.screen.side === LiveRace.Strategy
                onClicked: isOpen ? view.screen.CloseTeamStrat() : view.screen.ShowTeamStrat()
            }
            RaceButton {
                visible: view.screen.hasStandings
                icon: "leaderboard"
                text: Words.of("txtStandings")
                isOpen: view.screen.side === LiveRace.Standings
                onClicked: view.screen.ShowClas()
            }
            RaceButton {
                icon: "terrain"
                text: Words.of("txtPoints")
                isOpen: view.screen.side === LiveRace.SpecialPoints
                onClicked: isOpen ? view.screen.CloseSpecialPoints() : view.screen.OpenSpecialPoints()
            }
            RaceButton {
                icon: "help_outline"
                text: Words.of("txtHelp")
                onClicked: view.screen.OpenHelp()
            }
        }

        RoadRiderCards {
            id: cards
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: view.edge }
            visible: view.screen.side !== LiveRace.Strategy      // which lists the same riders
            screen: view.screen
            onAnswered: rider => view.orderAnswer(rider)
        }
        RoadOrderPanel {
            id: orders
            anchors { right: parent.right; rightMargin: view.edge; bottom: cards.top; bottomMargin: view.gap }
            visible: view.isOrdering
            screen: view.screen
        }
        ActionButton {
            id: ending
            anchors.horizontalCenter: parent.horizontalCenter
            y: view.below
            visible: view.screen.canFinishEarly
            kind: ActionButton.Next
            icon: "sports_score"
            text: Words.of("txtEndStage") + " · \u2066" + view.screen.finished + " / " + view.screen.starters + "\u2069"
            onClicked: view.screen.NoMeGustaNada()
        }
    }

    Item { id: extras; anchors.fill: parent; visible: !view.screen.raceInfo.isOpen && !view.screen.clasPanel.isOpen }

    RoadHelp {
        id: help
        panel: view.screen.helpPanel
        onAccepted: view.screen.CloseHelp()
    }
    LeaveRaceDialog {
        readonly property bool endsStage: view.screen.finished > 0
        screen: view.screen
        text: Words.of(endsStage ? "txtEndStageText" : "txtLeaveRaceText")
        accept: Words.of(endsStage ? "txtEndStage" : "txtLeave")
    }
    PanelView {
        panel: view.screen.clasPanel
        modal: false
        dismissible: false
        StageEndView {
            screen: view.screen
            mayCut: view.screen.canFinishEarly
            onCut: view.screen.NoMeGustaNada()
        }
    }
    PanelView {
        panel: view.screen.raceInfo
        dismissible: false
        StageStartView { screen: view.screen }
    }
    Loader {
        anchors.fill: parent
        active: view.screen.ratePrompt
        sourceComponent: RatePrompt { prompt: view.screen.ratePrompt }
    }
    LoadingCover { canvas: view.screen.loadingCanvas }
}
