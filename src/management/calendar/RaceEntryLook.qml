import QtQuick
import Dossard

/// How the state of the team's entry in a race looks: green where the team rides or may ride, light where the race
/// is still open.
QtObject {
    property int entry      // 0 open, 1 requested, 2 accepted, 3 not entered, 4 not taking part, 5 taking part; 6, 7 only for another division; 8 took part
    readonly property bool isOpen: entry === 0
    readonly property bool isAsked: entry === 1
    readonly property bool isLost: [3, 4, 6, 7].includes(entry)

    readonly property string text: Words.of("txtRaceEntry" + entry)
    readonly property string icon: ["add_circle_outline", "hourglass_top", "check_circle", "block", "remove", "directions_bike", "lock", "lock", "directions_bike"][entry]
    readonly property color color: isOpen ? Theme.text : isLost ? Theme.faint : Theme.good
    readonly property color ground: isOpen ? Theme.raised : isLost ? Theme.card : isAsked ? Theme.mix(Theme.card, Theme.own, 0.35) : Theme.own
    readonly property color edge: isOpen ? Theme.edge : isLost ? Theme.line : Theme.mix(Theme.own, Theme.good, isAsked ? 0.15 : 0.4)
    readonly property color dot: isOpen ? Theme.quiet : isLost ? Theme.line : isAsked ? Theme.mix(Theme.own, Theme.good, 0.35) : Theme.good
}
