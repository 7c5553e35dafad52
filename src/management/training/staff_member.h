#pragma once

#include "staff_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

class Desk;

/// Somebody of the staff, or who could be, as the screens show them.
struct StaffMember {
    Q_GADGET
    QML_VALUE_TYPE(staffMember)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(int kind MEMBER kind)
    Q_PROPERTY(QString firstName MEMBER firstName)
    Q_PROPERTY(QString surname MEMBER surname)
    Q_PROPERTY(QString portrait MEMBER portrait)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(int skill MEMBER skill)
    Q_PROPERTY(int level MEMBER level)
    Q_PROPERTY(int days MEMBER days)
    Q_PROPERTY(int status MEMBER status)
    Q_PROPERTY(int wage MEMBER wage)
public:
    int code = 0;
    int kind = 0;  ///< 1 trainer, 2 mechanic, 3 physio, 4 scout, 5 doctor, 6 psychologist
    QString firstName;
    QString surname;
    QString portrait;  ///< the address for a `Portrait`
    int country = 0;
    int skill = 0;
    int level = 0;   ///< of a candidate, 1 to 3
    int days = 0;    ///< left of the contract
    int status = 0;  ///< 0 free, 1 at a race, 2 at a training camp
    int wage = 0;    ///< a day

    bool operator==(const StaffMember&) const = default;

    static StaffMember of(const Desk& manager, const TrainerItem& trainer);
    static StaffMember of(const Desk& manager, const MechanicItem& mechanic);
    static StaffMember of(const Desk& manager, const PhysioItem& physio);
    /// Of any kind but trainers.
    static StaffMember of(const Desk& manager, StaffKind kind, int code, const StaffItem& item);

    template <class Item>
    static QList<StaffMember> all(const Desk& manager, const QList<Item>& staff) {
        QList<StaffMember> members;
        for (const Item& each : staff) members.append(of(manager, each));
        return members;
    }
};
