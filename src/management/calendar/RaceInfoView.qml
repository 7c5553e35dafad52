import QtQuick
import Dossard

/// A race: all of its stages, one of them in full, and the team's way into it.
ManagerPage {
    id: page

    required property RaceInfoScreen screen
    readonly property var classifications: manager.screenWith("OpenClasButton")

    manager: screen.manager
    title: Words.of("txtRace")

    RaceEntryLook { id: look; entry: page.screen.entry }

    RaceStageScene {
        anchors { left: parent.left; right: facts.left; rightMargin: Theme.gap; top: parent.top; bottom: stages.top; bottomMargin: stages.visible ? Theme.gap : 0 }
        race: page.screen
    }
    StageStrip {
        id: stages
        anchors { left: parent.left; right: parent.right; rightMargin: Theme.isSmall ? facts.width + Theme.gap : 0; bottom: parent.bottom }
        race: page.screen
    }
    RaceFactsCard {
        id: facts
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; bottomMargin: Theme.isSmall || !stages.visible ? 0 : stages.height + Theme.gap }
        width: Theme.side
        race: page.screen
        stay: look.isOpen || look.isAsked ? page.screen.stay : ""
        actions: [
            Rectangle {
                width: parent.width
                height: 40
                visible: !look.isOpen
                radius: Theme.radiusSmall
                color: look.isLost ? Theme.well : look.ground

                Fact {
                    anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
                    icon: look.icon
                    iconColor: look.color
                    text: look.text
                    color: Theme.text
                }
            },
            ActionButton {
                width: parent.width
                visible: page.classifications !== null
                icon: "leaderboard"
                text: Words.of("txtClassifications")
                onClicked: page.classifications.OpenClasButton(page.screen.code, page.screen.shownStage)
            },
            ActionButton {
                width: parent.width
                visible: look.isOpen
                kind: ActionButton.Next
                icon: "how_to_reg"
                text: Words.of("txtRequestEntry")
                onClicked: page.screen.JoinRace()
            }
        ]
    }
}
