import QtQuick
import Dossard

/// Leafs through the stages of a race.
Rectangle {
    id: browser

    required property RaceEntryScreen race
    readonly property real room: width - 2 * (race.stages > 1 ? Theme.touch : Theme.gapSmall)    // between the arrows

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

        StageTypeIcon { id: kind; anchors.verticalCenter: parent.verticalCenter; visible: browser.room > 110; width: 26; type: browser.race.type }
        Column {
            id: texts
            readonly property real room: browser.room - (kind.visible ? kind.width + parent.spacing : 0)
            anchors.verticalCenter: parent.verticalCenter
            TightText {
                anchors.left: parent.left
                width: Math.min(implicitWidth, texts.room)
                text: browser.race.stages > 1 ? Words.with("txtStageOf", browser.race.shownStage, browser.race.stages) : Words.of("txtStageType" + browser.race.type)
                font.weight: Font.DemiBold
            }
            TightText {
                anchors.left: parent.left
                width: Math.min(implicitWidth, texts.room)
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
