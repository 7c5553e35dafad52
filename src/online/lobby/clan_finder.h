/*
 * Declares the controller behind three panels, with the state that they show. The invokable
 * methods open and close the panels and start the private tasks, and those tasks change the grids
 * and flags. The flags and the clan shown share one signal, changed, which has to be emitted after
 * a change to any of them, or the page keeps the old value. Panels, inputs and grids are members
 * handed out by pointer, so their properties are constant though their contents change.
 */
#pragma once

#include "league_rows.h"
#include "lobby_screen.h"
#include "panel.h"
#include "rows.h"
#include "search_text.h"

#include <QtQml/qqmlregistration.h>

/// The ways into a clan: a search by name, a clan's page with its members, and a clan of one's own.
class ClanFinder : public LobbyScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* clanFinderPanel READ finderPanel CONSTANT)
    Q_PROPERTY(SearchText* clanFinderInput READ finderInput CONSTANT)
    Q_PROPERTY(QAbstractListModel* clanFinderGrid READ found CONSTANT)
    Q_PROPERTY(bool isSearching MEMBER isSearching_ NOTIFY changed)
    Q_PROPERTY(bool noResults MEMBER noResults_ NOTIFY changed)
    Q_PROPERTY(Panel* otherClanPanel READ clanPanel CONSTANT)
    Q_PROPERTY(LeagueClanRow otherClan READ clan NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* memberGrid READ members CONSTANT)
    Q_PROPERTY(bool canJoin READ canJoin NOTIFY changed)
    Q_PROPERTY(QString joinRefusal MEMBER joinRefusal_ NOTIFY changed)
    Q_PROPERTY(Panel* clanCreatorPanel READ creatorPanel CONSTANT)
    Q_PROPERTY(SearchText* clanCreatorNameInput READ nameInput CONSTANT)
    Q_PROPERTY(SearchText* clanCreatorDescriptionInput READ mottoInput CONSTANT)
    Q_PROPERTY(bool canCreate READ canCreate NOTIFY changed)
    Q_PROPERTY(int joinPrice READ priceOfJoining CONSTANT)
    Q_PROPERTY(int price READ priceOfFounding CONSTANT)
public:
    void wake() override;

    Q_INVOKABLE void OpenSearch();
    Q_INVOKABLE void CloseSearch() { clanFinderPanel_.close(); }
    Q_INVOKABLE void Search();

    Q_INVOKABLE void OpenOtherClan(int clanCode);
    Q_INVOKABLE void CloseOtherClan() { otherClanPanel_.close(); }
    Q_INVOKABLE void JoinClan();

    Q_INVOKABLE void OpenCreate();
    Q_INVOKABLE void CloseCreate() { clanCreatorPanel_.close(); }
    Q_INVOKABLE void CreateClan();

    // Two conditions that change apart: canJoin_ follows the player and the league's refusals,
    // isFull the clan on the page. A full clan can't be joined even while canJoin_ is true.
    bool canJoin() const { return canJoin_ && !otherClan_.isFull(); }
    // Also false while a clan is being sent, so that a second click can't found it twice.
    bool canCreate() const { return !isCreating_ && !name_.isTooShort() && !motto_.isTooShort(); }
    int priceOfJoining() const { return LeagueRules::joinPrice; }
    int priceOfFounding() const { return LeagueRules::clanPrice; }
    // Returns a copy, so the page needs changed to see another clan.
    LeagueClanRow clan() const { return otherClan_; }
    Panel* finderPanel() { return &clanFinderPanel_; }
    Panel* clanPanel() { return &otherClanPanel_; }
    Panel* creatorPanel() { return &clanCreatorPanel_; }
    SearchText* finderInput() { return &finderInput_; }
    SearchText* nameInput() { return &name_; }
    SearchText* mottoInput() { return &motto_; }
    Rows<LeagueClanRow>* found() { return &clanFinderGrid_; }
    Rows<LeagueUserRow>* members() { return &memberGrid_; }

signals:
    void changed();

private:
    Task SearchClan();
    Task GetClanInfo(int clanToOpen);
    Task GetOtherClanMembers(int clanCode);
    Task join(int clanCode);
    Task SendNewClan();

    // Passed to both texts of a new clan; canCreate asks them through isTooShort.
    static constexpr int shortest = 3;

    Panel clanFinderPanel_{*this};
    SearchText finderInput_;
    Rows<LeagueClanRow> clanFinderGrid_;
    bool isSearching_ = false;
    // Set after a search that found nothing, not before the first one or while one runs.
    bool noResults_ = false;
    Panel otherClanPanel_{*this};
    LeagueClanRow otherClan_;
    Rows<LeagueUserRow> memberGrid_;
    // False from the start; OpenOtherClan sets it for a player without a clan, and JoinClan takes
    // it back while its request runs.
    bool canJoin_ = false;
    QString joinRefusal_;  ///< why the league didn't take him: the key of a text
    Panel clanCreatorPanel_{*this};
    SearchText name_{2, shortest};
    SearchText motto_{SearchText::anySpaces, shortest, LeagueRules::longestMotto};
    bool isCreating_ = false;
};
