import QtQuick
import Dossard

/// Where the new team gets its kit.
NewTeamWindow {
    id: view

    title: Words.of("txtTeamKit")
    step: 1
    Keys.forwardTo: studio

    KitStudio {
        id: studio
        anchors.fill: parent
        kit: view.screen.kit
        actions: ActionButton {
            anchors.horizontalCenter: parent.horizontalCenter
            width: Math.min(300, parent.width)
            kind: ActionButton.Next
            icon: "directions_bike"
            text: Words.of("txtOwnRider")
            onClicked: view.screen.AceptarEquipacion()
        }
    }
}
