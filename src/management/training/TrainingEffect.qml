import QtQuick
import Dossard

/// What the chosen training works on, and how well it suits the rider.
Item {
    id: effect

    required property TrainingScreen screen

    implicitHeight: Math.max(column.height, ring.height)

    Column {
        id: column
        anchors { left: parent.left; right: ring.left; rightMargin: Theme.isSmall ? Theme.gap : 2 * Theme.gap }

        GameText {
            width: parent.width
            visible: !Theme.isSmall
            text: effect.screen.training > 0 ? Words.of("txtTrainingText" + effect.screen.training) : ""
            wrapMode: Text.Wrap
            color: Theme.quiet
            bottomPadding: 8
        }
        Repeater {
            model: effect.screen.trained

            SkillGainRow {
                required property trainedSkill modelData
                width: column.width
                skill: modelData
                isPlan: true
            }
        }
    }
    PercentRing {
        id: ring
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 92 : 140
        thickness: Theme.isSmall ? 6 : 9
        value: effect.screen.efficiency
        text: Words.of("txtEfficiency")
    }
}
