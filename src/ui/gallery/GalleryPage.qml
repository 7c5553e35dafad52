import QtQuick
import Dossard

/// The parts that every screen is made of.
Page {
    id: page

    required property var screen
    property bool help: true
    property var chips: [true, false]
    property int terrain: 1
    property real volume: 0.6
    property int role: 1
    property int sheet: 2
    property int day: 0

    title: "Montalvo–Ríos"
    money: "3.42 M"
    tokens: "14"
    lead: Row {
        spacing: 14
        Jersey { anchors.verticalCenter: parent.verticalCenter; width: 40; pattern: 3; color1: "e4002b"; color2: "ffffff" }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            GameText { text: page.title; font.pixelSize: 18; font.weight: Font.DemiBold }
            GameText { text: Words.with("txtSeasonDay", 1, 24); color: Theme.quiet; font.pixelSize: Theme.textSmall }
        }
    }
    tools: Row {
        IconButton { icon: "mail"; news: 3 }
        IconButton { icon: "settings" }
    }

    component Progress: Card {
        height: 146

        Column {
            anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: 14
            GameText { width: parent.width; text: Words.of("txtSaving"); font.weight: Font.Medium }
            BusyBar { width: parent.width; progress: 0.62 }
            GameText { width: parent.width; text: Words.of("txtLoading"); font.weight: Font.Medium }
            BusyBar { width: parent.width }
        }
    }

    ScrollArea {
        anchors { fill: parent; topMargin: -Theme.margin; bottomMargin: -Theme.margin }

        Flow {
            readonly property real half: (width - spacing) / 2
            width: parent.width
            spacing: Theme.gap

            Card {
                width: Theme.isSmall ? parent.half : 484
                height: 316
                caption: Words.of("txtRace")
                note: Words.with("txtStageNumber", 3)

                Flag { id: flag; anchors.left: parent.left; y: 2; country: 141; width: 36 }
                GameText {
                    anchors { left: flag.right; leftMargin: 10; verticalCenter: flag.verticalCenter }
                    text: "Volta do Vale Verde"
                    font.pixelSize: Theme.textHuge
                    font.weight: Font.Bold
                }
                Row {
                    id: facts
                    anchors { left: parent.left; top: flag.bottom; topMargin: 10 }
                    spacing: Theme.gap
                    Fact { icon: "landscape"; text: Words.of("txtStageType2") }
                    Fact { icon: "straighten"; text: Words.with("txtKilometres", 168) }
                    Fact { icon: "trending_up"; text: "3 420 m" }
                }
                ProfileGraphView {
                    anchors { left: parent.left; right: parent.right; top: facts.bottom; bottom: actions.top; topMargin: 12; bottomMargin: 14 }
                    graph: page.screen.mountains
                    labels: false
                }
                Row {
                    id: actions
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    spacing: 12
                    ActionButton {
                        width: parent.width - other.width - 12
                        kind: ActionButton.Next
                        icon: "directions_bike"
                        text: Words.of("txtStart")
                    }
                    ActionButton { id: other; width: 150; text: Words.of("txtRaceRole3") }
                }
            }
            Card {
                width: Theme.isSmall ? parent.half : 356
                height: 316
                caption: Words.of("txtAbilities")
                link: Words.of("txtAll")

                Column {
                    anchors { left: parent.left; right: parent.right }

                    Repeater {
                        model: [["txtHighMountain", 91], ["txtMidMountain", 78], ["txtDescenso", 66], ["txtSprint", 48], ["txtPaves", 21]]
                        GaugeRow {
                            required property var modelData
                            width: parent.width
                            text: Words.of(modelData[0])
                            value: modelData[1]
                        }
                    }
                    Item { width: 1; height: 8 }
                    Row {
                        anchors.left: parent.left
                        spacing: 8
                        Repeater {
                            model: ["txtRaceRole1", "txtRaceRole2"]
                            ToggleChip {
                                required property int index
                                required property string modelData
                                text: Words.of(modelData)
                                icon: ["military_tech", "bolt"][index]
                                on: page.chips[index]
                                onToggled: on => page.chips = page.chips.map((was, i) => i === index ? on : was)
                            }
                        }
                    }
                }
                Row {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    spacing: Theme.gap
                    GaugeRow { width: 125; stacked: true; text: Words.of("txtForm"); value: 84 }
                    GaugeRow { width: 113; stacked: true; text: Words.of("txtSquad"); value: 40; number: "12/30" }
                    ValueBadge { value: 82 }
                }
            }
            Card {
                width: Theme.isSmall ? parent.half : parent.width - 484 - 356 - 2 * parent.spacing
                height: 316
                caption: Words.of("txtSettings")

                Column {
                    anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: -4 }
                    spacing: Theme.apart

                    ToggleSwitch { width: parent.width; text: Words.of("txtHelp"); on: page.help; onToggled: on => page.help = on }
                    ValueSlider { width: parent.width; value: page.volume; onDragged: value => page.volume = value }
                    ChoiceRow {
                        width: parent.width
                        labels: [Words.of("txtLlano"), Words.of("txtPaves"), Words.of("txtContra")]
                        chosen: page.terrain
                        onPicked: index => page.terrain = index
                    }
                    Item { width: 1; height: 1 }
                    TextInputBox { width: parent.width; icon: "search"; hint: Words.of("txtSearch") }
                    Item { width: 1; height: 1 }
                    DropDown {
                        width: parent.width
                        labels: [1, 2, 3, 4, 5, 6].map(role => Words.of("txtContractRole" + role))
                        chosen: page.role
                        onPicked: index => page.role = index
                    }
                }
            }

            Progress { visible: Theme.isSmall; width: parent.half; height: 316 }

            Grid {
                id: tiles
                width: parent.width
                columns: Theme.isSmall ? 4 : 8
                spacing: 12

                Repeater {
                    model: [["groups", "txtSquad"], ["child_care", "txtYouthSquad"], ["fitness_center", "txtTraining"],
                            ["engineering", "txtStaff"], ["swap_horiz", "txtTransfers"], ["handshake", "txtSponsors"],
                            ["storefront", "txtShop"], ["directions_bus", "txtVehicles"]]
                    TileButton {
                        required property int index
                        required property var modelData
                        width: (tiles.width + 12) / tiles.columns - 12
                        icon: modelData[0]
                        text: Words.of(modelData[1])
                        highlighted: index === 2
                        news: index === 2 || index === 5
                        usable: index !== 6
                        reason: Words.of("txtLocked")
                    }
                }
            }

            Card {
                width: Theme.isSmall ? parent.width : 484 + 356 + parent.spacing
                height: 146

                Row {
                    anchors { left: parent.left; right: parent.right }
                    spacing: 12
                    ActionButton { width: (parent.width - 36) / 4; text: Words.of("txtHire"); tokens: 25 }
                    ActionButton { width: (parent.width - 36) / 4; icon: "edit"; text: Words.of("txtChange") }
                    ActionButton { width: (parent.width - 36) / 4; kind: ActionButton.Danger; text: Words.of("txtRelease") }
                    ActionButton {
                        width: (parent.width - 36) / 4
                        text: Words.of("txtBuy")
                        usable: false
                        reason: Words.of("txtNotEnoughMoney")
                    }
                }
                TabRow {
                    anchors { left: parent.left; bottom: parent.bottom }
                    labels: [Words.of("txtToday"), Words.of("txtTomorrow"), Words.of("txtSeason")]
                    locks: ["", "", Words.of("txtLocked")]
                    chosen: page.day
                    onPicked: index => page.day = index
                }
                Pager {
                    anchors { right: parent.right; bottom: parent.bottom }
                    page: page.sheet
                    pages: 7
                    onTurned: to => page.sheet = to
                }
            }
            Progress { visible: !Theme.isSmall; width: parent.width - 484 - 356 - 2 * parent.spacing }
        }
    }
}
