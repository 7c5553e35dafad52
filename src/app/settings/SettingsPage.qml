import QtQuick
import Dossard

/// The settings before a career is chosen.
Page {
    id: page

    required property Ajustes settings
    property Share invitation

    title: Words.of("txtSettings")

    SettingsBoard {
        languages: page.settings.languages
        language: page.settings.language
        onLanguagePicked: index => page.settings.ChangeLanguageDrop(index)
        actions: ActionButton {
            id: invite
            width: parent.width
            visible: page.invitation?.isOffered ?? false
            icon: "group_add"
            text: Words.of("txtInvite")
            onClicked: if (!page.invitation.share()) TopLayer.explain(invite, Words.of("txtNoProgram"))
        }

        RaceKindSetting { settings: page.settings; onClicked: races.isOpen = true }
        MusicSetting { on: page.settings.isMusicOn; onToggled: page.settings.MusicaOnOff() }
        FanShopSetting { control: page.settings.autoMerch }
        StaffSearchSetting {
            title: Words.of("txtAutoStaff") + " (" + Words.of("txtFromHub") + ")"
            control: page.settings.autoStaff
        }
    }
    above: RaceKindDialog {
        id: races
        settings: page.settings
    }
}
