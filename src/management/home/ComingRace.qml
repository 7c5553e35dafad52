import QtQuick
import Dossard

/// While the team doesn't race: which race comes next, when, and whether the team rides it.
Rectangle {
    id: line

    required property var race          // a RaceSpan
    property int day                    // 0: later today
    readonly property string when: !day ? Words.of("txtLaterToday") : Words.with(Theme.isSmall ? "txtDayNumber" : "txtNextRaceDay", day)

    height: Theme.isSmall ? 44 : 52
    radius: Theme.radiusSmall
    color: Qt.alpha(Theme.groundBottom, 0.92)

    RaceEntryLook { id: look; entry: line.race.entry }
    Flag { id: flag; anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter } width: 28; country: line.race.country }
    Column {
        anchors { left: flag.right; leftMargin: 12; right: entry.left; rightMargin: 12; verticalCenter: parent.verticalCenter }

        GameText { width: parent.width; text: line.race.name; fits: true; font.weight: Font.DemiBold }
        GameText { width: parent.width; text: Theme.isSmall ? line.when + " · " + look.text : line.when; fits: true; color: Theme.quiet; font.pixelSize: Theme.textSmall + 1 }
    }
    Fact {
        id: entry
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        icon: look.icon
        text: Theme.isSmall ? "" : look.text
        color: look.color
    }
}
