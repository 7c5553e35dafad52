import QtQuick
import Dossard

/// A place in the staff: who has it, or the way to somebody new.
Pressable {
    id: place

    property var person                 // a StaffPerson, or null
    property bool isChosen: false

    radius: 10
    spoken: person ? person.firstName + " " + person.surname : Words.of("txtFreeStaffPlace")

    Rectangle {
        anchors.fill: parent
        radius: place.radius
        color: place.isChosen || place.hovered ? Theme.line : place.person ? Theme.raised : "transparent"
        border { width: place.isChosen ? 2 : place.person ? 0 : 1; color: place.isChosen ? Theme.text : Theme.edge }
    }
    Fact { anchors.centerIn: parent; widest: parent.width - 8; visible: !place.person; icon: "person_add"; text: Words.of("txtFreeStaffPlace") }
    Loader {
        anchors { fill: parent; leftMargin: 10; rightMargin: 12 }
        active: !!place.person
        sourceComponent: Item {
            readonly property bool isHigh: height > 84
            readonly property bool hasFace: width > 120     // on the smallest phones, the name needs its place

            Portrait { id: face; anchors { left: parent.left; verticalCenter: parent.verticalCenter } visible: parent.hasFace; width: !visible ? 0 : Theme.isSmall ? 40 : 56; height: width; radius: Theme.radiusSmall; source: place.person.portrait }
            RiderName {
                id: name
                anchors { left: face.right; leftMargin: parent.hasFace ? 10 : 0; right: skill.left; rightMargin: 4; verticalCenter: parent.verticalCenter; verticalCenterOffset: more.visible ? -18 : 0 }
                height: 40
                surname: place.person.surname
                firstName: place.person.firstName
            }
            NumberText { id: skill; anchors { right: parent.right; verticalCenter: name.verticalCenter } text: place.person.skill; font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
            StaffSpeciality { id: more; anchors { left: name.left; right: parent.right; top: name.bottom; topMargin: 4 } visible: parent.isHigh && speciality > 0; person: place.person }
        }
    }
}
