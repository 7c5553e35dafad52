import QtQuick
import Dossard

/// All about one rider of the team: what he can do and trains, how he is, his season, his contract, what he is like,
/// and what he has won.
ManagerPage {
    id: page

    required property Rider screen
    readonly property FormPlannerScreen planner: manager.screenWith("EditForm")
    readonly property FormCopyScreen copier: manager.screenWith("OpenAssignForm")

    manager: screen.manager
    title: Words.of("txtRider")
    above: [
        FireRiderDialog { screen: page.screen },
        BoostPanel {
            panel: page.screen.interactPanel
            person: page.screen.rider
            options: page.screen.boosts
            tokens: page.manager.tokens
            onTaken: index => page.screen.interact(index)
        },
        PagePanel {
            panel: page.planner.formPopUpTween
            FormPlannerView { screen: page.planner; card: page.screen }
        },
        PagePanel {
            panel: page.copier.assignTween
            FormCopyView { screen: page.copier; card: page.screen }
        }
    ]

    component Skills: TrainedSkillsCard {
        skills: page.screen.skills
        trained: page.screen.trained
        onChosen: index => page.screen.ChangeTraining(index)
    }
    component Season: SeasonFormCard { screen: page.screen; planner: page.planner; copier: page.copier }
    component Character: Card {
        caption: Words.of("txtCharacter")
        implicitHeight: traits.implicitHeight + Theme.gap + 22 + padding
        TraitList { id: traits; width: parent.width; traits: page.screen.traits }
    }
    component Record: SeasonsCard { seasons: page.screen.seasons; showsTeam: true }
    component Who: RiderPortraitCard {
        rider: page.screen.rider

        GameText {
            width: parent.width
            text: Words.with("txtHeightWeight", page.screen.rider.height, page.screen.rider.weight)
            color: Theme.quiet
        }
        Fact {      // injured or ill: then he has no condition
            visible: page.screen.daysOut > 0
            icon: "local_hospital"
            text: Words.with("txtDaysLeft", page.screen.daysOut)
            color: Theme.dangerText
        }
        StateGrid { width: parent.width; visible: !Theme.isSmall; states: page.screen.state }
        ActionButton {
            width: parent.width
            icon: "toll"
            text: Words.of("txtBoost")
            onClicked: page.screen.OpenInteract()
        }
    }

    Loader {
        anchors.fill: parent
        sourceComponent: Theme.isSmall ? phone : desktop
    }
    Component {
        id: desktop
        Item {
            Who {
                id: who
                anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
                width: 300
            }
            Skills {
                id: skills
                anchors { left: who.right; leftMargin: Theme.gap; top: parent.top; bottom: character.top; bottomMargin: Theme.gap }
                width: 400
            }
            Character {
                id: character
                anchors { left: skills.left; right: skills.right; bottom: parent.bottom }
                height: implicitHeight
            }
            ScrollArea {    // what he has won peeks in below
                subject: page.screen.rider.code
                anchors { left: skills.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom; topMargin: -Theme.margin; bottomMargin: -Theme.margin }
                Season { width: parent.width; height: 288 }
                RiderContractCard { width: parent.width; height: 238; screen: page.screen }
                Record { width: parent.width }
            }
        }
    }
    Component {
        id: phone
        Item {
            Who {
                id: who
                anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
                width: 216
            }
            ScrollArea {
                subject: page.screen.rider.code
                anchors { left: who.right; leftMargin: Theme.gap; right: contract.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom; topMargin: -Theme.margin; bottomMargin: -Theme.margin }
                Skills { width: parent.width }
                Season { width: parent.width }
                Character { width: parent.width }
                Record { width: parent.width }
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
