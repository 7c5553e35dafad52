#pragma once

#include "database.h"
#include "race_records.h"

/// The work of `ActualizaRolesCarrera`, as SQL.
QString nextStageOrdersSql(int playerTeam);

/// Stores the orders of one rider; `Code` is not used.
void insertRiderStrategy(Connection& connection, const StrategyItem& strategy);

/// What each rider has to do in a stage.
class RaceRoles : public virtual Database {
public:
    /// Decides the roles of a computer team, from the rows of its line-up, and leaves them to the day's
    /// deferred statements.
    void AsignarRolACarrera(const QString& db, int teamCode, QList<std::array<int, 3>> riders, int raceCode,
                            int category, int stages, int raceStyle);
    /// A similar decision as a text with parameters, then their values. Runs nothing.
    QStringList AsignarRolACarreraParametric(int teamCode, const QList<std::array<int, 3>>& riders,
                                             int raceCode, int category, int stages, int raceStyle,
                                             int parameterIndex);

    bool InsertRiderStrategy(const QString& db, const StrategyItem& strategy);
    QList<StrategyItem> GetStrategy(const QString& db, int raceCode, int stage);
    SelectedBike GetSelectedBike(const QString& db, int bikeCode);
    /// The other teams' orders move on to the next stage, the player's go. Throws.
    void ActualizaRolesCarrera(const QString& db, int teamCode);
    int ObtenerRol(const QString& db, int riderCode);  ///< in his contract; throws
};
