import QtQuick
import Dossard

/// The places of a line-up, filled with the faces of those who ride.
Column {
    id: gauge

    required property var riders
    property int chosen
    property int least
    property int most
    property bool showsFaces: true
    readonly property real place: (width - (most - 1) * 6) / most

    spacing: Theme.gapSmall

    Item {
        width: parent.width
        height: 20
        SectionTitle { anchors.left: parent.left; height: parent.height; text: Words.of("txtRiders") }
        GameText {
            anchors.right: parent.right
            height: parent.height
            text: gauge.chosen + "/" + gauge.most
            color: gauge.chosen < gauge.least ? Theme.dangerText : Theme.quiet
        }
    }
    Row {
        visible: gauge.showsFaces
        spacing: 6

        Repeater {
            model: gauge.riders
            Portrait {
                required property lineUpRider modelData
                visible: modelData.rides
                width: gauge.place
                height: width
                source: modelData.portrait
            }
        }
        Repeater {
            model: gauge.most - gauge.chosen
            Rectangle {
                required property int index
                width: gauge.place
                height: width
                radius: width / 2
                color: Theme.well
                border.color: index < gauge.least - gauge.chosen ? Theme.danger : Theme.line
            }
        }
    }
}
