#pragma once

#include "sql_connection.h"

#include <QDateTime>
#include <QList>
#include <QString>
#include <QStringList>

#include <array>
#include <atomic>
#include <functional>

/// SQL that waits to be run later, with the database that it is meant for. One statement may have values for
/// its "?"; many of the same text then run fast.
struct DeferredSql {
    QString db;
    QString sql;
    QList<SqlValue> values = {};
};

/// What all parts of the database component share: the databases in use, the date that dates messages, and
/// the executors, which run any SQL text on any database.
///
/// Every operation that takes `db` ("URI=file:" and a path) opens a connection of its own.
class Database {
public:
    virtual ~Database() = default;

    // Where things are

    std::array<QString, 4> paths;      ///< the first one is the database in play; the others are not used
    QString mainDBPath;                ///< the catalogue of save slots
    QString defaultDBPath;             ///< last path that an operation on files worked with
    QString saveFolder;                ///< what the game writes
    QString packageFolder;             ///< what it ships with
    QString slotPath(int slot) const;  ///< of a career's file
    std::function<QDateTime()> deviceTime = [] { return QDateTime::currentDateTime(); };

    // The date of the messages that the day step and the races write

    int nextDay = 0;
    int currentSeason = 0;

    int UserTeamCode = -1;  ///< the team chosen for a new game

    QList<DeferredSql> SuperShitSQL;  ///< line-ups and roles, stored at the day's end

    /// Times that each milestone was reached and that aren't stored yet; index 0 is never used.
    std::array<std::atomic<int>, 44> HitosAcumuladosList{};

    // Executors

    /// Runs all statements of the text as one transaction and gives the number of rows changed, −1 for an
    /// empty text. A failure is logged with the names of the callers, and thrown without a text.
    int EjecutarNonQuery(const QString& db, const QString& sql);
    /// The same for work that is more than a text.
    void writeLogged(const QString& db, const std::function<void(Connection&)>& work);
    /// Runs `work` on a career to which the catalogue is attached ("catalogue.GameData"), as one transaction.
    void writeWithCatalogue(const QString& db, const std::function<void(Connection&)>& work) const;
    /// Runs `work` on the career of a slot, as one transaction with what the list of careers shows of it.
    /// What changes the club's names, its kit or the date goes this way: see `CareerRow`. Throws.
    void changeCareer(const QString& db, int slot, const std::function<void(Connection&)>& work) const;
    /// The same with "@param0", "@param1" … bound to `parameters` as texts. The failure carries its message.
    int EjecutarNonQueryParametrizado(const QString& db, const QString& sql, const QStringList& parameters);

    /// The first column of the first row. A failure is logged; the value's `toInt` then throws.
    SqlValue EjecutarScalar(const QString& db, const QString& sql);
    SqlValue EjecutarScalarParametrizado(const QString& db, const QString& sql,
                                         const QStringList& parameters);

    /// Runs the statements one by one. At a failure it stops, logs, and gives false; the others stay done. A
    /// script that works for more than some seconds, fills the disk or isn't stored at its end fails too.
    bool ApplyPatch(const QString& db, const QString& sql);

    // Readers of one shape. None of them throws: what was read before a failure is given.

    std::array<int, 2> EjecutarSQL(const QString& db, const QString& sql);  ///< of the last row
    std::array<int, 3> Obtener3int(const QString& db, const QString& sql);  ///< of the last row
    QList<std::array<int, 2>> Obtener2EnterosPorLineas(const QString& db, const QString& sql);
    QList<int> ObtenerEnterosPorLineas(const QString& db, const QString& sql);
    QList<std::array<float, 2>> GetRiderDatabySQL(const QString& db, const QString& sql);
    /// "Name Surname, " for each row.
    QString ObtenerNombresJuvilados(const QString& db, const QString& sql);

    /// The function that called, `toSkip` steps out; 1 is the one that asks. For the log only: see
    /// callerNames.
    QString GetCallerName(int toSkip);
};
