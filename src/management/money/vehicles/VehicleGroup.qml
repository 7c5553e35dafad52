import QtQuick
import Dossard

/// All vehicles of one kind in a queue, and their number.
Item {
    id: group

    property int kind                   // a place in VehicleKinds
    property int count
    property bool isThere: true         // else it comes with a better fleet
    readonly property int most: 4       // vehicles of a kind
    readonly property real step: width * 0.085

    function shaded(color, behind) { return Theme.mix(color, Theme.card, behind * 0.22) }

    VehicleKinds { id: kinds }
    Item {
        id: queue
        opacity: group.isThere ? 1 : 0.35
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: label.top; bottomMargin: 2 }

        Repeater {
            model: group.count
            ClubDrawing {
                required property int index
                readonly property int behind: group.count - 1 - index

                x: behind * group.step
                y: -behind * 4
                width: queue.width - (group.most - 1) * group.step
                height: queue.height
                thing: kinds.all[group.kind][0]
                color1: group.shaded(Theme.club, behind)
                color2: group.shaded(Theme.clubSecond, behind)
                more: [behind === 0]
            }
        }
    }
    TightText {
        id: label
        opacity: group.isThere ? 1 : Theme.faded
        anchors { left: parent.left; right: parent.right; rightMargin: -4; bottom: parent.bottom }
        text: kinds.counted(group.kind, group.count)
        color: Theme.quiet
    }
}
