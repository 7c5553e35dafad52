import QtQuick
import Dossard

/// The races of the next hours, and one of them in large; or the one that the player is in.
Item {
    id: view

    required property LobbyControl screen
    readonly property LobbyRaces races: screen.races

    Item {
        id: list
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: view.races.isInRace ? 0 : Theme.isSmall ? 290 : 388
        visible: width && !view.races.isEmpty

        Item {
            id: head
            width: parent.width
            height: Theme.isSmall ? 28 : 34

            SectionTitle {
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                text: Words.of("txtNextRaces") + " · " + Words.of(view.screen.user.world)
            }
            IconButton {
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon: "refresh"
                spoken: Words.of("txtRefresh")
                usable: !view.races.isRefreshing
                onClicked: view.races.RefreshRaces()
            }
            BusyBar {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: -3 }
                height: 3
                visible: view.races.isRefreshing
            }
        }
        ListView {
            anchors { left: parent.left; right: parent.right; top: head.bottom; topMargin: 6; bottom: parent.bottom; bottomMargin: -Theme.margin }
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            spacing: Theme.isSmall ? 6 : 10
            bottomMargin: Theme.margin
            model: view.races.raceGrid
            delegate: OpenRaceCard {
                required property int index
                required property openRaceRow modelData
                width: ListView.view.width
                race: modelData
                onClicked: view.races.OpenStageProfile(index)
            }
        }
    }
    RaceInvitation {
        anchors { left: list.right; leftMargin: list.visible ? Theme.gap : 0; right: parent.right; top: parent.top; bottom: parent.bottom }
        visible: !view.races.isEmpty && race.stage
        screen: view.screen
    }
    Loader {
        anchors.fill: parent
        active: view.races.isEmpty
        sourceComponent: LobbyPause {
            kit: view.screen.kit.design
            icon: "event_busy"
            title: Words.of("txtNoRaceNow")
            text: Words.of("txtNewRacesText")
            action: Words.of("txtRetry")
            onActed: view.screen.RefreshServerData()
        }
    }
}
