import QtQuick
import Dossard

/// One of four efforts from 70 to 100 %, each a press away.
Item {
    id: steps

    property string text
    property int step               // 0 to 3
    property bool usable: true
    property string reason
    property int lowest: 0          // step that can be chosen now
    property string lowestReason
    property bool isSent: false     // the chosen one is on its way to the race's host
    signal picked(int step)

    height: Theme.isSmall ? 46 : Theme.touch

    GameText {
        id: label
        anchors { left: parent.left; leftMargin: 4 }
        width: Theme.isSmall ? 54 : 68
        height: parent.height
        text: steps.text
        fits: true
        color: Theme.quiet
        font.pixelSize: 13
    }
    Rectangle {
        anchors { left: label.right; right: parent.right; top: parent.top; bottom: parent.bottom }
        radius: 10
        color: Qt.alpha(Theme.well, 0.7)
        border.color: Theme.line

        Row {
            anchors.fill: parent
            Repeater {
                model: 4
                Pressable {
                    id: choice
                    required property int index
                    readonly property bool isChosen: index === steps.step
                    readonly property string percent: Words.percent(70 + 10 * index)

                    width: parent.width / 4
                    height: parent.height
                    radius: 7
                    usable: steps.usable && index >= steps.lowest
                    reason: steps.usable ? steps.lowestReason : steps.reason
                    spoken: steps.text + " " + percent
                    Accessible.role: Accessible.RadioButton
                    Accessible.checked: isChosen
                    onClicked: steps.picked(index)

                    Rectangle {
                        anchors { fill: parent; margins: 3 }
                        radius: choice.radius
                        color: choice.isChosen ? Theme.chosen : choice.hovered ? Theme.hover : "transparent"
                    }
                    SentPulse { anchors.margins: 3; visible: steps.isSent && choice.isChosen; radius: choice.radius }
                    GameText {
                        anchors.centerIn: parent
                        text: Theme.isSmall ? 70 + 10 * choice.index : choice.percent
                        color: !choice.usable ? Theme.faint : choice.isChosen ? Theme.text : Theme.quiet
                        font.pixelSize: 13
                        font.weight: choice.isChosen ? Font.Bold : Font.Normal
                    }
                }
            }
        }
    }
}
