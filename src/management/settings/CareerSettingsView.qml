import QtQuick
import Dossard

/// The settings within a career, and the ways out of it.
ManagerPage {
    id: page

    title: Words.of("txtSettings")

    Card {
        id: switches
        anchors { left: parent.left; top: parent.top }
        width: Theme.isSmall ? 340 : 440
        height: language.height
        padding: Theme.gapLarge

        CardStack {
            spacing: Theme.gapLarge

            actions: [
                ActionButton {
                    width: parent.width
                    icon: "swap_horiz"
                    text: Words.of("txtOtherCareers")
                    onClicked: page.manager.SwitchGame()
                },
                ActionButton {
                    width: parent.width
                    icon: "power_settings_new"
                    text: Words.of("txtQuitGame")
                    onClicked: page.manager.QuitGame()
                }
            ]
        }
    }
    LanguageChoice {
        id: language
        anchors { left: switches.right; leftMargin: Theme.gap; right: parent.right; top: parent.top }
        height: Theme.isSmall ? parent.height : implicitHeight
        isSetting: true
        columns: Theme.isSmall ? 4 : 3
        languages: page.screen.settings.languages
        proposed: page.screen.settings.language
        onPicked: index => page.screen.settings.ChangeLanguageDrop(index)
    }
}
