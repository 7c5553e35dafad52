import QtQuick
import Dossard

/// Clans by their name.
LobbySheet {
    id: sheet

    required property ClanFinder screen

    panel: screen.clanFinderPanel
    title: Words.of("txtFindClan")

    body: Item {
        Component.onCompleted: sheet.field = query.field

        SearchLine {
            id: query
            width: parent.width
            control: sheet.screen.clanFinderInput
            isSearching: sheet.screen.isSearching
            onSearched: sheet.screen.Search()
        }
        GameText {
            anchors { left: parent.left; right: parent.right; top: query.bottom; topMargin: 30 }
            visible: sheet.screen.noResults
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
            model: sheet.screen.clanFinderGrid
            delegate: ClanRow {
                required property leagueClanRow modelData
                width: list.width
                clan: modelData
                onClicked: sheet.screen.OpenOtherClan(modelData.code)
            }
        }
        ScrollMark { view: list }
    }
}
