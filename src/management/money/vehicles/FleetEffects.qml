import QtQuick
import Dossard

/// What a line of vehicles does for the riders, side by side.
Row {
    id: effects

    required property fleetLevel fleet

    spacing: Theme.gap

    Repeater {
        model: 3
        GaugeRow {
            required property int index
            readonly property var effect: [
                ["txtRecovery", effects.fleet.recovery * 10, effects.fleet.recovery + "/10"],
                ["txtTiredness", effects.fleet.fatigue * 4, Words.percentChange(-effects.fleet.fatigue)],
                ["txtSatisfaction", effects.fleet.satisfaction * 4, Words.percentChange(effects.fleet.satisfaction)]
            ][index]

            width: (effects.width - 2 * effects.spacing) / 3
            stacked: true
            text: Words.of(effect[0])
            value: effect[1]
            number: effect[2]
        }
    }
}
