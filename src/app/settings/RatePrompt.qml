import QtQuick
import Dossard

/// Asks whether the player likes the game. `prompt` is a `CalificarJuego`.
GameDialog {
    id: dialog

    required property var prompt

    panel: prompt.panel
    icon: "star"
    title: Words.of("txtLikeGame")
    text: Words.of("txtLikeGameText")
    accept: Words.of("txtRate")
    decline: Words.of("txtLater")
    onAccepted: prompt.Calificar(CalificarJuego.Rate)
    onDeclined: prompt.Calificar(CalificarJuego.Later)
    details: ActionButton {
        icon: "mail"
        text: Words.of("txtDislike")
        onClicked: dialog.prompt.Calificar(CalificarJuego.Dislike)
    }
}
