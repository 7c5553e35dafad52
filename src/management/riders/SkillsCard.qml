import QtQuick
import Dossard

/// The ten skills of a rider, over the whole height of the card.
Card {
    id: card

    property alias skills: rows.skills

    implicitHeight: 10 * 28 + Theme.gap + 22 + Theme.gap
    caption: Words.of("txtAbilities")
    note: Words.of("txtNowPotential")

    SkillColumn {
        id: rows
        width: parent.width
        rowHeight: parent.height / 10
        skills: []
    }
}
