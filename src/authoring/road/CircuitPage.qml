import QtQuick
import Dossard

/// The circuit editor at work: every 500 m of a stage get a road tile, a ground and what stands beside them.
Page {
    id: page

    required property var screen        // a CircuitEditor
    readonly property var choices: [    // by set: on the left side, on the right one
        [set => screen.ElegirEnvironmentIZQ(set), set => screen.ElegirEnvironmentDER(set)],
        [set => screen.ElegirVallasIZQ(set), set => screen.ElegirVallasDER(set)],
        [set => screen.ElegirPublicoIZQ(set), set => screen.ElegirPublicoDER(set)],
        [set => screen.ElegirVehiculosIZQ(set), set => screen.ElegirVehiculosDER(set)]
    ]
    readonly property bool isEdit: screen.Editar
    property bool isLeaving: false
    property bool closesWindow: false   // and not just the stage

    function leave() {
        if (screen.hasChanges)
            isLeaving = true
        else
            screen.Close()
    }

    Connections {
        target: page.Window.window
        function onClosing(close) {
            if (!page.screen.isOpen || !page.screen.hasChanges)
                return
            close.accepted = false
            page.closesWindow = true
            page.isLeaving = true
        }
    }

    onBack: leave()
    lead: ToolTitle { screen: page.screen; onClosed: page.leave() }
    tools: Row {
        spacing: Theme.apart
        ActionButton {
            height: 44
            visible: !page.screen.Editar
            icon: "undo"
            text: "Undo"
            usable: page.screen.currentKM > 1
            reason: "The first tile stays"
            onClicked: page.screen.PosicionAtras()
        }
        ActionButton {
            height: 44
            visible: page.screen.Editar
            icon: "route"
            text: "Go on from here"
            usable: page.screen.Tramo > 0
            reason: "Choose the last stretch that stays"
            onClicked: page.screen.goOnFromHere()
        }
        ActionButton {
            height: 44
            kind: page.screen.Editar ? ActionButton.Danger : ActionButton.Plain
            icon: page.screen.Editar ? "close" : "edit"
            text: page.screen.Editar ? "Stop editing" : "Edit a stretch"
            usable: page.screen.currentKM > 0
            reason: "No tile is laid yet"
            onClicked: page.screen.EditarCarretera()
        }
        ActionButton {
            height: 44
            visible: !page.screen.Editar
            icon: "save"
            text: "Save"
            usable: page.screen.hasChanges
            reason: "Nothing has changed"
            onClicked: page.screen.GuardarCircuito()
        }
    }

    RoadDesk {
        anchors { left: parent.left; right: side.left; rightMargin: 12; top: parent.top; bottom: chain.top; bottomMargin: 12 }
        screen: page.screen
        isEdit: page.screen.Editar
        question: isEdit ? "Stretch " + page.screen.Tramo + ", tile " + page.screen.tile
                         : "Tile " + page.screen.tile + " at km " + page.screen.point.km.toFixed(1)
        onDiscarded: page.screen.DiscardLast()
    }

    // The stretches laid so far. The chosen one is in sight, else the newest.
    ListView {
        id: chain
        anchors { left: parent.left; right: side.left; rightMargin: 12; bottom: parent.bottom }
        height: 72
        orientation: ListView.Horizontal
        spacing: 4
        clip: true
        model: page.screen.stretches
        readonly property int wanted: (page.screen.Tramo || page.screen.stretches.length) - 1
        function follow() { positionViewAtIndex(wanted, ListView.Contain) }
        onWantedChanged: Qt.callLater(follow)
        onModelChanged: Qt.callLater(follow)    // a new list begins at its start
        delegate: Pressable {
            id: card
            required property int index
            required property int modelData
            readonly property bool isChosen: index + 1 === page.screen.Tramo
            width: 56
            height: 72
            spoken: "Stretch " + (index + 1)
            usable: page.screen.Editar
            reason: "Press “Edit a stretch” first"
            onClicked: page.screen.SeleccionarTramo(index + 1)

            Rectangle {
                anchors.fill: parent
                radius: card.radius
                color: card.isChosen ? Theme.raised : card.hovered ? Theme.hover : Theme.card
                border { width: card.isChosen ? 2 : 1; color: card.isChosen ? Theme.accent : Theme.line }
            }
            TileSign {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 7 }
                width: 36
                height: 38
                screen: page.screen
                tile: card.modelData
                color: card.isChosen ? Theme.accent : Theme.text
            }
            GameText {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 4 }
                text: card.index + 1
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
            }
        }
    }
    GameText {
        anchors.centerIn: chain
        visible: chain.count === 0
        text: "Choose a tile and confirm it: the road begins at the start line."
        color: Theme.quiet
    }

    ScrollArea {
        id: side
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: 400
        spacing: 10

        Card {
            width: parent.width
            height: 3 * 46 + 50
            caption: "Road tile"
            padding: 12
            TileButtons {
                anchors.fill: parent
                screen: page.screen
                columns: 7
                tiles: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 80, 85]
                usable: !page.screen.Editar && page.screen.currentKM < page.screen.points
                reason: page.screen.Editar ? "A stretch keeps its tile" : "Every point has its tile"
            }
        }
        Card {
            width: parent.width
            height: 5 * 40 + 54
            caption: "Ground and roadside"
            note: "left / right"
            padding: 12

            Column {
                anchors.fill: parent
                spacing: 4

                Item {
                    width: parent.width
                    height: 36
                    GameText { anchors.verticalCenter: parent.verticalCenter; text: "Ground"; color: Theme.quiet }
                    DropDown {
                        anchors.right: parent.right
                        width: 266
                        height: 36
                        labels: page.screen.environments
                        chosen: page.screen.chosen.ground
                        onPicked: index => page.screen.ElegirSuelo(index)
                    }
                }
                Repeater {
                    model: page.screen.sets
                    Item {
                        id: line
                        required property int index
                        required property var modelData
                        width: parent.width
                        height: 36

                        component SetChoice: DropDown {
                            property var sets
                            property int side
                            width: 129
                            height: 36
                            labels: line.modelData.labels
                            chosen: line.modelData.numbers.indexOf(sets[line.index])
                            usable: page.screen.chosen.hasSides
                            reason: "Towns come with what they have"
                            onPicked: index => page.choices[line.index][side](line.modelData.numbers[index])
                        }
                        GameText { anchors.verticalCenter: parent.verticalCenter; text: line.modelData.name; color: Theme.quiet }
                        SetChoice { anchors { right: parent.right; rightMargin: 137 } sets: page.screen.chosen.left; side: 0 }
                        SetChoice { anchors.right: parent.right; sets: page.screen.chosen.right; side: 1 }
                    }
                }
            }
        }
        Card {
            width: parent.width
            height: Math.max(7 * 20 + 24, side.height - y)
            padding: 12

            Column {
                id: table
                anchors.fill: parent
                component Cells: Row {
                    id: cells
                    property var texts
                    property bool isNext: false
                    property bool isTitle: false
                    Repeater {
                        model: cells.texts
                        NumberText {
                            required property string modelData
                            width: table.width / 4
                            height: table.height / 7
                            text: modelData
                            color: cells.isTitle ? Theme.quiet : cells.isNext ? Theme.accent : Theme.text
                            font.weight: cells.isNext ? Font.Bold : Font.Normal
                            font.pixelSize: Theme.textSmall + 1
                        }
                    }
                }
                Cells { texts: ["km", "Height", "Slope", "Ground"]; isTitle: true }
                Repeater {
                    model: page.screen.PanelDatosCarretera
                    Cells {
                        required property var modelData
                        texts: [modelData.km.toFixed(1), modelData.height + " m", modelData.slope + " %", modelData.environment]
                        isNext: modelData.isNext
                    }
                }
            }
        }
    }

    above: [
        Notice { panel: page.screen.noticePanel; icon: "save"; text: page.screen.notice },
        GameDialog {
            isOpen: page.isLeaving
            icon: "save"
            title: "Leave without saving?"
            text: "What you have laid since the last time will be gone."
            accept: "Leave"
            decline: "Stay"
            kind: ActionButton.Danger
            onAccepted: {
                const window = page.closesWindow ? page.Window.window : null
                page.screen.Close()
                window?.close()
            }
            onDeclined: page.isLeaving = page.closesWindow = false
        }
    ]
}
