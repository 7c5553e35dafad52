import QtQuick
import Dossard

/// One of the two older road races: today's race, which makes room where the race comes to a point.
RoadRaceView {
    id: view

    readonly property OlderLiveRace older: screen as OlderLiveRace
    readonly property RaceControllerV2 calm: screen as RaceControllerV2      // else it is the wild one

    // The race stands, or only its sprint is ridden
    readonly property bool isAtPoint: older.pointState === OlderLiveRace.Choosing || isFirst && older.pointState > OlderLiveRace.Choosing
    readonly property bool isFirst: !calm
    readonly property bool isSprinting: !isFirst && older.pointState === OlderLiveRace.Contesting       // while the race goes on

    speeds: isFirst ? 2 : 3
    hold: isSprinting ? Words.of("txtNotInSprint") : older.attacks > 0 ? Words.of("txtNotInAttack") : ""
    isElsewhere: isAtPoint
    hidesGroups: isSprinting
    hasStrategy: !isFirst
    strategyPanel: Component { PointWorthPanel { screen: view.screen } }
    place: !isFirst && calm.kmToAttack > 0 && screen.ordersShown ? Words.with("txtKmToAttack", Words.number(calm.kmToAttack)) : ""
    marks: isFirst ? screen.marks : [...screen.marks, { km: calm.broomWagon, icon: "airport_shuttle", isFirst: false, isFollowed: false }]
    helpSigns: [
        ["touch_app", "txtHelpOrders"],
        ["air", "txtHelpPull"],
        ["timer", "txtHelpHoldGap"],
        ["directions_run", "txtHelpEscapes"],
        ["call_split", "txtHelpEchelon"],
        ["redo", "txtHelpAnswer"],
        ["favorite", "txtHelpStamina"],
        ["bolt", "txtHelpExplosiveness"]
    ]
    function orderAnswer(rider) { older.AnswerInGroup(rider) }

    extraButtons: RaceButton {
        width: height
        height: view.headHeight
        icon: ["videocam", "flight", "two_wheeler"][view.older.camera]
        text: Words.of("txtCamera")
        isOpen: view.menuShown
        onClicked: {
            view.menuShown = !view.menuShown
            if (view.menuShown && Theme.isSmall)        // there is room for one of them
                view.screen.YouCloseMyTralala()
        }
    }
    menu: CameraPanel { screen: view.older }
    call: AttackCall { visible: attack.rider; room: view.roadWidth; attack: view.older.attack }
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
        point: view.older.contest
        note: view.older.pointState === OlderLiveRace.Choosing ? "" : "\u2066" + view.older.contest.passed + " / " + view.older.contest.riders + "\u2069"
    }
    Loader {
        anchors.fill: parent
        active: view.older.pointState === OlderLiveRace.Choosing
        sourceComponent: PointChoice { screen: view.older }
    }
    PointPlaces {
        anchors { left: parent.left; leftMargin: view.edge }
        y: view.below
        width: Theme.isSmall ? 236 : 252
        room: (view.isAtPoint ? strip.y : view.cardsTop) - view.gap - y
        visible: view.older.pointState > OlderLiveRace.Choosing && !view.hasSide
        point: view.isSprinting ? view.older.contest : undefined
        places: view.older.places
        jersey: view.older.contest.jersey
    }
    ContestStrip {
        id: strip
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: view.edge }
        visible: view.isAtPoint && view.older.pointState > OlderLiveRace.Choosing
        riders: view.older.contestants
    }
    Loader {
        anchors { right: parent.right; rightMargin: view.edge; bottom: strip.top; bottomMargin: Theme.isSmall ? 8 : 24 }    // beside those who ride
        active: view.isAtPoint && view.older.pointState === OlderLiveRace.Decided
        sourceComponent: PointOutcome { screen: view.screen as RaceController }
    }
}
