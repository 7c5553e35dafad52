import QtQuick
import Dossard

/// Who rides a race.
EntryPage {
    id: page

    required property LineUpScreen screen
    readonly property bool isFull: screen.chosen === screen.most
    readonly property bool isShort: screen.chosen < screen.least

    race: screen.race
    title: Words.of("txtLineUp")
    step: 1

    Connections {
        target: page.screen
        function onOpenedAnew() { list.toTop() }
    }
    Card {
        anchors.fill: parent
        padding: 4

        SortableList {
            id: list
            anchors.fill: parent
            rows: page.screen.riders
            sortedBy: page.screen.sortedBy
            descending: page.screen.descending
            onSortAsked: key => page.screen.ReorderSquad(key)
            onPicked: row => page.screen.SelectRider(row)
            empty: EmptyState {
                icon: "person_off"
                title: Words.of("txtNobodyFree")
                text: Words.of("txtNobodyFreeText")
            }
            columns: [
                ListColumn { width: 26 },
                ListColumn { width: 44 },
                ListColumn { key: RiderSort.Surname; title: Words.of("txtRider"); least: 90 },
                ListColumn { width: 22 },
                ListColumn { key: RiderSort.Age; title: Words.of("txtAge"); width: 40; least: 0; isNumber: true },
                ListColumn { key: RiderSort.Average; title: Words.of("txtAverage"); width: 60; least: 0; isNumber: true },
                ListColumn { key: LineUpScreen.Today; title: Words.of("txtToday"); width: 66; isNumber: true },
                ListColumn { key: LineUpScreen.StageSkill; title: Words.of(page.race.skill); width: title.length > 11 ? 84 : 62; isNumber: true },
                ListColumn { key: RiderSort.Condition; title: Words.of("txtCondition"); width: 62; least: 60 },
                ListColumn { key: RiderSort.Form; title: Words.of("txtForm"); width: 62; least: 54 },
                ListColumn { key: RiderSort.Morale; title: Words.of("txtMorale"); width: 62; least: 54 },
                ListColumn { key: LineUpScreen.Tiredness; title: Words.of("txtTiredness"); width: 62; least: 54 }
            ]
            delegate: LineUpRow {
                stageType: page.race.type
                usable: modelData.rides || !page.isFull
                reason: Words.of("txtLineUpFull")
            }
        }
    }

    summary: [
        LineUpGauge {
            width: parent.width
            riders: page.screen.riders
            chosen: page.screen.chosen
            least: page.screen.least
            most: page.screen.most
            showsFaces: !Theme.isSmall || page.race.laterRace === ""      // the road needs the rest
        },
        LaterRaceNote { race: page.race }
    ]
    actions: [
        ActionButton {
            width: parent.width
            kind: page.isShort ? ActionButton.Next : ActionButton.Plain
            icon: "auto_awesome"
            text: Words.of("txtSuggest")
            onClicked: page.screen.Suggest()
        },
        ActionButton {
            width: parent.width
            kind: page.isShort ? ActionButton.Plain : ActionButton.Next
            text: Words.of("txtNext")
            usable: !page.isShort
            reason: Words.with("txtRidersNeeded", page.screen.least)
            saysWhy: true
            onClicked: page.race.Next()
        }
    ]
}
