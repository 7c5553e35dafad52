import QtQuick
import Dossard

/// Where a developer says on which stage he works.
Page {
    id: page

    required property var screen        // a RoadTool
    property string tool
    property bool loadsScenery: false

    title: tool
    canGoBack: false

    Card {
        anchors.centerIn: parent
        width: 520
        height: column.height + 2 * padding
        padding: 28

        Column {
            id: column
            width: parent.width
            spacing: Theme.gap

            Row {
                width: parent.width
                spacing: Theme.gap
                component Number: Column {
                    property alias text: label.text
                    property alias number: input.text
                    property alias box: input
                    signal typed(string text)
                    width: (column.width - Theme.gap) / 2
                    spacing: 4
                    FieldLabel { id: label; width: parent.width }
                    TextInputBox { id: input; width: parent.width; digits: true; longest: 3; spoken: label.text; onTyped: text => parent.typed(text) }
                }
                Number {
                    text: "Race code"
                    number: page.screen.race || ""
                    onTyped: text => page.screen.CheckRace(text)
                    Component.onCompleted: box.forceActiveFocus()
                }
                Number {
                    text: "Stage"
                    number: page.screen.stage || ""
                    onTyped: text => page.screen.CheckStage(text)
                }
            }
            Rectangle {
                width: parent.width
                height: 56
                radius: Theme.radiusSmall
                color: page.screen.canLoad ? Theme.own : Theme.well
                Fact {
                    anchors.centerIn: parent
                    isStrong: true
                    icon: page.screen.canLoad ? "check_circle" : "search_off"
                    text: page.screen.raceToLoad
                    color: page.screen.canLoad ? Theme.text : Theme.dangerText
                    iconColor: page.screen.canLoad ? Theme.good : Theme.danger
                }
            }
            Loader {
                width: parent.width
                active: page.loadsScenery
                visible: active
                sourceComponent: Column {
                    spacing: 4
                    FieldLabel { width: parent.width; text: "Sky" }
                    DropDown {
                        width: parent.width
                        labels: page.screen.Skybox
                        chosen: page.screen.ParametroQueNoSabemosAun
                        onPicked: index => page.screen.ParametroQueNoSabemosAun = index
                    }
                }
            }
            ActionButton {
                width: parent.width
                kind: ActionButton.Next
                icon: "route"
                text: page.loadsScenery ? "Lay a new road" : "Load the stage"
                usable: page.screen.canLoad
                reason: page.screen.raceToLoad
                onClicked: page.screen.LoadRace()
            }
            ActionButton {
                width: parent.width
                visible: page.loadsScenery
                icon: "landscape"
                text: "Open the saved road"
                usable: page.screen.canLoad
                reason: page.screen.raceToLoad
                onClicked: page.screen.CargarEscenario()
            }
        }
    }
}
