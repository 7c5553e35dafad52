#pragma once

#include "league_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// A shared world as the lists show it.
struct SharedWorldRow {
    Q_GADGET
    QML_VALUE_TYPE(sharedWorldRow)
    Q_PROPERTY(int id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString creator MEMBER creator)
    Q_PROPERTY(QString date MEMBER date)
    Q_PROPERTY(double stars MEMBER stars)
    Q_PROPERTY(int votes MEMBER votes)
    Q_PROPERTY(int downloads MEMBER downloads)
    Q_PROPERTY(QString riders MEMBER riders)
public:
    int id = 0;
    QString name;
    QString text;
    QString creator;
    QString date;
    double stars = 0;  ///< the mean of all votes, up to 5; 0 without any
    int votes = 0;
    int downloads = 0;
    QString riders;  ///< the word for those who ride there; empty if an older league doesn't tell
    bool operator==(const SharedWorldRow&) const = default;

    static SharedWorldRow of(const SharedWorld& world);
};

/// The best first. Few votes count less than many.
void sortByRating(QList<SharedWorld>& worlds);
