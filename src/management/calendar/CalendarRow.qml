import QtQuick
import Dossard

/// Some days of the season side by side, with a lane of races for each category.
Item {
    id: row

    required property list<raceSpan> races
    required property int firstDay
    required property int days
    required property int today
    readonly property int lastDay: firstDay + days - 1
    readonly property real gutter: 42           // for the categories' badges
    readonly property real dayWidth: (width - gutter) / days
    readonly property int laneHeight: Theme.isSmall ? Math.max(44, Theme.reach) : 44
    readonly property int laneGap: 4
    readonly property int headHeight: 24
    signal opened(int race, int stage)

    /// Where something `wide` stands that begins `from` the start of the row, in either direction of reading.
    function at(from, wide) { return LayoutMirroring.enabled ? width - from - wide : from }

    implicitHeight: headHeight + 3 * (laneHeight + laneGap)

    Repeater {
        model: row.days

        Item {
            id: day
            required property int index
            readonly property int number: row.firstDay + index
            readonly property bool isToday: number === row.today

            x: row.at(row.gutter + index * row.dayWidth, width)
            width: row.dayWidth
            height: row.height

            Rectangle {
                anchors.fill: parent
                visible: day.isToday
                radius: Theme.radiusSmall
                color: Theme.accent
                opacity: 0.10
            }
            Rectangle {
                anchors { left: parent.left; top: parent.top; topMargin: row.headHeight; bottom: parent.bottom; bottomMargin: row.laneGap }
                visible: day.index > 0 && !day.isToday
                width: 1
                color: Theme.line
                opacity: 0.5
            }
            TightText {
                anchors { left: parent.left; leftMargin: Theme.isSmall ? 4 : 10; right: parent.right }
                height: row.headHeight
                text: day.isToday ? Words.of("txtToday") + " · " + day.number : day.number
                color: day.isToday ? Theme.accent : day.number < row.today ? Theme.faint : Theme.quiet
                font.pixelSize: Theme.textSmall + 1
                font.weight: day.isToday ? Font.Bold : Font.DemiBold
            }
        }
    }
    Repeater {
        model: 3

        RaceCategoryBadge {
            required property int index
            x: row.at(0, width)
            y: row.headHeight + index * (row.laneHeight + row.laneGap) + (row.laneHeight - height) / 2
            category: index + 1
        }
    }
    Repeater {
        model: row.races.filter(race => race.firstDay <= row.lastDay && race.lastDay >= row.firstDay)

        CalendarBar {
            required property raceSpan modelData
            readonly property int from: Math.max(race.firstDay, row.firstDay)
            readonly property int to: Math.min(race.lastDay, row.lastDay)
            readonly property int startGap: from === race.firstDay ? 2 : 0
            readonly property int endGap: to === race.lastDay ? 2 : 0

            race: modelData
            firstStage: from - race.firstDay + 1
            stages: to - from + 1
            isPast: race.lastDay < row.today
            x: row.at(row.gutter + (from - row.firstDay) * row.dayWidth + startGap, width)
            y: row.headHeight + (race.category - 1) * (row.laneHeight + row.laneGap)
            width: stages * row.dayWidth - startGap - endGap
            height: row.laneHeight
            onOpened: stage => row.opened(race.code, stage)
        }
    }
}
