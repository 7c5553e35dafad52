import QtQuick
import Dossard

/// How an online race has ended: the riders, the teams, and the way to the podium.
Item {
    id: view

    required property RaceClient screen
    readonly property OnlineResult result: screen.result
    readonly property bool isTeams: result.isTeams
    readonly property int column: Theme.isSmall ? 70 : 90
    readonly property bool hasPoints: !screen.isTrial

    Glass {
        anchors { left: parent.left; right: side.left; top: parent.top; bottom: parent.bottom; margins: Theme.margin; rightMargin: Theme.gap }
        density: 0.95

        ChoiceRow {
            id: tabs
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 8 }
            labels: [Words.of("txtRiders"), Words.of("txtTeams")]
            chosen: view.isTeams ? 1 : 0
            onPicked: index => view.result.isTeams = index === 1
        }
        Row {
            id: heads
            anchors { right: parent.right; rightMargin: 14; top: tabs.bottom; topMargin: 4 }
            height: view.isTeams || view.hasPoints ? 26 : 0
            Repeater {
                model: (view.isTeams ? ["txtLeague"] : []).concat(view.hasPoints ? ["txtListMountain", "txtPoints"] : [])
                NumberText {
                    required property string modelData
                    width: view.column
                    height: parent.height
                    text: Words.of(modelData)
                    fits: true
                    color: Theme.quiet
                    font.pixelSize: 13
                }
            }
        }
        Loader {
            id: table
            anchors { left: parent.left; right: parent.right; top: heads.bottom; bottom: parent.bottom; margins: 6; topMargin: 0 }
            sourceComponent: view.isTeams ? teams : riders
        }
    }
    Component { id: riders; SidePanelList { rows: view.result.riders; delegate: rider } }
    Component { id: teams; SidePanelList { rows: view.result.teams; delegate: team } }
    Component {
        id: rider
        SidePanelRow {
            id: row
            required property stageResultLine modelData
            required index
            width: table.width
            height: Theme.isSmall ? 40 : 48
            isOwn: modelData.isOwn

            NumberText { id: place; anchors.left: parent.left; width: 40; height: parent.height; text: row.modelData.place || "–"; color: row.modelData.place === 1 ? Theme.accent : Theme.quiet; font { pixelSize: Theme.textLarge; weight: Font.Bold } }
            Column {
                anchors { left: place.right; leftMargin: 14; right: time.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                GameText { width: parent.width; text: row.modelData.name; color: row.modelData.isOwn ? Theme.good : Theme.text; font { pixelSize: Theme.isSmall ? Theme.textBody : Theme.textLarge; weight: Font.DemiBold } }
                GameText { width: parent.width; text: row.modelData.team; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            }
            NumberText { id: time; anchors { right: points.left; rightMargin: 4 } width: Theme.isSmall ? 80 : 110; height: parent.height; text: row.modelData.time; color: Theme.quiet }
            Row {
                id: points
                anchors { right: parent.right; rightMargin: 8 }
                width: view.hasPoints ? implicitWidth : 0
                height: parent.height
                visible: view.hasPoints
                NumberText { width: view.column; height: parent.height; text: row.modelData.mountain || "" }
                NumberText { width: view.column; height: parent.height; text: row.modelData.points || "" }
            }
        }
    }
    Component {
        id: team
        SidePanelRow {
            id: line
            required property onlineResultTeam modelData
            required index
            width: table.width
            height: Theme.isSmall ? 40 : 48
            isOwn: modelData.isOwn

            NumberText { id: place; anchors.left: parent.left; width: 40; height: parent.height; text: line.modelData.place; color: line.modelData.place === 1 ? Theme.accent : Theme.quiet; font { pixelSize: Theme.textLarge; weight: Font.Bold } }
            GameText {
                anchors { left: place.right; leftMargin: 14; right: points.left; rightMargin: 8 }
                height: parent.height
                text: line.modelData.name
                color: line.modelData.isOwn ? Theme.good : Theme.text
                font { pixelSize: Theme.textLarge; weight: Font.DemiBold }
            }
            Row {
                id: points
                anchors { right: parent.right; rightMargin: 8 }
                height: parent.height
                Repeater {
                    model: [[line.modelData.league, ""], [line.modelData.mountain, line.modelData.leadsMountain ? "red" : ""], [line.modelData.points, line.modelData.leadsPoints ? "green" : ""]].slice(0, view.hasPoints ? 3 : 1)
                    Item {
                        id: cell
                        required property var modelData
                        // Units stand below units in every language.
                        LayoutMirroring.enabled: false
                        LayoutMirroring.childrenInherit: true
                        width: view.column
                        height: parent.height
                        JerseyMarks { anchors { right: number.left; rightMargin: 6; verticalCenter: parent.verticalCenter } jerseys: cell.modelData[1] ? [cell.modelData[1]] : []; size: 22 }
                        NumberText { id: number; anchors.right: parent.right; height: parent.height; text: cell.modelData[0] || ""; font.pixelSize: Theme.textLarge }
                    }
                }
            }
        }
    }
    Item {
        id: side
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        width: Theme.isSmall ? 270 : Theme.side

        RaceHead { id: head; width: parent.width; height: Theme.isSmall ? 52 : 64; race: view.screen.race }
        Confetti {
            anchors { left: parent.left; right: parent.right; top: head.bottom; bottom: own.top }
            visible: view.result.best.place === 1
            pieces: 60
        }
        Glass {
            id: own
            anchors { left: parent.left; right: parent.right; bottom: lobby.top; bottomMargin: 12 }
            visible: view.result.best.name
            height: best.height + league.height + 20
            density: 0.94

            BestResult {
                id: best
                anchors { left: parent.left; right: parent.right; top: parent.top; margins: 6 }
                result: view.result.best
            }
            Fact {
                id: league
                anchors { left: parent.left; leftMargin: 14; bottom: parent.bottom; bottomMargin: 10 }
                icon: "emoji_events"
                iconColor: Theme.accent
                text: Words.with("txtLeaguePoints", view.result.leaguePoints)
                color: Theme.text
                isStrong: true
            }
        }
        ActionButton {
            id: lobby
            anchors { left: parent.left; right: parent.right; bottom: podium.top; bottomMargin: 10 }
            text: Words.of("txtToLobby")
            onClicked: view.screen.ExitFromRace()
            Glass { anchors.fill: parent; z: -1; radius: 10 }
        }
        ActionButton {
            id: podium
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            implicitHeight: 56
            kind: ActionButton.Next
            icon: "emoji_events"
            text: Words.of("txtToPodium")
            usable: view.result.hasPodium
            onClicked: view.screen.GoToPodium()
        }
    }
}
