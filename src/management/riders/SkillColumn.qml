import QtQuick
import Dossard

/// The ten skills of a rider, one below the other. With a height of its own the rows share it.
Column {
    id: rows

    required property list<riderSkill> skills
    property real rowHeight: 0

    Repeater {
        model: rows.skills

        SkillRow {
            required property riderSkill modelData

            width: rows.width
            height: rows.rowHeight || implicitHeight
            text: Words.of(modelData.word)
            value: modelData.value
            potential: modelData.potential
        }
    }
}
