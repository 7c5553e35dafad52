import QtQuick
import Dossard

/// The first page to the start: the race and its stages.
ManagerPage {
    id: page

    required property RaceEntryScreen screen

    manager: screen.manager
    title: Words.of(screen.stages > 1 ? "txtStage" : "txtRace")
    centre: EntrySteps { step: 0; isFirstStage: page.screen.isFirstStage; isOneDay: page.screen.stages === 1 }
    above: UnsavedDialog {
        panel: page.screen.unsaved
        onAccepted: page.screen.leave()
    }

    RaceStageScene {
        anchors { left: parent.left; right: summary.left; rightMargin: Theme.gap; top: parent.top; bottom: stages.top; bottomMargin: stages.visible ? Theme.gap : 0 }
        race: page.screen
    }
    StageStrip {
        id: stages
        anchors { left: parent.left; right: summary.left; rightMargin: Theme.gap; bottom: parent.bottom }
        race: page.screen
    }
    RaceFactsCard {
        id: summary
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        race: page.screen
        actions: ActionButton {
            width: parent.width
            kind: ActionButton.Next
            text: Words.of("txtNext")
            onClicked: page.screen.Next()
        }
    }
}
