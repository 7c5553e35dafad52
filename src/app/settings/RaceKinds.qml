import QtQuick
import Dossard

/// The three ways to ride a road race, the usual one first. `groups` is how the field looks after a few hours.
QtObject {
    readonly property var all: [
        { title: Words.of("txtRaceLive"), text: Words.of("txtRaceLiveText"), stops: false, attacks: 2, groups: [3, 1, 34, 7] },
        { title: Words.of("txtRaceCalm"), text: Words.of("txtRaceCalmText"), stops: true, attacks: 1, groups: [2, 44] },
        { title: Words.of("txtRaceWild"), text: Words.of("txtRaceWildText"), stops: true, attacks: 3, groups: [2, 4, 3, 9, 5, 11, 4, 6, 3] }
    ]
}
