#pragma once

#include "club_records.h"
#include "guard.h"
#include "rows.h"

class CareerMaker;

/// A team that can be taken over.
struct TeamCell {
    Q_GADGET
    Q_PROPERTY(int team MEMBER team)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString abb MEMBER abb)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(int maillot MEMBER maillot)
    Q_PROPERTY(QString m1 MEMBER m1)
    Q_PROPERTY(QString m2 MEMBER m2)
    Q_PROPERTY(double level MEMBER level)
    Q_PROPERTY(int neededLevel MEMBER neededLevel)
public:
    int team = -1;  ///< index in the list of teams; −1 for none
    QString name;
    QString abb;
    int country = 0;
    int maillot = 0;
    QString m1;
    QString m2;
    double level = 0;
    int neededLevel = 0;  ///< which opens the team; 0 if it is open
    bool operator==(const TeamCell&) const = default;
};

/// One of a team's best riders.
struct BestRider {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString surname MEMBER surname)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(int average MEMBER average)
    Q_PROPERTY(int speciality MEMBER speciality)
public:
    QString name;
    QString surname;
    int country = 0;
    int average = 0;
    int speciality = 0;
    bool operator==(const BestRider&) const = default;
};

/// The level that a manager needs for the `place`th strongest team (from 0) of a category; 0 if the team is
/// open at his own level.
int neededLevel(int playerLevel, int category, int place);

/// The choice of a team to take over: the teams of a category, of which the better ones have to be earned.
class TeamChoice : public QObject {
    Q_OBJECT
    Q_PROPERTY(int category MEMBER category NOTIFY changed)
    Q_PROPERTY(int playerLevel MEMBER playerLevel NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* cells READ cells CONSTANT)
    Q_PROPERTY(int chosen MEMBER chosen NOTIFY changed)
    Q_PROPERTY(TeamCell team READ team NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* bestRiders READ bestRiders CONSTANT)
public:
    explicit TeamChoice(CareerMaker& career) : career_(career) {}

    int category = 0;
    int playerLevel = 0;
    int chosen = -1;  ///< the cell; −1 while the whole category is locked
    QList<TeamDataItem> teamDataList;

    /// Reads the teams of the database in play, whose levels are brought up to date before.
    void read();
    Q_INVOKABLE void PopulateTeamGrid(int category);
    Q_INVOKABLE void choose(int cell);

    QAbstractListModel* cells() { return &cells_; }
    QAbstractListModel* bestRiders() { return &bestRiders_; }
    TeamCell team() const { return chosen < 0 ? TeamCell{} : cells_.at(chosen); }

signals:
    void changed();

private:
    void LoadTeamBrief();

    CareerMaker& career_;
    Rows<TeamCell> cells_;
    Rows<BestRider> bestRiders_;
};
