import QtQuick
import Dossard

/// A bike with its grade and what it adds to a rider's abilities, over the way to its next grade.
Card {
    id: card

    property string title
    property int number             // 1 to 3
    required property bikeState bike
    property int highest
    signal asked()

    GameText {
        id: name
        anchors { left: parent.left; right: badge.left; rightMargin: Theme.gapSmall }
        height: badge.height
        text: card.title
        fits: true
        font.pixelSize: Theme.textTitle
        font.weight: Font.Bold
    }
    ValueBadge { id: badge; anchors.right: parent.right; value: card.bike.grade + "/" + card.highest }
    ClubBike {
        anchors { left: parent.left; right: parent.right; top: name.bottom; bottom: steps.top; margins: Theme.isSmall ? 8 : 20; leftMargin: 0; rightMargin: 0 }
        bike: card.number
    }
    GradeSteps {
        id: steps
        anchors { left: parent.left; right: parent.right; bottom: abilities.top; bottomMargin: Theme.isSmall ? 10 : 12 }
        grade: card.bike.grade
        highest: card.highest
    }
    Grid {
        id: abilities
        anchors { left: parent.left; right: parent.right; bottom: action.top; bottomMargin: Theme.isSmall ? 12 : 16 }
        columns: Theme.isSmall ? 3 : 1

        Repeater {
            model: card.bike.abilities
            BikeAbility {
                required property int index
                required property string modelData
                width: abilities.width / abilities.columns
                text: Words.of(modelData)
                percent: card.bike.percents[index]
            }
        }
    }
    Item {
        id: action
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 48

        ActionButton {
            anchors.fill: parent
            visible: card.bike.grade < card.highest
            icon: "upgrade"
            text: Words.with("txtImproveToGrade", card.bike.grade + 1)
            onClicked: card.asked()
        }
        Fact {
            anchors.centerIn: parent
            visible: card.bike.grade >= card.highest
            icon: "verified"
            text: Words.of("txtHighestGrade")
            color: Theme.good
            isStrong: true
        }
    }
}
