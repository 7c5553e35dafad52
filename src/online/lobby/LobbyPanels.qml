import QtQuick
import Dossard

/// The panels of the lobby.
Item {
    id: panels

    required property LobbyControl screen
    readonly property LobbyClan clan: screen.clan
    readonly property bool areVideosUsedUp: screen.adds.areUsedUp

    function reason(word) {
        if (word === "txtNeedTokens" && areVideosUsedUp)
            return Words.of("txtNotEnoughTokens") + "\n" + Words.of("txtVideosUsedUp")
        return word ? Words.of(word) : ""
    }

    anchors.fill: parent

    RiderSheet { screen: panels.screen.riders }
    NamesSheet { screen: panels.screen.kit }
    PlayerSearchSheet { screen: panels.screen.others }
    ClanSearchSheet { screen: panels.screen.clans }
    ClanSheet { screen: panels.screen }
    NewClanSheet { screen: panels.screen.clans }
    PlayerCardSheet { screen: panels.screen }

    GameDialog {
        panel: panels.clan.confirmLeavePanel
        kind: ActionButton.Danger
        icon: "shield"
        title: Words.with("txtLeaveThisClan", panels.screen.user.clan)
        text: panels.clan.clan.members === 1 ? Words.of("txtLeaveLastText") : Words.with("txtLeaveClanText", panels.screen.clans.joinPrice)
        accept: Words.of("txtLeave")
        decline: Words.of("txtCancel")
        usable: !panels.clan.isSending
        onAccepted: panels.clan.ConfirmedLeave()
    }
    GameDialog {
        panel: panels.clan.confirmKickPanel
        kind: ActionButton.Danger
        icon: "person_remove"
        title: Words.with("txtExcludePlayer", panels.screen.others.otherUser.name)
        text: Words.of("txtExcludeText")
        accept: Words.of("txtExclude")
        decline: Words.of("txtCancel")
        usable: !panels.clan.isSending
        onAccepted: panels.clan.ConfirmedKick()
    }
    GameDialog {
        panel: panels.screen.adds.leyenda
        icon: "toll"
        title: Words.of("txtGetTokens")
        text: Words.of(panels.areVideosUsedUp ? "txtVideosUsedUp" : "txtLeagueTokensText")
        accept: Words.of(panels.areVideosUsedUp ? "txtOk" : "txtWatchVideo")
        videoWait: panels.areVideosUsedUp ? "" : panels.screen.video.timeLeft
        decline: panels.areVideosUsedUp ? "" : Words.of("txtClose")
        onAccepted: panels.areVideosUsedUp ? declined() : panels.screen.adds.ShowRewardedVideoAd()
        onDeclined: panels.screen.adds.cerrarLeyendaYActualizar()
    }
    LoadingPanel {
        panel: panels.screen.riders.joining
        text: Words.of("txtJoining")
    }
    GameDialog {
        readonly property bool needsTokens: panels.screen.riders.refusal === "txtNeedTokens" && !panels.areVideosUsedUp
        panel: panels.screen.riders.refused
        icon: "event_busy"
        title: Words.of("txtNotInRace")
        text: panels.reason(panels.screen.riders.refusal)
        accept: Words.of(needsTokens ? "txtWatchVideo" : "txtOk")
        videoWait: needsTokens ? panels.screen.video.timeLeft : ""
        decline: needsTokens ? Words.of("txtClose") : ""
        onAccepted: {
            panels.screen.riders.refused.close()
            if (needsTokens)
                panels.screen.adds.ShowRewardedVideoAd()
        }
        onDeclined: panels.screen.riders.refused.close()
    }
    Notice {
        panel: panels.screen.notice
        icon: "error"
        color: Theme.dangerText
        text: panels.reason(panels.screen.noticeWord)
    }
    RewardedVideoView { video: panels.screen.video }
    LoadingCover { canvas: panels.screen.loadingCanvas }
}
