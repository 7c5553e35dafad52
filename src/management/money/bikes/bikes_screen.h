#pragma once

#include "business_records.h"
#include "club_deals.h"
#include "manager_screen.h"

/// A bike as its card shows it.
struct BikeState {
    Q_GADGET
    QML_VALUE_TYPE(bikeState)
    Q_PROPERTY(int grade MEMBER grade)
    Q_PROPERTY(QStringList abilities MEMBER abilities)
    Q_PROPERTY(QList<int> percents MEMBER percents)
public:
    int grade = 1;
    QStringList abilities;  ///< word keys of what can be improved: what the bike is made for first
    QList<int> percents;    ///< what it adds to each
};

/// The team's three bikes: for the flat, for mountains and for time trials.
class BikesScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<BikeState> bikes READ bikes NOTIFY filled)
    Q_PROPERTY(int maker READ maker NOTIFY filled)
    Q_PROPERTY(QString cost MEMBER cost_ NOTIFY filled)
    Q_PROPERTY(QString stepCost READ stepCost CONSTANT)
    Q_PROPERTY(int highestGrade READ highestGrade CONSTANT)
    Q_PROPERTY(int improvement READ improvement CONSTANT)
    Q_PROPERTY(int improvingBike MEMBER improvingBike_ NOTIFY choiceChanged)
    Q_PROPERTY(int improvingAbilitie MEMBER improvingAbilitie_ NOTIFY choiceChanged)
    Q_PROPERTY(bool isTooLate READ isTooLate NOTIFY choiceChanged)
    Q_PROPERTY(Panel* bikeImproveTween READ panel CONSTANT)
public:
    Q_INVOKABLE void OpenMaterial();
    void FillMaterial();
    /// After the stored bikes have changed: reads them again, with what they cost, also for the home screen.
    void refreshBikes();

    Q_INVOKABLE void OpenBikeImprove(int bike);         ///< 1 to 3
    Q_INVOKABLE void SwitchImprovingAbilitie(int row);  ///< 0 to 2; the chosen one again leaves none chosen
    Q_INVOKABLE void ImproveBikeToken();
    Q_INVOKABLE void ImproveBikeAd();
    void ReturnFromImproveBikeAd(int bike, int ability) { improve(bike, ability, 0); }
    Q_INVOKABLE void CloseBikeImprove() { bikeImproveTween_.close(); }

    QList<BikeState> bikes() const;
    int maker() const { return manager->myBikes.value(0).ImageCode; }
    QString stepCost() const;  ///< what one more improvement adds to the cost of a day
    int highestGrade() const { return bestBikeGrade; }
    int improvement() const { return bikeImprovement; }  ///< percent more of the chosen ability
    bool isTooLate() const;                              ///< each season begins with new bikes
    Panel* panel() { return &bikeImproveTween_; }

signals:
    void filled();
    void choiceChanged();

private:
    void improve(int bike, int ability, int tokens);

    QString cost_;
    int improvingBike_ = 1;
    int improvingAbilitie_ = 0;  // 1 to 3, 0 before one is chosen
    Panel bikeImproveTween_{*this};
};
