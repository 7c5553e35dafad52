import QtQuick
import Dossard

/// A clan in a list: its place, or else how many ride in it, and its points.
Pressable {
    id: row

    required property leagueClanRow clan

    height: Math.max(46, Theme.reach)
    spoken: clan.name

    Rectangle {
        anchors.fill: parent
        radius: row.radius
        color: row.clan.isOwn ? Theme.own : row.hovered ? Theme.hover : "transparent"
        OwnStrip { visible: row.clan.isOwn }
    }
    NumberText {
        id: place
        anchors { left: parent.left; leftMargin: LayoutMirroring.enabled ? 10 : 0; verticalCenter: parent.verticalCenter }     // clear of the strip
        width: row.clan.place ? 28 : 0
        text: row.clan.place || ""
        color: row.clan.place === 1 ? Theme.accent : Theme.quiet
        font { pixelSize: Theme.textLarge; weight: Font.Bold }
    }
    Icon {
        id: sign
        anchors { left: place.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
        name: "shield"
        size: 20
        color: row.clan.isOwn ? Theme.good : Theme.edge
    }
    GameText {
        anchors { left: sign.right; leftMargin: 8; right: members.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        text: row.clan.name
        fits: true
        font { pixelSize: 15; weight: Font.DemiBold }
    }
    GameText {
        id: members
        anchors { right: points.left; rightMargin: visible ? 20 : 0; verticalCenter: parent.verticalCenter }
        visible: !row.clan.place
        width: visible ? implicitWidth : 0
        text: "\u2066" + row.clan.members + "/10\u2069"
        color: row.clan.isFull ? Theme.faint : Theme.good
    }
    NumberText {
        id: points
        anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
        text: Words.number(row.clan.points)
    }
}
