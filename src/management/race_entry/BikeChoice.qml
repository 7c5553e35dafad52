import QtQuick
import Dossard

/// One of the club's bikes and what it is good for.
EntryChoiceTile {
    id: choice

    property var bike
    readonly property string kind: Words.of(["txtBiciEstandar", "txtBiciEspecialidadMontana", "txtBiciEspecialidadContra"][bike.code - 1])

    spoken: kind

    ClubBike {
        id: picture
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? 150 : 240
        bike: choice.bike.code
    }
    Column {
        anchors { left: picture.right; leftMargin: Theme.margin; right: abilities.left; rightMargin: Theme.gapSmall; verticalCenter: parent.verticalCenter }

        GameText {
            width: parent.width
            text: choice.kind
            fits: true
            font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textHuge
            font.weight: Font.Bold
        }
        GameText { width: parent.width; text: choice.bike.model; color: Theme.quiet }
    }
    Column {
        id: abilities
        anchors { right: parent.right; rightMargin: Theme.isSmall ? 44 : 56; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 176 : 200
        spacing: Theme.isSmall ? 4 : 12

        Repeater {
            model: choice.bike.signs
            Item {
                id: ability
                required property int index
                required property int modelData
                width: parent.width
                height: 22

                SymbolPicture {
                    id: sign
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                    folder: "UI/Bonus/"
                    number: ability.modelData
                    color: Theme.quiet
                }
                GameText {
                    anchors { left: sign.right; leftMargin: 10; right: figure.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
                    text: Words.of("txtRaceBonus" + ability.modelData)
                    fits: true
                    color: Theme.quiet
                }
                NumberText {
                    id: figure
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    text: Words.percentChange(choice.bike.values[ability.index])
                    font.pixelSize: Theme.textLarge
                }
            }
        }
    }
}
