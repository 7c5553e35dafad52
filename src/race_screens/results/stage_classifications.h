#pragma once

#include "podium.h"
#include "rows.h"

#include <functional>

/// How a race stands after one of its stages. Who has which place in its lists is known from the start; the
/// rows are those of the list that is shown, for `StageResultTable` and what stands beside it.
///
///     result_.read(race, stage, riders, playersTeam);
///     result_.show(RaceList::General);
class StageClassifications : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("it belongs to the screen of a race")
    Q_PROPERTY(int list READ list NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* rows READ rows CONSTANT)
    Q_PROPERTY(QList<StageResultLine> own READ own NOTIFY changed)
    Q_PROPERTY(QList<StageResultLine> leaders READ leaders NOTIFY changed)
    Q_PROPERTY(int rankedPlaces READ rankedPlaces NOTIFY changed)
public:
    /// `riders` are those of the race, with names and results. No list is shown yet.
    void read(const FullRaceItem& race, int stage, const QList<CiclistaResult>& riders, int playersTeam);
    void clear() { read({}, 0, {}, 0); }
    void show(int list);  ///< a RaceList

    int list() const { return list_; }
    const QList<StageResultLine>& lines() const { return rows_.list(); }
    const QList<StageResultLine>& own() const { return own_; }  ///< the player's riders in the list
    /// Who wears the yellow, red, green and white jersey; nobody in races of one day.
    const QList<StageResultLine>& leaders() const { return leaders_; }
    int rankedPlaces() const { return ::rankedPlaces(static_cast<RaceList::Type>(list_), race_); }
    QAbstractListModel* rows() { return &rows_; }

    RaceClock clock = raceTime;
    std::function<QString(int)> portraitOf;  ///< one of the player's riders; may be missing

signals:
    void changed();

private:
    FullRaceItem race_;
    int stage_ = 0;
    int playersTeam_ = 0;
    QList<CiclistaResult> riders_;
    int list_ = RaceList::Stage;
    Rows<StageResultLine> rows_;
    QList<StageResultLine> own_;
    QList<StageResultLine> leaders_;
};
