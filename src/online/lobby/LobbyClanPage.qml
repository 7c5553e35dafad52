import QtQuick
import Dossard

/// The player's clan and those who ride in it; or, without one, the ways into a clan.
Item {
    id: view

    required property LobbyControl screen
    readonly property bool hasClan: screen.user.hasClan
    readonly property leagueClanRow clan: screen.clan.clan

    Rectangle {
        id: home
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: parent.width * (Theme.isSmall ? 0.62 : 0.68)
        radius: Theme.radius
        color: Theme.card

        LeagueScene {
            id: scene
            anchors { left: parent.left; right: parent.right; top: parent.top }
            height: view.hasClan ? parent.height * (Theme.isSmall ? 0.46 : 0.52) : parent.height - ways.height - 2 * ways.anchors.margins
            type: view.hasClan ? 2 : 1
            share: view.hasClan ? 0.6 : 0.66
            joinsBelow: true

            LeagueBunch {
                anchors.fill: parent
                users: view.hasClan ? view.screen.clan.clanGrid : view.screen.others.clasGrid
                most: view.hasClan ? 10 : 9
            }
        }
        Rectangle {
            anchors { left: parent.left; right: parent.right; top: parent.top }
            height: 120
            radius: Theme.radius
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Theme.groundBottom, 0.85) }
                GradientStop { position: 1; color: "transparent" }
            }
        }
        Column {
            anchors { left: parent.left; right: figures.left; top: parent.top; margins: Theme.isSmall ? 12 : Theme.margin; topMargin: Theme.isSmall ? 6 : 14 }

            GameText {
                width: parent.width
                text: view.hasClan ? view.screen.user.clan : Words.of("txtRideTogether")
                fits: true
                font { pixelSize: Theme.isSmall ? Theme.textHuge : 34; weight: Font.Bold }
            }
            GameText {
                width: parent.width
                text: view.hasClan ? view.clan.motto : Words.of("txtRideTogetherText")
                wrapMode: Text.Wrap
                maximumLineCount: 2
                font.pixelSize: Theme.isSmall ? 13 : 15
            }
        }
        Row {
            id: figures
            anchors { right: parent.right; top: parent.top; rightMargin: 12; topMargin: Theme.isSmall ? 8 : 16 }
            visible: view.hasClan
            width: visible ? implicitWidth : 0

            LeagueFigure { width: Theme.isSmall ? 62 : 86; value: view.clan.position || "–"; color: Theme.accent; text: Words.of("txtPosition") }
            LeagueFigure { width: Theme.isSmall ? 68 : 92; value: Words.number(view.clan.points); text: Words.of("txtPoints") }
        }
        Loader {
            anchors { left: parent.left; right: parent.right; top: scene.bottom; bottom: parent.bottom; margins: 10; topMargin: 4 }
            active: view.hasClan
            sourceComponent: ClanMembers { screen: view.screen.clan }
        }
        Row {
            id: ways
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.isSmall ? 10 : Theme.margin }
            height: Theme.isSmall ? 48 : 56
            visible: !view.hasClan
            spacing: 12

            ActionButton {
                width: (parent.width - 12) / 2
                height: parent.height
                icon: "add"
                text: Words.of("txtFoundClan")
                tokens: view.screen.clans.price
                usable: view.screen.tokens >= tokens
                reason: Words.of("txtNotEnoughTokens")
                onClicked: view.screen.clans.OpenCreate()
            }
            ActionButton {
                width: (parent.width - 12) / 2
                height: parent.height
                kind: ActionButton.Next
                icon: "search"
                text: Words.of("txtFindClan")
                onClicked: view.screen.clans.OpenSearch()
            }
        }
        Rectangle {
            anchors.fill: parent
            radius: Theme.radius
            color: "transparent"
            border.color: Theme.line
        }
    }
    Card {
        anchors { left: home.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        caption: Words.of("txtTopClans")
        padding: 10

        ScrollArea {
            id: list
            anchors.fill: parent
            spacing: 0

            Repeater {
                id: clans
                model: view.screen.clan.clanTopGrid

                ClanRow {
                    required property int index
                    required property leagueClanRow modelData
                    width: list.width
                    clan: modelData
                    onClicked: view.screen.clan.OnTopClanClick(index)
                }
            }
        }
        GameText {
            anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter; margins: 10 }
            visible: !clans.count
            text: Words.of("txtNoClansYet")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            color: Theme.quiet
        }
        ScrollFade { view: list }
    }
}
