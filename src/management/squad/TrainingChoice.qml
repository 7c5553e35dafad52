import QtQuick
import Dossard

/// At the end of a row of the squad: what the rider trains, from a list of his abilities.
Item {
    id: choice

    required property SquadScreen screen
    property riderRow rider

    DropDown {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        height: Theme.touch
        hint: Words.of("txtChooseTraining")
        chosen: choice.rider.trained - 1
        labels: Array.from(choice.screen.skillsOfRider(choice.rider.code),
            skill => Words.of(skill.word) + "  " + Math.floor(skill.value) + "/" + Math.floor(skill.potential))
        onPicked: skill => choice.screen.TrainRider(choice.rider.code, skill)
    }
}
