import QtQuick
import Dossard

/// The save slots under the game's name.
FocusScope {
    id: page

    required property GameSelection screen

    GameLogo {
        id: logo
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.isSmall ? 14 : 36 }
        size: Theme.isSmall ? 24 : 40
    }
    Row {
        id: cards
        readonly property real room: (page.width - 2 * Theme.margin + spacing) / Math.max(1, slots.count) - spacing

        anchors { horizontalCenter: parent.horizontalCenter; top: logo.bottom; bottom: parent.bottom; topMargin: Theme.isSmall ? 14 : 36; bottomMargin: Theme.isSmall ? Theme.margin : 60 }
        spacing: 1.5 * Theme.gap

        Repeater {
            id: slots
            model: page.screen.games

            SaveSlot {
                width: Math.min(376, cards.room)
                height: cards.height
                isFirstStep: index === 0 && !page.screen.hasCareers
                onContinued: page.screen.StartMyGameDelay(code)
                onBegun: page.screen.NewGame(code)
                onDeleted: page.screen.OpenDeleteConfirmation(code)
            }
        }
    }
    ActionButton {
        anchors { right: settings.left; rightMargin: 12; top: settings.top }
        height: Theme.touch
        icon: "edit"
        text: Words.of("txtGameWorlds")
        onClicked: page.screen.EditDatabase()
    }
    IconButton {
        id: settings
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        raised: true
        icon: "settings"
        spoken: Words.of("txtSettings")
        onClicked: page.screen.Ajustes()
    }
}
