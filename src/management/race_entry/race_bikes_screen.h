#pragma once

#include "business_records.h"
#include "race_entry_screen.h"

/// One of the club's bikes, and what it is made for.
struct RaceBikeChoice {
    Q_GADGET
    QML_VALUE_TYPE(raceBikeChoice)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString model MEMBER model)
    Q_PROPERTY(QList<int> signs MEMBER signs)
    Q_PROPERTY(QList<int> values MEMBER values)
public:
    int code = 0;  ///< 1 standard, 2 mountain, 3 time trial
    QString model;
    QList<int> signs;   ///< the abilities, by the numbers of the bonuses for them
    QList<int> values;  ///< percent
    bool operator==(const RaceBikeChoice&) const = default;
};

/// What the team rides on a stage.
class RaceBikesScreen : public EntryStep {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<RaceBikeChoice> bikes MEMBER bikes_ NOTIFY changed)
    Q_PROPERTY(int bikeToRace READ bikeToRace NOTIFY changed)
    Q_PROPERTY(int sponsor READ sponsor NOTIFY changed)
public:
    /// Lists the bikes. Chooses the one for the stage if there is only one, or if the race is guided.
    void FillPreBikes();
    Q_INVOKABLE void ChangeBike(int bike);
    Q_INVOKABLE void Suggest();  ///< the one for the stage
    /// After the first stage there is no page for the staff before this one.
    void Close(int window) override;

    int bikeToRace() const { return plan().bikeToRace; }
    int sponsor() const { return manager->myBikes.value(0).ImageCode; }

signals:
    void changed();

private:
    QList<RaceBikeChoice> bikes_;
};
