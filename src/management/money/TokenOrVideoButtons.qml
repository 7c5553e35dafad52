import QtQuick
import Dossard

/// The two ways to pay for a small thing: a video watched to its end, or a token. One below the other where
/// there's no room side by side.
Grid {
    id: buttons

    required property Desk manager
    property string accept
    property bool isReady: true         // whether it can be had at all, else the reason why not
    property string missing
    readonly property bool hasTokens: manager.tokens > 0
    readonly property bool isNarrow: width < 400
    signal paid()
    signal watched()

    columns: isNarrow ? 1 : 2
    spacing: 12

    VideoButton {
        id: video
        width: buttons.isNarrow ? buttons.width : (buttons.width - 12) * 0.45
        kind: buttons.hasTokens ? ActionButton.Plain : ActionButton.Next
        video: buttons.manager.video
        isOffered: buttons.isReady
        missing: buttons.missing
        onClicked: buttons.watched()
    }
    ActionButton {
        width: buttons.isNarrow ? buttons.width : buttons.width - video.width - 12
        kind: ActionButton.Next
        text: buttons.accept
        tokens: 1
        usable: buttons.isReady && buttons.hasTokens
        reason: buttons.isReady ? Words.of("txtNotEnoughTokens") : buttons.missing
        onClicked: buttons.paid()
    }
}
