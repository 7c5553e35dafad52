#pragma once

#include "manager_screen.h"
#include "rows.h"

/// A team or a rider in the season's standings.
struct StandingLine {
    Q_GADGET
    QML_VALUE_TYPE(standingLine)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(int stageWins MEMBER stageWins)
    Q_PROPERTY(int raceWins MEMBER raceWins)
    Q_PROPERTY(int points MEMBER points)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
    Q_PROPERTY(int scouted MEMBER scouted)
public:
    int code = 0;  ///< of the team or the rider
    int place = 0;
    int country = 0;
    QString name;
    QString team;  ///< a rider's, in short; empty for a team
    int stageWins = 0;
    int raceWins = 0;
    int points = 0;
    bool isOwn = false;  ///< the player's team, or one of its riders
    int scouted = 0;     ///< above 0 for a rider of whom the player knows more
    bool operator==(const StandingLine&) const = default;
};

/// How the season stands, for teams or for riders: of the riders the best ones, and all of the player's.
class StandingsScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int type MEMBER currentClasType NOTIFY filled)
    Q_PROPERTY(int category MEMBER currentClasCat NOTIFY filled)
    Q_PROPERTY(QAbstractListModel* rows READ rows CONSTANT)
    Q_PROPERTY(QList<StandingLine> lines READ lines NOTIFY filled)
public:
    enum Type { Teams, Riders };
    Q_ENUM(Type)

    int currentClasType = Teams;
    int currentClasCat = 3;  ///< a division, 1 or 2, or 3 for both together

    void start() override;

    Q_INVOKABLE void OpenClassification();
    Q_INVOKABLE void SwitchClasType(int type);
    Q_INVOKABLE void SwitchClasCat(int category);
    void FillClas();
    /// Opens a team's squad or a rider's card. The player's own are not seen from here.
    Q_INVOKABLE void OpenLine(int index);

    QAbstractListModel* rows() { return &rows_; }
    const QList<StandingLine>& lines() const { return rows_.list(); }

signals:
    void filled();

protected:
    virtual void open(const StandingLine& line);
    virtual int bestRiders() const { return 20; }  ///< who are listed whatever their team

private:
    void refresh();  ///< if the page is shown
    StandingLine lineOf(const ClasificationItem& item, int place) const;

    Rows<StandingLine> rows_;
};
