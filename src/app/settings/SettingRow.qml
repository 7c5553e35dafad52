import QtQuick
import Dossard

/// Something that the game does by itself, or doesn't. Shows its `control`, the engine's ToggleValue. Without
/// one it shows `on`, and the owner changes that when `toggled` tells to.
Item {
    id: setting

    property string icon
    property string title
    property string text
    property alias control: toggle.control
    property alias on: toggle.on
    signal toggled()

    width: parent?.width ?? 0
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
            wrapMode: Text.Wrap
            text: setting.title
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
        anchors { right: parent.right; top: parent.top; topMargin: -4 }
        spoken: setting.title
        onToggled: setting.toggled()
    }
}
