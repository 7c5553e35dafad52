import QtQuick
import Dossard

/// What lies over any page of headquarters on the way through the days.
Item {
    id: panels

    required property PasoDia screen

    anchors.fill: parent

    RaceBlockDialog { screen: panels.screen }
    InRedDialog {
        screen: panels.screen
        panel: panels.screen.negativeBlock
        text: Words.of(panels.screen.isLongInTheRed ? "txtInRedTooLong" : "txtInRedSoonText")
    }
    DayChangePanels { screen: panels.screen }
}
