/*
 * Runs SQL text on a database that the caller names, and turns failures into log entries,
 * exceptions or partial results. Each executor opens its own connection, so calls share no
 * transaction. The non-query executors throw when they fail, the scalar ones give a failed value,
 * and the readers collect rows into the caller's variables through `forEachRow` until the rows or
 * the connection end. Changes to a career run through `changeCareer`, which builds on
 * `writeWithCatalogue` so that the career and the list of careers are written in one transaction.
 */
#include "database.h"

#include "call_names.h"
#include "career_row.h"
#include "log.h"
#include "save_slots.h"
#include "schema.h"

#include <QScopeGuard>

namespace {

// Logs the length first, then pieces of at most 16130 characters: a text of 20000 gives one of
// 16130 and one of 3870. An empty text gives only its length.
void logInPieces(const QString& sql) {
    constexpr int pieceLength = 16130;
    Log::error("sql.Length " + QString::number(sql.size()));
    for (int start = 0; start < sql.size(); start += pieceLength) {
        Log::error("Error fin sql: " + sql.mid(start, pieceLength));
    }
}

/// `executor` is the function whose callers are of interest.
[[noreturn]] void failLogged(const QString& failure, const QString& db, const QString& sql,
                             const char* executor) {
    constexpr int most = 15;  // callers
    const QStringList names = callerNames();
    Log::error("Error: " + failure + " en BBDD " + db + " y funcion: ejecutarNonQuery con sql: " + sql);
    // The list starts one step outside `executor`: found at index 2, it starts at 3. If the name
    // isn't among the callers, `indexOf` gives −1 and the list starts at 0, with the innermost.
    Log::error("LLamado desde: " + names.mid(names.indexOf(executor) + 1, most).join(" -> "));
    logInPieces(sql);
    throw Failure({});
}

QList<SqlValue> asTexts(const QStringList& parameters) { return {parameters.begin(), parameters.end()}; }

SqlValue scalar(const QString& db, const QString& sql, const QStringList& parameters) {
    // Stands for a failure from the start: the assignment below happens only if the connection
    // opens and the query gives its value, so a throw leaves this in place.
    SqlValue result = SqlValue::Failed{};
    const auto failure = failureOf([&] { result = Connection(db).valueOf(sql, asTexts(parameters)); });
    if (failure) {
        Log::error("Error: " + *failure + " en BBDD " + db + " y funcion: ejecutarScalar---sql: " + sql);
    }
    return result;
}

/// Calls `read` for each row, up to a failure, whose message it gives.
template <class Read>
std::optional<QString> forEachRow(const QString& db, const QString& sql, Read read) {
    // Opening the connection and preparing the query happen inside too, so their failures come
    // back as a message like those of a row. What `read` has stored by then stays with the caller.
    return failureOf([&] {
        Connection connection(db);
        Statement rows = connection.query(sql);
        while (rows.next()) read(rows);
    });
}

}  // namespace

QString Database::slotPath(int slot) const { return saveFolder + "/Slot" + QString::number(slot) + ".DB"; }

int Database::EjecutarNonQuery(const QString& db, const QString& sql) {
    // −1 tells an empty text from one that ran and changed no rows, which gives 0.
    if (sql.isEmpty()) return -1;
    int changed = 0;
    const auto failure = failureOf(
        [&] { changed = inTransaction(db, [&](Connection& connection) { return connection.run(sql); }); });
    if (failure) failLogged(*failure, db, sql, "EjecutarNonQuery");
    return changed;
}

void Database::writeLogged(const QString& db, const std::function<void(Connection&)>& work) {
    QString sql;
    const auto failure = failureOf([&] {
        inTransaction(db, [&](Connection& connection) {
            // Fetches the text while the connection still exists, also when `work` throws, because
            // the failure is logged only after the connection is gone. If opening fails, `sql`
            // stays empty.
            const auto note = qScopeGuard([&] { sql = connection.lastText(); });
            work(connection);
        });
    });
    if (failure) failLogged(*failure, db, sql, "writeLogged");
}

void Database::writeWithCatalogue(const QString& db, const std::function<void(Connection&)>& work) const {
    Connection career(db);
    career.attach(mainDBPath, "catalogue");
    // Declared before the transaction and so run after that has ended, on a throw as well: SQLite
    // doesn't detach a database that a transaction still uses.
    const auto detach = qScopeGuard([&] { career.detach("catalogue"); });
    Transaction transaction(career);
    work(career);
    transaction.commit();
}

// Reads the career's row before and after `work` and writes the second reading to both the career
// and the list. The level in the career only rises: with 3 there and 5 in the list it becomes 5,
// with 3 and 2 it stays 3. A throw at any step leaves both files as they were.
void Database::changeCareer(const QString& db, int slot, const std::function<void(Connection&)>& work) const {
    writeWithCatalogue(db, [&](Connection& career) {
        const GameDataItem listed = listedSlot(career, slot, "catalogue");
        const auto before = CareerRow::read(career, listed);
        if (!before) throw Failure(QString("There is no career in slot %1").arg(slot));
        // Done before `work`, so that it finds the row's values in the career and can change them
        // there.
        if (!before->isInCareer()) before->toCareer(career);
        work(career);
        const auto after = CareerRow::read(career, listed);
        after->toCareer(career);
        after->toList(career, "catalogue");
        // From where a lost list gets it back
        career.run(
            "UPDATE main.UserData SET Level = list.Level FROM catalogue.UserData AS list"
            " WHERE main.UserData.Level < list.Level");
    });
}

int Database::EjecutarNonQueryParametrizado(const QString& db, const QString& sql,
                                            const QStringList& parameters) {
    if (sql.isEmpty()) return -1;
    int changed = 0;
    const auto failure = failureOf([&] {
        changed = inTransaction(
            db, [&](Connection& connection) { return connection.runAll(sql, asTexts(parameters)); });
    });
    if (!failure) return changed;

    // The log gets the number of parameters, not their values. The message also travels on in the
    // exception, unlike in `EjecutarNonQuery`.
    Log::error("Error: " + *failure + " en BBDD " + db +
               " y funcion: ejecutarNonQueryParametrizado con sql: " + sql +
               " y numero de parametros = " + QString::number(parameters.size()));
    throw Failure(*failure);
}

SqlValue Database::EjecutarScalar(const QString& db, const QString& sql) { return scalar(db, sql, {}); }

SqlValue Database::EjecutarScalarParametrizado(const QString& db, const QString& sql,
                                               const QStringList& parameters) {
    return scalar(db, sql, parameters);
}

bool Database::ApplyPatch(const QString& db, const QString& sql) {
    return succeeded(failureOf([&] {
                         Connection connection(db);
                         connection.limitWork();
                         connection.run(sql);
                         // A script with a BEGIN but no COMMIT would lose its changes when the
                         // connection closes, so it must not count as done.
                         if (connection.isInTransaction())
                             throw Failure("The script doesn't end what it began");
                         // Reached only once the whole script has run. A failure here gives false
                         // too, though the script's own changes stay.
                         mendValues(connection, gameSchema);
                     }),
                     "Error ");
}

// Each row overwrites the one before: rows (1, 2) and (3, 4) give 3 and 4. Without rows both
// numbers are 0.
std::array<int, 2> Database::EjecutarSQL(const QString& db, const QString& sql) {
    std::array<int, 2> last{};
    forEachRow(db, sql, [&](const Statement& row) { row.into(last[0], last[1]); });
    return last;
}

std::array<int, 3> Database::Obtener3int(const QString& db, const QString& sql) {
    std::array<int, 3> last{};
    forEachRow(db, sql, [&](const Statement& row) { row.into(last[0], last[1], last[2]); });
    return last;
}

QList<std::array<int, 2>> Database::Obtener2EnterosPorLineas(const QString& db, const QString& sql) {
    QList<std::array<int, 2>> pairs;
    const auto failure = forEachRow(db, sql, [&](const Statement& row) {
        pairs.append({row.integer(0), row.integer(1)});
    });
    succeeded(failure);
    return pairs;
}

QList<int> Database::ObtenerEnterosPorLineas(const QString& db, const QString& sql) {
    QList<int> numbers;
    const auto failure = forEachRow(db, sql, [&](const Statement& row) { numbers.append(row.integer(0)); });
    succeeded(failure);
    return numbers;
}

// The first column is read as an integer; a float holds it exactly up to 16 777 216.
QList<std::array<float, 2>> Database::GetRiderDatabySQL(const QString& db, const QString& sql) {
    QList<std::array<float, 2>> pairs;
    forEachRow(db, sql, [&](const Statement& row) {
        pairs.append({static_cast<float>(row.integer(0)), static_cast<float>(row.real(1))});
    });
    return pairs;
}

// The last name keeps its separator as well: two rows give "A B, C D, ". No rows give an empty
// text.
QString Database::ObtenerNombresJuvilados(const QString& db, const QString& sql) {
    QString names;
    const auto failure =
        forEachRow(db, sql, [&](const Statement& row) { names += row.text(0) + ' ' + row.text(1) + ", "; });
    succeeded(failure);
    return names;
}

QString Database::GetCallerName(int toSkip) {
    // An index outside the list, negative ones included, gives the fallback text instead of
    // reading past the end.
    return callerNames().value(toSkip, "Nobody called from so far out");
}
