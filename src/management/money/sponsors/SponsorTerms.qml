import QtQuick
import Dossard

/// What a sponsor pays, and for how long. Amounts that a contract doesn't pay are left out.
Column {
    id: terms

    property var contract
    readonly property real lineHeight: Theme.isSmall ? 26 : 42
    readonly property var payments: [["txtAtSigning", contract.signing], ["txtEveryDay", contract.daily]].filter(line => line[1])
    readonly property var bonuses: [["txtStageWin", contract.stage, 1], ["txtRaceWin", contract.race, 2],
                                    ["txtGrandTourWin", contract.tour, 3]].filter(line => line[1])

    GaugeRow {
        width: parent.width
        text: Words.of("txtLevel")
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
    SectionTitle {
        anchors.left: parent.left
        visible: terms.bonuses.length > 0
        topPadding: Theme.gapSmall
        bottomPadding: 2
        text: Words.of("txtBonuses")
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
