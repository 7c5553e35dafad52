#include "league_tables.h"

#include "failure.h"
#include "league_schema.h"

#include <QSqlError>
#include <QSqlRecord>
#include <QUrl>
#include <QUuid>

namespace {

/// The first line only: others quote the values, and these are mail addresses and the like.
Failure databaseFailure(const QSqlError& error, const QString& statement) {
    return Failure("The league's tables: " + error.databaseText().section('\n', 0, 0) + ": " + statement);
}

}  // namespace

QString LeagueRow::joined() const {
    QStringList texts;
    for (const QVariant& value : values_) texts.append(value.toString());
    return texts.join('|');
}

LeagueTables::LeagueTables(const QString& place) {
    const QString name = "league-" + QUuid::createUuid().toString();
    if (place.startsWith("postgresql:")) {
        if (!QSqlDatabase::isDriverAvailable("QPSQL")) {
            throw Failure("For tables in PostgreSQL, the league needs the package libqt6sql6-psql.");
        }
        const QUrl address(place);
        database_ = QSqlDatabase::addDatabase("QPSQL", name);
        database_.setHostName(address.host());
        database_.setPort(address.port());
        database_.setUserName(address.userName());
        database_.setDatabaseName(address.path().mid(1));
    } else {
        database_ = QSqlDatabase::addDatabase("QSQLITE", name);
        database_.setDatabaseName(place);
        // ms to wait for another program that writes. Everybody else waits as long.
        database_.setConnectOptions("QSQLITE_BUSY_TIMEOUT=1000");
    }
    open();
    change([this] {
        const auto declare = [this](const QString& statement) {
            QSqlQuery query(database_);  // PostgreSQL prepares no declarations
            if (!query.exec(statement)) throw databaseFailure(query.lastError(), statement);
        };
        for (const char* statement : leagueSchema) declare(statement);
        for (const auto& [table, name, declaration] : laterColumns) {
            const QSqlQuery present(QString("SELECT * FROM %1 WHERE 1 = 0").arg(table), database_);
            if (!present.record().contains(name))
                declare(QString("ALTER TABLE %1 ADD COLUMN %2 %3").arg(table, name, declaration));
        }
        for (const char* statement : laterIndexes) declare(statement);
        return true;
    });
}

LeagueTables::~LeagueTables() {
    prepared_.clear();
    const QString name = database_.connectionName();
    database_ = {};
    QSqlDatabase::removeDatabase(name);
}

void LeagueTables::open() {
    if (!database_.open()) throw databaseFailure(database_.lastError(), "no connection");
    if (database_.driverName() == "QSQLITE") ask("PRAGMA journal_mode = WAL", {});
}

void LeagueTables::begin() {
    if (database_.transaction()) return;
    // The server was started anew.
    prepared_.clear();
    database_.close();
    open();
    if (!database_.transaction()) throw databaseFailure(database_.lastError(), "no connection");
}

void LeagueTables::commit() {
    if (!database_.commit()) throw databaseFailure(database_.lastError(), "no connection");
    for (const auto& note : whenStored_) note();
}

QSqlQuery& LeagueTables::execute(const QString& sql, const QVariantList& values) {
    auto found = prepared_.find(sql);
    if (found == prepared_.end()) {
        QSqlQuery query(database_);
        query.setForwardOnly(true);
        if (!query.prepare(sql)) throw databaseFailure(query.lastError(), sql);
        found = prepared_.emplace(sql, std::move(query)).first;
    }
    QSqlQuery& query = found->second;
    for (int i = 0; i < values.size(); ++i) {
        // Qt stores texts that were never filled as NULL.
        const bool isUnfilled = values[i].typeId() == QMetaType::QString && values[i].toString().isNull();
        query.bindValue(i, isUnfilled ? QVariant(QString("")) : values[i]);
    }
    if (!query.exec()) throw databaseFailure(query.lastError(), sql);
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
