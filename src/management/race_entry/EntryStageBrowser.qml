import QtQuick
import Dossard

/// Leafs through the stages of a race.
Rectangle {
    id: browser

    required property RaceEntryScreen race

    height: Theme.isSmall ? Theme.touch : 52
    radius: 10
    color: Theme.well

    IconButton {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        visible: browser.race.shownStage > 1
        icon: LayoutMirroring.enabled ? "chevron_right" : "chevron_left"
        spoken: Words.of("txtPreviousStage")
        onClicked: browser.race.PrevStage()
    }
    Row {
        anchors.centerIn: parent
        spacing: 10

        StageTypeIcon { anchors.verticalCenter: parent.verticalCenter; width: 26; type: browser.race.type }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            GameText {
                anchors.left: parent.left
                text: Words.with("txtStageOf", browser.race.shownStage, browser.race.stages)
                font.weight: Font.DemiBold
            }
            GameText {
                anchors.left: parent.left
                text: Words.with("txtDayNumber", browser.race.shownDay) + " · \u2068" + browser.race.length + "\u2069"     // in one piece, in Arabic too
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
            }
        }
    }
    IconButton {
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        visible: browser.race.shownStage < browser.race.stages
        icon: LayoutMirroring.enabled ? "chevron_left" : "chevron_right"
        spoken: Words.of("txtNextStage")
        onClicked: browser.race.NextStage()
    }
}
