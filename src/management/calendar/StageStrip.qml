import QtQuick
import Dossard

/// All stages of a race side by side, to choose one from. A one-day race has none.
ListView {
    id: strip

    required property RaceStagesScreen race
    readonly property int least: 92         // wide, so that a dozen fit on a desktop

    function showChosen() { positionViewAtIndex(currentIndex, ListView.Center) }
    onCurrentIndexChanged: Qt.callLater(showChosen)
    onWidthChanged: Qt.callLater(showChosen)

    height: visible ? Theme.isSmall ? 72 : 112 : 0
    visible: count > 1
    orientation: ListView.Horizontal
    spacing: Theme.gapSmall
    clip: true
    boundsBehavior: Flickable.StopAtBounds
    currentIndex: race.shownStage - 1
    model: race.outlines
    delegate: StageTile {
        required property stageOutline modelData
        required property int index
        width: Math.max(strip.least, (strip.width + strip.spacing) / strip.count - strip.spacing)
        height: strip.height
        outline: modelData
        number: index + 1
        isChosen: number === strip.race.shownStage
        onClicked: strip.race.ShowStage(number)
    }
}
