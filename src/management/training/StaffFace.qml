import QtQuick
import Dossard

/// Face, name, country and skill of somebody of the staff; a sign on the face tells where they are.
Item {
    id: who

    required property var person        // a StaffMember
    property real side: Theme.isSmall ? 40 : 52
    readonly property string sign: ["", person.kind === 4 ? "travel_explore" : "flag", person.kind === 2 ? "build" : "landscape"][person.status] ?? ""

    implicitWidth: 300
    implicitHeight: side

    Portrait {
        id: face
        anchors.left: parent.left
        width: who.side
        height: who.side
        radius: Theme.radiusSmall
        source: who.person.portrait
    }
    Rectangle {
        anchors { horizontalCenter: face.right; verticalCenter: face.bottom; horizontalCenterOffset: -4; verticalCenterOffset: -4 }
        visible: who.sign
        width: 24
        height: 24
        radius: 12
        color: Theme.weak

        Icon { anchors.centerIn: parent; name: who.sign; size: 16; color: Theme.accentInk }
    }
    Column {
        anchors { left: face.right; right: parent.right; leftMargin: 14; verticalCenter: parent.verticalCenter }
        spacing: Theme.isSmall ? 0 : 6

        Item {
            width: parent.width
            height: 22

            GameText {
                anchors { left: parent.left; right: flag.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                text: who.person.firstName + " " + who.person.surname
                fits: true
                font.pixelSize: Theme.textLarge
                font.weight: Font.DemiBold
            }
            Flag {
                id: flag
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                country: who.person.country
            }
        }
        Item {
            width: parent.width
            height: 18

            Gauge {
                anchors { left: parent.left; right: skill.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                value: who.person.skill
            }
            NumberText {
                id: skill
                anchors.right: parent.right
                width: 24
                height: parent.height
                text: who.person.skill
            }
        }
    }
}
