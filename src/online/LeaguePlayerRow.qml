import QtQuick
import Dossard

/// Somebody of the league in a list: place, jersey, name and team, points.
Pressable {
    id: row

    required property leagueUserRow user
    property bool teamFirst: false

    height: Math.max(46, Theme.reach)
    radius: Theme.radiusSmall
    spoken: user.name

    Rectangle {
        anchors.fill: parent
        radius: row.radius
        color: row.user.isOwn ? Theme.own : row.hovered ? Theme.hover : "transparent"
        OwnStrip { visible: row.user.isOwn }
    }
    NumberText {
        id: place
        anchors { left: parent.left; leftMargin: LayoutMirroring.enabled ? 10 : 4; verticalCenter: parent.verticalCenter }     // clear of the strip
        width: row.user.place ? 32 : 0
        text: row.user.place || ""
        fits: true
        color: row.user.place === 1 ? Theme.accent : Theme.quiet
        font { pixelSize: Theme.textLarge; weight: Font.Bold }
    }
    PlayerJersey {
        id: jersey
        anchors { left: place.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
        width: 38
        user: row.user
    }
    Column {
        anchors { left: jersey.right; leftMargin: 10; right: points.left; rightMargin: 8; verticalCenter: parent.verticalCenter }

        GameText {
            width: parent.width
            text: row.teamFirst ? row.user.team : row.user.name
            fits: true
            font { pixelSize: 15; weight: Font.DemiBold }
        }
        GameText {
            width: parent.width
            text: (row.teamFirst ? row.user.name : row.user.team) + " · " + Words.of(row.user.world)
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
    }
    NumberText {
        id: points
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        text: Words.number(row.user.figure)
        font.pixelSize: 15
    }
}
