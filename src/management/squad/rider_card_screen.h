#pragma once

#include "data_graph.h"
#include "manager_screen.h"
#include "rider_contracts.h"
#include "rider_row.h"

/// How a rider is today, from 0 to 100.
struct RiderState {
    Q_GADGET
    QML_VALUE_TYPE(riderState)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(float value MEMBER value)
    Q_PROPERTY(bool isBurden MEMBER isBurden)
public:
    QString word;  ///< key of its name
    float value = 0;
    bool isBurden = false;  ///< much of it is bad

    bool operator==(const RiderState&) const = default;
};

/// What binds a rider to the team, as text.
struct ContractTerms {
    Q_GADGET
    QML_VALUE_TYPE(contractTerms)
    Q_PROPERTY(int role MEMBER role)
    Q_PROPERTY(QString seasons MEMBER seasons)
    Q_PROPERTY(QString salary MEMBER salary)
    Q_PROPERTY(QString bonus MEMBER bonus)
    Q_PROPERTY(QStringList races MEMBER races)
    Q_PROPERTY(bool isAgreed MEMBER isAgreed)
public:
    int role = 0;
    QString seasons;
    QString salary;
    QString bonus;
    QStringList races;      ///< his objectives
    bool isAgreed = false;  ///< begins next season

    bool operator==(const ContractTerms&) const = default;
};

/// A race that a rider aims at, in the season of his form.
struct RaceInSeason {
    Q_GADGET
    QML_VALUE_TYPE(raceInSeason)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int block MEMBER block)
public:
    QString name;
    int block = 0;

    bool operator==(const RaceInSeason&) const = default;
};

/// All about one rider of the team, and what can be done with him.
class RiderCardScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(RiderRow rider READ rider NOTIFY filled)
    Q_PROPERTY(int points READ points NOTIFY filled)
    Q_PROPERTY(QList<RiderState> state READ state NOTIFY filled)
    Q_PROPERTY(QList<RiderSkill> skills READ skills NOTIFY filled)
    Q_PROPERTY(ContractTerms contract MEMBER contract_ NOTIFY filled)
    Q_PROPERTY(QList<RaceInSeason> races MEMBER races_ NOTIFY filled)
    Q_PROPERTY(DataGraph* tiredness READ tiredness CONSTANT)
    Q_PROPERTY(bool isJoining READ isJoining NOTIFY filled)
    Q_PROPERTY(QString renewLock READ renewLock NOTIFY filled)
    Q_PROPERTY(QString fireLock READ fireLock NOTIFY filled)
    Q_PROPERTY(bool canPlan READ canPlan NOTIFY filled)
    Q_PROPERTY(bool canAssign READ canAssign NOTIFY filled)
    Q_PROPERTY(Panel* fireTween READ firePanel CONSTANT)
    Q_PROPERTY(QString fireText READ fireText CONSTANT)
    Q_PROPERTY(QString fireCost READ fireCost NOTIFY filled)
    Q_PROPERTY(int compensation READ compensation NOTIFY filled)
public:
    /// Opens the card of a rider who is in the team, or has signed for the next season; of no other.
    void OpenRider(int riderCode);
    /// Shows what is now known of `manager->selectedRider`.
    void FillRiderData();
    void CloseRider() { Close(window()); }

    Q_INVOKABLE void OpenFireRider();
    Q_INVOKABLE void FireNow();
    Q_INVOKABLE void CloseFireRider() { fireTween_.close(); }

    RiderRow rider() const;
    int points() const;
    virtual QList<RiderState> state() const;
    QList<RiderSkill> skills() const;
    DataGraph* tiredness() { return &tiredness_; }
    bool isJoining() const;  ///< rides for another team until the season ends
    /// The word that says why his contract can't be renewed; empty if it can.
    QString renewLock() const;
    bool canRenew() const { return renewLock().isEmpty(); }
    /// The word that says why he can't be released: he races, is injured or at a training camp, or is going
    /// anyway.
    QString fireLock() const;
    bool canFire() const { return fireLock().isEmpty(); }
    bool canPlan() const;    ///< his form: not in the last block of a season
    bool canAssign() const;  ///< plans are copied on the first two days of a season
    Panel* firePanel() { return &fireTween_; }
    virtual QString fireText() const { return "txtReleaseText"; }  ///< the word for what is due
    QString fireCost() const;

signals:
    void filled();

protected:
    /// What a release costs.
    virtual int compensation() const { return manager->selectedRider.Contract.Salary / 2; }
    virtual void release(Connection& connection, int riderCode) { releaseRider(connection, riderCode); }

private:
    void fillContract();
    void ColocarCarreras();

    ContractTerms contract_;
    QList<RaceInSeason> races_;
    DataGraph tiredness_;
    Panel fireTween_{*this};
};
