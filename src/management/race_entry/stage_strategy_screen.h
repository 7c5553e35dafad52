#pragma once

#include "entry_rider.h"
#include "race_entry_screen.h"
#include "rows.h"

/// A rider of the line-up with his orders.
struct StrategyRider : EntryRider {
    Q_GADGET
    QML_VALUE_TYPE(strategyRider)
    Q_PROPERTY(int role READ role)
    Q_PROPERTY(bool mountain READ mountain)
    Q_PROPERTY(bool points READ points)
    Q_PROPERTY(bool escapes READ escapes)
    Q_PROPERTY(bool attacks READ attacks)
    Q_PROPERTY(bool fullEffort READ fullEffort)
    Q_PROPERTY(float mood MEMBER mood)
    Q_PROPERTY(QString mountainHolder MEMBER mountainHolder)
    Q_PROPERTY(QString pointsHolder MEMBER pointsHolder)
public:
    int contractRole = 0;
    RiderOrders orders;
    float mood = 0;  ///< what his role does to his satisfaction
    // Who rides for the classification and would have to give it up first; empty if this rider can
    QString mountainHolder;
    QString pointsHolder;

    StrategyRider() = default;
    StrategyRider(const Desk& manager, const RiderItem& rider)
        : EntryRider(manager, rider), contractRole(rider.Contract.Role) {}
    bool operator==(const StrategyRider&) const = default;

    int role() const { return static_cast<int>(orders.role); }
    bool mountain() const { return orders.mountain; }
    bool points() const { return orders.points; }
    bool escapes() const { return orders.escapes; }
    bool attacks() const { return orders.attacks; }
    bool fullEffort() const { return orders.fullEffort; }
};

/// A role as it is offered to a rider.
struct RoleOffer {
    Q_GADGET
    QML_VALUE_TYPE(roleOffer)
    Q_PROPERTY(int role MEMBER role)
    Q_PROPERTY(bool isLocked MEMBER isLocked)
    Q_PROPERTY(QString holder MEMBER holder)
    Q_PROPERTY(float mood MEMBER mood)
public:
    int role = 0;  ///< a StageRole
    bool isLocked = false;
    QString holder;  ///< who has it instead; nobody if there are enough of them
    float mood = 0;  ///< what it would do to his satisfaction
    bool operator==(const RoleOffer&) const = default;
};

/// What everybody does on the stage.
class StageStrategyScreen : public EntryStep {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(bool isTimeTrial READ isTimeTrial NOTIFY changed)
    Q_PROPERTY(bool stratOK READ stratOK NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* riders READ riders CONSTANT)
    Q_PROPERTY(Panel* rolePopUp READ rolePanel CONSTANT)
    Q_PROPERTY(StrategyRider chosen MEMBER chosen_ NOTIFY changed)
    Q_PROPERTY(QList<RoleOffer> roles MEMBER roles_ NOTIFY changed)
public:
    void OpenStrategy();
    /// Shows what has been decided for this line-up. For another one it begins anew, with what is proposed.
    void LoadStrategyData();

    Q_INVOKABLE void Suggest();  ///< a role for everybody
    Q_INVOKABLE void OpenRolePopUp(int row);
    Q_INVOKABLE void SelectRole(int role);  ///< for the rider of the pop-up
    Q_INVOKABLE void CloseRolePopUp() { rolePopUp_.close(); }

    // One rider at most rides for a classification: the order moves to the one who gets it last. Without
    // guidance, whoever has it has to give it up first.
    Q_INVOKABLE void ActivateMountain(int row) { giveToOne(row, &RiderOrders::mountain); }
    Q_INVOKABLE void ActivatePoints(int row) { giveToOne(row, &RiderOrders::points); }
    Q_INVOKABLE void ActivateJoinAttacks(int row) { flip(row, &RiderOrders::escapes); }
    Q_INVOKABLE void ActivateAttack(int row) { flip(row, &RiderOrders::attacks); }
    Q_INVOKABLE void TTStratToggle(int row) { flip(row, &RiderOrders::fullEffort); }

    bool isTimeTrial() const { return plan().isTimeTrial(); }
    bool stratOK() const;  ///< everybody has a role
    QAbstractListModel* riders() { return &rows_; }
    Panel* rolePanel() { return &rolePopUp_; }

signals:
    void changed();

private:
    using Order = bool RiderOrders::*;
    QList<RiderOrders> ordersFor(const QList<RiderItem>& lineUp) const;
    QList<RiderOrders> firstOrders(const QList<RiderItem>& lineUp) const;
    void giveToOne(int row, Order order);
    void flip(int row, Order order);
    void showOrders();
    float moodOf(const StrategyRider& rider, StageRole role) const;
    QString nameOf(int rider) const;
    QString holderFor(int rider, Order order) const;

    Rows<StrategyRider> rows_;
    Panel rolePopUp_{*this};
    StrategyRider chosen_;  // whose role is being chosen
    QList<RoleOffer> roles_;
};
