#pragma once

#include "hub_screen.h"
#include "staff_person.h"

/// Up to three people who would join the staff, each for one season or two.
class StaffCandidatesScreen : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int kind MEMBER kind_ NOTIFY filled)
    Q_PROPERTY(int shortest READ shortest NOTIFY filled)
    Q_PROPERTY(QList<StaffPerson> candidates MEMBER candidates_ NOTIFY filled)
public:
    /// Opens the list of a kind, from 1 for trainers to 6 for psychologists. Somebody always comes.
    Q_INVOKABLE void ShowStaffToHire(int kind);
    /// Leads back to where somebody was missing, as Back does.
    Q_INVOKABLE void HireStaff(int code, int seasons);

    int shortest() const { return manager->shortestContract(); }  ///< contract, in seasons
    const QList<StaffPerson>& candidates() const { return candidates_; }

signals:
    void filled();

private:
    void readCandidates();

    int kind_ = 1;
    QList<StaffPerson> candidates_;
};
