#pragma once

#include <QObject>

struct RoadRiderItem;

/// What a rider does, as a sign and a word. The same sign stands over him on the road, on his card and on the
/// order that leads to it.
struct RoadDeed {
    enum Kind : quint8 {
        rides,
        arrives,  ///< his group's first rider is over the line
        finished,
        spent,
        attacks,
        answers,
        pulls,
        holdsGap,
        fallsBack,
        covers,
        sprints,
        echelons,
        escapes,
        leadsOut
    };

    Kind kind;
    const char* icon;  ///< "" for who just rides along
    const char* word;
};

const RoadDeed& roadDeed(RoadDeed::Kind kind);
const RoadDeed& deedOf(const RoadRiderItem& rider);
/// Attacks, or follows an attack.
inline bool isAttack(const RoadDeed& deed) {
    return deed.kind == RoadDeed::attacks || deed.kind == RoadDeed::answers;
}

/// An order that the player can give. While it can't be given, `lock` says why.
struct RoadOffer {
    Q_GADGET
    Q_PROPERTY(QString operation MEMBER operation)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(bool isActive MEMBER isActive)
    Q_PROPERTY(bool isUrgent MEMBER isUrgent)
    Q_PROPERTY(bool isSent MEMBER isSent)
    Q_PROPERTY(QString lock MEMBER lock)
public:
    QString operation;  ///< of the controller; given again, it ends an active order
    QString icon;
    QString word;
    bool isActive = false;
    bool isUrgent = false;  ///< the chance is short
    QString lock;           ///< a word, or empty
    bool isSent = false;    ///< to an online race's host, and waits for its answer
    bool operator==(const RoadOffer&) const = default;
};

/// Why a rider takes no orders at all: a word, or empty if he does.
QString lockOf(const RoadRiderItem& rider);
/// Why he takes none that would keep him from an attack in which he rides.
QString attackLockOf(const RoadRiderItem& rider);

/// Steps of the two efforts, from 0 for 70 % to 3 for 100 %.
int effortStep(float effort);
