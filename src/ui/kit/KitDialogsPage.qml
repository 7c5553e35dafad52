import QtQuick
import Dossard

/// What comes up over a screen.
Page {
    id: page

    property bool asking: true

    title: "Dialogs"
    above: [
        GameDialog {
            isOpen: page.asking
            icon: "person_remove"
            title: "Dismiss Aitor Larreta?"
            text: "His contract runs for two more seasons. You pay him 840 k, and he leaves the team at once."
            accept: "Dismiss"
            decline: "Keep him"
            kind: ActionButton.Danger
            onAccepted: page.asking = false
            onDeclined: page.asking = false
        },
        Notice {
            isOpen: true
            icon: "check_circle"
            text: "The contract is signed"
        }
    ]
}
