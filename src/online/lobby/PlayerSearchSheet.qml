import QtQuick
import Dossard

/// Other players, by their name or their team's.
LobbySheet {
    id: sheet

    required property LobbyPlayers screen

    panel: screen.userFinderPanel
    title: Words.of("txtFindPlayers")

    body: Item {
        Component.onCompleted: sheet.field = query.field

        ChoiceRow {
            id: kind
            width: parent.width
            control: sheet.screen.userSearchToggles
            labels: [Words.of("txtName"), Words.of("txtTeam")]
        }
        SearchLine {
            id: query
            anchors { left: parent.left; right: parent.right; top: kind.bottom; topMargin: 10 }
            control: sheet.screen.userFinderInput
            isSearching: sheet.screen.isSearching
            onSearched: sheet.screen.StartUserSearch()
        }
        GameText {
            anchors { left: parent.left; right: parent.right; top: query.bottom; topMargin: 30 }
            visible: sheet.screen.noResultsUser
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            text: Words.of("txtNothingFound")
            color: Theme.quiet
        }
        ListView {
            id: list
            anchors { left: parent.left; right: parent.right; top: query.bottom; bottom: parent.bottom; topMargin: 12 }
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: sheet.screen.userFinderGrid
            delegate: LeaguePlayerRow {
                required property leagueUserRow modelData
                width: list.width
                user: modelData
                onClicked: sheet.screen.OnOtherUserClick(modelData.code)
            }
        }
        ScrollMark { view: list }
    }
}
