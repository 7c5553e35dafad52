import QtQuick
import Dossard

/// The last page: what gives the team wings on this stage, and the start.
EntryPage {
    id: page

    required property StageBonusScreen screen

    race: screen.race
    title: Words.of("txtStageBonus")
    step: 5

    Column {
        anchors.fill: parent
        spacing: Theme.gap

        Repeater {
            model: [[0], [1], [0, 1]]
            BonusChoice {
                required property int index
                required property var modelData
                width: parent.width
                height: (parent.height - 2 * Theme.gap) / 3
                bonuses: modelData.map(place => page.screen.drawn[place])
                effects: modelData.map(place => page.screen.effects[place])
                gains: page.screen.gains.filter(gain => modelData.length === 1 && gain.bonus === bonuses[0])
                tokens: modelData.length > 1 ? page.screen.doublePrice || (usable ? 0 : page.screen.tokensForBoth) : 0
                usable: modelData.length === 1 || page.screen.manager.tokens >= page.screen.tokensForBoth
                reason: Words.of("txtNotEnoughTokens")
                isChosen: page.screen.bonus === index
                onClicked: page.screen.SelectBonus(index)
            }
        }
    }

    actions: [
        ActionButton {
            width: parent.width
            icon: "fast_forward"
            text: Words.of(page.race.stages > 1 ? "txtSimulateStage" : "txtSimulateRace")
            usable: !page.screen.isStarting
            onClicked: page.screen.StartSimulation()
        },
        ActionButton {
            width: parent.width
            kind: ActionButton.Next
            icon: "directions_bike"
            text: Words.of(page.race.stages > 1 ? "txtRideStage" : "txtRideRace")
            usable: !page.screen.isStarting
            onClicked: page.screen.StartRace()
        }
    ]
}
