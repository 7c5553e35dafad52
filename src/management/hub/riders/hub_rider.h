#pragma once

#include "boost_option.h"
#include "rider_card_screen.h"
#include "rider_traits.h"
#include "season_record.h"

/// The card of a rider of the team at headquarters: what he trains and what he is like, too, what he has won,
/// and what tokens can do for him.
class Rider : public RiderCardScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<RiderTrait> traits READ traits NOTIFY filled)
    Q_PROPERTY(QList<SeasonRecord> seasons READ seasons NOTIFY filled)
    Q_PROPERTY(int trained READ trained NOTIFY filled)
    Q_PROPERTY(int daysOut READ daysOut NOTIFY filled)
    Q_PROPERTY(QList<BoostOption> boosts READ boosts NOTIFY filled)
    Q_PROPERTY(Panel* interactPanel READ boostPanel CONSTANT)
public:
    /// Trains a skill from now on (0 to 9), or none if it was this one.
    Q_INVOKABLE void ChangeTraining(int elemento);

    Q_INVOKABLE void OpenInteract();
    Q_INVOKABLE void interact(int Code);  ///< a RiderBoost

    QList<RiderState> state() const override;
    QList<RiderTrait> traits() const { return traitsOf(manager->selectedRider.Stats); }
    QList<SeasonRecord> seasons() const;
    int trained() const { return manager->selectedRider.Status.CurrentTraining; }  ///< 1 to 10, 0 for none
    QString fireText() const override { return "txtReleaseRestText"; }
    int daysOut() const;  ///< injured or ill: then he has no condition
    QList<BoostOption> boosts() const;
    Panel* boostPanel() { return &interactPanel_; }

protected:
    int compensation() const override;
    void release(Connection& connection, int riderCode) override { dismissRider(connection, riderCode); }

private:
    Panel interactPanel_{*this};
};
