import QtQuick
import Dossard

/// Where the player stands in the league, and the way into the lobby.
Item {
    id: page

    required property GoogleCheck screen
    readonly property leagueUserRow user: screen.user

    Row {
        id: who
        anchors.left: parent.left       // the right, in Arabic
        width: parent.width - 44        // clear of the cross
        spacing: 12

        DesignedKit { width: Theme.isSmall ? 40 : 52; kit: page.screen.team }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width - 64

            GameText {
                width: parent.width
                text: page.user.team
                fits: true
                font { pixelSize: Theme.textTitle; weight: Font.Bold }
            }
            GameText {
                width: parent.width
                text: page.user.hasClan ? page.user.name + " · " + page.user.clan : page.user.name
                color: Theme.quiet
            }
        }
    }
    Row {
        id: figures
        anchors { left: parent.left; right: parent.right; top: who.bottom; topMargin: Theme.isSmall ? 2 : 14 }

        LeagueFigure { width: parent.width * 0.4; value: page.screen.posTex + page.screen.totalPosText; color: Theme.accent; text: Words.of("txtPosition") }
        LeagueFigure { width: parent.width * 0.3; value: Words.number(page.user.week); text: Words.of("txtThisWeek") }
        LeagueFigure { width: parent.width * 0.3; value: Words.number(page.user.points); text: Words.of("txtTotal") }
    }
    TabRow {
        id: tabs
        anchors { left: parent.left; top: figures.bottom; topMargin: Theme.isSmall ? 0 : 6 }
        control: page.screen.standings
        labels: [Words.of("txtBestTen"), Words.of("txtYourClan")]
        locks: page.user.hasClan ? [] : ["", Words.of("txtNoClan")]
    }
    ScrollArea {
        id: rows
        anchors { left: parent.left; right: parent.right; top: tabs.bottom; bottom: go.top; bottomMargin: 10 }
        spacing: 0

        Repeater {
            model: page.screen.top10Grid

            LeaguePlayerRow {
                required property leagueUserRow modelData
                width: rows.width
                user: modelData
                enabled: false
            }
        }
    }
    ScrollFade { view: rows }
    ActionButton {
        id: out
        anchors { left: parent.left; bottom: parent.bottom }
        width: Math.min(implicitWidth, parent.width * 0.38)
        implicitHeight: go.implicitHeight
        icon: "logout"
        text: Words.of("txtSignOut")
        usable: !page.screen.isAsking
        onClicked: page.screen.SignOut()
    }
    ActionButton {
        id: go
        anchors { left: out.right; leftMargin: 10; right: parent.right; bottom: parent.bottom }
        implicitHeight: Theme.isSmall ? 48 : 54
        kind: ActionButton.Next
        icon: "groups"
        text: Words.of("txtToLobby")
        usable: page.screen.canPlay
        reason: Words.of(page.screen.serverStatus < 0 ? page.screen.silence : "txtLeagueClosed")
        onClicked: page.screen.GoToLobby()
    }
}
