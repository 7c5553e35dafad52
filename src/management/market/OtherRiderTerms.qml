import QtQuick
import Dossard

/// What binds a rider of another team.
Column {
    id: terms

    required property OtherRiderScreen screen

    ValueRow {
        width: parent.width
        implicitHeight: 28
        text: Words.of("txtTeam")
        value: terms.screen.team || Words.of("txtSinContrato")
    }
    ValueRow {
        width: parent.width
        implicitHeight: 28
        text: Words.of("txtSalary")
        value: terms.screen.rider.salary
    }
    ValueRow {
        width: parent.width
        implicitHeight: 28
        visible: terms.screen.team
        text: Words.of(terms.screen.contractDays < 0 ? "txtSeasons" : "txtContractDaysLeft")
        value: terms.screen.contractDays < 0 ? terms.screen.rider.seasons : terms.screen.contractDays
    }
}
