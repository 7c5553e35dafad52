#include "league_tables.h"

#include "folder_lock.h"
#include "league_schema.h"
#include "log.h"
#include "tables_address.h"

#include <QSqlError>
#include <QSqlRecord>
#include <QUuid>

namespace {

constexpr int longestWait =
    1000;  // ms, for a row or a file that somebody else changes; everybody waits as long

/// The first line only: others quote the values, and these are mail addresses and the like.
QString wordsOf(const QSqlError& error, const QString& statement) {
    return "The league's tables: " + error.databaseText().section('\n', 0, 0) + ": " + statement;
}

[[noreturn]] void throwFailure(const QSqlQuery& query, const QString& statement) {
    constexpr auto lockTimeout = "55P03";
    const QString words = wordsOf(query.lastError(), statement);
    if (query.lastError().nativeErrorCode() == lockTimeout) throw TablesLocked(words);
    throw Failure(words);
}

}  // namespace

QString LeagueRow::joined() const {
    QStringList texts;
    for (const QVariant& value : values_) texts.append(value.toString());
    return texts.join('|');
}

LeagueTables::LeagueTables(const QString& place) : place_(place) {
    if (TablesAddress::isFile(place)) {
        lock_.emplace(place + ".lock");
        if (!takeFolder(*lock_)) {
            throw Failure(lock_->error() == QLockFile::LockFailedError
                              ? "Another league service has the tables in " + place
                              : "Nothing can be written beside " + place);
        }
    }
    try {
        connect();
        // The server takes a moment to notice that a service was killed.
        for (QDeadlineTimer patience(5000); !takeThem(); QThread::msleep(50)) {
            if (patience.hasExpired())
                throw Failure("Another league service has the tables in this database.");
        }
        declareAll();
    } catch (...) {
        disconnect();  // or they would stay this program's
        throw;
    }
}

LeagueTables::~LeagueTables() { disconnect(); }

// The connection

void LeagueTables::connect() {
    const QString name = "league-" + QUuid::createUuid().toString();
    if (isPostgres()) {
        if (!QSqlDatabase::isDriverAvailable("QPSQL")) {
            throw Failure("For tables in PostgreSQL, the league needs the package libqt6sql6-psql.");
        }
        database_ = QSqlDatabase::addDatabase("QPSQL", name);
        return connectToPostgres();
    }
    database_ = QSqlDatabase::addDatabase("QSQLITE", name);
    database_.setDatabaseName(place_);
    database_.setConnectOptions("QSQLITE_BUSY_TIMEOUT=" + QString::number(longestWait));
    if (!database_.open()) throw Failure(wordsOf(database_.lastError(), place_));
    ask("PRAGMA journal_mode = WAL", {});
}

void LeagueTables::connectToPostgres() {
    const TablesAddress address = TablesAddress::read(place_);
    database_.setHostName(address.hosts);
    database_.setUserName(address.user);
    database_.setPassword(address.password);
    database_.setDatabaseName(address.database);
    // What the address says itself comes later, and counts. Times are s, but for the last one.
    database_.setConnectOptions(
        "fallback_application_name=league_service connect_timeout=5 keepalives_idle=10"
        " keepalives_interval=5 keepalives_count=3 tcp_user_timeout=10000" +
        address.options);
    if (!database_.open()) throw Failure(wordsOf(database_.lastError(), "no connection"));
    for (const QString& setting :
         {QString("client_min_messages = error"), QString("lock_timeout = %1").arg(longestWait),
          // The server gives up as soon a connection that has gone, and with it what it holds.
          QString("tcp_keepalives_idle = 10"), QString("tcp_keepalives_interval = 5"),
          QString("tcp_keepalives_count = 3")}) {
        declare("SET " + setting);
    }
    const QString encoding = ask("SELECT current_setting('server_encoding')", {})[0].text(0);
    if (encoding != "UTF8") {
        throw Failure("The league's database is in " + encoding +
                      ", which doesn't have the letters of all players' names. Make one with"
                      " createdb --encoding=UTF8 --template=template0");
    }
}

void LeagueTables::disconnect() {
    const QString name = database_.connectionName();
    database_ = {};
    QSqlDatabase::removeDatabase(name);
    // Not before: Qt would have the server forget each of them, and complain if it is gone.
    prepared_.clear();
}

/// Until the connection ends.
bool LeagueTables::takeThem() {
    constexpr int league = 7'777'001;  // so that other programs' locks in this database are others
    return !isPostgres() ||
           ask("SELECT pg_try_advisory_lock(?, hashtext(COALESCE(current_schema(), '')))", {league})[0].text(
               0) == "true";
}

void LeagueTables::begin() {
    if (!isAway_ && database_.transaction()) return;
    constexpr int pause = 1000;  // ms
    if (!std::exchange(isAway_, true)) {
        Log::error(wordsOf(database_.lastError(), "the connection is lost"));
        hope_ = QDeadlineTimer(QDeadlineTimer::Forever);
    } else if (!nextAttempt_.hasExpired()) {
        throw TablesAway("The league's tables are away.");
    }
    try {
        comeBack();
    } catch (const Failure& failure) {
        nextAttempt_.setRemainingTime(pause);
        throw TablesAway(failure.text());
    }
    isAway_ = false;
    Log::write("The league's tables are back.");
}

void LeagueTables::comeBack() {
    disconnect();
    connect();
    if (!takeThem()) {
        constexpr int longest = 40'000;  // ms until the server gives up a connection that has gone
        if (hope_.isForever()) hope_.setRemainingTime(longest);  // it may have been away for longer
        areTaken_ = hope_.hasExpired();
        throw Failure("Another league service has the tables.");
    }
    if (!database_.transaction()) throw Failure(wordsOf(database_.lastError(), "no connection"));
}

void LeagueTables::commit() {
    if (!database_.commit()) throw Failure(wordsOf(database_.lastError(), "no connection"));
    for (const auto& note : whenStored_) note();
}

// What is in them

/// Only what is missing: a declaration waits for everybody who changes its table, even if it has nothing to
/// do.
void LeagueTables::declareAll() {
    change([this] {
        static const QString newIndex = "CREATE INDEX IF NOT EXISTS ", oldIndex = "DROP INDEX IF EXISTS ";
        const auto declareIfNeeded = [this](const QString& statement) {
            const bool isOld = statement.startsWith(oldIndex);
            const QString index = statement.mid((isOld ? oldIndex : newIndex).size()).section(' ', 0, 0);
            const bool isIndex = isOld || statement.startsWith(newIndex);
            if (!isIndex || hasIndex(index) == isOld) declare(statement);
        };
        for (const char* statement : leagueSchema) declareIfNeeded(statement);
        for (const auto& [table, name, declaration] : laterColumns) {
            const QString columns = QString("SELECT * FROM %1 WHERE 1 = 0").arg(table);
            QSqlQuery present(database_);
            if (!present.exec(columns)) throwFailure(present, columns);
            if (!present.record().contains(name))
                declare(QString("ALTER TABLE %1 ADD COLUMN %2 %3").arg(table, name, declaration));
        }
        for (const char* statement : laterIndexes) declareIfNeeded(statement);
        return true;
    });
}

/// PostgreSQL prepares no declarations.
void LeagueTables::declare(const QString& statement) {
    QSqlQuery query(database_);
    if (!query.exec(statement)) throwFailure(query, statement);
}

bool LeagueTables::hasIndex(const QString& name) {
    return number(isPostgres() ? "SELECT COUNT(*) FROM pg_indexes WHERE schemaname = current_schema()"
                                 " AND indexname = LOWER(?)"
                               : "SELECT COUNT(*) FROM sqlite_master WHERE type = 'index' AND name = ?",
                  name) > 0;
}

/// Who changes which tables just now, for whoever has to end it. If nobody does, readers are in the way: of a
/// declaration.
QString LeagueTables::holders() {
    QString holders;
    for (const char* lock : {"<>", "="}) {
        for (const LeagueRow& holder :
             rows(QString("SELECT DISTINCT relname, pg_locks.pid, application_name,"
                          " COALESCE(CAST(DATE_TRUNC('second', NOW() - xact_start) AS TEXT), '?')"
                          " FROM pg_locks JOIN pg_class ON pg_class.oid = relation"
                          " JOIN pg_stat_activity ON pg_stat_activity.pid = pg_locks.pid"
                          " WHERE relkind = 'r' AND pg_table_is_visible(relation) AND granted"
                          " AND relnamespace <> 'pg_catalog'::regnamespace"
                          " AND mode %1 'AccessShareLock' AND pg_locks.pid <> pg_backend_pid()"
                          " ORDER BY relname")
                      .arg(lock))) {
            holders += QString("; %1 is locked by process %2 (%3) for %4")
                           .arg(holder.text(0), holder.text(1), holder.text(2), holder.text(3));
        }
        if (!holders.isEmpty()) break;
    }
    return holders;
}

QSqlQuery& LeagueTables::execute(const QString& sql, const QVariantList& values) {
    auto found = prepared_.find(sql);
    if (found == prepared_.end()) {
        QSqlQuery query(database_);
        query.setForwardOnly(true);
        if (!query.prepare(sql)) throwFailure(query, sql);
        found = prepared_.emplace(sql, std::move(query)).first;
    }
    QSqlQuery& query = found->second;
    for (int i = 0; i < values.size(); ++i) {
        // Qt stores texts that were never filled as NULL.
        const bool isUnfilled = values[i].typeId() == QMetaType::QString && values[i].toString().isNull();
        query.bindValue(i, isUnfilled ? QVariant(QString("")) : values[i]);
    }
    if (!query.exec()) throwFailure(query, sql);
    return query;
}

QList<LeagueRow> LeagueTables::ask(const QString& sql, const QVariantList& values) {
    QSqlQuery& query = execute(sql, values);
    const int columns = query.record().count();
    QList<LeagueRow> rows;
    while (query.next()) {
        QVariantList row;
        for (int column = 0; column < columns; ++column) row.append(query.value(column));
        rows.append(LeagueRow(std::move(row)));
    }
    query.finish();  // or SQLite would keep its lock
    return rows;
}

int LeagueTables::newCode(const QString& kind) {
    run("UPDATE Codes SET Last = Last + 1 WHERE Kind = ?", kind);
    return number("SELECT Last FROM Codes WHERE Kind = ?", kind);
}
