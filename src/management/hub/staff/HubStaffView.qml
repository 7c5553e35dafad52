import QtQuick
import Dossard

/// The club's staff of six kinds, beside the card of the chosen one. A free place leads to somebody new.
ManagerPage {
    id: page

    required property Staff screen
    readonly property var kinds: [["timer", "txtTrainers"], ["build", "txtMechanicsOfClub"], ["healing", "txtPhysios"],
                                  ["travel_explore", "txtScout"], ["local_hospital", "txtDoctor"], ["mood", "txtPsychologist"]]

    manager: screen.manager
    title: Words.of("txtStaff")
    above: [
        HubStaffRenewalDialog { screen: page.screen },
        StaffDismissalDialog {
            panel: page.screen.fireTween
            member: page.screen.member
            onAccepted: page.screen.DespedirStaff()
        },
        BoostPanel {
            panel: page.screen.interactTween
            person: page.screen.member
            options: page.screen.options
            tokens: page.manager.tokens
            onTaken: option => page.screen.MejorarHabilidades(option)
        }
    ]

    Grid {
        id: grid
        readonly property real lower: Theme.isSmall ? 106 : 148       // the row of single places

        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: detail.left; rightMargin: Theme.gap }
        columns: 3
        spacing: Theme.gap

        Repeater {
            model: page.kinds

            Card {
                id: box
                required property int index
                required property var modelData
                readonly property var members: Array.from(page.screen.members).filter(one => one.kind === index + 1)
                readonly property int places: page.screen.places[index]

                width: (grid.width - 2 * grid.spacing) / 3
                height: index < 3 ? grid.height - grid.lower - grid.spacing : grid.lower
                padding: Theme.isSmall ? 8 : 12
                caption: Words.of(modelData[1])

                Column {
                    id: column
                    anchors.fill: parent
                    spacing: Theme.isSmall ? 4 : 8

                    Repeater {
                        model: Math.min(box.places, box.members.length + 1)
                        StaffPlace {
                            required property int index
                            width: column.width
                            height: (column.height - (box.places - 1) * column.spacing) / box.places
                            person: box.members[index] ?? null
                            isChosen: person !== null && person.code === page.screen.member.code && box.index + 1 === page.screen.member.kind
                            onClicked: person ? page.screen.OpenStaff(person.kind, person.code) : page.manager.screenWith("ShowStaffToHire").ShowStaffToHire(box.index + 1)
                        }
                    }
                }
            }
        }
    }
    HubStaffCard {
        id: detail
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        screen: page.screen
        caption: page.screen.member.code ? Words.of(["txtTrainer", "txtMechanic", "txtPhysio", "txtScout", "txtDoctor", "txtPsychologist"][page.screen.member.kind - 1]) : ""
    }
}
