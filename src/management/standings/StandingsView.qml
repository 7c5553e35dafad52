import QtQuick
import Dossard

/// How the season stands for teams and for riders, in one division or in both.
ManagerPage {
    id: page

    required property StandingsScreen screen

    manager: screen.manager
    title: Words.of("txtRankings")
    tabs: [Words.of("txtTeams"), Words.of("txtRiders")]
    tab: screen.type
    onTabPicked: index => {
        screen.SwitchClasType(index)
        list.toTop()
    }

    Card {
        anchors { left: parent.left; right: side.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom }
        padding: 4

        SortableList {
            id: list
            anchors.fill: parent
            rows: page.screen.rows
            columns: [
                ListColumn { width: 30; isNumber: true },
                ListColumn { width: 24 },
                ListColumn { title: page.screen.type ? Words.of("txtRider") : Words.of("txtTeam") },
                ListColumn { width: 24; isShown: page.screen.type === StandingsScreen.Riders },
                ListColumn { title: Words.of("txtStageWon"); width: 84; least: 66; isNumber: true },
                ListColumn { title: Words.of("txtRacesWon"); width: 84; least: 66; isNumber: true },
                ListColumn { title: Words.of("txtPoints"); width: 70; least: 54; isNumber: true; stays: true },
                ListColumn { width: 1 }
            ]
            delegate: StandingRow {}
            onPicked: index => page.screen.OpenLine(index)
        }
    }
    Card {
        id: side
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side

        CardStack {
            OwnStanding {
                width: parent.width
                lines: page.screen.lines
            }
            actions: [
                SectionTitle { width: parent.width; text: Words.of("txtDivision") },
                ChoiceRow {
                    width: parent.width
                    labels: [Words.of("txtDivision1"), Words.of("txtDivision2"), Words.of("txtDivisionBoth")]
                    chosen: page.screen.category - 1
                    onPicked: index => {
                        page.screen.SwitchClasCat(index + 1)
                        list.toTop()
                    }
                }
            ]
        }
    }
}
