import QtQuick
import Dossard

/// Asks whether the player likes the game.
Item {
    id: view

    required property CalificarJuego prompt

    anchors.fill: parent

    GameDialog {
        panel: view.prompt.panel
        icon: "star"
        title: Words.of("txtLikeGame")
        text: Words.of("txtLikeGameText")
        accept: Words.of("txtRate")
        decline: Words.of("txtLater")
        onAccepted: view.prompt.Calificar(CalificarJuego.Rate)
        onDeclined: view.prompt.Calificar(CalificarJuego.Later)
        details: ActionButton {
            icon: "mail"
            text: Words.of("txtDislike")
            onClicked: view.prompt.Calificar(CalificarJuego.Dislike)
        }
    }
    Notice {
        panel: view.prompt.noProgram
        icon: "error"
        color: Theme.dangerText
        text: Words.of("txtNoProgram")
    }
}
