import QtQuick
import Dossard

/// Nothing to ride right now: why, and what can be done. The player's own riders wait meanwhile.
Item {
    id: pause

    required property KitDesign kit
    property alias icon: note.icon
    property alias title: note.title
    property alias text: note.text
    property alias action: note.action
    signal acted()

    LeagueScene {
        anchors.fill: parent
        type: 5
        share: 0.6

        KitBunch { anchors.fill: parent; kit: pause.kit }
    }
    Rectangle { anchors.fill: parent; radius: Theme.radius; color: Theme.shade }
    SoftShadow { anchors.fill: card }
    Card {
        id: card
        anchors.centerIn: parent
        width: Math.min(440, parent.width)
        height: note.height + 40

        EmptyState {
            id: note
            anchors.centerIn: parent
            onActed: pause.acted()
        }
    }
}
