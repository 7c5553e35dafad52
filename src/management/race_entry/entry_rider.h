#pragma once

#include "rider_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

class Desk;

/// A rider on the way to the start: who he is, how good he will be today, and why.
struct EntryRider {
    Q_GADGET
    QML_VALUE_TYPE(entryRider)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString surname MEMBER surname)
    Q_PROPERTY(QString firstName MEMBER firstName)
    Q_PROPERTY(QString portrait MEMBER portrait)
    Q_PROPERTY(int age MEMBER age)
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(int average MEMBER average)
    Q_PROPERTY(int raceDay MEMBER raceDay)
    Q_PROPERTY(QList<int> skills MEMBER skills)
    Q_PROPERTY(float condition MEMBER condition)
    Q_PROPERTY(float morale MEMBER morale)
    Q_PROPERTY(int form MEMBER form)
    Q_PROPERTY(int tiredness MEMBER tiredness)
public:
    int code = 0;
    QString surname;
    QString firstName;
    QString portrait;
    int age = 0;
    int speciality = 0;
    int average = 0;
    int raceDay = 0;    ///< his average today
    QList<int> skills;  ///< the one that decides a stage of each type
    float condition = 0;
    float morale = 0;
    int form = 0;
    int tiredness = 0;  ///< what lies above 50, where it begins to cost something

    bool operator==(const EntryRider&) const = default;

    EntryRider() = default;
    EntryRider(const Desk& manager, const RiderItem& rider);
};
