#pragma once

#include "club_records.h"
#include "guard.h"
#include "rows.h"

#include <QtQml/qqmlregistration.h>

class SQLiteControl;

/// A team in the grid.
struct TeamCell {
    Q_GADGET
    QML_VALUE_TYPE(teamCell)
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
    QML_VALUE_TYPE(bestRider)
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

/// The teams of a world, a division at a time, and one of them at a closer look.
class TeamGrid : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a controller's")
    Q_PROPERTY(int category MEMBER category NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* cells READ cells CONSTANT)
    Q_PROPERTY(int chosen MEMBER chosen NOTIFY changed)
    Q_PROPERTY(TeamCell team READ team NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* bestRiders READ bestRiders CONSTANT)
    Q_PROPERTY(int levelToLead READ levelToLead NOTIFY changed)
public:
    int category = 0;
    int chosen = -1;  ///< the cell; −1 while the whole category is locked
    QList<TeamDataItem> teamDataList;

    /// Reads the teams of the database in play, whose levels are brought up to date before. Throws.
    void read(SQLiteControl& sqLite);
    /// The first team that is open is chosen.
    Q_INVOKABLE void PopulateTeamGrid(int category);
    Q_INVOKABLE void choose(int cell);
    void chooseTeam(int code);  ///< in its category

    QAbstractListModel* cells() { return &cells_; }
    QAbstractListModel* bestRiders() { return &bestRiders_; }
    /// The level that the player still needs to lead the chosen team, where others can be chosen too; else 0.
    virtual int levelToLead() const { return 0; }
    TeamCell team() const { return chosen < 0 ? TeamCell{} : cells_.at(chosen); }

signals:
    void changed();

protected:
    /// The level that opens the `place`th strongest team of the category, from 0.
    virtual int levelFor(int /*place*/) const { return 0; }
    /// Shows the chosen team.
    virtual void LoadTeamBrief();

private:
    Rows<TeamCell> cells_;
    Rows<BestRider> bestRiders_;
};
