import QtQuick
import Dossard

/// A place for a sponsor on the jersey: the printed logo and the days that its contract still runs, or an
/// invitation to fill it.
Pressable {
    id: place

    property int code
    property int daysLeft
    property bool isChosen: false
    property bool isNext: false     // the free place that is worth most
    property real turn              // of the cloth that it is printed on, in degrees
    readonly property bool isFree: code === 0

    height: width * 0.42
    spoken: isFree ? Words.of("txtFreePlace") : Words.with("txtDaysLeft", daysLeft)

    Item {
        anchors.fill: parent
        rotation: place.turn
        scale: place.down ? 0.97 : 1

        Rectangle {
            anchors { fill: parent; margins: -6 }
            visible: !place.isFree && (place.isChosen || place.hovered)
            radius: place.radius + 4
            color: Theme.well
            border { width: 3; color: place.isChosen ? Theme.text : Theme.quiet }
        }
        SponsorLogo {
            anchors.fill: parent
            visible: !place.isFree
            antialiasing: true
            code: place.code
        }
        Rectangle {
            anchors.fill: parent
            visible: place.isFree
            radius: place.radius
            color: place.hovered ? Theme.raised : Theme.well
            border { width: 2; color: place.isNext ? Theme.accent : Theme.edge }

            Icon {
                anchors.centerIn: parent
                name: "add"
                size: Math.min(parent.height * 0.7, 36)
                color: place.isNext ? Theme.accent : Theme.quiet
            }
        }
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: place.turn ? place.width * 0.24 : -8 }
        visible: !place.isFree
        width: days.width + 16
        height: 22
        radius: 11
        color: Theme.well
        border.color: Theme.edge

        Row {
            id: days
            anchors.centerIn: parent
            spacing: 4
            Icon { anchors.verticalCenter: parent.verticalCenter; name: "schedule"; size: 14; color: Theme.quiet }
            GameText {
                anchors.verticalCenter: parent.verticalCenter
                text: place.daysLeft
                font.pixelSize: Theme.textSmall
                font.weight: Font.DemiBold
            }
        }
    }
}
