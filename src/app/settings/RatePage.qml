import QtQuick
import Dossard

/// The question whether the player likes the game, over the title.
LoadingTitle {
    required property var screen

    isRaised: true
    RatePrompt { prompt: parent.screen.prompt }
}
