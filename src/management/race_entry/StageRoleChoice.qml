import QtQuick
import Dossard

/// One role on offer: what it means, or why it can't be had.
Pressable {
    id: choice

    required property roleOffer offer
    property bool isChosen: false

    height: 52
    radius: 10
    usable: !offer.isLocked
    reason: offer.holder || Words.of("txtThreeAtMost")
    spoken: name.text

    Rectangle {
        anchors.fill: parent
        radius: choice.radius
        color: choice.isChosen ? Theme.line : choice.hovered ? Theme.hover : Theme.well
        border { width: choice.isChosen ? 2 : 1; color: choice.isChosen ? Theme.text : Theme.line }
    }
    SymbolPicture {
        id: sign
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        width: 26
        folder: "UI/Roles/"
        number: choice.offer.role
        color: choice.usable ? Theme.text : Theme.faint
    }
    Column {
        anchors { left: sign.right; leftMargin: 14; right: mood.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        GameText {
            id: name
            width: parent.width
            text: Words.of("txtRaceRole" + choice.offer.role)
            color: choice.usable ? Theme.text : Theme.faint
            font.pixelSize: Theme.textLarge
            font.weight: Font.DemiBold
        }
        GameText {
            width: parent.width
            text: choice.usable ? Words.of("txtRaceRoleText" + choice.offer.role) : choice.reason
            color: choice.usable ? Theme.quiet : Theme.faint
            font.pixelSize: Theme.textSmall + 1
        }
    }
    MoodSign {
        id: mood
        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        visible: choice.usable
        mood: choice.offer.mood
    }
    Icon {
        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        visible: !choice.usable
        name: "lock"
        size: 22
        color: Theme.faint
    }
}
