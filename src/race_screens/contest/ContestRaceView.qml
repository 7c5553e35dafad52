import QtQuick
import Dossard

/// The calm or the wild road race: the usual view, which makes room where the race comes to a point.
RoadRaceView {
    id: view

    readonly property ContestRaceScreen race: screen as ContestRaceScreen
    readonly property RaceControllerV2 calm: screen as RaceControllerV2      // else it is the wild one

    // The race stands, or only its sprint is ridden
    readonly property bool isAtPoint: race.pointState === ContestRaceScreen.Choosing || isWild && race.pointState > ContestRaceScreen.Choosing
    readonly property bool isWild: !calm
    readonly property bool isSprinting: !isWild && race.pointState === ContestRaceScreen.Contesting       // while the race goes on

    speeds: isWild ? 2 : 3
    hold: isSprinting ? Words.of("txtNotInSprint") : race.attacks > 0 ? Words.of("txtNotInAttack") : ""
    isElsewhere: isAtPoint
    hidesGroups: isSprinting
    hasStrategy: !isWild
    strategyPanel: Component { PointWorthPanel { screen: view.screen } }
    place: !isWild && calm.kmToAttack > 0 && screen.ordersShown ? Words.with("txtKmToAttack", Words.number(calm.kmToAttack)) : ""
    marks: isWild ? screen.marks : [...screen.marks, { km: calm.broomWagon, icon: "airport_shuttle", isFirst: false, isFollowed: false }]
    helpSigns: [
        ["touch_app", "txtHelpOrders"],
        ["air", "txtHelpPull"],
        ["timer", "txtHelpHoldGap"],
        ["directions_run", "txtHelpEscapes"],
        ["call_split", "txtHelpEchelon"],
        ["redo", "txtHelpAnswer"],
        ["favorite", "txtHelpStamina"],
        ["bolt", "txtHelpForAttacks"]
    ]
    function orderAnswer(rider) { race.AnswerInGroup(rider) }

    extraButtons: RaceButton {
        width: height
        height: view.headHeight
        icon: ["videocam", "flight", "two_wheeler"][view.race.camera]
        text: Words.of("txtCamera")
        isOpen: view.menuShown
        onClicked: {
            view.menuShown = !view.menuShown
            if (view.menuShown && Theme.isSmall)        // there is room for one of them
                view.screen.YouCloseMyTralala()
        }
    }
    menu: CameraPanel { screen: view.race }
    call: AttackCall { visible: attack.rider; room: view.roadWidth; attack: view.race.attack }
    onIsOrderingChanged: if (isOrdering && Theme.isSmall) menuShown = false

    RaceHead {
        id: head
        anchors { left: parent.left; leftMargin: view.edge }
        y: view.edge
        width: view.headWidth
        height: view.headHeight
        visible: view.isAtPoint
        race: view.screen.race
    }
    PointHead {
        anchors { left: head.right; leftMargin: view.gap; right: parent.right; rightMargin: view.edge; top: head.top; bottom: head.bottom }
        visible: view.isAtPoint
        point: view.race.contest
        note: view.race.pointState === ContestRaceScreen.Choosing ? "" : "\u2066" + view.race.contest.passed + " / " + view.race.contest.riders + "\u2069"
    }
    Loader {
        anchors.fill: parent
        active: view.race.pointState === ContestRaceScreen.Choosing
        sourceComponent: PointChoice { screen: view.race }
    }
    PointPlaces {
        anchors { left: parent.left; leftMargin: view.edge }
        y: view.below
        width: Theme.isSmall ? 236 : 252
        room: (view.isAtPoint ? strip.y : view.cardsTop) - view.gap - y
        visible: view.race.pointState > ContestRaceScreen.Choosing && !view.hasSide
        point: view.isSprinting ? view.race.contest : undefined
        places: view.race.places
        jersey: view.race.contest.jersey
    }
    ContestStrip {
        id: strip
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: view.edge }
        visible: view.isAtPoint && view.race.pointState > ContestRaceScreen.Choosing
        riders: view.race.contestants
    }
    Loader {
        anchors { right: parent.right; rightMargin: view.edge; bottom: strip.top; bottomMargin: Theme.isSmall ? 8 : 24 }    // beside those who ride
        active: view.isAtPoint && view.race.pointState === ContestRaceScreen.Decided
        sourceComponent: PointOutcome { screen: view.screen as RaceController }
    }
}
