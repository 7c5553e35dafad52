#pragma once

#include "manager_screen.h"
#include "rider_row.h"
#include "rider_traits.h"
#include "save_slots.h"

class OtherRidersList;

/// What it takes to get to know a rider.
struct ScoutingTerms {
    Q_GADGET
    QML_VALUE_TYPE(scoutingTerms)
    Q_PROPERTY(int price MEMBER price)
    Q_PROPERTY(bool byVideo MEMBER byVideo)
    Q_PROPERTY(bool isNeeded MEMBER isNeeded)
    Q_PROPERTY(QString lock MEMBER lock)
public:
    int price = 1;         ///< tokens
    bool byVideo = true;   ///< watching one will do as well
    bool isNeeded = true;  ///< before the player can talk to him, or put him on the shortlist
    QString lock;          ///< the word that says why nobody can scout him now; empty if somebody can
};

/// A rider of another team, or of none: his card, what it takes to get to know him, and the ways to sign him.
/// The card stands beside the list in which he was chosen; from the standings it has a page of its own.
class OtherRiderScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int code READ code NOTIFY filled)
    Q_PROPERTY(RiderRow rider READ rider NOTIFY filled)
    Q_PROPERTY(QList<RiderSkill> skills READ skills NOTIFY filled)
    Q_PROPERTY(QString team MEMBER team_ NOTIFY filled)
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY filled)
    Q_PROPERTY(bool isShortlisted READ isShortlisted NOTIFY filled)
    Q_PROPERTY(bool canShortlist READ canShortlist NOTIFY filled)
    Q_PROPERTY(bool canUnlist READ canUnlist CONSTANT)
    Q_PROPERTY(QString notice MEMBER notice_ NOTIFY filled)
    Q_PROPERTY(ScoutingTerms scouting READ scouting NOTIFY filled)
    Q_PROPERTY(bool tellsTraits READ tellsTraits CONSTANT)
    Q_PROPERTY(QList<RiderTrait> traits READ traits NOTIFY filled)
    Q_PROPERTY(int contractDays READ contractDays NOTIFY filled)
    Q_PROPERTY(Panel* scoutRiderTween READ scoutPanel CONSTANT)
public:
    /// Follows a row of the standings: to a rider, or to a team's squad.
    Q_INVOKABLE void OpenTeamRider(bool isRider, int code, int scouted = 0);
    /// Opens the card, or offers to scout a rider of whom nothing is known yet.
    Q_INVOKABLE void OpenOtherRider(int OtherRiderCode, int Scouted);
    void FillOtherRider(int RiderCode);
    void Close(int window) override;

    Q_INVOKABLE virtual void ScoutWithToken();
    Q_INVOKABLE void ScoutWithAd();
    void ReturnFromScoutAd(int RiderCode) { scout(RiderCode, 0); }
    Q_INVOKABLE void CloseScout();

    /// Puts the rider on the player's shortlist, or takes him off it.
    Q_INVOKABLE virtual void AddToPortfolio();

    /// Shows nobody any more.
    void leave();

    int code() const { return code_; }  ///< 0 while nobody is shown
    RiderRow rider() const { return RiderRow::of(*manager, manager->selectedRider); }
    QList<RiderSkill> skills() const;  ///< below 0 while nobody knows them
    bool isKnown() const;
    virtual bool isShortlisted() const;
    virtual bool canShortlist() const;               ///< not from the standings
    virtual bool canUnlist() const { return true; }  ///< here, and not only on the shortlist
    bool canTalk() const;                            ///< about joining the player's team
    virtual ScoutingTerms scouting() const { return {}; }
    virtual bool tellsTraits() const { return false; }
    QList<RiderTrait> traits() const;                ///< empty while nobody knows them
    virtual int contractDays() const { return -1; }  ///< left; below 0 only the seasons are told
    Panel* scoutPanel() { return &scoutRiderTween_; }

signals:
    void filled();
    void marked();  ///< what the lists tell of a rider has changed

protected:
    virtual FrontEnd lead() const { return FrontEnd::manager; }
    virtual int reportMark() const { return 1; }  ///< of somebody who has just been scouted
    virtual void opened() {}                      ///< the card, for `code()`
    virtual QString findNotice() const;           ///< for somebody who neither is in the team nor joins it
    void scout(int riderCode, int tokens);

private:
    void read(int riderCode);
    bool hasRoom() const;  ///< the club, for anybody now or next season
    QString joinsWord() const;
    /// The list beside which the card stands; null where it has a page of its own.
    const OtherRidersList* list() const;
    int cardBehind(int window) const;

    int code_ = 0;
    QString team_;    // his team's name; empty without a team
    QString notice_;  // the word that says why no offer can be made to him
    bool joinsUs_ = false;
    Panel scoutRiderTween_{*this};
};
