import QtQuick
import Dossard

/// Today's three candidates, from the cheapest to the best.
ManagerPage {
    id: page

    required property HireStaffScreen screen

    manager: screen.manager
    title: Words.of(["txtHireTrainer", "txtHireMechanic", "txtHirePhysio"][screen.kind - 1])

    GameText {
        id: task
        width: parent.width
        text: Words.of(["txtCoachHelp", "txtMechanicHelp", "txtStaffTask3"][page.screen.kind - 1])
        fits: true
        color: Theme.quiet
        font.pixelSize: Theme.isSmall ? Theme.textBody : Theme.textLarge
    }
    Row {
        id: cards
        anchors { fill: parent; topMargin: task.height + Theme.gapSmall }
        spacing: Theme.gap

        Repeater {
            model: 3

            Item {
                id: place
                required property int index
                readonly property int level: index + 1
                readonly property var candidate: Array.from(page.screen.candidates).find(one => one.level === level)

                width: (cards.width - 2 * cards.spacing) / 3
                height: cards.height

                Loader {
                    anchors.fill: parent
                    active: place.candidate !== undefined
                    sourceComponent: CandidateCard { screen: page.screen; candidate: place.candidate }
                }
                EmptyState {
                    anchors.centerIn: parent
                    width: parent.width
                    visible: !place.candidate
                    icon: "how_to_reg"
                    title: Words.of("txtHired")
                    text: Words.of("txtHiredText")
                }
            }
        }
    }
}
