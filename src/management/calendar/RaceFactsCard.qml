import QtQuick
import Dossard

/// A race as a whole: its days and what kinds of stages it has.
Card {
    id: card

    required property RaceStagesScreen race
    property string stay                // what a place in it costs, while there may be one
    property alias actions: stack.actions

    CardStack {
        id: stack
        spacing: Theme.gap

        Item {
            width: parent.width
            height: name.height

            Flag { id: flag; anchors.left: parent.left; y: 3; width: Theme.isSmall ? 32 : 40; country: card.race.country }
            GameText {
                id: name
                anchors { left: flag.right; leftMargin: 12; right: parent.right }
                text: card.race.name
                wrapMode: Text.Wrap
                font.pixelSize: Theme.isSmall ? Theme.textTitle : Theme.textHuge
                font.weight: Font.Bold
            }
        }
        Flow {
            width: parent.width
            spacing: Theme.gapSmall

            RaceCategoryBadge { category: card.race.category }
            GameText { text: card.race.category ? Words.of("txtRaceCategory" + card.race.category) : ""; color: Theme.quiet }
            Fact { icon: "event"; text: card.race.stages > 1 ? Words.of("txtDays") + " " + card.race.days : Words.with("txtDayNumber", card.race.days) }
            RaceDivision { category: card.race.category }
            RankedPlaces { places: card.race.rankedPlaces }
            Fact { visible: card.stay; icon: "hotel"; text: card.stay }
        }
        Item {      // whom the race suits
            width: parent.width
            height: style.height
            visible: style.speciality

            SpecialityIcon { id: style; anchors.left: parent.left; width: Theme.isSmall ? 20 : 26; speciality: card.race.speciality }
            GameText {
                anchors { left: style.right; leftMargin: 12; right: kind.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                text: style.title
                fits: true
                font.weight: Font.Medium
            }
            GameText { id: kind; anchors { right: parent.right; verticalCenter: parent.verticalCenter } text: Words.of("txtSpeciality"); color: Theme.quiet }
        }
        Column {
            width: parent.width

            Repeater {
                model: card.race.stageTypes
                Item {
                    id: kind
                    required property int index
                    required property int modelData
                    width: parent.width
                    height: Theme.isSmall ? 30 : 38
                    visible: modelData > 0

                    StageTypeIcon {
                        id: sign
                        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                        width: Theme.isSmall ? 20 : 26
                        type: kind.index + 1
                    }
                    GameText {
                        anchors { left: sign.right; leftMargin: 12; right: number.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                        text: Words.of("txtStageType" + (kind.index + 1))
                        color: Theme.quiet
                        font.pixelSize: Theme.isSmall ? Theme.textBody : Theme.textLarge
                    }
                    NumberText {
                        id: number
                        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                        text: kind.modelData
                        font.pixelSize: Theme.textLarge
                    }
                }
            }
        }
    }
}
