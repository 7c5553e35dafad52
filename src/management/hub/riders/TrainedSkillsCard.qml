import QtQuick
import Dossard

/// What a rider can do and trains, over the whole height of the card.
Card {
    id: card

    property alias skills: rows.skills
    property alias trained: rows.trained
    signal chosen(int index)

    implicitHeight: 10 * Math.ceil(Theme.reach) + 2 * Theme.gap + 22
    caption: Words.of("txtAbilities")
    note: trained ? Words.of("txtNowPotential") : Words.of("txtChooseTraining")

    TrainedSkills {
        id: rows
        width: parent.width
        rowHeight: parent.height / 10
        skills: []
        trained: 0
        onChosen: index => card.chosen(index)
    }
}
