import QtQuick
import Dossard

/// One of several choices. If it can't be had now, it shows a lock, and says why when it's pressed.
Pressable {
    id: choice

    property string text
    property bool isChosen: false

    implicitHeight: Theme.touch
    usable: !reason
    spoken: text
    Accessible.role: Accessible.RadioButton
    Accessible.checkable: true
    Accessible.checked: isChosen

    ChoiceGround { owner: choice }
    TightText {
        anchors { left: parent.left; leftMargin: 12; right: lock.visible ? lock.left : parent.right; rightMargin: lock.visible ? 4 : 12; verticalCenter: parent.verticalCenter }
        text: choice.text
        wrapMode: Text.Wrap
        maximumLineCount: 2
        lineHeight: 0.9
        color: !choice.usable ? Theme.faint : choice.isChosen ? Theme.text : Theme.quiet
        font.weight: Font.Medium
    }
    Icon {
        id: lock
        anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
        visible: !choice.usable
        name: "lock"
        size: 16
        color: Theme.faint
    }
}
