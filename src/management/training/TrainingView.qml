import QtQuick
import Dossard

/// Choose a rider, see what each training does for them, and start one.
ManagerPage {
    id: page

    required property TrainingScreen screen
    readonly property bool isUsedUp: screen.trainedToday >= screen.trainedAtMost
    readonly property string pending: screen.isRunning ? Words.of("txtTrainingRuns") : screen.isOver ? Words.of("txtCollectFirst") : ""
    readonly property string lock: pending || (isUsedUp ? Words.of("txtTrainingsUsedUp") : "")

    manager: screen.manager
    title: Words.of("txtTraining")
    tabs: [Words.of("txtSquad"), Words.of("txtYouthSquad")]
    tab: screen.teamType - 1
    tabLocks: [screen.teamType === 2 ? pending : "", screen.teamType === 1 ? pending : ""]
    onTabPicked: index => screen.SwitchTrainingData(index + 1)
    above: [
        TrainingSkillsPanel { screen: page.screen },
        TrainingInfoPanel { panel: page.screen.infoTween },
        TrainingResultPanel { panel: page.screen.resultTween; result: page.screen.result }
    ]

    TrainingRidersCard {
        anchors { left: parent.left; right: plan.left; top: parent.top; bottom: parent.bottom; rightMargin: Theme.gap }
        screen: page.screen
        lock: page.lock
    }
    TrainingPlanCard {
        id: plan
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Math.round(parent.width * (Theme.isSmall ? 0.54 : 0.56))
        screen: page.screen
        lock: page.lock
        isUsedUp: page.isUsedUp
    }
}
