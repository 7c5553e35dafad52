import QtQuick
import Dossard

/// All are over the line: the first three, what it brought the player, and on with the race.
Item {
    id: outcome

    required property RaceController screen
    readonly property var firsts: Array.from(screen.places).slice(0, 3).filter(place => place.rider)
    readonly property var best: Array.from(screen.contestants).find(rider => rider.part === ContestRaceScreen.GoesForIt)
    readonly property var won: best && best.arrival ? screen.places[best.arrival - 1] : undefined
    readonly property bool isWon: best?.arrival === 1

    width: Theme.isSmall ? 380 : 460
    height: podium.height + verdict.height - 1

    Confetti { anchors { fill: parent; margins: Theme.isSmall ? -30 : -90; bottomMargin: 0 } pieces: 120; visible: outcome.isWon }

    WinnersPodium {
        id: podium
        anchors.horizontalCenter: parent.horizontalCenter
        width: outcome.width - 40
        height: Theme.isSmall ? 150 : 300
        high: Theme.isSmall ? 36 : 72
        hidden: Theme.isSmall ? 0.5 : 0.36
        visible: outcome.firsts.length === 3        // small climbs have points for fewer
        places: !visible ? [] : outcome.firsts.map(place => ({name: place.rider, team: place.team + " · +" + place.points, figure: place.figure}))
    }
    Glass {
        id: verdict
        anchors { left: parent.left; right: parent.right; top: podium.bottom; topMargin: -1 }
        height: Theme.isSmall ? 64 : 84
        density: 0.96

        Portrait { id: face; anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter } width: Theme.isSmall ? 44 : 56; height: width; source: outcome.best?.portrait ?? "" }
        Column {
            anchors { left: face.right; leftMargin: 12; right: on.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
            GameText {
                width: parent.width
                text: !outcome.best ? "" : outcome.isWon ? Words.with("txtRiderWins", outcome.best.name) : outcome.best.arrival ? Words.of("txtRiderPlace").replace("%1", outcome.best.name).replace("%2", outcome.best.arrival) : outcome.best.name
                fits: true
                font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
                font.weight: Font.Bold
                color: outcome.isWon ? Theme.accent : Theme.text
            }
            GameText { width: parent.width; text: outcome.won ? Words.with("txtPointsNumber", "+" + outcome.won.points) + (outcome.won.climb ? " · " + Words.of("txtListMountain") + " +" + outcome.won.climb : "") : Words.of("txtNoPoints"); fits: true; color: Theme.quiet }
        }
        ActionButton {
            id: on
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            height: Theme.isSmall ? 46 : 56
            kind: ActionButton.Next
            text: Words.of("txtRideOn")
            onClicked: outcome.screen.BackToRace()
        }
    }
}
