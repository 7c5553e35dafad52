import QtQuick
import Dossard

/// Somebody of the staff who can travel to the race.
Pressable {
    id: choice

    property var person
    property bool isChosen: false

    height: Theme.isSmall ? 52 : 76
    radius: 10
    spoken: person.firstName + " " + person.surname
    Accessible.role: Accessible.CheckBox
    Accessible.checked: isChosen

    Rectangle {
        anchors.fill: parent
        radius: choice.radius
        color: choice.isChosen ? Theme.raised : choice.hovered ? Theme.hover : Theme.card
        border { width: choice.isChosen ? 2 : 1; color: choice.isChosen ? Theme.text : Theme.line }
    }
    Portrait {
        id: face
        anchors { left: parent.left; leftMargin: Theme.gapSmall; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 36 : 52
        height: width
        source: choice.person.portrait

        EntryTick {
            anchors { right: parent.right; bottom: parent.bottom; margins: -5 }
            scale: 0.7
            visible: choice.isChosen
            on: true
        }
    }
    GameText {
        id: name
        anchors { left: face.right; leftMargin: 10; right: Theme.isSmall ? parent.right : effect.left; rightMargin: Theme.gapSmall; top: parent.top; topMargin: Theme.isSmall ? 7 : 16 }
        text: choice.person.firstName + " " + choice.person.surname
        fits: true
        font.weight: Font.DemiBold
    }
    NumberText {
        id: effect
        anchors { right: parent.right; rightMargin: 10; bottom: name.bottom }
        visible: !Theme.isSmall
        text: choice.person.effect
        color: Theme.good
    }
    GameText {
        anchors { left: name.left; verticalCenter: days.verticalCenter }
        visible: Theme.isSmall
        text: choice.person.effect
        color: Theme.good
        font.pixelSize: Theme.textSmall + 1
        font.weight: Font.DemiBold
    }
    Gauge {
        anchors { left: name.left; right: parent.right; rightMargin: 76; verticalCenter: days.verticalCenter }
        visible: !Theme.isSmall
        value: choice.person.skill
    }
    Fact {
        id: days
        visible: choice.person.days > 0
        anchors { right: parent.right; rightMargin: 10; bottom: parent.bottom; bottomMargin: Theme.isSmall ? 6 : 15 }
        icon: choice.person.endsSoon ? "autorenew" : "schedule"
        text: Words.with("txtDaysShort", choice.person.days)
        color: choice.person.endsSoon ? Theme.weak : Theme.quiet
    }
}
