import QtQuick
import Dossard

/// The settings within a career, and the ways out of it.
ManagerPage {
    id: page

    required property CareerSettingsScreen screen
    readonly property Ajustes settings: screen.settings

    manager: screen.manager
    title: Words.of("txtSettings")

    SettingsBoard {
        languages: page.settings.languages
        language: page.settings.language
        onLanguagePicked: index => page.settings.ChangeLanguageDrop(index)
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

        RaceKindSetting { settings: page.settings; onClicked: races.isOpen = true }
        MusicSetting { on: page.settings.isMusicOn; onToggled: page.settings.MusicaOnOff() }
        FanShopSetting { control: page.settings.autoMerch }
        StaffSearchSetting { visible: page.screen.findsStaff; control: page.settings.autoStaff }
    }
    above: RaceKindDialog {
        id: races
        settings: page.settings
    }
}
