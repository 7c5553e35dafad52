import QtQuick
import Dossard

/// What the signs over the race mean.
GameDialog {
    id: help

    property var signs: [
        ["touch_app", "txtHelpOrders"],
        ["air", "txtHelpPull"],
        ["timer", "txtHelpHoldGap"],
        ["redo", "txtHelpAnswer"],
        ["south", "txtHelpFallBack"],
        ["shield", "txtHelpCover"],
        ["favorite", "txtHelpStamina"],
        ["bolt", "txtHelpExplosiveness"]
    ]

    title: Words.of("txtHelp")
    kind: ActionButton.Plain
    accept: Words.of("txtRideOn")
    details: Column {
        spacing: 10
        Repeater {
            model: help.signs
            Item {
                id: row
                required property var modelData
                width: parent.width
                height: Math.max(22, words.implicitHeight)
                Icon { id: sign; anchors.left: parent.left; name: row.modelData[0]; size: 22 }
                GameText {
                    id: words
                    anchors { left: sign.right; leftMargin: 14; right: parent.right }
                    wrapMode: Text.Wrap
                    text: Words.of(row.modelData[1])
                    color: Theme.quiet
                    font.pixelSize: Theme.textBody + 1
                }
            }
        }
    }
}
