import QtQuick
import Dossard

/// The evening after the day's last race, or after the season's last day; or a part of the day without a race.
StepCard {
    id: card

    readonly property var manager: screen.manager
    readonly property var night: manager.screenWith("NextDay")
    readonly property bool endsSeason: screen.next === HomeScreen.NextSeason
    readonly property bool endsDay: screen.next === HomeScreen.NextDay
    readonly property var won: endsDay || endsSeason ? night.wonToday() : null
    readonly property bool hasWon: Boolean(won?.race)
    readonly property var calendar: manager.screenWith("OpenCalendar")
    readonly property var coming: calendar.coming
    readonly property bool hadRaces: calendar.races.some(race => race.firstDay <= manager.day && manager.day <= race.lastDay)

    picture: TitleBackdrop { frame: Qt.rect(0, 0, width, height) }
    shade: hasWon ? 0.4 : 0
    caption: hasWon ? Words.of("txtRaceWonToday") : Words.with("txtDayNumber", manager.day)
    country: hasWon ? won.country : 0
    title: hasWon ? won.race : endsSeason ? Words.of("txtSeasonOver") : !endsDay ? Words.of("txtNoRaceNow")
                                                                    : Words.of(hadRaces ? "txtRacesOver" : "txtNoRaceToday")
    facts: StepFact {
        icon: "event"
        visible: card.endsSeason || card.endsDay
        text: Words.with("txtUpNext", card.endsSeason ? Words.with("txtSeasonNumber", card.manager.season + 1)
                                                      : Words.with("txtDayNumber", card.manager.day + 1))
    }
    icon: endsSeason ? "emoji_events" : endsDay ? "bedtime" : "fast_forward"
    action: endsSeason ? Words.of("txtProximaTemporada") : endsDay ? Words.of("txtNextDay") : Words.of("txtContinue")
    onActed: {
        if (endsSeason)
            manager.screenWith("AskSeason").AskSeason()
        else if (endsDay)
            night.NextDay()
        else
            screen.PlayNext()
    }

    Confetti {
        anchors.fill: parent
        visible: card.endsSeason || card.hasWon
    }
    WinnerPicture {
        anchors.fill: parent
        visible: card.hasWon
        rider: card.won?.rider ?? ""
        portrait: card.won?.portrait ?? ""
    }
    ComingRace {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: card.padding }
        visible: !card.hasWon && card.endsDay && card.coming.name
        race: card.coming
        day: Math.max(card.coming.firstDay, card.manager.day + 1)
    }
}
