import QtQuick
import Dossard

/// How long the camp is, what it costs, and its start.
Item {
    id: terms

    required property CampPlan screen

    Column {
        id: days
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 64

        GameText { width: parent.width; text: Words.of("txtDays"); fits: true; color: Theme.quiet; font.pixelSize: Theme.textSmall }
        GameText { text: terms.screen.days; font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
    }
    ValueSlider {
        anchors { left: days.right; right: cost.left; leftMargin: 8; rightMargin: 2 * Theme.gap; verticalCenter: parent.verticalCenter }
        control: terms.screen.daySlider
        spoken: Words.of("txtDays")
    }
    Column {
        id: cost
        anchors { right: start.left; rightMargin: 2 * Theme.gap; verticalCenter: parent.verticalCenter }
        width: 196

        NumberText { width: parent.width; text: Words.of("txtCampCost"); fits: true; color: Theme.quiet; font.weight: Font.Normal; font.pixelSize: Theme.textSmall }
        NumberText { width: parent.width; text: terms.screen.cost; font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
    }
    ActionButton {
        id: start
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 230 : 280
        kind: ActionButton.Next
        icon: "flight_takeoff"
        costs: true
        text: Words.of("txtStartCamp")
        usable: terms.screen.isComplete && terms.screen.endsInSeason
        reason: Words.of(terms.screen.isComplete ? "txtCampTooLong" : "txtCampIncomplete")
        onClicked: terms.screen.StartTrainingCamp()
    }
}
