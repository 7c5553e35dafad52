import QtQuick
import Dossard

/// Shows a rider's role, and whether he likes it; a press offers the others.
Pressable {
    id: button

    property int role           // 1 to 5; 0 until he has one
    property real mood

    implicitWidth: 196
    implicitHeight: Math.max(44, Theme.reach)
    radius: 10
    activeFocusOnTab: false
    spoken: name.text

    Rectangle {
        anchors { fill: parent; topMargin: 2; bottomMargin: 2 }
        radius: button.radius
        color: button.hovered ? Theme.hover : Theme.well
        border.color: Theme.line
    }
    SymbolPicture {
        id: sign
        anchors { left: parent.left; leftMargin: Theme.isSmall ? 5 : 10; verticalCenter: parent.verticalCenter }
        visible: button.role > 0
        folder: "UI/Roles/"
        number: Math.max(1, button.role)
    }
    GameText {
        id: name
        anchors { left: sign.right; leftMargin: Theme.isSmall ? 4 : 8; right: face.visible ? face.left : face.right; rightMargin: Theme.isSmall ? 2 : 4; verticalCenter: parent.verticalCenter }
        text: Words.of(button.role ? "txtRaceRole" + button.role : "txtRole")
        color: button.role ? Theme.text : Theme.weak
        fits: true
        font { weight: Font.Medium; letterSpacing: Theme.isSmall && !LayoutMirroring.enabled ? -0.4 : 0 }
    }
    MoodSign {
        id: face
        anchors { right: arrow.visible ? arrow.left : parent.right; rightMargin: arrow.visible ? 0 : 4; verticalCenter: parent.verticalCenter }
        visible: mood
        mood: button.mood
        showsNumber: false
    }
    Icon {
        id: arrow
        visible: !Theme.isSmall
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        name: "expand_more"
        size: 20
        color: Theme.quiet
    }
}
