import QtQuick
import Dossard

/// Riders from a spreadsheet: what it says, and how they come into the world.
Page {
    id: page

    required property var screen        // a RiderImport
    property string path                // of the sheet

    readonly property bool hasFaults: screen.faults.length > 0
    readonly property string whyNot: screen.isBusy ? "They are on their way" : hasFaults ? "The sheet has faults" : "Read a sheet first"
    readonly property int nameWidth: 116
    readonly property real skillWidth: (table.width - 12 - 2 * nameWidth) / 20      // clear of the scroll mark

    title: "Riders from a sheet"
    canGoBack: false

    Row {
        id: source
        width: parent.width
        spacing: Theme.gap
        TextInputBox {
            width: parent.width - button.width - Theme.gap
            hint: "A sheet that was saved as text with tabs"
            text: page.path
            onTyped: text => page.path = text
            Component.onCompleted: forceActiveFocus()
        }
        ActionButton {
            id: button
            kind: page.screen.canAdd ? ActionButton.Plain : ActionButton.Next
            icon: "table_view"
            text: "Read it"
            usable: page.path.trim() !== "" && !page.screen.isBusy
            reason: page.screen.isBusy ? page.whyNot : "Type where the sheet is"
            onClicked: page.screen.read(page.path)
        }
    }
    Card {
        anchors { left: parent.left; right: parent.right; top: source.bottom; bottom: actions.top; topMargin: Theme.gap; bottomMargin: Theme.gap }
        padding: 16

        ListView {
            id: faults
            anchors.fill: parent
            visible: page.hasFaults
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: page.screen.faults
            delegate: Item {
                id: fault
                required property string modelData
                width: faults.width
                height: 30
                Icon { id: cross; anchors.verticalCenter: parent.verticalCenter; name: "error"; size: 18; color: Theme.danger }
                GameText {
                    anchors { left: cross.right; leftMargin: 10; right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                    text: fault.modelData
                    fits: true
                }
            }
        }
        ScrollMark { view: faults; visible: page.hasFaults }
        Item {
            id: table
            anchors.fill: parent
            visible: !page.hasFaults

            component Cell: GameText {
                required property int index
                x: index < 2 ? index * page.nameWidth : 2 * page.nameWidth + (index - 2) * page.skillWidth
                width: index < 2 ? page.nameWidth - 8 : page.skillWidth
                elide: Text.ElideRight
                horizontalAlignment: index < 2 ? Text.AlignLeft : Text.AlignRight
                color: index < 2 ? Theme.text : index % 2 ? Theme.quiet : Theme.text
                font.pixelSize: Theme.textSmall + 1
            }

            Repeater {      // each skill, with its potential beside it
                model: ["Endurance", "Recovery", "Medium m.", "Flat", "Time trial", "High m.", "Cobbles", "Descent", "Sprint", "Explosive"]
                GameText {
                    required property int index
                    required property string modelData
                    x: 2 * page.nameWidth + 2 * index * page.skillWidth
                    width: 2 * page.skillWidth
                    horizontalAlignment: Text.AlignRight
                    text: modelData
                    color: Theme.quiet
                    font.pixelSize: Theme.textSmall
                    font.weight: Font.DemiBold
                }
            }
            ListView {
                id: riders
                anchors { fill: parent; topMargin: 28 }
                clip: true
                reuseItems: true
                boundsBehavior: Flickable.StopAtBounds
                model: page.screen.sheet
                delegate: Item {
                    id: row
                    required property int index
                    required property var cells
                    width: riders.width
                    height: 30
                    Repeater {
                        model: row.cells
                        Cell {
                            required property string modelData
                            anchors.verticalCenter: parent.verticalCenter
                            text: modelData
                        }
                    }
                }
            }
            ScrollMark { view: riders }
            EmptyState {
                anchors.centerIn: parent
                visible: riders.count === 0
                icon: "groups"
                title: "No riders yet"
                text: "A heading, then a line for each: first name, surname, age, the codes of team and country, and the ten skills, each with its potential."
            }
        }
    }
    Row {
        id: actions
        anchors { right: parent.right; bottom: parent.bottom }
        spacing: Theme.gap
        ActionButton {
            text: "Add them with new skills"
            icon: "casino"
            usable: page.screen.canAdd
            reason: page.whyNot
            onClicked: page.screen.addWithNewSkills()
        }
        ActionButton {
            kind: ActionButton.Next
            text: "Add them as they are"
            icon: "group_add"
            usable: page.screen.canAdd
            reason: page.whyNot
            onClicked: page.screen.addAsListed()
        }
    }
    Row {
        id: work
        anchors { left: parent.left; right: actions.left; rightMargin: Theme.gap; verticalCenter: actions.verticalCenter }
        visible: page.screen.isBusy
        spacing: Theme.gap
        ActionButton { id: stop; icon: "close"; text: "Stop"; onClicked: page.screen.stop() }
        BusyBar {
            anchors.verticalCenter: parent.verticalCenter
            width: work.width - stop.width - work.spacing
            progress: page.screen.progress > 0 && page.screen.progress < 1 ? page.screen.progress : -1      // copying and checking the world
        }
    }
    Icon {
        id: sign
        anchors { left: parent.left; verticalCenter: actions.verticalCenter }
        visible: page.screen.report
        name: page.screen.hasFailed ? "error" : "check_circle"
        size: 22
        color: page.screen.hasFailed ? Theme.danger : Theme.good
    }
    GameText {
        anchors { left: sign.right; leftMargin: 8; right: actions.left; rightMargin: Theme.gap; verticalCenter: actions.verticalCenter }
        wrapMode: Text.Wrap
        maximumLineCount: 2
        text: page.screen.report
        color: page.screen.hasFailed ? Theme.dangerText : Theme.text
    }
}
