import QtQuick
import Dossard

/// Which race and stage a classification belongs to, and who leads what.
Card {
    id: card

    required property RaceClassificationScreen screen

    CardStack {
        spacing: Theme.gap

        Item {
            width: parent.width
            height: Theme.isSmall ? 120 : 200
            visible: !Theme.isSmall || card.screen.result.leaders.length === 0

            StageLandscape { anchors.fill: parent; type: card.screen.stageType }
            RoundedCorners { ground: Theme.card }
        }
        Item {
            width: parent.width
            height: name.height

            Flag { id: flag; anchors { left: parent.left; verticalCenter: parent.verticalCenter } width: 32; country: card.screen.country }
            GameText {
                id: name
                anchors { left: flag.right; leftMargin: 12; right: parent.right }
                text: card.screen.race
                fits: true
                font.pixelSize: Theme.isSmall ? Theme.textTitle : Theme.textHuge
                font.weight: Font.Bold
            }
        }
        Row {
            spacing: Theme.gap

            RaceCategoryBadge { anchors.verticalCenter: parent.verticalCenter; category: card.screen.category }
            Fact { icon: "event"; text: Words.with("txtDayNumber", card.screen.day) }
            Fact { icon: "straighten"; text: card.screen.length }
        }
        Column {
            width: parent.width

            Repeater {
                model: card.screen.result.leaders

                Item {
                    id: leader
                    required property int index
                    required property stageResultLine modelData
                    width: parent.width
                    height: Theme.isSmall ? 28 : 34

                    JerseyMarks { id: jersey; anchors { left: parent.left; verticalCenter: parent.verticalCenter } jerseys: [["yellow", "red", "green", "white"][leader.index]] }
                    GameText {
                        id: list
                        anchors { left: jersey.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
                        text: Words.of(["txtListGeneral", "txtListMountain", "txtPoints", "txtListYoung"][leader.index])
                        color: Theme.quiet
                    }
                    GameText {
                        anchors { left: list.right; leftMargin: 10; right: parent.right; verticalCenter: parent.verticalCenter }
                        horizontalAlignment: Text.AlignRight
                        text: leader.modelData.name || "–"
                        font.weight: Font.DemiBold
                    }
                }
            }
        }
        actions: Rectangle {
            width: parent.width
            height: 48
            radius: 10
            color: Theme.well

            Row {
                anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
                spacing: 8
                StageTypeIcon { anchors.verticalCenter: parent.verticalCenter; type: card.screen.stageType }
                GameText {
                    text: card.screen.stages > 1 ? Words.with("txtStageOf", card.screen.stage, card.screen.stages) : Words.of("txtStageType" + card.screen.stageType)
                    font.pixelSize: Theme.textLarge
                    font.weight: Font.DemiBold
                }
            }
            Row {
                anchors { right: parent.right; rightMargin: 2; verticalCenter: parent.verticalCenter }

                IconButton {
                    opacity: card.screen.hasPrevious ? 1 : 0        // its place stays
                    enabled: card.screen.hasPrevious
                    icon: LayoutMirroring.enabled ? "chevron_right" : "chevron_left"
                    spoken: Words.of("txtPreviousStage")
                    onClicked: card.screen.ShowPrev()
                }
                IconButton {
                    opacity: card.screen.hasNext ? 1 : 0
                    enabled: card.screen.hasNext
                    icon: LayoutMirroring.enabled ? "chevron_left" : "chevron_right"
                    spoken: Words.of("txtNextStage")
                    onClicked: card.screen.ShowNext()
                }
            }
        }
    }
}
