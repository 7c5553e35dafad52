#pragma once

#include <QList>
#include <QString>

class Desk;

/// What a career's world looks like at the end of each season, in tables with a line for each, so that a
/// trend is easy to see.
class SeasonReport {
public:
    /// What a season cost, in ms of processor time.
    struct Times {
        double season = 0;
        double slowestDay = 0;
    };

    /// On the evening of the last day, before its results are forgotten.
    void addWorld(const Desk& manager);
    /// On the first day of the next season.
    void addCost(const Desk& manager, const Times& times);
    void print() const;

private:
    struct Table {
        QString heading;
        QStringList lines;
    };
    void line(int table, const QString& heading, const QString& text);

    QList<Table> tables_;
    QStringList teams_;  // of the last season, by their ranking
};
