import QtQuick
import Dossard

/// The end of a stage over its finish: the winners, then its result and the race's classifications.
FocusScope {
    id: view

    required property LiveRace screen

    readonly property bool showsWinners: screen.winners.length > 0
    onShowsWinnersChanged: Window.window?.settle()      // their button and the result's share a place

    StageWinners {
        anchors.fill: parent
        visible: view.showsWinners
        screen: view.screen
    }
    Glass {
        visible: !view.showsWinners
        anchors { left: parent.left; right: side.left; top: parent.top; bottom: parent.bottom; margins: Theme.margin; rightMargin: Theme.gap }
        density: 0.94

        StageResultTable {
            anchors { fill: parent; margins: 4 }
            result: view.screen.result
            isOneDay: view.screen.race.isOneDay
            title: view.screen.isWritten ? "" : Words.of("txtResult")
            empty: view.screen.hasFailed ? failed : calculating
            onPicked: list => view.screen.RellenarDatos(list)
        }
        Component { id: calculating; CalculatingNote { isOneDay: view.screen.race.isOneDay } }       // of a race that was left early
        Component {
            id: failed
            EmptyState { icon: "report_problem"; title: Words.of("txtCopyFailed") }
        }
    }
    Confetti {
        anchors { left: side.left; right: side.right; top: parent.top; bottom: parent.bottom }
        clip: true
        pieces: 60
        visible: !view.showsWinners && view.screen.result.list <= RaceList.General && view.screen.result.own.length > 0 && view.screen.result.own[0].place === 1
        opacity: 0.7
    }
    Item {
        id: side
        visible: !view.showsWinners
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        width: Theme.isSmall ? 270 : Theme.side

        RaceHead {
            id: head
            width: parent.width
            height: Theme.isSmall ? 52 : 64
            race: view.screen.race
        }
        Glass {
            anchors { left: parent.left; right: parent.right; bottom: done.top; bottomMargin: Theme.gapSmall }
            visible: view.screen.result.own.length > 0
            height: Math.min(own.contentHeight + 2 * Theme.gapSmall, done.y - head.height - 2 * Theme.gapSmall)
            density: 0.94

            ScrollArea {
                id: own
                anchors { fill: parent; margins: Theme.gapSmall; rightMargin: Theme.gap }
                spacing: 0

                Repeater {
                    model: Array.from(view.screen.result.own).slice(0, 1)
                    BestResult {
                        required property stageResultLine modelData
                        width: own.width
                        result: modelData
                    }
                }
                RankedPlaces { height: 26; places: view.screen.result.rankedPlaces }
                Repeater {
                    model: Array.from(view.screen.result.own).slice(1)
                    OwnResult {
                        required property stageResultLine modelData
                        width: own.width
                        result: modelData
                    }
                }
            }
        }
        ActionButton {
            id: done
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            implicitHeight: 56
            visible: view.screen.isWritten || view.screen.hasFailed
            kind: ActionButton.Next
            text: Words.of(view.screen.hasFailed ? "txtRetry" : "txtContinue")
            onClicked: view.screen.hasFailed ? view.screen.WriteClas() : view.screen.ExitSim()
        }
    }
}
