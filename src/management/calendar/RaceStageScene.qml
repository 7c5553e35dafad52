import QtQuick
import Dossard

/// One stage of a race in its country, with the ways to its neighbours.
Item {
    id: scene

    required property RaceStagesScreen race
    readonly property string towns: race.start === race.finish ? race.start : race.start + " – " + race.finish
    readonly property int padding: Theme.isSmall ? Theme.gap : Theme.margin

    StageLandscape {
        anchors.fill: parent
        type: scene.race.type
    }
    Rectangle {     // darkens what lies behind the texts and the road
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(Theme.groundBottom, 0.85) }
            GradientStop { position: 0.4; color: Qt.alpha(Theme.groundBottom, 0.2) }
            GradientStop { position: 1; color: Theme.groundBottom }
        }
    }
    GameText {
        id: number
        anchors { left: parent.left; right: steps.left; top: parent.top; margins: scene.padding; topMargin: scene.padding - 4 }
        text: scene.race.stages > 1 ? Words.with("txtStageOf", scene.race.shownStage, scene.race.stages) : scene.towns
        fits: true
        font.pixelSize: Theme.isSmall ? Theme.textHuge : 32
        font.weight: Font.Bold
    }
    Row {
        id: facts
        anchors { left: parent.left; leftMargin: scene.padding; top: number.bottom; topMargin: Theme.gapSmall }
        height: 24
        spacing: Theme.isSmall ? Theme.gap : Theme.margin

        StepFact { icon: "event"; text: Words.with("txtDayNumber", scene.race.shownDay) }
        StageTypeFact { type: scene.race.type }
        StepFact { icon: "straighten"; text: scene.race.length }
    }
    Row {
        id: steps
        anchors { right: parent.right; top: parent.top; margins: scene.padding - 4 }
        spacing: Theme.gapSmall

        IconButton {
            opacity: scene.race.shownStage > 1 ? 1 : 0      // the other one keeps its place
            enabled: opacity
            raised: true
            icon: LayoutMirroring.enabled ? "chevron_right" : "chevron_left"
            spoken: Words.of("txtPreviousStage")
            onClicked: scene.race.PrevStage()
        }
        IconButton {
            opacity: scene.race.shownStage < scene.race.stages ? 1 : 0
            enabled: opacity
            raised: true
            icon: LayoutMirroring.enabled ? "chevron_left" : "chevron_right"
            spoken: Words.of("txtNextStage")
            onClicked: scene.race.NextStage()
        }
    }
    StageProfile {
        anchors { fill: parent; margins: scene.padding; topMargin: facts.y + facts.height + Theme.gap; bottomMargin: 10 }
        graph: scene.race.graph
        start: scene.race.start
        finish: scene.race.finish
        levelColor: Qt.alpha(Theme.text, 0.12)
    }
    RoundedCorners {}
    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: "transparent"
        border.color: Theme.line
    }
}
