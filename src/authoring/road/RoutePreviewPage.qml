import QtQuick
import Dossard

/// The route previewer at work: it lays a stage tile by tile, dressed by the ground and climate of its points, and
/// stores nothing.
Page {
    id: page

    required property var screen        // a Circuitificator
    property int panel: 0               // left, right, town or mountain tiles; -1: all are closed

    canGoBack: false
    lead: ToolTitle { screen: page.screen; canClose: false }

    component Steps: Row {
        id: steps
        property string text
        property var labels: []
        property int chosen
        signal picked(int index)
        spacing: 4
        GameText { width: 72; height: 40; text: steps.text; font.weight: Font.DemiBold }
        Repeater {
            model: steps.labels
            Pressable {
                id: step
                required property int index
                required property string modelData
                width: 44
                height: 40
                spoken: steps.text + " " + modelData
                onClicked: steps.picked(index)
                Rectangle {
                    anchors.fill: parent
                    radius: step.radius
                    color: step.index === steps.chosen ? Theme.good : step.hovered ? Theme.line : Theme.raised
                }
                GameText {
                    anchors.centerIn: parent
                    text: step.modelData
                    color: step.index === steps.chosen ? Theme.accentInk : Theme.text
                    font.weight: Font.DemiBold
                }
            }
        }
    }

    RoadDesk {
        anchors { left: parent.left; right: side.left; rightMargin: 12; top: parent.top; bottom: parent.bottom }
        screen: page.screen
        canDiscard: false       // another tile takes its place
        marks: Rectangle {      // the town on the tile that waits
            readonly property int first: page.screen.cityType > 7 ? 8 : 1
            readonly property bool isByRiver: first === 8
            anchors { right: parent.right; top: parent.top; margins: 12 }
            visible: page.screen.tile >= 0 && (page.screen.cityType > 0 || page.screen.village >= 0)
            width: town.width + 24
            height: town.height + 20
            radius: 14
            color: "#d00d1320"
            Column {
                id: town
                anchors.centerIn: parent
                spacing: 6
                Steps {
                    visible: page.screen.village >= 0
                    text: "Village"
                    labels: ["1", "2", "3"]
                    chosen: page.screen.village
                    onPicked: index => page.screen.Pueblizator(index)
                }
                Steps {
                    visible: page.screen.cityType > 0
                    text: "Town"
                    labels: parent.parent.isByRiver ? ["8", "9"] : ["1", "2", "3", "4", "5", "6", "7"]
                    chosen: page.screen.cityType - parent.parent.first
                    onPicked: index => page.screen.ChangeCityVariant(index + parent.parent.first)
                }
                Steps {
                    visible: page.screen.cityType > 0
                    text: "Turned"
                    labels: parent.parent.isByRiver ? ["0°", "180°"] : ["0°", "90°", "180°", "270°"]
                    chosen: page.screen.cityRotMult
                    onPicked: index => page.screen.ChangeCityVariantRot(index)
                }
            }
        }
    }

    ScrollArea {
        id: side
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: 400
        spacing: 10

        Card {
            width: parent.width
            height: 3 * 46 + 74
            padding: 12
            ChoiceRow {
                id: panels
                width: parent.width
                height: 42
                labels: ["Left", "Right", "Town", "Mountain"]
                chosen: page.panel
                onPicked: index => page.panel = page.panel === index ? -1 : index
            }
            TileButtons {
                anchors { left: parent.left; right: parent.right; top: panels.bottom; topMargin: 10 }
                screen: page.screen
                columns: 5
                tiles: [[1, 3, 5, 7, 9, 11, 12], [1, 2, 4, 6, 8, 10, 13], [16, 17, 18, 80, 85], [34, 35, 40, 41]][page.panel] ?? []
                usable: page.screen.currentKM < page.screen.points
                reason: "Every point has its tile"
            }
        }
        Card {
            width: parent.width
            height: 2 * 42 + 50
            caption: "This point"
            note: "km " + page.screen.point.km.toFixed(1)
            padding: 12
            Column {
                anchors.fill: parent
                spacing: 4
                component Field: Item {
                    property alias text: name.text
                    property alias labels: drop.labels
                    property alias chosen: drop.chosen
                    signal picked(int index)
                    width: parent.width
                    height: 38
                    GameText { id: name; anchors.verticalCenter: parent.verticalCenter; color: Theme.quiet }
                    DropDown { id: drop; anchors.right: parent.right; width: 250; height: 38; onPicked: index => parent.picked(index) }
                }
                Field {
                    text: "Ground"
                    labels: page.screen.environments
                    chosen: page.screen.land.environment
                    onPicked: index => page.screen.ChangeEnv(index)
                }
                Field {
                    text: "Climate"
                    labels: page.screen.climates
                    chosen: page.screen.land.climate
                    onPicked: index => page.screen.ChangeClimate(index)
                }
            }
        }
        Card {
            width: parent.width
            height: Math.max(5 * 26 + 50, side.height - y)
            caption: "Next five points"
            padding: 12

            Column {
                id: next
                anchors.fill: parent
                Repeater {
                    model: page.screen.NextGrid
                    Item {
                        id: row
                        required property int index
                        required property var modelData
                        readonly property color color: index ? Theme.text : Theme.accent
                        width: next.width
                        height: next.height / 5
                        GameText {
                            id: where
                            anchors.verticalCenter: parent.verticalCenter
                            width: 138
                            text: row.modelData.text
                            color: row.color
                            font.weight: row.index ? Font.Normal : Font.Bold
                        }
                        Icon {
                            id: kind
                            anchors { left: where.right; verticalCenter: parent.verticalCenter }
                            name: ["sports_score", "terrain", "flag"][row.modelData.sign] ?? ""
                            size: 18
                        }
                        GameText {
                            anchors { left: kind.right; leftMargin: 6; right: land.left; rightMargin: 6; verticalCenter: parent.verticalCenter }
                            text: row.modelData.environment
                            color: row.color
                        }
                        GameText {
                            id: land
                            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                            text: row.modelData.extra + "  " + row.modelData.climate
                            color: Theme.quiet
                            font.pixelSize: Theme.textSmall
                        }
                    }
                }
            }
        }
    }
}
