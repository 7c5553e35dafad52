#pragma once

#include "manager_screen.h"
#include "rider_row.h"

/// A rider of another team, or of none: his card, what it takes to get to know him, and the ways to sign him.
/// The card stands beside the list in which he was chosen; from the standings it has a page of its own.
class OtherRiderScreen : public ManagerScreen {
    Q_OBJECT
    Q_PROPERTY(int code READ code NOTIFY filled)
    Q_PROPERTY(RiderRow rider READ rider NOTIFY filled)
    Q_PROPERTY(QList<RiderSkill> skills READ skills NOTIFY filled)
    Q_PROPERTY(QString team MEMBER team_ NOTIFY filled)
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY filled)
    Q_PROPERTY(bool isShortlisted READ isShortlisted NOTIFY filled)
    Q_PROPERTY(bool canShortlist READ canShortlist NOTIFY filled)
    Q_PROPERTY(QString notice MEMBER notice_ NOTIFY filled)
    Q_PROPERTY(Panel* scoutRiderTween READ scoutPanel CONSTANT)
public:
    /// Follows a row of the standings: to a rider, or to a team's squad.
    Q_INVOKABLE void OpenTeamRider(bool isRider, int code, int scouted = 0);
    /// Opens the card, or offers to scout a rider of whom nothing is known yet.
    Q_INVOKABLE void OpenOtherRider(int OtherRiderCode, int Scouted);
    void FillOtherRider(int RiderCode);
    void Close(int window) override;

    Q_INVOKABLE void ScoutWithToken();
    Q_INVOKABLE void ScoutWithAd();
    void ReturnFromScoutAd(int RiderCode) { scout(RiderCode, 0); }
    Q_INVOKABLE void CloseScout();

    /// Puts the rider on the player's shortlist, or takes him off it.
    Q_INVOKABLE void AddToPortfolio();

    /// Shows nobody any more.
    void leave();
    static bool isCard(int window);

    int code() const { return code_; }  ///< 0 while nobody is shown
    RiderRow rider() const { return RiderRow::of(*manager, manager->selectedRider); }
    QList<RiderSkill> skills() const;  ///< below 0 while nobody knows them
    bool isKnown() const;
    bool isShortlisted() const;
    bool canShortlist() const;                                       ///< not from the standings
    bool canTalk() const { return isKnown() && notice_.isEmpty(); }  ///< about joining the player's team
    Panel* scoutPanel() { return &scoutRiderTween_; }

signals:
    void filled();
    void marked();  ///< what the lists tell of a rider has changed

private:
    void read(int riderCode);
    QString findNotice() const;
    void scout(int riderCode, int tokens);

    int code_ = 0;
    QString team_;    // his team's name; empty without a team
    QString notice_;  // the word that says why no offer can be made to him
    Panel scoutRiderTween_{*this};
};
