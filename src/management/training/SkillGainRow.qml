import QtQuick
import Dossard

/// A skill that is trained: its value in front of its potential, and what the training brings, quietly while that
/// is only a plan.
Item {
    id: row

    required property trainedSkill skill
    property bool isPlan: false

    implicitWidth: 400
    implicitHeight: Theme.isSmall ? 26 : isPlan ? 38 : 48

    TightText {
        id: label
        anchors.left: parent.left
        width: Math.min(150, parent.width * 0.34)
        height: parent.height
        text: Words.of(row.skill.word)
        font.pixelSize: row.isPlan || Theme.isSmall ? Theme.textBody : Theme.textLarge
    }
    PotentialGauge {
        anchors { left: label.right; right: figure.left; leftMargin: 12; rightMargin: 12; verticalCenter: parent.verticalCenter }
        thickness: row.isPlan ? 6 : 8
        value: row.skill.value
        potential: row.skill.potential
        gained: row.isPlan ? 0 : row.skill.gain
    }
    SkillPoints {
        id: figure
        anchors { right: gain.left; verticalCenter: parent.verticalCenter }
        skill: row.skill
    }
    NumberText {
        id: gain
        anchors.right: parent.right
        width: row.isPlan ? 56 : 68
        height: parent.height
        text: Words.change(row.skill.gain, 2)
        color: row.isPlan ? Theme.quiet : Theme.good
        font.pixelSize: row.isPlan ? Theme.textBody : Theme.textLarge
        font.weight: row.isPlan ? Font.Normal : Font.Bold
    }
}
