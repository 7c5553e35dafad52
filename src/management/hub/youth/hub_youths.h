#pragma once

#include "boost_option.h"
#include "rider_traits.h"
#include "youth_squad_screen.h"

/// The riders of tomorrow at headquarters: what they train and what they are like, too, and what tokens can
/// do for them. The way up costs nothing.
class Juveniles : public YouthSquadScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<RiderTrait> traits READ traits NOTIFY filled)
    Q_PROPERTY(int trained READ trained NOTIFY filled)
    Q_PROPERTY(QList<BoostOption> boosts READ boosts NOTIFY filled)
    Q_PROPERTY(Panel* interactPanel READ boostPanel CONSTANT)
public:
    /// Trains a skill from now on (0 to 9), or none if it was this one.
    Q_INVOKABLE void ChangeTraining(int elemento);

    Q_INVOKABLE void OpenInteractJuvenil() { interactPanel_.open(); }
    Q_INVOKABLE void interact(int Code);  ///< a RiderBoost

    // Each asks first.
    Q_INVOKABLE void PromoteSubRider();
    Q_INVOKABLE void DespedirJuvenil();
    int firstContract() const override { return 2; }  // with one, he would be gone before he has ridden much
    int promotionPrice() const override { return 0; }

    QList<RiderTrait> traits() const { return traitsOf(manager->selectedRider.Stats); }
    int trained() const { return manager->selectedRider.Status.CurrentTraining; }  ///< 1 to 10, 0 for none
    QList<BoostOption> boosts() const;
    Panel* boostPanel() { return &interactPanel_; }

protected:
    RiderSort::Key firstOrder() const override { return RiderSort::Surname; }

private:
    Panel interactPanel_{*this};
};
