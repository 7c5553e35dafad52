import QtQuick
import Dossard

/// Somebody of the staff, with the contract and what can be done about it.
Card {
    id: card

    required property Staff screen
    readonly property staffPerson person: screen.member     // code 0 while there is nobody
    readonly property string away: person.kind === Staff.Scouting ? "txtScoutAway" : person.kind === Staff.Mechanic && person.status === 2 ? "txtInvestigation" : "txtStatus" + person.status

    EmptyState {
        anchors.centerIn: parent
        width: parent.width
        visible: !card.person.code
        icon: "engineering"
        title: Words.of("txtNoStaff")
        text: Words.of("txtNoStaffText")
    }
    CardStack {
        subject: card.person.portrait
        visible: card.person.code > 0
        spacing: Theme.isSmall ? 8 : 14

        Portrait {
            width: parent.width
            height: 190
            visible: !Theme.isSmall
            radius: Theme.radius
            from: 0.1
            to: 0.94
            source: card.person.portrait
        }
        Item {
            width: parent.width
            height: 42
            RiderName { anchors { left: parent.left; right: flag.left; rightMargin: 8 } height: parent.height; surname: card.person.surname; firstName: card.person.firstName }
            Flag { id: flag; anchors { right: badge.left; rightMargin: 12; verticalCenter: parent.verticalCenter } width: 28; country: card.person.country }
            ValueBadge { id: badge; anchors { right: parent.right; verticalCenter: parent.verticalCenter } value: card.person.skill }
        }
        Item {
            width: parent.width
            height: 32
            visible: card.person.speciality > 0
            StaffSpeciality { anchors { left: parent.left; right: bonus.left; rightMargin: 12 } person: card.person }
            NumberText { id: bonus; anchors.right: parent.right; width: 54; height: parent.height; text: Words.percentChange(card.person.degreePercent); color: Theme.good; font.pixelSize: Theme.textLarge }
        }
        Column {
            width: parent.width
            ValueRow { width: parent.width; implicitHeight: 28; text: Words.of("txtSalary"); value: Words.with("txtMoneyPerSeason", card.person.salary) }
            ValueRow { width: parent.width; implicitHeight: 28; text: Words.of("txtSeasons"); value: card.person.seasons; color: card.person.seasons < 2 ? Theme.weak : Theme.text }
        }
        GameText { width: parent.width; wrapMode: Text.Wrap; text: card.person.kind ? Words.of("txtStaffTask" + card.person.kind) : ""; color: Theme.quiet }
        actions: [
            ActionButton { width: parent.width; visible: !Theme.isSmall; icon: "toll"; text: Words.of("txtImprove"); onClicked: card.screen.OpenInteractStaff() },
            Row {
                width: parent.width
                spacing: 12
                readonly property real rest: width - spacing - (Theme.isSmall ? 56 + spacing : 0)
                ActionButton { width: 56; visible: Theme.isSmall; icon: "toll"; spoken: Words.of("txtImprove"); onClicked: card.screen.OpenInteractStaff() }
                ActionButton {
                    width: parent.rest * 0.48
                    kind: ActionButton.Danger
                    text: Words.of("txtDismiss")
                    usable: card.person.status === 0
                    reason: Words.of(card.away)
                    onClicked: card.screen.OpenDespedir()
                }
                ActionButton {
                    width: parent.rest * 0.52
                    kind: ActionButton.Next
                    text: Words.of("txtRenew")
                    usable: card.person.seasons < 2
                    reason: Words.of("txtRenewInLastSeason")
                    onClicked: card.screen.OpenRenewStaff()
                }
            }
        ]
    }
}
