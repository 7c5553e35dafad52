import QtQuick
import Dossard

/// What a simulated stage brought: its result, and the race's classifications after it. It looks as the end of a
/// stage that was watched.
FocusScope {
    id: view

    required property MegaSimulator screen
    readonly property real noteHeight: screen.wasCutOff ? cutOff.height + 16 : 0
    readonly property bool isOneDay: screen.stages === 1
    readonly property bool isReady: !screen.isCalculating && !screen.hasFailed

    InputBlocker {}
    WholeScreen {
        StageLandscape { anchors.fill: parent; type: view.screen.type; fillMode: Image.PreserveAspectCrop }
        Rectangle { anchors.fill: parent; color: Theme.groundBottom; opacity: 0.6 }
    }
    Card {
        anchors { left: parent.left; right: stage.left; top: parent.top; bottom: parent.bottom; margins: Theme.margin; rightMargin: Theme.gap }
        padding: 4

        Row {
            id: cutOff
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 8 }
            visible: view.screen.wasCutOff
            spacing: 8

            Icon { id: sign; anchors.verticalCenter: parent.verticalCenter; name: "info"; size: 20; color: Theme.accent }
            GameText {
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - sign.width - parent.spacing
                wrapMode: Text.Wrap
                text: Words.of(view.isOneDay ? "txtRaceCutOff" : "txtStageCutOff")
                font.weight: Font.Medium
            }
        }
        StageResultTable {
            anchors { fill: parent; topMargin: view.noteHeight }
            result: view.screen.result
            isOneDay: view.isOneDay
            title: view.isReady ? "" : Words.of("txtResult")
            empty: view.screen.isCalculating ? calculating : failed
            onPicked: list => view.screen.RellenarDatos(list)
        }
        Component { id: calculating; CalculatingNote { isOneDay: view.isOneDay } }
        Component {
            id: failed
            EmptyState { icon: "report_problem"; title: Words.of("txtFailed") }
        }
    }
    StageResultCard {
        id: stage
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        width: Theme.isSmall ? 270 : Theme.side
        screen: view.screen
    }
}
