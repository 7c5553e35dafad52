import QtQuick
import Dossard

/// The player's own team as the league sees it, and where it stands among all the others.
Item {
    id: view

    required property LobbyControl screen
    readonly property leagueUserRow user: screen.user
    readonly property LobbyPlayers others: screen.others

    TeamPresentation {
        id: presentation
        anchors { left: parent.left; top: parent.top; bottom: record.top; bottomMargin: Theme.gap }
        width: parent.width * (Theme.isSmall ? 0.5 : 0.58)
        name: view.user.team
        abb: view.user.abb
        manager: view.user.name
        kit: view.screen.kit.design

        IconButton {
            anchors { right: parent.right; top: parent.top; margins: Theme.isSmall ? 4 : 10 }
            icon: "edit"
            spoken: Words.of("txtEdit")
            raised: true
            onClicked: view.screen.kit.OpenEditUser()
        }
        Rectangle {
            anchors { left: parent.left; top: parent.top; margins: Theme.isSmall ? 8 : 14 }
            width: clan.width + 24
            height: 34
            radius: 17
            color: Qt.alpha(Theme.groundBottom, 0.72)

            Fact {
                id: clan
                anchors.centerIn: parent
                icon: "shield"
                text: view.user.hasClan ? view.user.clan : Words.of("txtNoClan")
                color: view.user.hasClan ? Theme.text : Theme.dangerText
            }
        }
    }
    Card {
        id: record
        anchors { left: parent.left; right: presentation.right; bottom: parent.bottom }
        height: Theme.isSmall ? 66 : 92
        padding: 10

        Row {
            anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }

            LeagueFigure { width: parent.width * 0.28; value: view.user.position + " / " + view.screen.players; color: Theme.accent; text: Words.of("txtPosition") }
            LeagueFigure { width: parent.width * 0.18; value: Words.number(view.user.points); text: Words.of("txtPoints") }
            LeagueFigure { width: parent.width * 0.18; value: Words.number(view.user.week); text: Words.of("txtThisWeek") }
            LeagueFigure { width: parent.width * 0.18; value: view.user.races; text: Words.of("txtRaces") }
            LeagueFigure { width: parent.width * 0.18; value: view.user.wins; text: Words.of("txtWins") }
        }
    }
    Card {
        anchors { left: presentation.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        padding: 6

        TabRow {
            id: tabs
            anchors { left: parent.left; top: parent.top }
            labels: [Words.of("txtAllTime"), Words.of("txtThisWeek")]
            chosen: view.others.isWeek ? 1 : 0
            onPicked: index => index ? view.others.OpenClasWeek() : view.others.OpenClas()
        }
        IconButton {
            anchors { right: parent.right; verticalCenter: tabs.verticalCenter }
            icon: "person_search"
            spoken: Words.of("txtFindPlayers")
            onClicked: view.others.OpenUserSearch()
        }
        ListView {
            id: list
            anchors { left: parent.left; right: parent.right; top: tabs.bottom; bottom: parent.bottom; topMargin: 4 }
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: view.others.clasGrid
            delegate: LeaguePlayerRow {
                required property int index
                required property leagueUserRow modelData
                width: list.width
                user: modelData
                onClicked: view.others.OnRankedClick(index)
            }
        }
        ScrollFade { view: list }
        ScrollMark { view: list }
    }
}
