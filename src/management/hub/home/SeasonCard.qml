import QtQuick
import Dossard

/// The season in small, a line for each category; a press anywhere opens the calendar.
Pressable {
    id: card

    required property Desk manager
    readonly property CalendarScreen calendar: manager.screenWith("OpenCalendar")

    implicitHeight: 62
    radius: Theme.radius
    spoken: Words.of("txtCalendar")
    onClicked: calendar.OpenCalendar()

    Card { anchors.fill: parent; border.color: card.hovered ? Theme.edge : Theme.line }
    Icon {
        id: sign
        anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        name: "calendar_month"
    }
    GameText {
        id: name
        anchors { left: sign.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
        text: Words.of("txtCalendar")
        font.weight: Font.DemiBold
    }
    CalendarStrip {
        anchors {
            left: name.right; right: parent.right; verticalCenter: parent.verticalCenter
            leftMargin: Theme.margin + 4; rightMargin: Theme.gap + 6
        }
        enabled: false
        races: card.calendar.races
        today: card.manager.day
        days: card.manager.lastDay
        shownTo: -10        // without a frame
    }
}
