import QtQuick
import Dossard

/// What a sponsor pays, and for how long. Amounts that a contract doesn't pay are left out.
Column {
    id: terms

    required property sponsorDeal contract
    property bool isOffer: false    // which tells what it is worth
    readonly property real lineHeight: Theme.isSmall ? (isOffer ? 23 : 26) : isOffer ? 35 : 42
    readonly property var payments: [["txtAtSigning", contract.signing], ["txtEveryDay", contract.daily]].filter(line => line[1])
    readonly property var bonuses: [["txtStageWin", contract.stage, 1], ["txtRaceWin", contract.race, 2],
                                    ["txtGrandTourWin", contract.tour, 3]].filter(line => line[1])

    GaugeRow {
        width: parent.width
        text: Words.of("txtClubLevel")
        value: terms.contract.level
        number: Words.percent(terms.contract.level)
        stacked: true
    }
    Item { width: 1; height: Theme.gapSmall }
    ValueRow {
        width: parent.width
        height: terms.lineHeight
        text: Words.of("txtContractDays")
        value: terms.contract.days
    }
    Repeater {
        model: terms.payments
        ValueRow {
            required property var modelData
            width: terms.width
            height: terms.lineHeight
            text: Words.of(modelData[0])
            value: modelData[1]
        }
    }
    ValueRow {
        width: parent.width
        height: terms.lineHeight
        visible: terms.isOffer
        text: Words.of("txtTotalPerDay")
        value: terms.contract.total
    }
    Item {
        width: parent.width
        height: title.height
        visible: terms.bonuses.length > 0

        SectionTitle {
            id: title
            anchors { left: parent.left; right: shares.left; rightMargin: 12 }
            topPadding: Theme.gapSmall
            bottomPadding: 2
            text: Words.of("txtBonuses")
        }
        Row {                           // what is left of them in smaller races
            id: shares
            anchors { right: parent.right; bottom: parent.bottom }
            spacing: 6

            Repeater {
                model: [[2, 50], [3, 25]]
                Row {
                    required property var modelData
                    spacing: 4
                    RaceCategoryBadge { anchors.verticalCenter: parent.verticalCenter; category: parent.modelData[0] }
                    GameText { anchors.verticalCenter: parent.verticalCenter; text: Words.percent(parent.modelData[1]); color: Theme.quiet; font.pixelSize: Theme.textSmall }
                }
            }
        }
    }
    Repeater {
        model: terms.bonuses
        ValueRow {
            required property var modelData
            width: terms.width
            height: terms.lineHeight
            text: Words.of(modelData[0])
            value: "+" + modelData[1]
            color: Theme.good

            Fact {
                anchors { right: parent.right; rightMargin: parent.figureWidth + 12; verticalCenter: parent.verticalCenter }
                visible: terms.contract.gift > 0 && terms.contract.giftPrize === parent.modelData[2]
                icon: "toll"
                text: "+" + terms.contract.gift
                color: Theme.accent
            }
        }
    }
}
