#pragma once

#include "business_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

class Salaries;

/// What a sponsor pays, as the screens write it. An amount that he doesn't pay is empty.
struct SponsorDeal {
    Q_GADGET
    QML_VALUE_TYPE(sponsorDeal)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int level MEMBER level)
    Q_PROPERTY(int days MEMBER days)
    Q_PROPERTY(QString signing MEMBER signing)
    Q_PROPERTY(QString daily MEMBER daily)
    Q_PROPERTY(QString total MEMBER total)
    Q_PROPERTY(QString stage MEMBER stage)
    Q_PROPERTY(QString race MEMBER race)
    Q_PROPERTY(QString tour MEMBER tour)
    Q_PROPERTY(int gift MEMBER gift)
    Q_PROPERTY(int giftPrize MEMBER giftPrize)
public:
    int code = 0;
    QString name;
    int level = 0;  ///< the club's, in percent: at signing, or today for an offer
    int days = 0;   ///< of the whole contract
    QString signing;
    QString daily;
    QString total;  ///< a day, with its share of what comes at signing
    QString stage;
    QString race;
    QString tour;
    int gift = 0;       ///< tokens that come with the signature, or each time with a prize
    int giftPrize = 0;  ///< 0 with the signature, 1 for a stage, 2 for a race, 3 for a grand tour

    bool operator==(const SponsorDeal&) const = default;

    static SponsorDeal of(const SponsorItem& sponsor, int level, const Salaries& salaries);
};

/// What a prize of a sponsor comes to: for a stage (1), a race (2) or a grand tour (3). The tokens that he
/// gives with it lower it.
int sponsorPrize(const SponsorItem& sponsor, int level, int prize);
/// What a sponsor pays when the club signs, at its level in percent.
int signingMoney(const SponsorItem& sponsor, int level);
