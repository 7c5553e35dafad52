#pragma once

#include "avatar_maker.h"
#include "league_records.h"
#include "lobby_screen.h"
#include "panel.h"
#include "rows.h"

#include <QtQml/qqmlregistration.h>

class OnlineToken;

/// A rider of the career who can come along to an online race.
struct OnlineRiderRow {
    Q_GADGET
    QML_VALUE_TYPE(onlineRiderRow)
    Q_PROPERTY(QString name READ name)
    Q_PROPERTY(int country READ country)
    Q_PROPERTY(int speciality READ speciality)
    Q_PROPERTY(int average READ average)
    Q_PROPERTY(QString picture MEMBER picture)
    Q_PROPERTY(QList<int> skills MEMBER skills)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    LeagueRider rider;  ///< as the league rates him; codes of his career
    QString picture;
    QList<int> skills;  ///< the one that decides a stage of each type
    bool isChosen = false;

    bool operator==(const OnlineRiderRow& other) const;
    QString name() const { return rider.Name + ' ' + rider.Surname; }
    int country() const { return rider.Country; }
    int speciality() const { return rider.Spec; }
    int average() const { return rider.Average; }
};

/// Who rides, and the way into a race: a seat there, the riders, then the race's screen.
class LobbyRiders : public LobbyScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* riderListPanel READ panel CONSTANT)
    Q_PROPERTY(QAbstractListModel* riderListGrid READ grid CONSTANT)
    Q_PROPERTY(QAbstractListModel* riderGrid READ chosenGrid CONSTANT)
    Q_PROPERTY(int totalSelected READ totalSelected NOTIFY changed)
    Q_PROPERTY(bool areEnough READ areEnough NOTIFY changed)
    Q_PROPERTY(bool areFull READ areFull NOTIFY changed)
    Q_PROPERTY(Panel* joining READ joiningPanel CONSTANT)
    Q_PROPERTY(Panel* refused READ refusedPanel CONSTANT)
    Q_PROPERTY(QString refusal MEMBER refusal_ NOTIFY changed)
    Q_PROPERTY(int price READ racePrice CONSTANT)
    Q_PROPERTY(int fewest READ fewestRiders CONSTANT)
    Q_PROPERTY(int most READ mostRiders CONSTANT)
public:
    void GetLocalTeamData();
    Q_INVOKABLE QString skill() const;  ///< that decides the race on show: the key of a text

    Q_INVOKABLE void OpenRiderList() { riderListPanel_.open(); }
    Q_INVOKABLE void OnRiderSelected(int index);
    Q_INVOKABLE void CloseRiderList();
    Q_INVOKABLE void JoinRace();
    Q_INVOKABLE void ReConnect();

    const QList<OnlineRiderRow>& selectedList() const { return riderGrid_.list(); }
    int totalSelected() const;
    bool areEnough() const { return selectedList().size() >= LeagueRules::fewestRiders; }
    bool areFull() const { return totalSelected() >= LeagueRules::mostRiders; }
    int racePrice() const { return LeagueRules::joinPrice; }
    int fewestRiders() const { return LeagueRules::fewestRiders; }
    int mostRiders() const { return LeagueRules::mostRiders; }
    Panel* panel() { return &riderListPanel_; }
    Panel* joiningPanel() { return &joining_; }
    Panel* refusedPanel() { return &refused_; }
    Rows<OnlineRiderRow>* grid() { return &riderListGrid_; }
    Rows<OnlineRiderRow>* chosenGrid() { return &riderGrid_; }

signals:
    void changed();

private:
    Task JoinRaceNow(int code);
    Task registerRiders(LeagueRace race, bool* areRegistered);
    bool isJoinRefused(const LeagueAnswer& answer);
    /// Leads to the race's screen, with what it needs to know.
    template <class Race>
    void enter(const Race& race);
    void loadRace();

    Panel riderListPanel_{*this};
    Panel joining_{*this};
    Panel refused_{*this};
    QString refusal_;  ///< the key of a text
    Rows<OnlineRiderRow> riderListGrid_;
    Rows<OnlineRiderRow> riderGrid_;
};
