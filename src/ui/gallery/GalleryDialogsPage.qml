import QtQuick
import Dossard

/// What comes up over a screen.
GalleryListPage {
    id: page

    property bool asks: true

    above: [
        GameDialog {
            isOpen: page.asks
            icon: "person_remove"
            title: Words.of("txtQuieresDespedirAEsteCorredor")
            text: page.rider.name + " · " + page.rider.age
            accept: Words.of("txtRelease")
            decline: Words.of("txtCancel")
            kind: ActionButton.Danger
            onAccepted: page.asks = false
            onDeclined: page.asks = false
        },
        Notice {
            isOpen: true
            icon: "error"
            color: Theme.weak
            text: Words.of("txtNoConnection")
        }
    ]
}
