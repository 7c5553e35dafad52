import QtQuick
import Dossard

/// The result of a stage, and how its race stood after it.
ManagerPage {
    id: page

    required property RaceClassificationScreen screen
    readonly property bool isOneDay: screen.stages === 1
    readonly property bool isTimed: screen.type <= RaceList.Young

    manager: screen.manager
    title: Words.of("txtResult")
    tabs: [isOneDay ? "txtRace" : "txtStage", "txtListGeneral", "txtListYoung", "txtListMountain", "txtPoints"].map(key => Words.of(key))
    tab: screen.type - RaceList.Stage
    onTabPicked: index => screen.SelectClasType(RaceList.Stage + index)

    Card {
        anchors { left: parent.left; right: head.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom }
        padding: 4

        SortableList {
            anchors.fill: parent
            rows: page.screen.result.rows
            columns: [
                ListColumn { width: 30; isNumber: true },
                ListColumn { title: Words.of("txtRider"); least: 130 },
                ListColumn { title: Words.of("txtTeam"); least: 130 },
                ListColumn { width: 86; least: 66 },
                ListColumn { title: page.isTimed ? Words.of("txtTime") : Words.of("txtPoints"); width: 116; least: 104; isNumber: true; stays: true },
                ListColumn { width: 1; least: 0 }
            ]
            delegate: RaceClassificationRow {}
            empty: EmptyState {
                icon: page.screen.isRidden ? "person_off" : "sports_score"      // then only the young can be missing
                title: page.screen.isRidden ? Words.of("txtNoYoungRiders") : Words.of(page.isOneDay ? "txtNoRaceResult" : "txtNoStageResult")
            }
        }
    }
    RaceClassificationCard {
        id: head
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        screen: page.screen
    }
}
