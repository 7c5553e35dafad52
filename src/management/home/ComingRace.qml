import QtQuick
import Dossard

/// While the team doesn't race: which race comes next, when, and whether the team rides it. Leads to the race, where a
/// place can be asked for.
Pressable {
    id: line

    required property Desk manager
    required property raceSpan race
    property int day                    // 0: later today
    readonly property string when: !day ? Words.of("txtLaterToday") : Words.with(Theme.isSmall ? "txtDayNumber" : "txtNextRaceDay", day)

    objectName: "comingRace"
    height: Theme.isSmall ? 44 : 52
    spoken: race.name
    onClicked: manager.screenWith("OpenRaceInfo").OpenRaceInfo(race.code, (day || manager.day) - race.firstDay + 1)

    Rectangle {
        anchors.fill: parent
        radius: line.radius
        color: line.hovered ? Theme.raised : Qt.alpha(Theme.groundBottom, 0.92)
    }
    RaceEntryLook { id: look; entry: line.race.entry }
    Flag { id: flag; anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter } width: 28; country: line.race.country }
    Column {
        anchors { left: flag.right; leftMargin: 12; right: entry.left; rightMargin: 12; verticalCenter: parent.verticalCenter }

        GameText { width: parent.width; text: line.race.name; fits: true; font.weight: Font.DemiBold }
        TightText { width: parent.width; text: Theme.isSmall ? line.when + " · " + look.text : line.when; color: Theme.quiet; font.pixelSize: Theme.textSmall + 1 }
    }
    Fact {
        id: entry
        anchors { right: way.left; rightMargin: 6; verticalCenter: parent.verticalCenter }
        icon: look.icon
        text: Theme.isSmall ? "" : look.text
        color: look.color
    }
    WayOn { id: way; color: Theme.quiet }
}
