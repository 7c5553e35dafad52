import QtQuick
import Dossard

/// A page on the way to the start: what to decide, beside the card of the stage with the way on.
ManagerPage {
    id: page

    required property RaceEntryScreen race
    property int step                   // of all six, from 0
    property alias summary: stage.summary
    property alias actions: stage.actions
    default property alias choices: room.data

    manager: race.manager
    centre: EntrySteps { step: page.step; isFirstStage: page.race.isFirstStage; isOneDay: page.race.stages === 1 }
    body: [
        Item {
            id: room
            anchors { left: parent.left; right: stage.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom }
        },
        EntryStageCard {
            id: stage
            anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
            width: Math.min(Theme.side, page.width * 0.31)     // what is to decide comes first
            race: page.race
        }
    ]
}
