import QtQuick
import Dossard

/// At the end of a row of the squad: what the rider trains, from a list of his abilities.
Item {
    id: choice

    required property var screen        // the squad's
    property var rider                  // a RiderRow

    DropDown {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        height: Theme.touch
        hint: Words.of("txtChooseTraining")
        chosen: (choice.rider?.trained ?? 0) - 1
        labels: choice.rider ? choice.screen.skillsIn(choice.rider.index).map(
            skill => Words.of(skill.word) + "  " + Math.floor(skill.value) + "/" + Math.floor(skill.potential)) : []
        onPicked: skill => choice.screen.TrainRider(choice.rider.index, skill)
    }
}
