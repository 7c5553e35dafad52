import QtQuick
import Dossard

/// Stands in for what isn't there: says why, and what to do about it.
Column {
    id: empty

    property string icon: "inbox"   // empty where there is no room for one
    property string title
    property string text
    property string action
    signal acted()

    width: 360
    spacing: Theme.gapSmall

    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        visible: empty.icon
        width: 72
        height: 72
        radius: 36
        color: Theme.raised

        Icon {
            anchors.centerIn: parent
            name: empty.icon
            size: 36
            color: Theme.quiet
        }
    }
    GameText {
        width: parent.width
        topPadding: Theme.gapSmall
        bottomPadding: empty.text ? 0 : Theme.gapSmall
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        visible: text
        text: empty.title
        font.pixelSize: Theme.textLarge
        font.weight: Font.DemiBold
    }
    GameText {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        visible: text
        text: empty.text
        color: Theme.quiet
        bottomPadding: Theme.gapSmall
    }
    ActionButton {
        anchors.horizontalCenter: parent.horizontalCenter
        visible: text
        text: empty.action
        onClicked: empty.acted()
    }
}
