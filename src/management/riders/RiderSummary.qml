import QtQuick
import Dossard

/// A rider in short, for the head of a card or a question about him.
Item {
    id: summary

    required property riderRow rider

    implicitWidth: 300
    implicitHeight: Theme.isSmall ? 80 : 96

    Portrait {
        id: face
        anchors.left: parent.left
        width: parent.height
        height: parent.height
        radius: Theme.radius
        source: summary.rider.portrait
    }
    Item {
        anchors { left: face.right; leftMargin: 12; right: parent.right; top: parent.top; bottom: parent.bottom }

        GameText {
            id: given
            anchors { left: parent.left; right: badge.left; rightMargin: Theme.gapSmall; top: parent.top }
            text: summary.rider.firstName
            color: Theme.quiet
        }
        GameText {
            anchors { left: parent.left; right: badge.left; rightMargin: Theme.gapSmall; top: given.bottom; topMargin: -2 }
            text: summary.rider.surname
            fits: true
            font.pixelSize: Theme.textTitle
            font.weight: Font.Bold
        }
        ValueBadge {
            id: badge
            anchors { right: parent.right; top: parent.top; topMargin: 4 }
            value: Math.floor(summary.rider.average)
        }
        RiderFacts {
            anchors { left: parent.left; right: parent.right; bottom: gauge.top; bottomMargin: Theme.isSmall ? 5 : 9 }
            rider: summary.rider
        }
        PotentialGauge {
            id: gauge
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            value: summary.rider.average
            potential: summary.rider.potential
            color: Theme.text
        }
    }
}
