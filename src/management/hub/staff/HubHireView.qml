import QtQuick
import Dossard

/// Up to three who would come, each for one season or two.
ManagerPage {
    id: page

    required property StaffCandidatesScreen screen

    manager: screen.manager
    title: Words.of(["txtHireTrainer", "txtHireMechanic", "txtHirePhysio", "txtHireScout", "txtHireDoctor", "txtHirePsychologist"][screen.kind - 1])

    Row {
        id: cards
        anchors.fill: parent
        spacing: Theme.gap

        Repeater {
            model: page.screen.candidates

            Card {
                id: card
                required property staffPerson modelData
                width: (cards.width - 2 * cards.spacing) / 3
                height: cards.height

                CardStack {
                    spacing: Theme.isSmall ? 8 : 20

                    Item {
                        width: parent.width
                        height: who.height
                        CandidateHead {
                            id: who
                            anchors { left: Theme.isSmall ? parent.left : undefined; horizontalCenter: Theme.isSmall ? undefined : parent.horizontalCenter }
                            candidate: card.modelData
                            widest: card.width - 2 * card.padding
                        }
                    }
                    GaugeRow { width: parent.width; stacked: true; text: Words.of("txtStaffSkill"); value: card.modelData.skill }
                    StaffSpeciality { width: parent.width; person: card.modelData }
                    ValueRow { width: parent.width; implicitHeight: 26; text: Words.of("txtSalary"); value: Words.with("txtMoneyPerSeason", card.modelData.salary) }
                    GameText { width: parent.width; wrapMode: Text.Wrap; text: Words.of("txtStaffTask" + page.screen.kind); color: Theme.quiet }

                    actions: Repeater {
                        model: 2
                        ActionButton {
                            required property int index
                            width: parent.width
                            text: index ? Words.of("txtHireTwoSeasons") : Words.of("txtHireOneSeason")
                            usable: index + 1 >= page.screen.shortest
                            reason: Words.of("txtSeasonEndsBefore")
                            onClicked: page.screen.HireStaff(card.modelData.code, index + 1)
                        }
                    }
                }
            }
        }
    }
}
