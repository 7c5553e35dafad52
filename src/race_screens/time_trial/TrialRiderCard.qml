import QtQuick
import Dossard

/// One of the player's riders: in, on the road or still to start.
Glass {
    id: card

    required property trialOwnRider rider
    readonly property bool isStarted: rider.isRiding || rider.isDone
    readonly property bool isNarrow: width < 62         // how he rides takes the place of his face

    height: Theme.isSmall ? 64 : 72
    border { width: rider.isRiding ? 2 : 1; color: rider.isRiding ? Theme.accent : Qt.alpha(Theme.edge, 0.6) }

    Portrait {
        id: face
        anchors { left: parent.left; top: parent.top; margins: 6 }
        width: Theme.isSmall ? 28 : 32
        height: width
        source: card.rider.portrait
        visible: !(card.isNarrow && card.isStarted)
        opacity: card.rider.isDone ? Theme.faded : 1
    }
    Icon {
        anchors { left: card.isNarrow ? parent.left : face.right; leftMargin: card.isNarrow ? 6 : 4; top: parent.top; topMargin: Theme.isSmall ? 4 : 6 }
        visible: card.isStarted
        name: card.rider.isRiding ? "directions_bike" : "sports_score"
        size: Theme.isSmall ? 15 : 18
        color: card.rider.isRiding ? Theme.accent : Theme.good
    }
    GameText {                          // how hard he goes, then his place
        anchors { left: card.isNarrow ? parent.left : face.right; leftMargin: card.isNarrow ? 6 : 4; right: parent.right; rightMargin: 4; bottom: face.bottom }
        visible: card.isStarted
        fits: true
        text: card.rider.isDone ? card.rider.place : Theme.isSmall ? card.rider.effort : Words.percent(card.rider.effort)
        font.pixelSize: Theme.textSmall
        font.weight: Font.DemiBold
    }
    JerseyMarks {
        id: jerseys
        anchors { right: parent.right; rightMargin: 4; verticalCenter: name.verticalCenter }
        jerseys: Array.from(card.rider.jerseys).slice(0, Theme.isSmall ? 1 : 4)       // the first one is the one he wears
        size: 16
        room: 24
    }
    TightText {
        narrowsFirst: true
        id: name
        anchors { left: parent.left; leftMargin: Theme.isSmall ? 4 : 6; right: jerseys.left; rightMargin: Theme.isSmall ? 0 : 2; top: face.bottom; topMargin: Theme.isSmall ? 2 : 1 }
        height: 16
        text: Theme.isSmall ? card.rider.name.replace(/^\S+ /, "") : card.rider.name
        font.pixelSize: Theme.textSmall
    }
    Gauge {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 6; bottomMargin: 4 }
        value: card.rider.energy
    }
}
