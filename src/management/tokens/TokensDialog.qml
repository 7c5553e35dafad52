import Dossard

/// A token for a video.
GameDialog {
    required property ExchangeScreen screen

    panel: screen.buyTokenMain
    icon: "toll"
    title: Words.of("txtGetTokens")
    text: Words.of("txtGetTokensText")
    decline: Words.of("txtClose")
    accept: Words.of("txtWatchVideo")
    videoWait: screen.manager.video.timeLeft
    onDeclined: screen.CloseGetTokens()
    onAccepted: screen.GetTokenAd()
}
