import QtQuick
import Dossard

/// The three ranges of vehicles, for one of the club's two fleets.
ManagerPage {
    id: page

    required property Transportes screen
    property int marked: -1

    manager: screen.manager
    onEnabledChanged: if (enabled) marked = -1      // and not as the last time
    title: screen.fleets.some(fleet => fleet.range) ? Words.with("txtFleetNumber", screen.place) : Words.of("txtHireFleet")

    Row {
        id: cards
        anchors.fill: parent
        spacing: Theme.gap

        Repeater {
            model: page.screen.offers

            OfferCard {
                id: card
                required property int index
                required property fleetStep modelData
                readonly property bool isOwn: modelData.range === page.screen.fleets[page.screen.place - 1].range

                width: (cards.width - 2 * cards.spacing) / 3
                height: cards.height
                padding: Theme.gapLarge
                marked: index === page.marked
                onLooked: page.marked = index

                GameText { id: name; anchors.left: parent.left; text: Words.with("txtRangeNumber", card.modelData.range); font.pixelSize: Theme.textHuge; font.weight: Font.Bold }
                Fact { anchors { right: parent.right; verticalCenter: name.verticalCenter } visible: card.isOwn; icon: "check_circle"; text: Words.of("txtOursNow"); iconColor: Theme.good; widest: parent.width - name.width - 12 }
                VehicleGroup {
                    id: vehicles
                    anchors { left: parent.left; right: parent.right; top: name.bottom; topMargin: 12 }
                    height: parent.height * (Theme.isSmall ? 0.27 : 0.42)
                    kind: card.modelData.kind
                    count: 2
                }
                FleetGauges {
                    anchors { left: parent.left; right: parent.right; top: vehicles.bottom; topMargin: Theme.isSmall ? 2 : Theme.gap }
                    columns: 1
                    rowSpacing: Theme.isSmall ? 2 : 14
                    fleet: card.modelData
                }
                ValueRow { id: price; anchors { left: parent.left; right: parent.right; bottom: sign.top; bottomMargin: 12 } text: Words.of("txtCost"); value: Words.with("txtMoneyPerDay", card.modelData.price) }
                ActionButton {
                    id: sign
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    kind: card.marked ? ActionButton.Next : ActionButton.Plain
                    costs: true
                    text: Words.of("txtSign")
                    usable: !card.isOwn && !page.manager.isSeasonOver
                    reason: Words.of(card.isOwn ? "txtOursNow" : "txtSeasonEndsBefore")
                    onClicked: page.screen.ShowConfirmarCambioFlota(card.modelData.range)
                }
            }
        }
    }
}
