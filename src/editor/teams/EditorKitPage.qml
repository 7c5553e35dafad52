import QtQuick
import Dossard

/// A team's kit on the drawing table, worn by its own riders.
Page {
    id: page

    required property EditorControl screen

    title: Words.of("txtTeamKit")
    canGoBack: false
    Keys.forwardTo: studio

    KitStudio {
        id: studio
        anchors.fill: parent
        kit: page.screen.teams.kit
        actions: Row {
            anchors { left: parent.left; right: parent.right }
            spacing: 12
            ActionButton {
                width: (parent.width - 12) * 0.46
                text: Words.of("txtCancel")
                onClicked: page.screen.Back()
            }
            ActionButton {
                width: (parent.width - 12) * 0.54
                kind: ActionButton.Next
                icon: "check"
                text: Words.of("txtAccept")
                onClicked: page.screen.teams.AceptarCambiosEquipacion()
            }
        }
    }
}
