import QtQuick
import Dossard

/// Who somebody is: the portrait over the club's stripe, the name, and what he can do at best. What else a
/// screen has to say about him stands below, as its `content`; the portrait takes the height that is left.
Card {
    id: card

    required property riderRow rider
    property bool showsStatus: true     // where he is, unless he is available
    default property alias content: more.data

    padding: 0

    Item {
        id: picture
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: who.top; margins: 1; bottomMargin: Theme.gap - 2 }
        clip: true

        Portrait {
            width: parent.width
            height: parent.height + card.radius     // below, its corners are cut off
            radius: card.radius - 1
            from: 0.2       // the hair
            to: 0.94        // the collar, however low the card is
            source: card.rider.portrait
        }
        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: 3
            color: Theme.club
        }
        RiderStatusLabel {
            anchors { left: parent.left; top: parent.top; margins: 10 }
            visible: card.showsStatus && status > 0
            status: Math.max(0, card.rider.status)
        }
    }
    Column {
        id: who
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.gap; bottomMargin: Theme.gap - 2 }
        spacing: Theme.isSmall ? 8 : 12

        Item {
            width: parent.width
            height: 42

            TightText {
                narrowsFirst: true
                anchors { left: parent.left; right: badge.left; rightMargin: Theme.gapSmall; top: parent.top }
                text: card.rider.firstName
                color: Theme.quiet
            }
            TightText {
                narrowsFirst: true
                anchors { left: parent.left; right: badge.left; rightMargin: Theme.gapSmall; bottom: parent.bottom; bottomMargin: -3 }
                text: card.rider.surname
                font.pixelSize: Theme.isSmall ? Theme.textTitle : Theme.textHuge
                font.weight: Font.Bold
            }
            ValueBadge {
                id: badge
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                value: Math.floor(card.rider.average)
            }
        }
        PotentialGauge {
            width: parent.width
            value: card.rider.average
            potential: card.rider.potential
            color: Theme.text
        }
        RiderFacts {
            width: parent.width
            rider: card.rider
        }
        Column {
            id: more
            width: parent.width
            visible: children.length > 0
            spacing: Theme.isSmall ? 8 : 12
        }
    }
}
