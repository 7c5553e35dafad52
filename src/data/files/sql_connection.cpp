/*
 * Carries statements to SQLite and rows back. A Connection holds an OpenDatabase and compiles a
 * text statement by statement; a Statement binds the values, steps through the rows and reads
 * their cells by type. An error met on the way goes to `fail`, which throws a StorageFailure if
 * the disk, a lock or memory is to blame, and a plain Failure otherwise. Transaction builds on
 * that split: it refuses to commit once the count of storage failures has moved, and until then a
 * hook turns away whatever SQLite would store.
 */
#include "sql_connection.h"

#include "log.h"
#include "open_database.h"
#include "storage_watch.h"

#include <QScopeGuard>

#include <sqlite3.h>

#include <limits>

namespace {

QString pathOf(const QString& db) {
    static const QString prefix = "URI=file:";
    return db.startsWith(prefix) ? db.mid(prefix.size()) : db;
}

/// Whether a file can't be written only because a damaged byte in it says so.
bool isReadonlyByDamage(sqlite3* database) {
    // Byte 18 of the file's header is 1 for a rollback journal and 2 for write-ahead logging.
    // SQLite opens a file with a higher number for reading only.
    constexpr int placeOfVersion = 18;  // of the rules for writing to the file
    constexpr int latestVersion = 2;
    sqlite3_file* file = nullptr;
    unsigned char version = 0;
    // Reading through SQLite's own handle matters on Unix, where closing a second one on the same
    // file would drop the locks of the whole process.
    return sqlite3_extended_errcode(database) == SQLITE_READONLY &&
           sqlite3_file_control(database, "main", SQLITE_FCNTL_FILE_POINTER, &file) == SQLITE_OK &&
           file->pMethods && file->pMethods->xRead(file, &version, 1, placeOfVersion) == SQLITE_OK &&
           version > latestVersion;
}

/// Throws what went wrong last.
[[noreturn]] void fail(sqlite3* database) {
    const QString message = QString::fromUtf8(sqlite3_errmsg(database));
    if (isReadonlyByDamage(database)) throw Failure(message);
    // A failed read has the code 266, and 266 & 255 = 10, which is SQLITE_IOERR.
    const int code = sqlite3_errcode(database) & 0xff;  // without the details
    switch (code) {
        case SQLITE_FULL:
        case SQLITE_BUSY:
        case SQLITE_IOERR:
        case SQLITE_CANTOPEN:
        case SQLITE_READONLY:
        case SQLITE_PERM:
        case SQLITE_NOMEM:
            // Set before the throw, so that a StorageWatch can still name the cause when somebody
            // has caught this failure and thrown another.
            StorageWatch::latest() = code == SQLITE_FULL   ? StorageWatch::full
                                     : code == SQLITE_BUSY ? StorageWatch::busy
                                                           : StorageWatch::refused;
            throw StorageFailure(message);
        default:
            throw Failure(message);
    }
}

void check(int result, sqlite3* database) {
    if (result != SQLITE_OK) fail(database);
}

/// The value for a parameter: "@param3" takes element 3, "?4" and the fourth "?" element 3 as well.
const SqlValue& valueFor(sqlite3_stmt* statement, int parameter, std::span<const SqlValue> values) {
    const QByteArrayView name = sqlite3_bind_parameter_name(statement, parameter);
    const bool isNumbered = name.startsWith("@param");
    bool isNumber = true;
    const int place = isNumbered ? name.sliced(6).toInt(&isNumber) : parameter - 1;
    // With two values, "?2" has place 1 and passes, "?3" has place 2 and throws. Surplus values
    // are ignored, so the statements of one text can share a list.
    if (!isNumber || place >= std::ssize(values)) {
        throw Failure("No value for parameter " +
                      (name.isEmpty() ? QString::number(parameter) : QString::fromUtf8(name)));
    }
    return values[place];
}

int bindValue(sqlite3_stmt* statement, int parameter, const SqlValue& value) {
    if (value.is<qint64>()) return sqlite3_bind_int64(statement, parameter, value.as<qint64>());
    if (value.is<double>()) return sqlite3_bind_double(statement, parameter, value.as<double>());
    if (value.is<QString>()) {
        const QByteArray text = value.as<QString>().toUtf8();
        // SQLITE_TRANSIENT makes SQLite copy the bytes, which are gone when this function returns.
        return sqlite3_bind_text64(statement, parameter, text.constData(), text.size(), SQLITE_TRANSIENT,
                                   SQLITE_UTF8);
    }
    if (value.is<QByteArray>()) {
        const auto& blob = value.as<QByteArray>();
        return sqlite3_bind_blob64(statement, parameter, blob.constData(), blob.size(), SQLITE_TRANSIENT);
    }
    return sqlite3_bind_null(statement, parameter);
}

QString textOf(sqlite3_value* cell) {
    // The text is fetched before its size, because this call may convert the cell to UTF-8, and
    // the size must be that of the converted form.
    const auto* text = reinterpret_cast<const char*>(sqlite3_value_text(cell));
    return QString::fromUtf8(text, sqlite3_value_bytes(cell));
}

}  // namespace

// Statement

void Statement::Release::operator()(sqlite3_stmt* used) const {
    // Nothing is finalized here. The reset ends a read that stopped halfway and would go on
    // holding its lock; clearing the bindings frees the copied values.
    sqlite3_reset(used);
    sqlite3_clear_bindings(used);
}

void Statement::bind(std::span<const SqlValue> values) {
    sqlite3_stmt* statement = statement_.get();
    // SQLite refuses to bind to a statement that is halfway through its rows.
    sqlite3_reset(statement);
    // Parameters count from 1 to the highest number used: a text with only "?4" has four and needs
    // four values.
    for (int parameter = 1; parameter <= sqlite3_bind_parameter_count(statement); ++parameter) {
        check(bindValue(statement, parameter, valueFor(statement, parameter, values)),
              sqlite3_db_handle(statement));
    }
}

void Statement::runAll(std::span<const SqlValue> values) {
    bind(values);
    while (next()) continue;
}

// Callers must stop at the first false: another call would start the statement afresh.
bool Statement::next() {
    const int result = sqlite3_step(statement_.get());
    if (result == SQLITE_ROW) return true;
    if (result == SQLITE_DONE) return false;
    // The guard acts while the exception leaves, after `fail` has read code and message.
    const auto reset = qScopeGuard([&] { sqlite3_reset(statement_.get()); });
    fail(sqlite3_db_handle(statement_.get()));
}

void Statement::wrongType(int column, const char* wanted) const {
    throw Failure(QString("Column %1 (%2) holds no %3")
                      .arg(column)
                      .arg(QString::fromUtf8(sqlite3_column_name(statement_.get(), column)), wanted));
}

// Connections have no locks of their own, so the values of a row need no protection.

qint64 Statement::longInteger(int column) const {
    sqlite3_value* cell = sqlite3_column_value(statement_.get(), column);
    // Checked before reading, because SQLite converts silently: 2.7 would come out as 2 and "abc"
    // as 0.
    if (sqlite3_value_type(cell) != SQLITE_INTEGER) wrongType(column, "whole number");
    return sqlite3_value_int64(cell);
}

int Statement::integer(int column) const {
    const qint64 number = longInteger(column);
    // 3,000,000,000 becomes -1,294,967,296 in the cast, differs from the original and throws.
    if (number != static_cast<int>(number)) wrongType(column, "32-bit number");
    return static_cast<int>(number);
}

double Statement::real(int column) const {
    sqlite3_value* cell = sqlite3_column_value(statement_.get(), column);
    const int type = sqlite3_value_type(cell);
    if (type != SQLITE_FLOAT && type != SQLITE_INTEGER) wrongType(column, "number");
    return sqlite3_value_double(cell);
}

QString Statement::text(int column) const {
    sqlite3_value* cell = sqlite3_column_value(statement_.get(), column);
    if (sqlite3_value_type(cell) != SQLITE_TEXT) wrongType(column, "text");
    return textOf(cell);
}

SqlValue Statement::value(int column) const {
    sqlite3_value* cell = sqlite3_column_value(statement_.get(), column);
    switch (sqlite3_value_type(cell)) {
        case SQLITE_INTEGER:
            return sqlite3_value_int64(cell);
        case SQLITE_FLOAT:
            return sqlite3_value_double(cell);
        case SQLITE_TEXT:
            return textOf(cell);
        case SQLITE_BLOB: {
            const auto* blob = static_cast<const char*>(sqlite3_value_blob(cell));
            return QByteArray(blob, sqlite3_value_bytes(cell));
        }
        default:
            return SqlValue::Null{};
    }
}

bool Statement::isNull(int column) const {
    return sqlite3_column_type(statement_.get(), column) == SQLITE_NULL;
}

int Statement::columns() const { return sqlite3_column_count(statement_.get()); }

// Connection

Connection::Connection(const QString& db) : Connection(OpenDatabase::take(pathOf(db))) {}

// Relies on open_ being declared before database_, since members are made in that order and the
// handle comes from open_.
Connection::Connection(std::unique_ptr<OpenDatabase> open)
    : open_(std::move(open)), database_(open_->handle()) {}

Connection::~Connection() { OpenDatabase::giveBack(std::move(open_)); }

/// Prepares the first statement of the text and moves `sql` behind it. Behind the last one there is none.
Statement Connection::compile(const char*& sql) {
    std::shared_ptr<sqlite3_stmt> statement;
    do {
        statement = open_->compile(sql);
        if (!statement) check(sqlite3_errcode(database_), database_);
    } while (!statement && *sql);  // a comment or a lone ";" prepares nothing
    return Statement(statement);
}

int Connection::runAll(const QString& sql, std::span<const SqlValue> values) {
    text_ = sql;
    const QByteArray text = sql.toUtf8();
    const char* rest = text.constData();
    int changed = 0;
    while (*rest) {
        Statement statement = compile(rest);
        if (!statement.statement_) break;
        statement.bind(values);
        const int before = sqlite3_total_changes(database_);
        while (statement.next()) continue;
        // Statements that give columns stay out of the sum: a DELETE of 3 rows, a SELECT and an
        // INSERT of 1 make 4.
        if (sqlite3_column_count(statement.statement_.get()) == 0) {
            changed += sqlite3_total_changes(database_) - before;
        }
    }
    return changed;
}

Statement Connection::prepare(const QString& sql) {
    text_ = sql;
    const QByteArray text = sql.toUtf8();
    const char* rest = text.constData();
    Statement statement = compile(rest);
    if (!statement.statement_) throw Failure("An empty statement");
    return statement;
}

Statement Connection::queryAll(const QString& sql, std::span<const SqlValue> values) {
    Statement statement = prepare(sql);
    statement.bind(values);
    return statement;
}

SqlValue Connection::valueOf(const QString& sql, std::span<const SqlValue> values) {
    text_ = sql;
    const QByteArray text = sql.toUtf8();
    const char* rest = text.constData();
    SqlValue result;
    while (*rest) {
        Statement statement = compile(rest);
        if (!statement.statement_) break;
        statement.bind(values);
        if (!statement.next()) continue;  // one more step would run it again
        // The first row found decides, even if it holds a null. In "INSERT …; SELECT …" the INSERT
        // gives no row, so the SELECT answers.
        if (result.is<SqlValue::Nothing>()) result = statement.value(0);
        while (statement.next()) continue;
    }
    return result;
}

int Connection::lastInsertedCode() const {
    const qint64 code = sqlite3_last_insert_rowid(database_);
    if (code > std::numeric_limits<int>::max()) throw Failure("The table has run out of codes");
    return static_cast<int>(code);
}

void Connection::limitWork() {
    constexpr int longestValue = 10'000'000;  // bytes
    constexpr int mostPages = 50'000;         // 200 MB; a career of many seasons has 10
    run("PRAGMA max_page_count = " + QString::number(mostPages));
    sqlite3_limit(database_, SQLITE_LIMIT_LENGTH, longestValue);
    open_->limitSteps(100'000);
}

bool Connection::isInTransaction() const { return !sqlite3_get_autocommit(database_); }

void Connection::attach(const QString& db, const QString& name) {
    // `vacuum` leaves this limit at 0, with which ATTACH fails. The name is pasted into the text,
    // so it must be a plain identifier.
    sqlite3_limit(database_, SQLITE_LIMIT_ATTACHED, 1);
    run("ATTACH ? AS " + name, pathOf(db));
}

void Connection::detach(const QString& name) {
    sqlite3_exec(database_, qPrintable("DETACH " + name), nullptr, nullptr, nullptr);
}

void Connection::copyTo(Connection& copy) {
    sqlite3_backup* copying = sqlite3_backup_init(copy.database_, "main", database_, "main");
    const bool isWhole = copying && sqlite3_backup_step(copying, -1) == SQLITE_DONE;
    // Has to come before `fail`, as it leaves the error of a broken copy in the target's handle.
    // It accepts the null of a copy that couldn't begin.
    sqlite3_backup_finish(copying);
    if (!isWhole) fail(copy.database_);
}

void Connection::vacuum() {
    sqlite3_limit(database_, SQLITE_LIMIT_ATTACHED, 1);  // SQLite compacts into a second database
    // The failure is held back until the limit is 0 again. A plain Failure then replaces it, but a
    // StorageWatch still notices if the storage was to blame.
    const auto failure = failureOf([this] { run("VACUUM;"); });
    sqlite3_limit(database_, SQLITE_LIMIT_ATTACHED, 0);
    if (failure) throw Failure(*failure);
}

// Transaction

Transaction::Transaction(Connection& connection) : connection_(connection) {
    // IMMEDIATE takes the write lock now, so the waiting happens here and not in the middle of the
    // work. Throws if a transaction is already running.
    connection.run("BEGIN IMMEDIATE");
    // After some errors SQLite rolls back by itself. What comes then would be stored without what came
    // before.
    sqlite3_commit_hook(
        connection.database_, [](void*) { return 1; }, nullptr);
}

Transaction::~Transaction() {
    // Left in place, the hook would turn later commits on this handle into rollbacks.
    sqlite3_commit_hook(connection_.database_, nullptr, nullptr);
    // If SQLite has rolled back already, this one fails, which is as good.
    if (open_) attempt([this] { connection_.run("ROLLBACK"); });
}

void Transaction::commit() {
    // After this throw open_ is still true, so the destructor rolls back; the same goes for a
    // COMMIT that fails.
    if (StorageFailure::count() != failuresBefore_) throw StorageFailure("Not all of it could be stored");
    // The hook has to go first, or it would turn this COMMIT into a rollback.
    sqlite3_commit_hook(connection_.database_, nullptr, nullptr);
    connection_.run("COMMIT");
    open_ = false;
}

bool succeeded(const std::optional<QString>& failure, const QString& prefix) {
    if (failure) Log::error(prefix + *failure);
    return !failure;
}
