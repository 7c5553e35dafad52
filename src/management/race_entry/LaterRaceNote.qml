import QtQuick
import Dossard

/// Names a greater race that the team starts later on the same day: whoever goes now misses it.
GameText {
    required property RaceEntryScreen race

    width: parent.width
    visible: race.laterRace !== ""
    text: Words.with("txtRaceLaterToday", race.laterRace)
    wrapMode: Text.Wrap
    maximumLineCount: 2
    color: Theme.weak
    font.pixelSize: Theme.textSmall + 1
}
