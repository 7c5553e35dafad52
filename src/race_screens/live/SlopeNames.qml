import QtQuick
import Dossard

/// What kinds of road are called by their slope: "< −5%", "−5 … −2%" and so on to "> 10%".
QtObject {
    required property var between       // the first and the last percent of each kind, but for the outer two
    readonly property var names: [
        leftToRight("< " + Words.percent(between[0][0])),
        ...between.map(([from, to]) => leftToRight(Words.number(from) + " … " + Words.percent(to))),
        leftToRight("> " + Words.percent(between[between.length - 1][1]))
    ]

    function leftToRight(text) { return "\u2066" + text + "\u2069" }     // in every language
}
