import QtQuick
import Dossard

/// All skills of the rider who is chosen for a training.
PanelView {
    id: view

    required property TrainingScreen screen

    panel: screen.skillsTween

    ClubPanelCard {
        title: Words.of("txtAbilities")
        wanted: 860
        onClosed: view.dismiss()

        CardStack {
            RiderSummary { width: parent.width; rider: view.screen.rider }
            Grid {
                id: skills
                width: parent.width
                columns: 2
                rows: 5
                flow: Grid.TopToBottom
                columnSpacing: 2 * Theme.gap

                Repeater {
                    model: view.screen.skills

                    SkillRow {
                        required property riderSkill modelData
                        width: (skills.width - skills.columnSpacing) / 2
                        text: Words.of(modelData.word)
                        value: modelData.value
                        potential: modelData.potential
                    }
                }
            }
        }
    }
}
