import QtQuick
import Dossard

/// How a rider must be bound: to a team for longer, for this season only, or to none. A second press on the
/// chosen one takes it back.
FilterGroup {
    id: filter

    required property TransferMarketScreen screen
    property alias columns: choices.columns

    text: Words.of("txtContract")
    value: screen.status ? "" : Words.of("txtAll")

    Grid {
        id: choices
        width: parent.width
        columns: 1
        spacing: 6

        Repeater {
            model: [[MarketContract.LongContract, "txtConContrato"], [MarketContract.LastSeason, "txtSinRenovar"], [MarketContract.WithoutTeam, "txtSinContrato"]]

            LockedChoice {
                required property var modelData
                readonly property int status: modelData[0]

                width: (choices.width - (choices.columns - 1) * choices.spacing) / choices.columns
                height: Theme.isSmall ? Theme.touch : 38
                text: Words.of(modelData[1])
                isChosen: filter.screen.status === status
                reason: status === MarketContract.LastSeason && !filter.screen.hasLastSeasons ? Words.of(filter.screen.lastSeasonsText) : ""
                onClicked: filter.screen.SelectStatus(isChosen ? MarketContract.AnyContract : status)
            }
        }
    }
}
