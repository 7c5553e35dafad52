#pragma once

#include "race_entry_screen.h"
#include "staff_member.h"

/// A member of the staff who can travel to the race.
struct TravellingStaff : StaffMember {
    Q_GADGET
    Q_PROPERTY(QString effect MEMBER effect)
    Q_PROPERTY(bool endsSoon MEMBER endsSoon)
public:
    double help = 0;        ///< to compare those of a kind
    QString effect;         ///< what he does for the riders
    bool endsSoon = false;  ///< his contract, before the race does
    bool operator==(const TravellingStaff&) const = default;
};

/// One of the club's two vehicles.
struct RaceVehicle {
    Q_GADGET
    Q_PROPERTY(int level MEMBER level)
    Q_PROPERTY(int recovery MEMBER recovery)
    Q_PROPERTY(int fatigue MEMBER fatigue)
    Q_PROPERTY(int satisfaction MEMBER satisfaction)
    Q_PROPERTY(bool isAway MEMBER isAway)
    Q_PROPERTY(QString place MEMBER place)
public:
    int level = 0;         ///< 1 to 10
    int recovery = 0;      ///< of 10
    int fatigue = 0;       ///< percent less
    int satisfaction = 0;  ///< percent more
    bool isAway = false;
    QString place;  ///< where it is, if it is away
    bool operator==(const RaceVehicle&) const = default;
};

/// Who travels to a race with the riders, and in what.
class RaceStaffScreen : public EntryStep {
    Q_OBJECT
    Q_PROPERTY(QList<TravellingStaff> trainers READ trainers NOTIFY changed)
    Q_PROPERTY(QList<TravellingStaff> mechanics READ mechanics NOTIFY changed)
    Q_PROPERTY(QList<TravellingStaff> physios READ physios NOTIFY changed)
    Q_PROPERTY(int trainerToRace READ trainerToRace NOTIFY changed)
    Q_PROPERTY(int mechanicToRace READ mechanicToRace NOTIFY changed)
    Q_PROPERTY(int physioToRace READ physioToRace NOTIFY changed)
    Q_PROPERTY(QList<RaceVehicle> vehicles MEMBER vehicles_ NOTIFY changed)
    Q_PROPERTY(int frontToRace READ frontToRace NOTIFY changed)
    Q_PROPERTY(StaffMember renewing MEMBER renewing_ NOTIFY changed)
    Q_PROPERTY(int renewalCost READ renewalCost NOTIFY changed)
    Q_PROPERTY(Panel* preStaffRenew READ renewPanel CONSTANT)
public:
    /// Lists who is free.
    void FillPreRaceStaff();
    /// Lists the vehicles and chooses the first one that is free.
    void FillPreRaceFleets();

    // A second press lets the chosen one stay at home. Whose contract ends during the race has to renew it
    // first.
    Q_INVOKABLE void SelectTrainer(int code) { select(StaffKind::trainer, code); }
    Q_INVOKABLE void SelectMechanic(int code) { select(StaffKind::mechanic, code); }
    Q_INVOKABLE void SelectPhysio(int code) { select(StaffKind::physio, code); }
    Q_INVOKABLE void SelectFleet(int fleetIndex);
    /// Chooses the best of each kind whose contract lasts for the race, and a vehicle if there is none yet.
    Q_INVOKABLE void Suggest();

    // Renewal, for a token or a video
    Q_INVOKABLE void RenewPreStaffToken();
    Q_INVOKABLE void RenewPreStaffAd();
    void ReturnFromPreRenewStaffAd(const StaffMember& member) { renew(member, 0); }
    Q_INVOKABLE void CloseRenewPreStaff() { preStaffRenew_.close(); }

    QList<TravellingStaff> trainers() const { return of(StaffKind::trainer); }
    QList<TravellingStaff> mechanics() const { return of(StaffKind::mechanic); }
    QList<TravellingStaff> physios() const { return of(StaffKind::physio); }
    int trainerToRace() const { return plan().trainerToRace; }
    int mechanicToRace() const { return plan().mechanicToRace; }
    int physioToRace() const { return plan().physioToRace; }
    int frontToRace() const { return plan().frontToRace; }
    int renewalCost() const;
    Panel* renewPanel() { return &preStaffRenew_; }

signals:
    void changed();

private:
    QList<TravellingStaff> of(StaffKind kind) const;
    int& choiceOf(int kind) const;
    void select(StaffKind kind, int code);
    void renew(const StaffMember& member, int tokens);

    QList<TravellingStaff> staff_;
    QList<RaceVehicle> vehicles_;
    StaffMember renewing_;
    Panel preStaffRenew_{*this};
};
