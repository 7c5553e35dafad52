import QtQuick
import Dossard

/// Where the camp is, and what riders learn there.
Card {
    id: card

    required property CampPlan screen
    readonly property bool isChosen: screen.place.code > 0

    caption: Words.of("txtCampPlace")
    link: isChosen && !screen.isRunning ? Words.of("txtChange") : ""
    onFollowed: screen.OpenTrainingCampDestination()

    EmptyState {
        anchors.centerIn: parent
        width: parent.width
        visible: !card.isChosen
        icon: "landscape"
        title: Words.of("txtSeleccionaStage")
        text: Words.of("txtWhereToText")

        ActionButton {
            anchors.horizontalCenter: parent.horizontalCenter
            width: Math.min(implicitWidth, parent.width)
            kind: ActionButton.Next
            text: Words.of("txtChoosePlace")
            onClicked: card.screen.OpenTrainingCampDestination()
        }
    }
    Loader {
        anchors.fill: parent
        active: card.isChosen
        sourceComponent: CampPlacePicture { place: card.screen.place }
    }
}
