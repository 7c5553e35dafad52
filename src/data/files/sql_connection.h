#pragma once

#include "failure.h"
#include "sql_value.h"

#include <QList>
#include <QStringList>

#include <array>
#include <memory>
#include <optional>
#include <span>
#include <type_traits>

class OpenDatabase;
struct sqlite3;
struct sqlite3_stmt;

/// One prepared statement. Typed reads are strict: the stored value must be of the type asked for, so a
/// wrong or missing value never passes as 0 or as an empty text.
///
///     Statement riders = connection.query("SELECT RiderCode, Average FROM Rider WHERE TeamCode = ?", team);
///     while (riders.next()) {
///         int code;
///         float average;
///         riders.into(code, average);
///     }
class Statement {
public:
    /// Goes to the next row, the first one at the first call.
    bool next();

    int integer(int column) const;  ///< throws too if the number doesn't fit 32 bits
    qint64 longInteger(int column) const;
    double real(int column) const;  ///< a whole number will do
    QString text(int column) const;
    SqlValue value(int column) const;
    bool isNull(int column) const;
    int columns() const;

    /// Reads the columns from the first on into the fields, each by its field's type.
    template <class... Fields>
    void into(Fields&... fields) const {
        intoFrom(0, fields...);
    }
    template <class... Fields>
    void intoFrom(int column, Fields&... fields) const {
        (read(column++, fields), ...);
    }

    /// Runs the statement once more with other values, to its end.
    template <class... Values>
    void run(const Values&... values) {
        runAll(std::array<SqlValue, sizeof...(Values)>{SqlValue(values)...});
    }
    void runAll(std::span<const SqlValue> values);

private:
    friend class Connection;
    /// The database keeps it, ready for whoever runs the same text next.
    struct Release {
        std::shared_ptr<sqlite3_stmt> statement;
        void operator()(sqlite3_stmt*) const;
    };

    explicit Statement(std::shared_ptr<sqlite3_stmt> statement)
        : statement_(statement.get(), Release{statement}) {}
    void bind(std::span<const SqlValue> values);
    [[noreturn]] void wrongType(int column, const char* wanted) const;

    void read(int column, int& field) const { field = integer(column); }
    void read(int column, qint64& field) const { field = longInteger(column); }
    void read(int column, float& field) const { field = static_cast<float>(real(column)); }
    void read(int column, double& field) const { field = real(column); }
    void read(int column, QString& field) const { field = text(column); }

    std::unique_ptr<sqlite3_stmt, Release> statement_;
};

/// An open database. Opening one is cheap: every operation opens its own and closes it before it returns.
/// What goes wrong throws a Failure with SQLite's message.
///
/// Values go where the text has a "?", or "?1", "?2" … (needed in a text of several statements, and where
/// a value is used twice). Never paste a text into a statement.
///
/// While another connection writes, a statement waits up to 30 seconds for its turn. Several statements
/// that belong together run in a Transaction.
class Connection {
public:
    /// `db` is "URI=file:" and the absolute path of the file. A missing file becomes an empty database.
    explicit Connection(const QString& db);
    explicit Connection(std::unique_ptr<OpenDatabase> open);
    ~Connection();
    Connection(const Connection&) = delete;
    Connection& operator=(const Connection&) = delete;

    /// Runs all statements of the text and gives the number of rows they changed.
    template <class... Values>
    int run(const QString& sql, const Values&... values) {
        return runAll(sql, std::array<SqlValue, sizeof...(Values)>{SqlValue(values)...});
    }
    int runAll(const QString& sql, std::span<const SqlValue> values);

    template <class... Values>
    Statement query(const QString& sql, const Values&... values) {
        return queryAll(sql, std::array<SqlValue, sizeof...(Values)>{SqlValue(values)...});
    }
    Statement queryAll(const QString& sql, std::span<const SqlValue> values);

    /// The first column of the first row.
    template <class... Values>
    SqlValue value(const QString& sql, const Values&... values) {
        return valueOf(sql, std::array<SqlValue, sizeof...(Values)>{SqlValue(values)...});
    }
    SqlValue valueOf(const QString& sql, std::span<const SqlValue> values);

    /// A statement to run many times, each time with `run(values…)`.
    Statement prepare(const QString& sql);

    /// The key that the database gave to the row inserted last.
    int lastInsertedCode() const;

    /// The text that it was given last: the one that failed, if one did.
    const QString& lastText() const { return text_; }

    /// For texts of others: from now on, whatever works for more than some seconds or fills the disk fails.
    void limitWork();
    bool isInTransaction() const;

    /// Makes another database a part of this connection's transactions. Its tables are those of `name`:
    /// "catalogue.GameData". Not while a transaction runs.
    void attach(const QString& db, const QString& name);
    /// Without it, the database is closed with the connection, and with it all that it has read and compiled.
    void detach(const QString& name);

    /// Makes `copy` the same database as this one.
    void copyTo(Connection& copy);
    /// Compacts the file.
    void vacuum();

private:
    Statement compile(const char*& sql);

    friend class Transaction;
    std::unique_ptr<OpenDatabase> open_;
    sqlite3* database_;
    QString text_;
};

/// What runs between its making and `commit` is stored as a whole, or not at all. Only the operation that
/// opened the connection makes one; the functions that it calls on the connection never do. If the storage
/// fails for one of them, `commit` throws a StorageFailure, whether or not the function has told.
class Transaction {
public:
    explicit Transaction(Connection& connection);
    ~Transaction();
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;

    void commit();

private:
    Connection& connection_;
    const int failuresBefore_ = StorageFailure::count();
    bool open_ = true;
};

/// Runs `work(connection)` on `db` as one transaction.
template <class Work>
auto inTransaction(const QString& db, Work&& work) {
    Connection connection(db);
    Transaction transaction(connection);
    if constexpr (std::is_void_v<std::invoke_result_t<Work, Connection&>>) {
        work(connection);
        transaction.commit();
    } else {
        auto result = work(connection);
        transaction.commit();
        return result;
    }
}

/// Runs `work` and gives the message of the error that ended it, if one did.
template <class Work>
[[nodiscard]] std::optional<QString> failureOf(Work&& work) {
    try {
        std::forward<Work>(work)();
        return {};
    } catch (const std::exception& error) {
        return QString::fromUtf8(error.what());
    }
}

/// Logs a failure, if there was one, behind `prefix`; tells whether there was none:
///
///     return succeeded(failureOf([&] { inTransaction(db, …); }), "Error tokens");
bool succeeded(const std::optional<QString>& failure, const QString& prefix = {});

/// Runs `work`. A failure is logged behind `prefix`, and whoever called goes on with what he has. Tells
/// whether there was none.
template <class Work>
bool attempt(Work&& work, const QString& prefix = {}) {
    return succeeded(failureOf(std::forward<Work>(work)), prefix);
}

/// Runs the text's statements on `db` as a whole or not at all, and gives the message of a failure.
template <class... Values>
[[nodiscard]] std::optional<QString> store(const QString& db, const QString& sql, const Values&... values) {
    return failureOf(
        [&] { inTransaction(db, [&](Connection& connection) { connection.run(sql, values...); }); });
}
