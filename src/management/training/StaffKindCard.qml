import QtQuick
import Dossard

/// The staff of one kind, their free places, and the way to somebody new. Hiring is the next step while there
/// is nobody.
Card {
    id: card

    required property StaffScreen screen
    required property int kind          // 1 trainers, 2 mechanics, 3 physios
    required property list<staffMember> members
    readonly property int places: 4     // that are shown; there is no limit

    function hire() { screen.manager.screenWith("OpenHireStaff").OpenHireStaff(kind) }

    caption: Words.of(["txtTrainers", "txtMechanicsOfClub", "txtPhysios"][kind - 1])
    note: members.length

    CardStack {
        spacing: 8

        Repeater {
            model: card.members

            StaffMemberCard {
                width: parent.width
                onRenewed: card.screen.OpenRenewStaff(modelData.code, card.kind)
                onDismissed: card.screen.OpenFireStaff(modelData.code, card.kind)
            }
        }
        Repeater {
            model: Math.max(0, card.places - card.members.length)

            Pressable {
                id: place
                width: parent.width
                height: Theme.isSmall ? 96 : 114
                radius: 10
                spoken: Words.of("txtFreeStaffPlace")
                onClicked: card.hire()

                Rectangle { anchors.fill: parent; radius: place.radius; color: place.hovered ? Theme.line : "transparent"; border.color: Theme.edge }
                Fact { anchors.centerIn: parent; icon: "person_add"; text: Words.of("txtFreeStaffPlace") }
            }
        }
        actions: ActionButton {
            width: parent.width
            kind: card.members.length ? ActionButton.Plain : ActionButton.Next
            icon: "person_add"
            text: Words.of(["txtHireTrainer", "txtHireMechanic", "txtHirePhysio"][card.kind - 1])
            onClicked: card.hire()
        }
    }
}
