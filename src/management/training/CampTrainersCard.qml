import QtQuick
import Dossard

/// Which of the club's coaches leads the camp.
Card {
    id: card

    required property CampPlan screen
    required property var trainers      // each a `staffMember` or a `staffPerson`

    caption: Words.of("txtTrainer")
    note: screen.trainer || !trainers.length ? "" : Words.of("txtChooseOne")

    EmptyState {
        anchors.centerIn: parent
        width: parent.width
        visible: !card.trainers.length
        icon: "engineering"
        title: Words.of("txtNoCoach")
        text: Words.of("txtNoCoachText")
        action: Words.of("txtStaff")
        onActed: card.screen.OpenCoaches()
    }
    CardStack {
        visible: card.trainers.length       // or it would lie over the way to the staff
        spacing: 8

        Repeater {
            model: card.trainers

            Pressable {
                id: choice
                required property var modelData
                readonly property bool isChosen: modelData.code === card.screen.trainer
                readonly property bool isTaken: modelData.status === 1
                readonly property bool inSeasons: modelData.seasons !== undefined      // and with a speciality

                width: parent.width
                height: (Theme.isSmall ? 70 : 92) + (inSeasons ? 18 : 0)
                radius: 10
                usable: !isTaken && !card.screen.isRunning
                reason: Words.of(isTaken ? "txtStatus1" : "txtCampRuns")
                spoken: modelData.surname
                onClicked: card.screen.SelectTrainerForCamp(modelData.code)

                Rectangle {
                    anchors.fill: parent
                    radius: choice.radius
                    color: choice.isChosen ? Theme.line : choice.hovered ? Theme.hover : "transparent"
                    border { width: choice.isChosen ? 2 : 1; color: choice.isChosen ? Theme.text : choice.usable ? Theme.edge : Theme.line }
                }
                StaffFace {
                    anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.isSmall ? 6 : 10 }
                    opacity: choice.usable || choice.isChosen ? 1 : Theme.faded
                    person: choice.modelData
                }
                Loader {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: 10; rightMargin: 10; bottomMargin: Theme.isSmall ? 3 : 8 }
                    sourceComponent: choice.inSeasons ? speciality : contract

                    Component {
                        id: contract
                        Item {
                            implicitHeight: days.height
                            Fact { id: days; anchors.right: parent.right; icon: "event"; text: Words.with("txtDaysShort", choice.modelData.days) }
                        }
                    }
                    Component {
                        id: speciality
                        StaffSpeciality { person: choice.modelData; isLit: choice.modelData.speciality === card.screen.place.type }
                    }
                }
            }
        }
    }
}
