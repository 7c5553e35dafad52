import QtQuick
import Dossard

/// What a collected training did, skill by skill, and why it did so much or so little.
PanelView {
    id: view

    required property trainingResult result

    ClubPanelCard {
        title: Words.of("txtTrainingResult")
        wanted: 860
        onClosed: view.dismiss()

        CardStack {
            Item {
                width: parent.width
                height: who.height

                RiderSummary {
                    id: who
                    anchors { left: parent.left; right: rise.left; rightMargin: rise.visible ? Theme.gap : 0 }
                    rider: view.result.rider
                }
                Row {
                    id: rise
                    anchors { right: parent.right; top: parent.top; topMargin: 4 }
                    visible: view.result.hasRisen
                    width: visible ? implicitWidth : 0
                    spacing: 4

                    Icon { name: "keyboard_double_arrow_up"; size: 28; color: Theme.good }
                    GameText { anchors.verticalCenter: parent.verticalCenter; text: Math.floor(view.result.averageBefore); color: Theme.quiet; font.pixelSize: Theme.textTitle }
                }
            }
            Item {
                width: parent.width
                height: Math.max(gains.height, why.height)

                Column {
                    id: gains
                    anchors { left: parent.left; right: why.left; rightMargin: 2 * Theme.gap }

                    Repeater {
                        model: view.result.skills

                        SkillGainRow {
                            required property trainedSkill modelData
                            width: gains.width
                            skill: modelData
                        }
                    }
                }
                Column {
                    id: why
                    anchors.right: parent.right
                    width: 200
                    spacing: 6

                    SectionTitle { width: parent.width; text: Words.with("txtFact", Words.of("txtEfficiency"), Words.percent(view.result.efficiency)) }
                    Repeater {
                        model: [["txtAge", view.result.age], ["txtSpeciality", view.result.speciality], ["txtPotential", view.result.potential]]

                        GaugeRow {
                            required property var modelData
                            width: why.width
                            stacked: true
                            text: Words.of(modelData[0])
                            value: modelData[1]
                            number: Words.percent(modelData[1])
                        }
                    }
                }
            }
            actions: ActionButton {
                anchors.right: parent.right
                width: Math.max(200, implicitWidth)
                kind: ActionButton.Next
                text: Words.of("txtContinue")
                onClicked: view.dismiss()
            }
        }
    }
}
