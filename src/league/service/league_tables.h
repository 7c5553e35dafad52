#pragma once

#include "failure.h"

#include <QDeadlineTimer>
#include <QLockFile>
#include <QSqlDatabase>
#include <QSqlQuery>
#include <QVariant>

#include <functional>
#include <map>
#include <optional>
#include <vector>

/// A row of an answer.
class LeagueRow {
public:
    explicit LeagueRow(QVariantList values) : values_(std::move(values)) {}

    int integer(int column) const { return values_[column].toInt(); }
    qint64 longInteger(int column) const { return values_[column].toLongLong(); }
    QString text(int column) const { return values_[column].toString(); }
    QByteArray bytes(int column) const { return values_[column].toByteArray(); }
    bool isNull(int column) const { return values_[column].isNull(); }

    /// All columns, for the log and for comparisons.
    QString joined() const;

    /// Reads the columns from the first on into the fields.
    template <class... Fields>
    void into(Fields&... fields) const {
        int column = 0;
        ((fields = values_[column++].value<Fields>()), ...);
    }

private:
    QVariantList values_;
};

/// Nobody can reach the tables for now. The log has told it once.
class TablesAway : public Failure {
    using Failure::Failure;
};

/// Somebody else has held for too long what a statement needs.
class TablesLocked : public Failure {
    using Failure::Failure;
};

/// What the league keeps. The same statements run on SQLite, which is enough for a league of friends, and on
/// PostgreSQL. Values go where the text has a "?". What fails throws a Failure.
///
/// One program has them at a time, since it knows things about them that aren't in them. The system, or the
/// server, takes them from it when it ends, however that happens.
class LeagueTables {
public:
    /// `place` is a file, or a `TablesAddress`. What that leaves out is found where PostgreSQL's own programs
    /// look for it.
    explicit LeagueTables(const QString& place);
    ~LeagueTables();
    LeagueTables(const LeagueTables&) = delete;
    LeagueTables& operator=(const LeagueTables&) = delete;

    template <class... Values>
    QList<LeagueRow> rows(const QString& sql, const Values&... values) {
        return ask(sql, {QVariant(values)...});
    }
    /// How many rows the statement changed.
    template <class... Values>
    int run(const QString& sql, const Values&... values) {
        return execute(sql, {QVariant(values)...}).numRowsAffected();
    }
    /// The first column of the first row; 0 if there is none.
    template <class... Values>
    int number(const QString& sql, const Values&... values) {
        const QList<LeagueRow> found = rows(sql, values...);
        return found.isEmpty() ? 0 : found[0].integer(0);
    }

    /// A number that no other row of this kind ever had: "Users", "Clans" …
    int newCode(const QString& kind);

    /// Runs `work` as one change: what throws in it leaves nothing behind.
    template <class Work>
    auto change(Work&& work) {
        whenStored_.clear();
        begin();
        try {
            auto result = work();
            commit();
            return result;
        } catch (const TablesLocked& failure) {
            database_.rollback();
            throw Failure(failure.text() + holders());
        } catch (...) {
            database_.rollback();
            throw;
        }
    }
    /// For what belongs to the present change but isn't in the tables.
    void whenStored(std::function<void()> note) { whenStored_.push_back(std::move(note)); }

    /// Another program has got them while the connection was broken. This one can't go on.
    bool areTaken() const { return areTaken_; }

private:
    QList<LeagueRow> ask(const QString& sql, const QVariantList& values);
    QSqlQuery& execute(const QString& sql, const QVariantList& values);
    void declareAll();
    void declare(const QString& statement);
    bool hasIndex(const QString& name);
    QString holders();

    bool isPostgres() const { return !lock_; }
    void connect();
    void connectToPostgres();
    void disconnect();
    bool takeThem();
    void begin();
    void comeBack();
    void commit();

    const QString place_;
    std::optional<QLockFile> lock_;  // of a file; PostgreSQL has locks of its own
    QSqlDatabase database_;
    std::map<QString, QSqlQuery> prepared_;
    std::vector<std::function<void()>> whenStored_;
    bool isAway_ = false;
    bool areTaken_ = false;
    QDeadlineTimer nextAttempt_;  // to reach them again
    QDeadlineTimer hope_;         // that whoever else has them is only what is left of the last connection
};
