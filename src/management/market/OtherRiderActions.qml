import QtQuick
import Dossard

/// The ways to a rider of another team: to get to know him, to keep an eye on him, and to talk.
Column {
    id: actions

    required property OtherRiderScreen screen
    readonly property scoutingTerms scouting: screen.scouting
    readonly property bool canAct: screen.isKnown || !scouting.isNeeded
    readonly property real half: (width - 12) / 2
    readonly property bool isSeasonEnding: screen.manager.lastDay - screen.manager.day < 5

    spacing: 12

    LockNotice {
        width: parent.width
        visible: actions.screen.notice      // before a token is spent on him
        text: actions.screen.notice ? Words.of(actions.screen.notice) : ""
    }
    LockNotice {
        width: parent.width
        visible: actions.isSeasonEnding && (!actions.screen.isKnown || actions.screen.canShortlist)
        text: Words.of(actions.screen.isKnown ? "txtShortlistLasts" : "txtScoutText")
    }
    Row {
        width: parent.width
        visible: actions.canAct
        spacing: 12

        ActionButton {
            width: actions.half
            visible: actions.screen.canShortlist
            icon: actions.screen.isShortlisted ? "bookmark_added" : "bookmark_add"
            text: Words.of("txtShortlist")
            usable: !actions.screen.isShortlisted || actions.screen.canUnlist
            reason: Words.of("txtOnShortlist")
            onClicked: actions.screen.AddToPortfolio()
        }
        ActionButton {
            width: actions.screen.canShortlist ? actions.half : parent.width
            kind: actions.screen.isKnown ? ActionButton.Next : ActionButton.Plain
            text: Words.of("txtNegotiate")
            usable: !actions.screen.notice
            reason: actions.screen.notice ? Words.of(actions.screen.notice) : ""
            saysWhy: false          // the card does
            onClicked: actions.screen.manager.screenWith("OpenHireRider").OpenHireRider()
        }
    }
    GameText {
        width: parent.width
        visible: !actions.screen.isKnown && !Theme.isSmall && !actions.isSeasonEnding
        wrapMode: Text.Wrap
        text: Words.of(actions.scouting.lock || (actions.scouting.byVideo ? "txtScoutText" : "txtScoutAtOnce"))
        color: Theme.quiet
    }
    Grid {
        width: parent.width
        visible: !actions.screen.isKnown
        columns: Theme.isSmall || !actions.scouting.byVideo ? 1 : 2
        spacing: 12

        VideoButton {
            width: parent.columns === 1 ? parent.width : actions.half
            visible: actions.scouting.byVideo
            video: actions.screen.manager.video
            onClicked: actions.screen.ScoutWithAd()
        }
        ActionButton {
            width: parent.columns === 1 ? parent.width : actions.half
            kind: ActionButton.Next
            text: Words.of("txtScoutRider")
            tokens: actions.scouting.price
            usable: !actions.scouting.lock && actions.screen.manager.tokens >= actions.scouting.price
            reason: Words.of(actions.scouting.lock || "txtNotEnoughTokens")
            onClicked: actions.screen.ScoutWithToken()
        }
    }
}
