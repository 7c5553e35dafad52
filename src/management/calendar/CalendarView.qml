import QtQuick
import Dossard

/// The season: what is on when in each category, where the team rides, and what is still open.
ManagerPage {
    id: page

    required property CalendarScreen screen
    readonly property int columns: Theme.isSmall ? 6 : 8
    readonly property int rowCount: Math.ceil(manager.lastDay / columns)

    function showDay(day) {
        const row = Math.floor((day - 1) / columns)
        rows.contentY = Math.max(0, Math.min(row * rows.step, rows.contentHeight - rows.height))
    }
    function showToday() { showDay(manager.day) }

    manager: screen.manager

    Connections {
        target: page.screen
        function onOpened() { Qt.callLater(page.showToday) }
    }

    title: Words.of("txtCalendar")
    centre: CalendarStrip {
        races: page.screen.races
        today: page.manager.day
        days: page.manager.lastDay
        shownFrom: rows.contentY / rows.step * page.columns
        shownTo: shownFrom + rows.height / rows.step * page.columns
        onPressed: day => page.showDay(day)
    }

    ScrollArea {
        id: rows
        readonly property real step: (contentHeight - 2 * Theme.margin + spacing) / page.rowCount

        anchors { fill: parent; topMargin: -Theme.margin; bottomMargin: -Theme.margin }
        onContentHeightChanged: Qt.callLater(page.showToday)    // the rows have found their places

        Repeater {
            model: page.rowCount

            CalendarRow {
                required property int index
                width: rows.width
                races: page.screen.races
                firstDay: index * page.columns + 1
                days: page.columns
                today: page.manager.day
                onOpened: (race, stage) => page.manager.screenWith("OpenRaceInfo").OpenRaceInfo(race, stage)
            }
        }
    }
}
