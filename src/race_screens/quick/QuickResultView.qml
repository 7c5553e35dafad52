import QtQuick
import Dossard

/// What a simulated stage brought: its result, and the race's classifications after it.
Page {
    id: page

    required property var screen        // the MegaSimulator
    readonly property real noteHeight: screen.wasCutOff ? cutOff.height + 16 : 0

    title: Words.of("txtResult")
    canGoBack: false
    tabs: screen.isCalculating || screen.hasFailed ? []
        : ["txtStage", "txtListGeneral", "txtListYoung", "txtListMountain", "txtPoints"].map(key => Words.of(key))
    tab: screen.list - 1
    onTabPicked: index => screen.RellenarDatos(index + 1)

    Rectangle {
        parent: page
        anchors.fill: parent
        z: -1
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.groundTop }
            GradientStop { position: 1; color: Theme.groundBottom }
        }
    }
    Card {
        anchors { left: parent.left; right: stage.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom }
        padding: 4

        Row {
            id: cutOff
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 8 }
            visible: page.screen.wasCutOff
            spacing: 8

            Icon { id: sign; anchors.verticalCenter: parent.verticalCenter; name: "info"; size: 20; color: Theme.accent }
            GameText {
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - sign.width - parent.spacing
                wrapMode: Text.Wrap
                text: Words.of("txtStageCutOff")
                font.weight: Font.Medium
            }
        }
        JerseyStrip {
            id: jerseys
            anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: page.noteHeight }
            visible: page.screen.leaders.length > 0
            leaders: page.screen.leaders
            list: page.screen.list
            onPicked: list => page.screen.RellenarDatos(list)
        }
        StageResultList {
            anchors { fill: parent; topMargin: page.noteHeight + (jerseys.visible ? jerseys.height : 0) }
            rows: page.screen.isCalculating ? null : page.screen.rows
            list: page.screen.list
            empty: page.screen.isCalculating ? calculating : failed
        }
        Component { id: calculating; CalculatingNote {} }
        Component {
            id: failed
            EmptyState { icon: "report_problem"; title: Words.of("txtFailed") }
        }
    }
    StageResultCard {
        id: stage
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        screen: page.screen
    }
}
