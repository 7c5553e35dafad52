import QtQuick
import Dossard

/// What a line's next level would bring, and the way to it. What it has more of stands out.
Card {
    id: card

    required property fleetLevel fleet
    required property fleetLevel next   // level 0 when there is none
    signal asked()

    implicitHeight: 2 * padding + (Theme.isSmall ? 142 : 172)

    VehicleKinds { id: kinds }
    Item {
        anchors.fill: parent
        visible: card.next.level > 0

        GameText {
            id: name
            anchors.left: parent.left
            text: Words.with("txtLevelNumber", card.next.level)
            font.pixelSize: Theme.textLarge
            font.weight: Font.Bold
        }
        Fact {
            anchors { right: parent.right; verticalCenter: name.verticalCenter }
            icon: "payments"
            text: Words.with("txtMoneyPerDay", card.next.cost)
        }
        Row {
            id: vehicles
            anchors { left: parent.left; right: parent.right; top: name.bottom; topMargin: Theme.isSmall ? 2 : 8 }
            spacing: Theme.isSmall ? Theme.gapSmall : Theme.gap

            Repeater {
                id: numbers
                model: kinds.of(card.next.vehicles)
                TightText {
                    required property int modelData
                    readonly property int count: card.next.vehicles[modelData] ?? 0
                    readonly property bool isMore: count > (card.fleet.vehicles[modelData] ?? 0)

                    width: Math.min(implicitWidth, (vehicles.width - (numbers.count - 1) * vehicles.spacing) / numbers.count)
                    text: kinds.counted(modelData, count)
                    color: isMore ? Theme.good : Theme.quiet
                    font.weight: isMore ? Font.DemiBold : Font.Normal
                }
            }
        }
        FleetEffects {
            anchors { left: parent.left; right: parent.right; bottom: button.top; bottomMargin: Theme.isSmall ? 12 : 18 }
            fleet: card.next
        }
        ActionButton {
            id: button
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            icon: "upgrade"
            text: Words.with("txtImproveToLevel", card.next.level)
            onClicked: card.asked()
        }
    }
    Fact {
        anchors.centerIn: parent
        visible: card.next.level === 0
        icon: "verified"
        text: Words.of("txtHighestLevel")
        color: Theme.good
        isStrong: true
    }
}
