/*
 * Holds what the page binds to for a ranking, a search and the card of one player. A row of the
 * ranking or a user code leads to OtherUser(), which reads the record and passes it to showCard().
 * `isWeek_` decides which ranking is wanted, both for a new request and for an answer that comes
 * late. The page gets pointers to members, which live as long as this object.
 */
#pragma once

#include "league_rows.h"
#include "lobby_screen.h"
#include "moving_rows.h"
#include "panel.h"
#include "rows.h"
#include "search_text.h"

#include <QtQml/qqmlregistration.h>

/// The league's other players: the rankings, a search by name, and the card of one of them.
class LobbyPlayers : public LobbyScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(bool isWeek MEMBER isWeek_ NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* clasGrid READ ranking CONSTANT)
    Q_PROPERTY(Panel* userFinderPanel READ finderPanel CONSTANT)
    Q_PROPERTY(SearchText* userFinderInput READ input CONSTANT)
    Q_PROPERTY(ToggleGroup* userSearchToggles READ toggles CONSTANT)
    Q_PROPERTY(QAbstractListModel* userFinderGrid READ found CONSTANT)
    Q_PROPERTY(bool isSearching MEMBER isSearching_ NOTIFY changed)
    Q_PROPERTY(bool noResultsUser MEMBER noResultsUser_ NOTIFY changed)
    Q_PROPERTY(Panel* otherUserPanel READ cardPanel CONSTANT)
    Q_PROPERTY(LeagueUserRow otherUser READ card NOTIFY changed)
    Q_PROPERTY(bool canKick MEMBER canKick_ NOTIFY changed)
public:
    Q_INVOKABLE void OpenClas();
    Q_INVOKABLE void OpenClasWeek();
    // Reads the ranking that is on show once more, without changing which one it is.
    void GetClasAgain() { isWeek_ ? run(GetClasWeek()) : run(GetClas()); }

    Q_INVOKABLE void OpenUserSearch();
    Q_INVOKABLE void CloseUserSearch() { userFinderPanel_.close(); }
    Q_INVOKABLE void StartUserSearch();

    // The index is turned into a user code at the time of the click, then treated as
    // OnOtherUserClick.
    Q_INVOKABLE void OnRankedClick(int index);  ///< of the ranking, as the player has seen it
    Q_INVOKABLE void OnOtherUserClick(int userCode);
    Q_INVOKABLE void CloseOtherUser() { otherUserPanel_.close(); }
    // Takes a record that has already been read, so it asks the league for nothing.
    void showCard(const LeagueUser& user, bool canKick);

    // Only the user is filled in; position and points keep their defaults, as a card has no place
    // in a ranking.
    LeagueUserRow card() const { return {.user = otherUser_}; }
    Panel* finderPanel() { return &userFinderPanel_; }
    Panel* cardPanel() { return &otherUserPanel_; }
    SearchText* input() { return &userFinderInput_; }
    ToggleGroup* toggles() { return &userSearchToggles_; }
    Rows<LeagueUserRow>* ranking() { return &clasGrid_; }
    Rows<LeagueUserRow>* found() { return &userFinderGrid_; }

signals:
    void changed();

private:
    Task GetClas();
    Task GetClasWeek();
    Task UserSearch();
    Task OtherUser(int userCode);
    // `points` names the field to show, Points or WeeklyPoints, so both rankings share the code.
    void showRanking(const LeagueAnswer& answer, int LeagueUser::*points);
    void searching(bool isSearching);

    bool isWeek_ = false;
    // Is told the time with each new set of rows, so that a click can be matched to the row the
    // player saw.
    MovingRows<LeagueUserRow> clasGrid_;
    Panel userFinderPanel_{*this};
    SearchText userFinderInput_;
    ToggleGroup userSearchToggles_{2};  ///< by the player's name or the team's
    Rows<LeagueUserRow> userFinderGrid_;
    bool isSearching_ = false;
    bool noResultsUser_ = false;
    Panel otherUserPanel_{*this};
    LeagueUser otherUser_;
    bool canKick_ = false;
};
