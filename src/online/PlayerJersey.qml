import QtQuick
import Dossard

/// By their jersey the players of the league know each other.
Rectangle {
    property var user                   // a LeagueUserRow or a RacePlayerRow

    width: 40
    height: width
    radius: width / 2
    color: Theme.raised
    border { width: 1; color: Theme.edge }

    Picture {
        anchors.centerIn: parent
        width: parent.width * 0.68
        height: width * 0.92
        path: "Kit/" + parent.user.jersey
    }
}
