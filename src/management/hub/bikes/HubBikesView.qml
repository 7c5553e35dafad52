import QtQuick
import Dossard

/// Who builds the club's bikes, and what each of the three is worth on every kind of road.
ManagerPage {
    id: page

    required property HubBikesScreen screen
    readonly property var names: ["txtBiciEstandar", "txtBiciEspecialidadMontana", "txtBiciEspecialidadContra"]
    readonly property bool hasMaker: screen.quality > 0

    manager: screen.manager
    title: Words.of("txtBikes")
    above: [
        PagePanel {
            isOpen: page.manager.pageWindow === page.screen.window(1)
            HubBikeOffersPage { screen: page.screen }
        },
        PagePanel {
            isOpen: page.manager.pageWindow === page.screen.window(2)
            HubResearchPage { screen: page.screen }
        },
        MechanicDialog { screen: page.screen },
        ChangeDialog {
            panel: page.screen.changePanel
            text: page.screen.losesWork ? Words.of("txtChangeLosesText") : ""
            details: Column {
                spacing: 12
                ValueRow { width: parent.width; text: Words.of("txtCost"); value: Words.with("txtMoneyPerDay", page.screen.changeCostText) }
                DebtNotice { width: parent.width; manager: page.manager; cost: page.screen.changeCost }
            }
            onAccepted: page.screen.SignSponsorContractMaterial()
        }
    ]

    Card {
        id: maker
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? 196 : 264
        visible: page.hasMaker

        CardStack {
            spacing: Theme.isSmall ? 10 : 18

            MakerLogo { width: parent.width; code: page.screen.maker; name: page.screen.makerName }
            Item {
                width: parent.width
                height: 40
                GameText { anchors.left: parent.left; text: Words.of("txtGrade"); color: Theme.quiet }
                NumberText { anchors.right: parent.right; text: page.screen.quality + "/3" }
                GradeSteps { anchors.bottom: parent.bottom; width: parent.width; grade: page.screen.quality; highest: 3 }
            }
            FactBlock { width: parent.width; text: Words.of("txtCost"); value: Words.with("txtMoneyPerDay", page.screen.cost) }
            actions: ActionButton { width: parent.width; icon: "swap_horiz"; text: Words.of("txtChange"); onClicked: page.screen.OpenMaterialSponsor() }
        }
    }
    Row {
        id: bikes
        anchors { left: maker.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        visible: page.hasMaker
        spacing: Theme.gap

        Repeater {
            model: page.screen.bikes

            Card {
                id: card
                required property int index
                required property clubBikeState modelData
                readonly property bool isOpen: modelData.isOpen

                width: (bikes.width - 2 * bikes.spacing) / 3
                height: bikes.height

                TightText {
                    id: name
                    anchors { left: parent.left; right: badge.left; rightMargin: 8 }
                    height: badge.height
                    text: Words.of(page.names[card.index])
                    wrapMode: Text.WordWrap
                    maximumLineCount: 2
                    lineHeight: 0.9
                    font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
                    font.weight: Font.Bold
                }
                ValueBadge { id: badge; anchors.right: parent.right; visible: card.isOpen; value: card.modelData.total + "/15" }
                ClubBike {
                    anchors { left: parent.left; right: parent.right; top: name.bottom; bottom: card.isOpen ? abilities.top : lock.top; margins: Theme.isSmall ? 6 : 14; leftMargin: 0; rightMargin: 0 }
                    opacity: card.isOpen ? 1 : 0.3
                    bike: card.index + 1
                }
                BikeAbilities {
                    id: abilities
                    anchors { left: parent.left; right: parent.right; bottom: research.top; bottomMargin: 12 }
                    visible: card.isOpen
                    bike: card.modelData
                }
                ActionButton {
                    id: research
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    visible: card.isOpen
                    icon: "build"
                    text: Words.of("txtInvestigation")
                    onClicked: page.screen.OpenMaterialInvestigation(card.index + 1)
                }
                EmptyState {
                    id: lock
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.isSmall ? 10 : 90 }
                    width: parent.width
                    visible: !card.isOpen
                    icon: "lock"
                    title: Words.with("txtFromQuality", 2)
                }
            }
        }
    }
    EmptyState {
        anchors.centerIn: parent
        visible: !page.hasMaker
        icon: "pedal_bike"
        title: Words.of("txtWhoBuildsBikes")
        action: Words.of("txtChooseMaker")
        onActed: page.screen.OpenMaterialSponsor()
    }
}
