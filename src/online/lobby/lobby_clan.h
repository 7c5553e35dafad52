/*
 * Declares the controller of the clan page. The data of the clan lies in two public fields, filled
 * by separate requests, so for a moment one can be newer than the other. The grids are what the
 * page shows of the members and of the best clans, and clicks on them come back as an index. The
 * confirmation panels stand between a click and the request that changes the clan.
 */
#pragma once

#include "league_rows.h"
#include "lobby_screen.h"
#include "moving_rows.h"
#include "panel.h"
#include "rows.h"

#include <QtQml/qqmlregistration.h>

/// The player's clan with its members, and the best clans of the league.
class LobbyClan : public LobbyScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(LeagueClanRow clan READ clan NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* clanGrid READ members CONSTANT)
    Q_PROPERTY(QAbstractListModel* clanTopGrid READ topClans CONSTANT)
    Q_PROPERTY(Panel* confirmKickPanel READ kickPanel CONSTANT)
    Q_PROPERTY(Panel* confirmLeavePanel READ leavePanel CONSTANT)
    Q_PROPERTY(bool isSending MEMBER isSending_ NOTIFY changed)
public:
    LeagueClan myClanBasicData;
    QList<LeagueUser> myClanData;  ///< the members, the best first

    // A code below 1 means no clan and empties the page.
    void show(int clanCode);
    void loadTopClans() { run(GetTopClans()); }

    // Of the lists, as the player has seen them
    Q_INVOKABLE void OnMemberClick(int index);
    Q_INVOKABLE void OnTopClanClick(int index);

    // Takes a user's code, not an index, and does nothing for somebody who isn't in myClanData.
    void OnClanMateClick(int userCode);
    Q_INVOKABLE void OpenConfirmKick() { confirmKickPanel_.open(); }
    Q_INVOKABLE void CloseConfirmKick() { confirmKickPanel_.close(); }
    Q_INVOKABLE void ConfirmedKick();
    Q_INVOKABLE void OpenConfirmleave() { confirmLeavePanel_.open(); }
    Q_INVOKABLE void CloseConfirmleave() { confirmLeavePanel_.close(); }
    Q_INVOKABLE void ConfirmedLeave();

    // Built anew at each call, with place 0 since it stands in no list; it is marked as own even
    // when there is no clan.
    LeagueClanRow clan() const { return {.clan = myClanBasicData, .isOwn = true}; }
    Rows<LeagueUserRow>* members() { return &clanGrid_; }
    Rows<LeagueClanRow>* topClans() { return &clanTopGrid_; }
    Panel* kickPanel() { return &confirmKickPanel_; }
    Panel* leavePanel() { return &confirmLeavePanel_; }

signals:
    void changed();

private:
    Task GetClanData(int clanCode);
    Task GetClanBasic(int clanCode);
    Task GetTopClans();
    Task KickUser(int userToKick);
    Task LeaveClan();
    /// Sends a change and tells whether the league made it.
    Task change(LeagueQuery query, std::span<const Refusal> refusals, const char* success);

    MovingRows<LeagueUserRow> clanGrid_;
    MovingRows<LeagueClanRow> clanTopGrid_;
    Panel confirmKickPanel_{*this};
    Panel confirmLeavePanel_{*this};
    // Shared by kicking and leaving, so either blocks both.
    bool isSending_ = false;
};
