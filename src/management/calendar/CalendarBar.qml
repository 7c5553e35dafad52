import QtQuick
import Dossard

/// A race in a row of the calendar, as long as its days there. Each day leads to its own stage. Where the race
/// goes on in another row, the bar has no end.
Item {
    id: bar

    required property raceSpan race
    property int firstStage: 1          // of those in this row
    property int stages: 1
    property bool isPast: false
    readonly property int allStages: race.lastDay - race.firstDay + 1
    readonly property bool isNarrow: stages === 1
    readonly property int radius: Theme.radiusSmall
    signal opened(int stage)

    RaceEntryLook { id: look; entry: bar.race.entry }

    clip: true
    opacity: isPast ? Theme.faded : 1

    Rectangle {
        anchors {
            fill: parent
            leftMargin: bar.firstStage > 1 ? -radius : 0
            rightMargin: bar.firstStage + bar.stages <= bar.allStages ? -radius : 0
        }
        radius: bar.radius
        color: look.ground
        border.color: look.edge
    }
    Row {
        anchors.fill: parent

        Repeater {
            model: bar.stages

            Pressable {
                id: day
                required property int index
                readonly property int stage: bar.firstStage + index

                objectName: bar.race.code + "-" + stage
                width: bar.width / bar.stages
                height: bar.height
                spoken: [bar.race.name, bar.allStages > 1 ? Words.with("txtStageNumber", stage) : "", look.text].filter(text => text).join(", ")
                onClicked: bar.opened(stage)

                Rectangle {
                    anchors { fill: parent; margins: 1 }
                    radius: bar.radius - 1
                    color: Theme.text
                    opacity: day.down ? 0.14 : day.hovered ? 0.07 : 0
                }
                Row {
                    anchors { left: parent.left; leftMargin: 9; bottom: parent.bottom; bottomMargin: 5 }
                    spacing: 5

                    Flag { visible: bar.isNarrow; anchors.verticalCenter: parent.verticalCenter; width: 18; country: bar.race.country }
                    StageTypeIcon {
                        anchors.verticalCenter: parent.verticalCenter
                        width: 15
                        type: Number(bar.race.stageTypes[day.stage - 1] ?? 0)
                        color: Theme.quiet
                    }
                    GameText {
                        text: day.stage + "/" + bar.allStages
                        color: Theme.quiet
                        font.pixelSize: Theme.textSmall
                    }
                }
            }
        }
    }
    Flag {
        id: flag
        anchors { left: parent.left; leftMargin: 9; verticalCenter: name.verticalCenter }
        visible: !bar.isNarrow
        width: visible ? 18 : 0
        country: bar.race.country
    }
    GameText {
        id: name
        anchors { left: flag.right; leftMargin: bar.isNarrow ? 0 : 6; right: bar.isNarrow ? parent.right : state.left; rightMargin: 7; top: parent.top; topMargin: 4 }
        text: bar.race.name
        fits: true
        color: look.isLost ? Theme.quiet : Theme.text
        font.pixelSize: Theme.textSmall + 1
        font.weight: Font.DemiBold
    }
    Row {
        id: state
        anchors { right: parent.right; rightMargin: 7; top: bar.isNarrow ? undefined : parent.top; bottom: bar.isNarrow ? parent.bottom : undefined; margins: 4 }
        spacing: 4

        GameText {
            anchors.verticalCenter: parent.verticalCenter
            visible: bar.stages > 2
            text: look.text
            color: look.color
            font.pixelSize: Theme.textSmall
        }
        Icon { anchors.verticalCenter: parent.verticalCenter; name: look.icon; size: 16; color: look.color }
    }
}
