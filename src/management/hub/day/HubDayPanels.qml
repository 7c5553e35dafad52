import QtQuick
import Dossard

/// What lies over any page of headquarters on the way through the days.
Item {
    id: panels

    required property PasoDia screen

    anchors.fill: parent

    RaceBlockDialog { screen: panels.screen }
    GameDialog {
        panel: panels.screen.negativeBlock
        icon: "warning"
        title: Words.of("msgTDiasNegativo")
        text: Words.of("txtInRedTooLong")
        details: BigFigure { text: panels.screen.manager.money; color: Theme.dangerText }
        decline: Words.of("txtBack")
        accept: Words.of("txtGetMoney")
        onAccepted: {
            panels.screen.CloseNegativoBlockPanel()
            panels.screen.manager.screenWith("OpenBuyMoney").OpenBuyMoney()
        }
    }
    DayChangePanels { screen: panels.screen }
}
