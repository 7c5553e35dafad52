#pragma once

#include "business_records.h"
#include "manager_screen.h"

/// What a line of vehicles is at a level.
struct FleetLevel {
    Q_GADGET
    QML_VALUE_TYPE(fleetLevel)
    Q_PROPERTY(int level MEMBER level)
    Q_PROPERTY(QString cost MEMBER cost)
    Q_PROPERTY(QString step MEMBER step)
    Q_PROPERTY(QList<int> vehicles MEMBER vehicles)
    Q_PROPERTY(int recovery MEMBER recovery)
    Q_PROPERTY(int fatigue MEMBER fatigue)
    Q_PROPERTY(int satisfaction MEMBER satisfaction)
public:
    int level = 0;         ///< 1 to 10; 0 for none
    QString cost;          ///< of a day
    QString step;          ///< how much more that is than a level below
    QList<int> vehicles;   ///< cars, vans, motorhomes, buses, trucks and large trucks
    int recovery = 0;      ///< out of 10
    int fatigue = 0;       ///< percent less
    int satisfaction = 0;  ///< percent more
    bool operator==(const FleetLevel&) const = default;
};

/// What the riders of a line of this level travel in: a place in `VehicleKinds`.
int ridersVehicle(int level);
/// The same at headquarters, where lines have ranges.
int vehicleOfRange(int range);

/// The club's two lines of vehicles, each beside its next level.
class FleetsScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<FleetLevel> fleets READ fleets NOTIFY filled)
    Q_PROPERTY(QList<FleetLevel> nextLevels READ nextLevels NOTIFY filled)
    Q_PROPERTY(int improving MEMBER improving_ NOTIFY asked)
    Q_PROPERTY(FleetLevel improvement MEMBER improvement_ NOTIFY asked)
    Q_PROPERTY(bool isTooLate READ isTooLate NOTIFY asked)
    Q_PROPERTY(Panel* improveFleetTween READ panel CONSTANT)
public:
    Q_INVOKABLE void OpenFleets();
    void FillFleets() { emit filled(); }

    Q_INVOKABLE void ImproveFleet(int index);  ///< 0 or 1; asks how it is to be paid
    Q_INVOKABLE void ImproveFleetToken();
    Q_INVOKABLE void ImproveFleetAd();
    void ReturnFromImproveFleetAd(int fleet) { improve(fleet, 0); }  ///< 1 or 2
    Q_INVOKABLE void CloseImproveFleet() { improveFleetTween_.close(); }

    QList<FleetLevel> fleets() const;
    QList<FleetLevel> nextLevels() const;
    bool isTooLate() const;  ///< each season begins at the first level
    Panel* panel() { return &improveFleetTween_; }

signals:
    void filled();
    void asked();

private:
    int levelOf(int index) const { return manager->fleets.value(index).Contract; }
    FleetLevel describe(int level) const;
    void improve(int fleet, int tokens);

    int improving_ = 0;
    FleetLevel improvement_;  // stays as it was asked for while the dialog closes
    Panel improveFleetTween_{*this};
};
