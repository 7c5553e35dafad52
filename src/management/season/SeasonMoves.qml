import QtQuick
import Dossard

/// Riders who leave the team or join it, the best first.
Card {
    id: card

    property list<riderRow> riders
    property string nobody

    note: riders.length || ""

    ListView {
        id: list
        anchors.fill: parent
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        model: card.riders
        delegate: Item {
            id: rider
            required property riderRow modelData
            width: list.width
            height: Theme.isSmall ? 40 : 48

            Portrait {
                id: face
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: Theme.isSmall ? 32 : 40
                height: width
                source: rider.modelData.portrait
            }
            RiderName {
                anchors { left: face.right; leftMargin: 10; right: style.left; rightMargin: 8; top: parent.top; bottom: parent.bottom }
                surname: rider.modelData.surname
                firstName: rider.modelData.firstName
            }
            SpecialityIcon {
                id: style
                anchors { right: value.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
                width: 22
                speciality: rider.modelData.speciality
            }
            ValueBadge { id: value; anchors { right: parent.right; verticalCenter: parent.verticalCenter } value: Math.floor(rider.modelData.average) }
        }
    }
    ScrollFade { view: list }
    EmptyState {
        anchors.centerIn: parent
        visible: !card.riders.length
        width: parent.width
        icon: parent.height < 130 ? "" : "inbox"
        text: card.nobody
    }
}
