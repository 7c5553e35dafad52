import QtQuick
import Dossard

/// Asks how the next level of a line of vehicles is to be paid.
TokenOrVideoDialog {
    id: dialog

    required property FleetsScreen screen

    panel: screen.improveFleetTween
    manager: screen.manager
    title: Words.with("txtFact", Words.with("txtFleetNumber", screen.improving + 1), Words.with("txtLevelNumber", screen.improvement.level))
    accept: Words.of("txtImprove")
    isReady: !screen.isTooLate
    missing: Words.of("txtSeasonEndsBefore")
    onPaid: screen.ImproveFleetToken()
    onWatched: screen.ImproveFleetAd()
    details: Column {
        spacing: Theme.gap

        FleetEffects { width: parent.width; fleet: dialog.screen.improvement }
        ValueRow { width: parent.width; text: Words.of("txtCost"); value: Words.with("txtMoneyPerDay", "+" + dialog.screen.improvement.step) }
        GameText { width: parent.width; wrapMode: Text.Wrap; text: Words.of("txtLevelsEachSeason"); color: Theme.quiet }
    }
}
