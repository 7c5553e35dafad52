import QtQuick
import Dossard

/// What a rider is for: his speciality, his role in the team, and for how many seasons.
Card {
    id: card

    required property RiderEditor rider
    readonly property var specialities: ["txtContra", "txtLider21", "txtLider7", "txtEscalador", "txtSprinter", "txtPaves", "txtClasicas", "txtCombativo", "txtRodador"]

    implicitHeight: column.height + 2 * padding
    border.width: Theme.isSmall ? 0 : 1
    padding: Theme.isSmall ? 0 : Theme.gap

    Column {
        id: column
        width: parent.width
        spacing: 10

        FieldLabel { width: parent.width; text: Words.of("txtSpeciality"); rule: Words.of(card.specialities[Math.max(1, card.rider.speciality) - 1]) }
        Row {
            id: signs
            width: parent.width
            spacing: 4

            Repeater {
                model: card.specialities

                Pressable {
                    id: sign
                    required property int index
                    required property string modelData
                    readonly property bool isChosen: card.rider.speciality === index + 1

                    width: (signs.width - 8 * signs.spacing) / 9
                    height: 44
                    spoken: Words.of(modelData)
                    Accessible.role: Accessible.RadioButton
                    onClicked: card.rider.SpecUpdate(index + 1)

                    Rectangle {
                        anchors.fill: parent
                        radius: sign.radius
                        color: sign.isChosen ? Theme.raised : sign.hovered ? Theme.hover : Theme.well
                        border { width: sign.isChosen ? 2 : 1; color: sign.isChosen ? Theme.accent : Theme.line }
                    }
                    SpecialityIcon { anchors.centerIn: parent; width: 24; speciality: sign.index + 1; color: sign.isChosen ? Theme.accent : Theme.quiet }
                }
            }
        }
        Row {
            width: parent.width
            spacing: 12

            Column {
                width: parent.width - 12 - seasons.width
                spacing: 4
                FieldLabel { width: parent.width; text: Words.of("txtRole") }
                DropDown {
                    width: parent.width
                    height: 44
                    labels: [1, 2, 3, 4, 5, 6].map(role => Words.of("txtContractRole" + role))
                    chosen: card.rider.role - 1
                    onPicked: index => card.rider.UpdateRole(index + 1)
                }
            }
            Column {
                id: seasons
                width: 5 * Theme.reach + 8      // a finger for each
                spacing: 4
                FieldLabel { width: parent.width; text: Words.of("txtSeasons") }
                ChoiceRow {
                    width: parent.width
                    height: 44
                    labels: ["1", "2", "3", "4", "5"]
                    chosen: card.rider.seasons - 1
                    onPicked: index => card.rider.UpdateSeasons(index + 1)
                }
            }
        }
    }
}
