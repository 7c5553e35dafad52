import QtQuick
import Dossard

/// The first three of the stage over its finish, or of the whole race after its last one.
Item {
    id: view

    required property LiveRace screen
    readonly property bool isOwnWin: screen.result.own.length > 0 && screen.result.own[0].place === 1
    readonly property bool isOfStage: screen.result.list === RaceList.Stage && screen.result.leaders.length > 0     // a race of one day has no leaders

    WholeScreen {
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Theme.groundBottom, 0.82) }
                GradientStop { position: 0.5; color: Qt.alpha(Theme.groundBottom, 0.55) }
                GradientStop { position: 1; color: Qt.alpha(Theme.groundBottom, 0.9) }
            }
        }
        PodiumLight { anchors.fill: podium; strength: 0.2 }
        WinnersPodium {
            id: podium
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            width: Math.min(parent.width * (Theme.isSmall ? 0.46 : 0.5), 640)
            height: parent.height - Theme.margin
            high: Theme.isSmall ? 76 : 110
            hidden: Theme.isSmall ? 0.3 : 0
            tellsWinner: false
            places: view.screen.winners
        }
    }
    Confetti {
        anchors.fill: parent
        visible: view.visible && view.isOwnWin
        pieces: 90
        clearOf: [title]
        opacity: 0.85
    }
    Column {
        id: title
        anchors { left: parent.left; top: parent.top; margins: Theme.margin }
        width: (parent.width - podium.width) / 2 - Theme.margin - Theme.gap
        spacing: Theme.isSmall ? 4 : 8

        SectionTitle { width: parent.width; text: Words.of(view.isOfStage ? "txtStageWin" : "txtRaceWin"); color: Theme.accent }
        GameText {
            width: parent.width
            text: view.screen.winners[0]?.name ?? ""
            fits: true
            font { pixelSize: Theme.isSmall ? 26 : 44; weight: Font.Black }
        }
        GameText {
            width: parent.width
            text: view.screen.winners[0]?.team ?? ""
            fits: true
            color: Theme.quiet
            font { pixelSize: Theme.isSmall ? Theme.textBody : Theme.textTitle; weight: Font.Medium }
        }
    }
    RaceHead {
        visible: !Theme.isSmall
        anchors { left: parent.left; bottom: parent.bottom; margins: Theme.margin }
        width: 252
        height: 64
        race: view.screen.race
    }
    FingerArea { anchors.fill: parent; onTapped: view.screen.LeaveWinners() }
    ActionButton {
        anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin }
        width: Theme.isSmall ? 170 : 250
        implicitHeight: 56
        kind: ActionButton.Next
        text: Words.of("txtResult")
        onClicked: view.screen.LeaveWinners()
    }
}
