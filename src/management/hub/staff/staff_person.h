#pragma once

#include "staff_member.h"
#include "staff_specialities.h"

#include <QtQml/qqmlregistration.h>

/// Somebody of headquarters' staff, or who could be. Contracts and salaries are for seasons here: `days` are
/// seasons left, `wage` is a season's.
struct StaffPerson : StaffMember {
    Q_GADGET
    QML_VALUE_TYPE(staffPerson)
    Q_PROPERTY(int seasons MEMBER days)
    Q_PROPERTY(QString salary MEMBER salary)
    Q_PROPERTY(float average MEMBER average)
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(int degree MEMBER degree)
    Q_PROPERTY(int degreePercent READ degreePercent)
public:
    QString salary;
    float average = 0;   ///< `skill`, unrounded
    int speciality = 0;  ///< by the codes of the kind; 0 for none
    int degree = 0;      ///< how well he knows his speciality, 0 to 6

    int degreePercent() const { return percentOfDegree(degree); }
    bool operator==(const StaffPerson&) const = default;

    static StaffPerson of(const Desk& manager, const TrainerItem& trainer);
    static StaffPerson of(const Desk& manager, const MechanicItem& item);
    static StaffPerson of(const Desk& manager, const PhysioItem& item);
    static StaffPerson of(const Desk& manager, const ScoutItem& item);
    static StaffPerson of(const Desk& manager, const DoctorItem& item);
    static StaffPerson of(const Desk& manager, const PsychoItem& item);
};
