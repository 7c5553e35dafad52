import QtQuick
import Dossard

/// All about one rider of the team, and what can be done with him. Plans of his form open over the card.
ManagerPage {
    id: page

    required property RiderCardScreen screen
    readonly property FormPlannerScreen planner: manager.screenWith("EditForm")
    readonly property FormCopyScreen copier: manager.screenWith("OpenAssignForm")

    manager: screen.manager
    title: Words.of("txtRider")
    above: [
        FireRiderDialog { screen: page.screen },
        PagePanel {
            panel: page.planner.formPopUpTween
            FormPlannerView { screen: page.planner; card: page.screen }
        },
        PagePanel {
            panel: page.copier.assignTween
            FormCopyView { screen: page.copier; card: page.screen }
        }
    ]

    Loader {
        anchors.fill: parent
        sourceComponent: Theme.isSmall ? phone : desktop
    }
    Component {
        id: desktop
        Item {
            RiderPortraitCard {
                id: who
                anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
                width: 312
                rider: page.screen.rider
                StateGrid { width: parent.width; states: page.screen.state }
            }
            SkillsCard {
                id: skills
                anchors { left: who.right; leftMargin: Theme.gap; top: parent.top; bottom: parent.bottom }
                width: 412
                skills: page.screen.skills
            }
            SeasonFormCard {
                anchors { left: skills.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: contract.top; bottomMargin: Theme.gap }
                screen: page.screen
                planner: page.planner
                copier: page.copier
            }
            RiderContractCard {
                id: contract
                anchors { left: skills.right; leftMargin: Theme.gap; right: parent.right; bottom: parent.bottom }
                height: 250
                screen: page.screen
            }
        }
    }
    Component {
        id: phone
        Item {
            RiderPortraitCard {
                id: who
                anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
                width: 216
                rider: page.screen.rider
            }
            ScrollArea {
                subject: page.screen.rider.code
                anchors { left: who.right; leftMargin: Theme.gap; right: contract.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom; topMargin: -Theme.margin; bottomMargin: -Theme.margin }

                SkillsCard { width: parent.width; skills: page.screen.skills }
                SeasonFormCard { width: parent.width; screen: page.screen; planner: page.planner; copier: page.copier }
            }
            RiderContractCard {
                id: contract
                anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
                width: Theme.side
                screen: page.screen
                StateGrid { width: parent.width; states: page.screen.state }
            }
        }
    }
}
