import QtQuick
import Dossard

/// The league's meeting place: the player's team among all the others, the clan, and the races that start next.
Page {
    id: page

    required property LobbyControl screen

    title: Theme.isSmall ? "" : Words.of("txtPrivacyOnline")
    tabs: [Words.of("txtTeam"), Words.of("txtClan"), Words.of("txtRaces")]
    tab: screen.tab
    onTabPicked: index => screen.OnTabChanged(index)
    tokens: screen.isOpen && !screen.isTooOld && screen.user.team ? Words.number(screen.tokens) : ""
    onTokensAsked: screen.adds.leyenda.open()
    onBack: screen.GoToManager()
    tools: Row {
        leftPadding: 6
        spacing: 7

        RaceCall { anchors.verticalCenter: parent.verticalCenter; screen: page.screen }
        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: 9
            height: 9
            radius: 5
            color: page.screen.isOpen ? Theme.good : Theme.danger
        }
        GameText {
            visible: !Theme.isSmall && page.screen.isOpen
            text: Words.with("txtPlayersNumber", page.screen.players)
            color: Theme.quiet
        }
    }
    above: LobbyPanels { screen: page.screen }

    Binding {
        target: Theme
        property: "club"
        value: "#" + page.screen.kit.design.maillot1
    }
    Binding {
        target: Theme
        property: "clubSecond"
        value: "#" + page.screen.kit.design.maillot2
    }

    Loader {
        anchors.fill: parent
        sourceComponent: page.screen.isOffline ? closed : page.screen.isTooOld ? old
            : page.screen.isSilent && !page.screen.races.isInRace ? silent
            : page.screen.tab === LobbyControl.TeamTab ? team : page.screen.tab === LobbyControl.ClanTab ? clan : races
    }
    Component { id: team; LobbyTeamPage { screen: page.screen } }
    Component { id: clan; LobbyClanPage { screen: page.screen } }
    Component { id: races; LobbyRacesPage { screen: page.screen } }
    Component {
        id: silent
        LobbyPause {
            kit: page.screen.kit.design
            icon: "cloud_off"
            title: Words.of(page.screen.silence)
            action: Words.of("txtRetry")
            onActed: page.screen.RefreshServerData()
        }
    }
    Component {
        id: closed
        LobbyPause {
            kit: page.screen.kit.design
            icon: "cloud_off"
            title: Words.of("txtLeagueClosed")
            text: page.screen.closedBecause
            action: Words.of("txtRetry")
            onActed: page.screen.RefreshServerData()
        }
    }
    Component {
        id: old
        LobbyPause {
            kit: page.screen.kit.design
            icon: "system_update"
            title: Words.of("txtTooOld")
            text: Words.of("txtTooOldText")
            action: Words.of("txtUpdate")
            onActed: page.screen.OpenStore()
        }
    }
}
