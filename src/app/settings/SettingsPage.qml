import QtQuick
import Dossard

/// The settings: what the game does by itself, and the language. `settings` is an `Ajustes`, `invitation` a
/// `Share`.
Page {
    id: page

    required property var settings
    property var invitation

    component Setting: Item {
        id: setting

        property string icon
        property string title
        property string text
        property alias control: toggle.control
        property alias on: toggle.on
        signal toggled()

        width: parent.width
        height: Math.max(texts.height, Theme.touch)

        Icon {
            id: mark
            anchors { left: parent.left; top: parent.top; topMargin: 2 }
            name: setting.icon
            color: toggle.on ? Theme.accent : Theme.faint
        }
        Column {
            id: texts
            anchors { left: mark.right; leftMargin: 14; right: toggle.left; rightMargin: Theme.gap }
            spacing: 3

            GameText {
                width: parent.width
                text: setting.title
                fits: true
                font.pixelSize: Theme.textLarge
                font.weight: Font.DemiBold
            }
            GameText {
                width: parent.width
                wrapMode: Text.Wrap
                text: setting.text
                color: Theme.quiet
                lineHeight: 1.1
            }
        }
        ToggleSwitch {
            id: toggle
            anchors { right: parent.right; top: parent.top; topMargin: -7 }
            spoken: setting.title
            onToggled: setting.toggled()
        }
    }

    title: Words.of("txtSettings")

    Card {
        id: switches
        anchors { left: parent.left; top: parent.top }
        width: Theme.isSmall ? 340 : 440
        height: language.height
        padding: Theme.gapLarge

        CardStack {
            spacing: Theme.gapLarge

            Setting {
                icon: on ? "music_note" : "music_off"
                title: Words.of("txtMusic")
                text: Words.of("txtMusicText")
                on: page.settings.isMusicOn
                onToggled: page.settings.MusicaOnOff()
            }
            Setting {
                icon: "storefront"
                title: Words.of("txtAutoMerch")
                text: Words.of("txtAutoMerchText")
                control: page.settings.autoMerch
            }
            Setting {
                icon: "badge"
                title: Words.of("txtAutoStaff")
                text: Words.of("txtAutoStaffText")
                control: page.settings.autoStaff
            }

            actions: ActionButton {
                id: invite
                width: parent.width
                visible: page.invitation
                icon: "group_add"
                text: Words.of("txtInvite")
                onClicked: if (!page.invitation.share()) TopLayer.explain(invite, Words.of("txtNoProgram"))
            }
        }
    }
    LanguageChoice {
        id: language
        anchors { left: switches.right; leftMargin: Theme.gap; right: parent.right; top: parent.top }
        height: Theme.isSmall ? parent.height : implicitHeight
        isSetting: true
        columns: Theme.isSmall ? 4 : 3
        languages: page.settings.languages
        proposed: page.settings.language
        onPicked: index => page.settings.ChangeLanguageDrop(index)
    }
}
