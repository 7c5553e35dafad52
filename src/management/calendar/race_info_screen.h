#pragma once

#include "race_stages_screen.h"

/// A race of the calendar with its stages. While it is open, the team can ask for a place in it.
class RaceInfoScreen : public RaceStagesScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int code READ code NOTIFY opened)
    Q_PROPERTY(int entry READ entry NOTIFY entryChanged)
    Q_PROPERTY(QString stay READ stay NOTIFY opened)
public:
    FullRaceItem fullRaceInfo;

    Q_INVOKABLE void OpenRaceInfo(int race, int stage);
    void FillRaceInfo(int race, int stage);
    Q_INVOKABLE void JoinRace();

    const FullRaceItem& shownRace() const override { return fullRaceInfo; }
    int code() const { return fullRaceInfo.RaceCode; }
    int entry() const;
    QString stay() const;  ///< about what a place in the race costs

signals:
    void entryChanged();
};
