import QtQuick
import Dossard

/// The arrivals over the finish, where the last ones still come in; then the winners, and the race's
/// classifications.
FocusScope {
    id: view

    required property LiveRace screen
    property bool mayCut: false         // nobody has to wait for the last ones
    signal cut()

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
            rows: view.screen.results
            list: view.screen.list
            leaders: view.screen.leaders
            title: view.screen.isWritten ? "" : Words.of("txtArrivals")
            onPicked: list => view.screen.RellenarDatos(list)
        }
    }
    Confetti {
        anchors { left: side.left; right: side.right; top: parent.top; bottom: parent.bottom }
        clip: true
        pieces: 60
        visible: !view.showsWinners && view.screen.list <= 2 && view.screen.ownResults.length > 0 && view.screen.ownResults[0].place === 1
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
            id: arrived
            anchors { top: head.bottom; topMargin: Theme.gapSmall; right: parent.right }
            width: count.width + 32
            height: 44
            radius: height / 2

            Fact {
                id: count
                anchors.centerIn: parent
                icon: "sports_score"
                text: "\u2066" + view.screen.finished + " / " + view.screen.starters + "\u2069"
                color: view.screen.finished === view.screen.starters ? Theme.good : Theme.text
                isStrong: true
            }
        }
        Glass {
            anchors { left: parent.left; right: parent.right; bottom: done.top; bottomMargin: Theme.gapSmall }
            visible: view.screen.ownResults.length > 0
            height: Math.min(own.contentHeight + 2 * Theme.gapSmall, done.y - arrived.y - arrived.height - 2 * Theme.gapSmall)
            density: 0.94

            ScrollArea {
                id: own
                anchors { fill: parent; margins: Theme.gapSmall; rightMargin: Theme.gap }
                spacing: 0

                Repeater {
                    model: Array.from(view.screen.ownResults).slice(0, 1)
                    BestResult {
                        required property stageResultLine modelData
                        width: own.width
                        result: modelData
                    }
                }
                RankedPlaces { height: 26; places: view.screen.rankedPlaces }
                Repeater {
                    model: Array.from(view.screen.ownResults).slice(1)
                    OwnResult {
                        required property stageResultLine modelData
                        width: own.width
                        result: modelData
                    }
                }
            }
        }
        Glass {
            anchors { left: parent.left; right: parent.right; bottom: done.top; bottomMargin: Theme.gapSmall }
            visible: view.screen.hasFailed
            height: fault.height + 2 * Theme.gap

            GameText {
                id: fault
                anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter; margins: Theme.gap }
                wrapMode: Text.Wrap
                text: Words.of("txtCopyFailed")
                color: Theme.dangerText
            }
        }
        ActionButton {
            id: done
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            implicitHeight: 56
            kind: ActionButton.Next
            text: Words.of(view.screen.hasFailed ? "txtRetry" : view.screen.isWritten ? "txtContinue" : view.mayCut ? "txtEndStage" : "txtLastRidersComeIn")
            usable: view.screen.isWritten || view.screen.hasFailed || view.mayCut
            onClicked: view.screen.hasFailed ? view.screen.WriteClas() : view.screen.isWritten ? view.screen.ExitSim() : view.cut()

            Glass { anchors.fill: parent; z: -1; visible: !done.usable; radius: 10 }
        }
    }
}
