import QtQuick
import Dossard

/// How far the season is.
Rectangle {
    id: season

    required property Desk manager

    width: line.width + 2 * Theme.gap
    height: 34
    radius: height / 2
    color: Theme.raised

    Row {
        id: line
        anchors.centerIn: parent
        spacing: 8

        GameText { text: Words.with("txtSeasonNumber", season.manager.season); color: Theme.quiet }
        GameText { text: Words.with("txtDayNumber", season.manager.day) + " / " + season.manager.lastDay; font.weight: Font.DemiBold }
        Gauge {
            anchors.verticalCenter: parent.verticalCenter
            width: Theme.isSmall ? 48 : 80
            value: 100 * season.manager.day / season.manager.lastDay
            color: Theme.text
        }
    }
}
