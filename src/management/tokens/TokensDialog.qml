import Dossard

/// A token for a video.
GameDialog {
    required property var screen

    panel: screen.buyTokenMain
    icon: "toll"
    title: Words.of("txtGetTokens")
    text: Words.of("txtGetTokensText")
    decline: Words.of("txtClose")
    accept: Words.of("txtWatchVideo")
    onDeclined: screen.CloseGetTokens()
    onAccepted: screen.GetTokenAd()
}
