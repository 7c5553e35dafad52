import QtQuick
import Dossard

/// One of the player's riders before a sprint: what he can do here, and what he is to do.
Glass {
    id: card

    required property ownContestant rider
    signal contested()
    signal ledOut()

    height: column.height + 2 * column.y
    border { width: rider.part === ContestRaceScreen.GoesForIt ? 2 : 1; color: rider.part === ContestRaceScreen.GoesForIt ? Theme.accent : Qt.alpha(Theme.edge, 0.6) }

    Column {
        id: column
        x: Theme.isSmall ? 5 : 8
        y: x
        width: parent.width - 2 * x
        spacing: Theme.isSmall ? 8 : 6

        Item {
            width: parent.width
            height: Theme.isSmall ? 18 : 36
            Portrait { id: face; anchors.left: parent.left; visible: !Theme.isSmall; width: visible ? 36 : 0; height: 36; radius: Theme.radiusSmall; source: card.rider.portrait }
            GameText {
                anchors { left: Theme.isSmall ? kind.right : face.right; leftMargin: Theme.isSmall ? 4 : 7; right: parent.right }
                height: 18
                text: card.rider.name
                fits: true
                font.pixelSize: Theme.isSmall ? 13 : Theme.textBody
                font.weight: Font.DemiBold
            }
            SpecialityIcon { id: kind; anchors { left: Theme.isSmall ? parent.left : face.right; leftMargin: Theme.isSmall ? 0 : 7; bottom: parent.bottom; bottomMargin: 1 } width: 15; speciality: card.rider.speciality }
            GameText {              // in the classification that this is about
                anchors { left: kind.right; leftMargin: 4; right: marks.left; bottom: parent.bottom }
                height: 18
                visible: !Theme.isSmall
                text: card.rider.standing ? Words.with("txtPointsNumber", card.rider.standing) : ""
                fits: true
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
            }
            JerseyMarks { id: marks; anchors { right: parent.right; bottom: parent.bottom } visible: !Theme.isSmall; jerseys: card.rider.jerseys; size: 18 }
        }
        ContestButton {
            width: parent.width
            icon: "bolt"
            text: Words.of("txtDeedContests")
            value: Words.number(card.rider.speed, 1)
            level: card.rider.ability
            isChosen: card.rider.part === ContestRaceScreen.GoesForIt
            Accessible.role: Accessible.RadioButton
            onClicked: card.contested()
        }
        ContestButton {
            width: parent.width
            icon: "double_arrow"
            text: Words.of("txtDeedLeadsOut")
            value: Words.change(card.rider.lead, 1)
            level: card.rider.launch
            isChosen: card.rider.part === ContestRaceScreen.LeadsOut
            Accessible.role: Accessible.CheckBox
            onClicked: card.ledOut()
        }
    }
}
