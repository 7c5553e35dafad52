import QtQuick
import Dossard

/// A rider's form through the season: a bar for each block of five days, up to 100. Blocks that are over or under
/// way are dim.
Row {
    id: bars

    required property list<int> plan
    property int currentBlock: -1
    property bool numbers: false
    property int held: -1               // the block that a finger moves
    property int emptyAt: 40            // the form at which a bar is empty

    /// Peak form is green, at 80 a rider does what he can, and below it he rests.
    function toneOf(form) { return form > 80 ? Theme.good : form === 80 ? Theme.fair : Theme.faint }

    spacing: width > 700 ? 6 : width > 200 ? 4 : 2

    Repeater {
        model: 14       // and not the plan itself: a new plan moves the bars instead of making new ones

        Rectangle {
            id: track
            required property int index
            readonly property int form: bars.plan[index] ?? 50

            width: (bars.width - 13 * bars.spacing) / 14
            height: bars.height
            radius: Math.min(Theme.radiusSmall, width / 5)
            color: bars.held === index ? Theme.raised : Theme.well
            opacity: index <= bars.currentBlock ? Theme.faded : 1

            Rectangle {
                id: bar
                property color tone: bars.toneOf(track.form)

                anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                height: parent.height * (track.form - bars.emptyAt) / (100 - bars.emptyAt)
                radius: parent.radius
                gradient: Gradient {
                    GradientStop { position: 0; color: Theme.mix(Theme.well, bar.tone, bars.held === track.index ? 0.8 : 0.55) }
                    GradientStop { position: 1; color: Theme.mix(Theme.well, bar.tone, 0.2) }
                }
                Behavior on height { NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutBack } }
                Behavior on tone { ColorAnimation { duration: Theme.quick } }

                Rectangle {
                    anchors { left: parent.left; right: parent.right; top: parent.top }
                    height: Math.max(3, parent.radius / 2)
                    radius: height / 2
                    color: bar.tone
                }
                GameText {
                    anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Math.min(12, (parent.height - height) / 2 + 2) }
                    visible: bars.numbers && bars.held !== track.index      // a finger covers it
                    text: track.form
                    font.pixelSize: bars.width > 1000 ? Theme.textTitle : Theme.textLarge
                    font.weight: Font.Bold
                }
            }
        }
    }
}
