#pragma once

#include "manager_screen.h"
#include "staff_member.h"

/// The club's trainers, mechanics and physios. Their contracts are renewed here, or ended.
class StaffScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<StaffMember> trainers READ trainers NOTIFY loaded)
    Q_PROPERTY(QList<StaffMember> mechanics READ mechanics NOTIFY loaded)
    Q_PROPERTY(QList<StaffMember> physios READ physios NOTIFY loaded)
    Q_PROPERTY(StaffMember member MEMBER member_ NOTIFY asked)
    Q_PROPERTY(int renewalCost READ renewalCost NOTIFY asked)
    Q_PROPERTY(Panel* renewTween READ renewPanel CONSTANT)
    Q_PROPERTY(Panel* fireTween READ firePanel CONSTANT)
public:
    static constexpr int staffWindow = 7;

    Q_INVOKABLE void OpenStaffPanel();
    void CloseStaffPanel();
    void Close(int) override { CloseStaffPanel(); }
    void LoadStaff();  ///< reads the club's staff again

    Q_INVOKABLE void OpenRenewStaff(int code, int kind);
    Q_INVOKABLE void OpenFireStaff(int code, int kind);
    Q_INVOKABLE void CloseRenewFireStaff();
    Q_INVOKABLE void RenewStaffToken();
    Q_INVOKABLE void RenewStaffAd();
    Q_INVOKABLE void FireStaff();

    /// Renews a contract for the price that the player saw, and tells a failure.
    bool renew(const StaffMember& member, int tokens);
    static int renewalCost(const StaffMember& member);
    static Price renewalWith(int tokens, const StaffMember& member);

    QList<StaffMember> trainers() const;
    QList<StaffMember> mechanics() const;
    QList<StaffMember> physios() const;
    int renewalCost() const { return renewalCost(member_); }
    Panel* renewPanel() { return &renewTween_; }
    Panel* firePanel() { return &fireTween_; }

signals:
    void loaded();
    void asked();

private:
    /// Whether the member was found, to be asked about.
    bool choose(int code, int kind);
    void renewChosen(const StaffMember& member, int tokens);

    StaffMember member_;  // whom the open question is about
    Panel renewTween_{*this};
    Panel fireTween_{*this};
};
