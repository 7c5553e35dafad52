/*
 * Fills in the steps that CampPlan leaves to its screen and keeps the state of one question, the
 * coach to be renewed and its panel. Both ways to renew end in the same private function, as do
 * both ways to shorten a camp.
 */
#pragma once

#include "camp_plan.h"
#include "staff_member.h"

/// The training camp as the manager's desk plans it. Tokens and videos make a running one shorter.
class TrainingCampScreen : public CampPlan {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<StaffMember> trainers READ trainers NOTIFY changed)
    Q_PROPERTY(StaffMember member MEMBER member_ NOTIFY asked)
    Q_PROPERTY(int renewalCost READ renewalCost NOTIFY asked)
    Q_PROPERTY(Panel* renewTween READ renewPanel CONSTANT)
public:
    void Close(int window) override;
    void OpenCoaches() override;

    Q_INVOKABLE void CampAccelToken();
    Q_INVOKABLE void CampAccelAd();

    Q_INVOKABLE void RenewCampStaffToken();
    Q_INVOKABLE void RenewCampStaffAd();

    QList<StaffMember> trainers() const;
    int renewalCost() const;
    Panel* renewPanel() { return &campStaffRenew_; }

signals:
    void asked();

protected:
    void readTrainers() override;
    bool showsAway() const override { return false; }
    // Returns false once it has opened the renewal question, so the camp must not start on that
    // call.
    bool staysToTheEnd(const TrainerItem& trainer) override;

private:
    // Starts the camp if the renewal succeeds.
    void renew(const StaffMember& trainer, int tokens);
    void speedUp(int tokens);

    StaffMember member_;  // whose contract is too short
    Panel campStaffRenew_{*this};
};
