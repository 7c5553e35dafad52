import QtQuick
import Dossard

/// How far the way to the start has come. After a race's first stage, riders and staff are fixed and four steps
/// remain.
Row {
    id: trail

    property int step           // of all six, from 0
    property bool isFirstStage
    property bool isOneDay
    readonly property var steps: [["flag", isOneDay ? "txtRace" : "txtStage"], ["groups", "txtLineUp"], ["directions_bus", "txtStaff"],
                                  ["pedal_bike", "txtBikes"], ["sports", "txtStrategy"], ["bolt", "txtStageBonus"]]
    readonly property bool hasRoom: steps.map(([, key]) => Words.of(key)).join("").length < 46

    Repeater {
        model: trail.steps

        Row {
            id: mark
            required property int index
            required property var modelData
            readonly property bool isDone: index < trail.step
            readonly property bool isNow: index === trail.step

            visible: trail.isFirstStage || index === 0 || index > 2

            Rectangle {
                anchors.verticalCenter: parent.verticalCenter
                visible: mark.index > 0
                width: Theme.isSmall ? 10 : 14
                height: 2
                color: mark.index <= trail.step ? Theme.edge : Theme.line
            }
            Rectangle {
                width: height + (label.visible ? label.implicitWidth + 16 : 0)
                height: 36
                radius: 18
                color: mark.isNow ? Theme.raised : "transparent"

                Icon {
                    id: sign
                    anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
                    name: mark.isDone ? "check" : mark.modelData[0]
                    size: 20
                    color: mark.isDone ? Theme.good : mark.isNow ? Theme.text : Theme.faint
                }
                GameText {
                    id: label
                    anchors { left: sign.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
                    visible: !Theme.isSmall && (mark.isNow || trail.hasRoom)
                    text: Words.of(mark.modelData[1])
                    color: mark.isNow ? Theme.text : mark.isDone ? Theme.quiet : Theme.faint
                    font.weight: Font.Medium
                }
            }
        }
    }
}
