import QtQuick
import Dossard

/// How far the season is. Where there is little room, the day alone tells.
Rectangle {
    id: season

    required property Desk manager
    readonly property real room: (parent?.room ?? 400) - 2 * Theme.gap - day.implicitWidth
    readonly property real numberWidth: number.implicitWidth + line.spacing

    width: line.width + 2 * Theme.gap
    height: 34
    radius: height / 2
    color: Theme.raised

    Row {
        id: line
        anchors.centerIn: parent
        spacing: 8

        GameText { id: number; visible: season.room >= season.numberWidth; text: Words.with("txtSeasonNumber", season.manager.season); color: Theme.quiet }
        GameText { id: day; text: Words.with("txtDayNumber", season.manager.day) + " / " + season.manager.lastDay; font.weight: Font.DemiBold }
        Gauge {
            anchors.verticalCenter: parent.verticalCenter
            visible: season.room >= season.numberWidth + line.spacing + width
            width: Theme.isSmall ? 48 : 80
            value: 100 * season.manager.day / season.manager.lastDay
            color: Theme.text
        }
    }
}
