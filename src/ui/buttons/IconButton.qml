import QtQuick
import Dossard

/// A round button with an icon. `news` counts what waits behind it.
Pressable {
    id: button

    property string icon
    property int news: 0
    property bool raised: false

    acts: true
    implicitWidth: Theme.touch
    implicitHeight: Theme.touch
    radius: width / 2
    countsOnce: !/^(chevron|keyboard_arrow)_/.test(icon)

    Rectangle {
        anchors.fill: parent
        radius: button.radius
        color: button.down ? Theme.line : button.raised || button.hovered ? Theme.raised : "transparent"
    }
    Icon {
        anchors.centerIn: parent
        name: button.icon
        color: button.usable ? Theme.text : Theme.faint
    }
    CountBadge {
        anchors { right: parent.right; top: parent.top; topMargin: 2 }
        count: button.news
    }
}
