import QtQuick
import Dossard

/// What every settings page shows: its `SettingRow`s over its `actions`, and beside them the languages.
///
///     SettingsBoard {
///         languages: settings.languages
///         language: settings.language
///         onLanguagePicked: index => settings.ChangeLanguageDrop(index)
///         actions: ActionButton { … }
///
///         MusicSetting { on: settings.isMusicOn; onToggled: settings.MusicaOnOff() }
///     }
Item {
    id: board

    property alias languages: choice.languages
    property alias language: choice.proposed        // the index of the one in use
    property alias actions: stack.actions
    default property alias rows: stack.content
    signal languagePicked(int index)

    anchors.fill: parent

    Card {
        id: switches
        anchors { left: parent.left; top: parent.top }
        width: Theme.isSmall ? 340 : 440
        height: Math.max(choice.height, Math.min(stack.implicitHeight + 2 * padding, parent.height))
        padding: Theme.gapLarge

        CardStack {
            id: stack
            spacing: Theme.gapLarge
        }
    }
    LanguageChoice {
        id: choice
        anchors { left: switches.right; leftMargin: Theme.gap; right: parent.right; top: parent.top }
        height: Theme.isSmall ? parent.height : implicitHeight
        isSetting: true
        columns: Theme.isSmall ? 4 : 3
        onPicked: index => board.languagePicked(index)
    }
}
