import QtQuick
import Dossard

/// The ways to a rider of another team: to get to know him, to keep an eye on him, and to talk.
Column {
    id: actions

    required property var screen        // an OtherRiderScreen
    readonly property real half: (width - 12) / 2

    spacing: 12

    LockNotice {
        width: parent.width
        visible: actions.screen.isKnown && actions.screen.notice
        text: actions.screen.notice ? Words.of(actions.screen.notice) : ""
    }
    Row {
        width: parent.width
        visible: actions.screen.isKnown
        spacing: 12

        ActionButton {
            width: actions.half
            visible: actions.screen.canShortlist
            icon: actions.screen.isShortlisted ? "bookmark_added" : "bookmark_add"
            text: Words.of("txtShortlist")
            onClicked: actions.screen.AddToPortfolio()
        }
        ActionButton {
            width: actions.screen.canShortlist ? actions.half : parent.width
            kind: ActionButton.Next
            text: Words.of("txtNegotiate")
            usable: !actions.screen.notice
            reason: actions.screen.notice ? Words.of(actions.screen.notice) : ""
            onClicked: actions.screen.manager.screenWith("OpenHireRider").OpenHireRider()
        }
    }
    GameText {
        width: parent.width
        visible: !actions.screen.isKnown && !Theme.isSmall
        wrapMode: Text.Wrap
        text: Words.of("txtScoutText")
        color: Theme.quiet
    }
    Grid {
        width: parent.width
        visible: !actions.screen.isKnown
        columns: Theme.isSmall ? 1 : 2
        spacing: 12

        ActionButton {
            width: Theme.isSmall ? parent.width : actions.half
            icon: "smart_display"
            text: Words.of("txtWatchVideo")
            onClicked: actions.screen.ScoutWithAd()
        }
        ActionButton {
            width: Theme.isSmall ? parent.width : actions.half
            kind: ActionButton.Next
            text: Words.of("txtScoutRider")
            tokens: 1
            usable: actions.screen.manager.tokens > 0
            reason: Words.of("txtNotEnoughTokens")
            onClicked: actions.screen.ScoutWithToken()
        }
    }
}
