import QtQuick
import Dossard

/// What a camp did for one skill of a rider, with a sign if it reached a new whole point by that.
Item {
    id: cell

    required property trainedSkill skill
    readonly property bool isNarrow: width < 150

    PotentialGauge {
        visible: !cell.isNarrow
        anchors { left: parent.left; right: figure.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
        value: cell.skill.value
        potential: cell.skill.potential
        gained: cell.skill.gain
    }
    SkillPoints {
        id: figure
        anchors { right: gain.left; verticalCenter: parent.verticalCenter }
        skill: cell.skill
    }
    NumberText {
        id: gain
        anchors { right: sign.left; rightMargin: 2; verticalCenter: parent.verticalCenter }
        width: cell.isNarrow ? 48 : 58
        text: Words.change(cell.skill.gain, 2)
        color: Theme.good
        font.pixelSize: cell.isNarrow ? Theme.textBody : Theme.textLarge
        font.weight: Font.Bold
    }
    Icon {
        id: sign
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        opacity: cell.skill.isNewPoint ? 1 : 0
        name: "keyboard_double_arrow_up"
        size: cell.isNarrow ? 18 : 22
        color: Theme.good
    }
}
