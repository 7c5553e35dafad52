#pragma once

#include "manager_screen.h"
#include "staff_member.h"

/// A contract that a candidate is offered. The wage of all its days is paid at once, whatever else it costs.
struct HireOption {
    Q_GADGET
    QML_VALUE_TYPE(hireOption)
    Q_PROPERTY(QString operation MEMBER operation)
    Q_PROPERTY(int days MEMBER days)
    Q_PROPERTY(int tokens MEMBER tokens)
    Q_PROPERTY(bool isVideo MEMBER isVideo)
    Q_PROPERTY(QString wage MEMBER wage)
public:
    QString operation;  ///< of the screen; takes the candidate's code
    int days = 0;
    int tokens = 0;
    bool isVideo = false;
    QString wage;  ///< of all its days
};

/// Today's three candidates for a place in the staff, from the cheapest to the best.
class HireStaffScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int kind MEMBER kind_ NOTIFY filled)
    Q_PROPERTY(QList<StaffMember> candidates MEMBER candidates_ NOTIFY filled)
public:
    Q_INVOKABLE void OpenHireStaff(int staffType);  ///< 1 trainer, 2 mechanic, 3 physio
    void CloseHireStaff();
    void Close(int) override { CloseHireStaff(); }
    /// Makes three candidates if there are none.
    void LoadStaffToHire(int staffType);
    void FillStaffToHire(int staffType);
    void CreateNewStaff(int type, int level);

    Q_INVOKABLE void NormalHire(int code);
    Q_INVOKABLE void NormalHireToken(int code);
    Q_INVOKABLE void NormalHireAd(int code);
    Q_INVOKABLE void proHire15(int code);
    Q_INVOKABLE void proHire20(int code);

    Q_INVOKABLE QList<HireOption> options(int code) const;
    Q_INVOKABLE QString wageForTenDays(int wage) const;

signals:
    void filled();

private:
    QList<StaffMember> readCandidates(int staffType) const;
    const StaffMember* candidate(int code) const;
    int cost(int code, const HireOption& option) const;  // of the whole contract
    void hire(int code, const HireOption& option);
    void sign(StaffKind kind, int code, int days, const Price& price);

    int kind_ = 1;
    QList<StaffMember> candidates_;
};
