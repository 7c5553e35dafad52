import QtQuick
import Dossard

/// Starts a training, counts down to its end or ends it early, collects it.
Item {
    id: actions

    required property TrainingScreen screen
    property string lock                // why no training can begin
    readonly property bool isPending: screen.isRunning || screen.isOver

    implicitHeight: 48

    Row {
        id: clock
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        visible: actions.screen.isRunning
        spacing: 10

        Icon { anchors.verticalCenter: parent.verticalCenter; name: "timer"; size: 28; color: Theme.accent }
        GameText {
            anchors.verticalCenter: parent.verticalCenter
            width: 64
            text: actions.screen.timer.text
            font.pixelSize: Theme.textHuge + 2
            font.weight: Font.Bold
        }
    }
    Row {
        anchors { left: clock.right; right: parent.right; leftMargin: Theme.gap }
        visible: actions.screen.isRunning
        spacing: 12

        VideoButton {
            id: video
            width: (parent.width - 12) * 0.45
            video: actions.screen.manager.video
            label: Words.of("txtFinishNow")
            onClicked: actions.screen.FinishTrainAd()
        }
        ActionButton {      // its price needs room
            width: parent.width - 12 - video.width
            text: Words.of("txtFinishNow")
            tokens: 1
            usable: actions.screen.manager.tokens > 0
            reason: Words.of("txtNotEnoughTokens")
            onClicked: actions.screen.FinishTrainTokens()
        }
    }
    GameText {
        anchors { left: parent.left; right: main.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        visible: actions.screen.isOver
        text: Words.of("txtTrainingOver")
        fits: true
        color: Theme.quiet
    }
    ActionButton {
        id: main
        anchors.right: parent.right
        width: Math.max(Math.min(260, parent.width / 2), Math.min(implicitWidth, parent.width * 0.7))
        visible: !actions.screen.isRunning
        kind: ActionButton.Next
        icon: actions.screen.isOver ? "done" : "play_arrow"
        text: Words.of(actions.screen.isOver ? "txtCollect" : "txtStartTraining")
        usable: actions.screen.isOver || !actions.lock && actions.screen.chosen >= 0
        reason: actions.lock || Words.of("txtWhoTrainsText")
        onClicked: actions.screen.isOver ? actions.screen.CollectTrain() : actions.screen.TrainRider()
    }
}
