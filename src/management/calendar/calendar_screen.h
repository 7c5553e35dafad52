#pragma once

#include "manager_screen.h"

/// A race as it lies in the season, a stage a day.
struct RaceSpan {
    Q_GADGET
    QML_VALUE_TYPE(raceSpan)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(int category MEMBER category)
    Q_PROPERTY(int entry MEMBER entry)
    Q_PROPERTY(int firstDay MEMBER firstDay)
    Q_PROPERTY(int lastDay MEMBER lastDay)
    Q_PROPERTY(QString stageTypes MEMBER stageTypes)
public:
    int code = 0;
    QString name;
    int country = 0;
    int category = 0;
    int entry = 0;  ///< how far the team's has come, as `entryOf` tells
    int firstDay = 0;
    int lastDay = 0;
    QString stageTypes;  ///< a digit for each stage

    bool operator==(const RaceSpan&) const = default;
};

/// The season's races, a lane for each category, with the state of the team's entries.
class CalendarScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<RaceSpan> races READ races NOTIFY filled)
    Q_PROPERTY(RaceSpan coming READ coming NOTIFY filled)
public:
    Q_INVOKABLE void OpenCalendar();
    void FillCalendar();

    const QList<RaceSpan>& races() const { return races_; }
    /// The race of the next day that has one, the player's own before others; without a name if none is left.
    RaceSpan coming() const;
    /// The player's own race that is ridden today after those of a category; without a name if there is none.
    Q_INVOKABLE RaceSpan ownAfter(int category) const;

signals:
    void filled();
    void opened();  ///< from now on today is in sight

private:
    QList<RaceSpan> races_;
};
