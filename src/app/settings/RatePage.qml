import QtQuick
import Dossard

/// The question whether the player likes the game, over the title.
LoadingTitle {
    id: page

    required property CalificarJuego screen

    isRaised: true
    RatePrompt { prompt: page.screen }
}
