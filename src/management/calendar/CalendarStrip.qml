import QtQuick
import Dossard

/// The whole season in small, a line for each category. A frame lies around the days that the page shows, and a
/// press goes to others.
Item {
    id: strip

    required property list<raceSpan> races
    required property int today
    required property int days
    property real shownFrom             // in days, from 0
    property real shownTo
    readonly property real dayWidth: width / days
    readonly property int lineHeight: 11
    signal pressed(int day)

    implicitWidth: days * (Theme.isSmall ? 5 : 8)
    implicitHeight: 40

    Rectangle {
        anchors { fill: parent; leftMargin: -6; rightMargin: -6 }
        radius: Theme.radiusSmall
        color: Theme.well
    }
    Repeater {
        model: strip.races

        Rectangle {
            required property raceSpan modelData
            readonly property RaceEntryLook look: RaceEntryLook { entry: modelData.entry }

            anchors { left: parent.left; leftMargin: (modelData.firstDay - 1) * strip.dayWidth + 0.5 }
            y: 5 + (modelData.category - 1) * strip.lineHeight
            width: (modelData.lastDay - modelData.firstDay + 1) * strip.dayWidth - 1
            height: strip.lineHeight - 3
            radius: 2
            color: look.dot
        }
    }
    Rectangle {
        anchors { left: parent.left; leftMargin: Math.max(0, strip.shownFrom) * strip.dayWidth - 3 }
        width: Math.min(strip.days, strip.shownTo) * strip.dayWidth + 3 - anchors.leftMargin
        height: parent.height
        radius: 6
        color: "transparent"
        border { width: 1.5; color: Theme.quiet }
    }
    Rectangle {
        anchors { left: parent.left; leftMargin: (strip.today - 0.5) * strip.dayWidth - 1 }
        y: -3
        width: 2
        height: parent.height + 6
        radius: 1
        color: Theme.accent
    }
    FingerArea {
        anchors.fill: parent
        onTapped: at => strip.pressed(Math.ceil((LayoutMirroring.enabled ? width - at.x : at.x) / strip.dayWidth))
    }
}
