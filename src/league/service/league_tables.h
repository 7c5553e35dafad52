#pragma once

#include <QSqlDatabase>
#include <QSqlQuery>
#include <QVariant>

#include <functional>
#include <map>
#include <vector>

/// A row of an answer.
class LeagueRow {
public:
    explicit LeagueRow(QVariantList values) : values_(std::move(values)) {}

    int integer(int column) const { return values_[column].toInt(); }
    qint64 longInteger(int column) const { return values_[column].toLongLong(); }
    QString text(int column) const { return values_[column].toString(); }
    QByteArray bytes(int column) const { return values_[column].toByteArray(); }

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

/// What the league keeps. The same statements run on SQLite, which is enough for a league of friends, and on
/// PostgreSQL. Values go where the text has a "?". What fails throws a Failure.
class LeagueTables {
public:
    /// `place` is a file, or as "postgresql://user@host:port/database" a database of its own. What that
    /// leaves out, and the password, is found where PostgreSQL's own programs look for it.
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
        } catch (...) {
            database_.rollback();
            throw;
        }
    }
    /// For what belongs to the present change but isn't in the tables.
    void whenStored(std::function<void()> note) { whenStored_.push_back(std::move(note)); }

private:
    QList<LeagueRow> ask(const QString& sql, const QVariantList& values);
    QSqlQuery& execute(const QString& sql, const QVariantList& values);
    void open();
    void begin();
    void commit();

    QSqlDatabase database_;
    std::map<QString, QSqlQuery> prepared_;
    std::vector<std::function<void()>> whenStored_;
};
