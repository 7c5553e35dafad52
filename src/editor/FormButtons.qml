import QtQuick
import Dossard

/// The two ways out of a form, for the top bar.
Row {
    id: buttons

    property alias canSave: save.usable
    property alias saving: save.text
    property alias reason: save.reason      // why it can't be saved
    signal discarded()
    signal saved()

    spacing: 12

    ActionButton {
        height: Theme.touch
        text: Words.of("txtCancel")
        onClicked: buttons.discarded()
    }
    ActionButton {
        id: save
        height: Theme.touch
        kind: ActionButton.Next
        icon: "check"
        text: Words.of("txtSave")
        onClicked: buttons.saved()
    }
}
