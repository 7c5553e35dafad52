import QtQuick
import Dossard

/// Debts keep the game from moving on: how high they are, and all that brings money at once.
GameDialog {
    id: dialog

    required property DayChange screen
    readonly property Desk manager: screen.manager

    icon: Theme.isSmall ? "" : "warning"
    title: Words.of("msgTDiasNegativo")
    details: Column {
        spacing: Theme.gapSmall

        BigFigure { width: parent.width; text: dialog.manager.money; color: Theme.dangerText }
        Column {
            width: parent.width

            Repeater {
                id: ways
                model: dialog.isOpen ? dialog.screen.waysOutOfRed() : []
                DecisionRow {
                    width: parent.width
                    height: Theme.isSmall ? Math.ceil(Theme.reach) : 54
                    manager: dialog.manager
                    isLast: index === ways.count - 1
                    onClicked: dialog.panel.close()
                }
            }
        }
    }
    kind: ActionButton.Plain
    accept: Words.of("txtBack")
    onAccepted: panel.close()
}
