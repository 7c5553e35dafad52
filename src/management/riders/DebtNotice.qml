import QtQuick
import Dossard

/// Stands below a price that leads into debt: what comes of it, or what is missing if the club couldn't pay it back.
LockNotice {
    required property Desk manager
    required property int cost
    readonly property string missing: manager.money && manager.tokens >= 0 ? manager.missingFor(cost) : ""      // asked anew when they change

    visible: missing || (manager.money && manager.leadsIntoDebt(cost))
    text: missing ? Words.with("txtFact", Words.of("txtMissing"), missing) : Words.of(manager.debtText)
}
