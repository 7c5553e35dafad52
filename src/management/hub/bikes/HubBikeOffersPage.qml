import QtQuick
import Dossard

/// What a maker offers: the same bikes in three qualities. The better ones open more bikes.
ManagerPage {
    id: page

    required property HubBikesScreen screen
    property int marked: screen.suggested - 1

    manager: screen.manager
    onEnabledChanged: if (enabled) marked = screen.suggested - 1      // and not as the last time
    title: Words.of(screen.quality ? "txtBikes" : "txtWhoBuildsBikes")
    centre: MakerLogo { width: 130; height: 44; code: page.screen.offered; name: page.screen.offeredName }

    Row {
        id: cards
        anchors.fill: parent
        spacing: Theme.gap

        Repeater {
            model: page.screen.qualities

            OfferCard {
                id: card
                required property int index
                required property bikeQuality modelData
                readonly property int quality: modelData.quality
                readonly property bool isLocked: page.manager.tokens < modelData.tokensNeeded
                readonly property bool isOwn: quality === page.screen.quality

                width: (cards.width - 2 * cards.spacing) / 3
                height: cards.height
                marked: index === page.marked
                onLooked: page.marked = index

                Item {
                    id: head
                    anchors { left: parent.left; right: parent.right; top: parent.top }
                    height: 42
                    GameText { id: grade; anchors.left: parent.left; text: Words.of("txtGrade"); font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
                    Fact { anchors { left: grade.right; leftMargin: 12; verticalCenter: grade.verticalCenter } visible: card.isOwn; icon: "check_circle"; text: Words.of("txtOursNow"); iconColor: Theme.good; widest: head.width - grade.width - most.width - 20 }
                    NumberText { id: most; anchors.right: parent.right; text: card.quality + "/3"; font.pixelSize: Theme.textTitle }
                    GradeSteps { anchors.bottom: parent.bottom; width: parent.width; grade: card.quality; highest: 3 }
                }
                Column {
                    id: bikes
                    anchors { left: parent.left; right: parent.right; top: head.bottom; bottom: facts.top; margins: 8; leftMargin: 0; rightMargin: 0 }
                    Repeater {
                        model: ["txtBiciEstandar", "txtBiciEspecialidadMontana", "txtBiciEspecialidadContra"]
                        Item {
                            id: line
                            required property int index
                            required property string modelData
                            readonly property bool isOpen: index <= card.quality
                            width: bikes.width
                            height: bikes.height / 3
                            ClubBike { id: picture; anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: Theme.isSmall ? 3 : 8; leftMargin: 0 } width: height * 1.62; bike: line.index + 1; opacity: line.isOpen ? 1 : 0.25 }
                            TightText { anchors { left: picture.right; leftMargin: Theme.gap; right: parent.right } height: parent.height; text: Words.of(line.modelData); color: line.isOpen ? Theme.text : Theme.faint }
                        }
                    }
                }
                Column {
                    id: facts
                    anchors { left: parent.left; right: parent.right; bottom: sign.top; bottomMargin: Theme.gap }
                    ValueRow { width: parent.width; implicitHeight: 28; text: Words.of("txtAbilities"); value: card.modelData.ability }
                    ValueRow { width: parent.width; implicitHeight: 28; text: Words.of("txtCost"); value: Words.with("txtMoneyPerDay", card.modelData.cost) }
                }
                ActionButton {
                    id: sign
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    kind: card.marked ? ActionButton.Next : ActionButton.Plain
                    icon: card.isLocked ? "lock" : ""
                    text: card.isLocked ? Words.with("txtTokensNeeded", card.modelData.tokensNeeded) : Words.of("txtSign")
                    usable: !card.isLocked && !card.isOwn && !page.manager.isSeasonOver
                    reason: Words.of(card.isOwn ? "txtOursNow" : card.isLocked ? "txtNotEnoughTokens" : "txtSeasonEndsBefore")
                    onClicked: page.screen.ShowConfirmarCambioSponsor(card.quality)
                }
            }
        }
    }
}
