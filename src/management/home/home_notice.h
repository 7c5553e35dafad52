#pragma once

#include "business_records.h"
#include "rider_records.h"
#include "staff_specialities.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

#include <array>
#include <numeric>
#include <optional>
#include <span>

struct MerchNeed;

/// Something that the club lacks or could do now: a line on the home page, which leads to its room.
struct HomeNotice {
    Q_GADGET
    QML_VALUE_TYPE(homeNotice)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString subject MEMBER subject)
    Q_PROPERTY(int others MEMBER others)
    Q_PROPERTY(QString names MEMBER names)
    Q_PROPERTY(QString count MEMBER count)
    Q_PROPERTY(QString opens MEMBER opens)
    Q_PROPERTY(bool isUrgent MEMBER isUrgent)
public:
    QString icon;
    QString text;     ///< a word key
    QString subject;  ///< the word in the text's place, if it has one
    QString count;    ///< how far it is
    QString opens;    ///< the operation that opens the room
    bool isUrgent = false;
    QString names = {};  ///< in the text's place, instead of a subject
    int others = 0;      ///< that are like the subject
    bool operator==(const HomeNotice&) const = default;
};

void putUrgentFirst(QList<HomeNotice>& notices);

/// How many of each kind of staff the club has, from trainers to psychologists.
using StaffCounts = std::array<qsizetype, 6>;
constexpr int staffRoom = std::accumulate(staffPlaces.begin(), staffPlaces.end(), 0);
constexpr int fleetRoom = 2;
constexpr int mostDaysInTheRed = 10;  ///< with one more, the next day can't begin at headquarters

int hiredFleets(const TransporteItem& fleets);

// Each tells what is missing, if anything is.

std::optional<HomeNotice> debtNotice(int balance, int daysInTheRed);
/// With fewer riders than `least`, no race can be started.
std::optional<HomeNotice> squadNotice(qsizetype riders, int least = 0);
std::optional<HomeNotice> nextSeasonNotice(qsizetype riders);
std::optional<HomeNotice> trainingNotice(const QList<RiderItem>& squad);
/// `counts` begin with the trainers and end with the last kind that the club can have; `opens` leads to them.
std::optional<HomeNotice> staffNotice(std::span<const qsizetype> counts, const char* opens = "OpenStaff");
std::optional<HomeNotice> sponsorNotice(qsizetype sponsors);
std::optional<HomeNotice> fleetNotice(const TransporteItem& fleets);
/// The bikes that a club leads from the desk, whose grades last for a season.
std::optional<HomeNotice> gradeNotice(const QList<BikeItem>& bikes);
std::optional<HomeNotice> merchNotice(const std::optional<MerchNeed>& need);

/// How the club's work on one of its bikes stands.
struct BikeWork {
    Q_GADGET
    QML_VALUE_TYPE(bikeWork)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool isBest MEMBER isBest)
    Q_PROPERTY(bool isFree READ isFree)
    Q_PROPERTY(QString lock MEMBER lock)
    Q_PROPERTY(int daysLeft MEMBER daysLeft)
    Q_PROPERTY(double progress MEMBER progress)
public:
    QString name;         ///< a word key
    bool isBest = false;  ///< nothing is left to improve
    QString lock;         ///< a word key: why no mechanic can begin now; empty if one can
    int daysLeft = 0;     ///< of the research that goes on; 0 for none
    int level = 0;        ///< of all parts together
    double progress = 0;  ///< of the research, from 0 to 1

    bool isFree() const { return !isBest && daysLeft == 0 && lock.isEmpty(); }
    bool operator==(const BikeWork&) const = default;
};

/// The bikes that the maker builds for the club; none without a contract. `lock` is a word key: why no
/// mechanic can begin now.
QList<BikeWork> bikeWork(const PatrocinadorMaterialItem& maker, const QList<MechanicItem>& mechanics,
                         const QString& lock);
std::optional<HomeNotice> bikeNotice(const QList<BikeWork>& bikes);
