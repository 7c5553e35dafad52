import QtQuick
import Dossard

/// Pause, and how fast the race is told.
Glass {
    id: buttons

    property int speed              // 0 is the pause
    property int speeds: 3
    property int fastest: speeds    // that can be chosen now
    property string reason          // why the faster ones can't
    signal picked(int speed)

    readonly property int size: Math.max(48, Math.ceil(Theme.reach))
    width: (speeds + 1) * size + 8

    Row {
        anchors { fill: parent; margins: 4 }

        Repeater {
            model: buttons.speeds + 1
            Pressable {
                id: choice
                required property int index
                readonly property bool isChosen: index === buttons.speed
                readonly property bool isLocked: index > buttons.fastest

                width: buttons.size
                height: parent.height
                usable: !isLocked
                reason: isLocked ? buttons.reason : ""
                spoken: index ? Words.with("txtSpeedNumber", index) : Words.of("txtPause")
                Accessible.role: Accessible.RadioButton
                Accessible.checked: isChosen
                onClicked: buttons.picked(index)

                Rectangle {
                    anchors.fill: parent
                    radius: choice.radius
                    color: choice.isChosen ? Theme.chosen : choice.hovered ? Theme.raised : "transparent"
                    AnswerLerp on color { running: choice.isChosen && !choice.index; colorA: Theme.chosen; colorB: Theme.faint }      // the race waits
                }
                Icon {
                    anchors.centerIn: parent
                    visible: !choice.index || choice.isLocked
                    name: choice.isLocked ? "lock" : "pause"
                    size: choice.isLocked ? 16 : 24
                    color: choice.isLocked ? Theme.faint : choice.isChosen ? Theme.text : Theme.quiet
                }
                GameText {
                    anchors.centerIn: parent
                    visible: choice.index && !choice.isLocked
                    text: choice.index + "×"
                    color: choice.isChosen ? Theme.text : Theme.quiet
                    font.pixelSize: Theme.textLarge
                    font.weight: Font.Bold
                }
            }
        }
    }
}
