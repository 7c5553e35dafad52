#include "open_database.h"

#include "failure.h"
#include "random.h"
#include "storage_watch.h"

#include <QUrl>

#include <sqlite3.h>

#include <algorithm>
#include <chrono>
#include <cstring>
#include <mutex>
#include <random>
#include <string_view>
#include <thread>
#include <vector>

namespace {

using Clock = std::chrono::steady_clock;
/// SQLite calls this when another connection keeps the database busy; 0 gives up. The pauses are uneven,
/// so that writers who met once don't keep meeting.
int waitForTurn(void*, int tries) {
    thread_local Clock::time_point begin;
    if (tries == 0) begin = Clock::now();
    if (Clock::now() - begin >= OpenDatabase::longestWait) return 0;
    thread_local std::minstd_rand pauses(std::random_device{}());
    std::this_thread::sleep_for(std::chrono::milliseconds(std::uniform_int_distribution(1, 149)(pauses)));
    return 1;
}

void gameRandom(sqlite3_context* context, int, sqlite3_value**) {
    sqlite3_result_int64(context, Random::source().bits());
}

}  // namespace

struct OpenDatabase::Idle {
    static constexpr std::size_t most = 8;  // each may hold 2 MB of its file in memory, and its statements

    std::mutex mutex;
    std::vector<std::unique_ptr<OpenDatabase>> databases;  ///< the one given back last comes last
};

OpenDatabase::Idle& OpenDatabase::idle() {
    static Idle all;
    return all;
}

std::unique_ptr<OpenDatabase> OpenDatabase::take(const QString& path) {
    {
        const std::lock_guard lock(idle().mutex);
        auto& databases = idle().databases;
        std::erase_if(databases, [&](const auto& database) {
            return database->path_ == path && !database->isFileUntouched();
        });
        const auto last = std::find_if(databases.rbegin(), databases.rend(),
                                       [&](const auto& database) { return database->path_ == path; });
        if (last != databases.rend()) {
            auto database = std::move(*last);
            databases.erase(std::next(last).base());
            return database;
        }
    }
    return std::unique_ptr<OpenDatabase>(new OpenDatabase(path, Origin::own));
}

std::unique_ptr<OpenDatabase> OpenDatabase::openForeign(const QString& path) {
    return std::unique_ptr<OpenDatabase>(new OpenDatabase(path, Origin::foreign));
}

void OpenDatabase::giveBack(std::unique_ptr<OpenDatabase> database) {
    if (!database->isLikeNew()) return;
    sqlite3_set_last_insert_rowid(database->handle_, 0);
    sqlite3_limit(database->handle_, SQLITE_LIMIT_ATTACHED, 0);
    sqlite3_busy_handler(database->handle_, waitForTurn, nullptr);  // SQLite remembers that one gave up
    database->writtenAt_ = database->lastWrite();
    const std::lock_guard lock(idle().mutex);
    auto& databases = idle().databases;
    if (databases.size() == Idle::most) databases.erase(databases.begin());
    databases.push_back(std::move(database));
}

void OpenDatabase::closeIdle() {
    const std::lock_guard lock(idle().mutex);
    idle().databases.clear();
}

OpenDatabase::OpenDatabase(const QString& path, Origin origin) : path_(path), file_(path.toStdU16String()) {
    const bool isForeign = origin == Origin::foreign;
    // "Immutable" leaves the file's own ways of writing and locking alone.
    const QByteArray name =
        isForeign ? QUrl::fromLocalFile(path).toEncoded() + "?immutable=1" : path.toUtf8();
    const int flags = isForeign ? SQLITE_OPEN_READONLY | SQLITE_OPEN_URI | SQLITE_OPEN_NOMUTEX
                                : SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX;
    if (sqlite3_open_v2(name.constData(), &handle_, flags, nullptr) != SQLITE_OK) {
        StorageWatch::latest() = StorageWatch::refused;
        const StorageFailure failure(QString::fromUtf8(sqlite3_errmsg(handle_)));
        sqlite3_close(handle_);
        throw failure;
    }
    // Nothing in a file may run by itself.
    sqlite3_db_config(handle_, SQLITE_DBCONFIG_DEFENSIVE, 1, nullptr);
    sqlite3_db_config(handle_, SQLITE_DBCONFIG_TRUSTED_SCHEMA, 0, nullptr);
    sqlite3_db_config(handle_, SQLITE_DBCONFIG_ENABLE_TRIGGER, 0, nullptr);
    sqlite3_db_config(handle_, SQLITE_DBCONFIG_ENABLE_VIEW, 0, nullptr);
    sqlite3_limit(handle_, SQLITE_LIMIT_ATTACHED, 0);
    if (isForeign) limitWork();
    // A change is written as a whole at its end, so its journal has the file's first page: by that the
    // journal of another file is known (`putStrangeJournalAside`).
    sqlite3_exec(handle_, "PRAGMA cache_spill = OFF", nullptr, nullptr, nullptr);

    sqlite3_busy_handler(handle_, waitForTurn, nullptr);
    sqlite3_create_function(handle_, "random", 0, SQLITE_UTF8, nullptr, gameRandom, nullptr, nullptr);
    sqlite3_set_authorizer(handle_, watch, this);
}

std::shared_ptr<sqlite3_stmt> OpenDatabase::compile(const char*& sql) {
    constexpr std::size_t most = 250;    // statements, as many as a night has; each takes some kilobytes
    constexpr qsizetype longest = 4000;  // bytes of a text; what is longer is a script, which runs but once
    const auto text = QByteArray::fromRawData(sql, static_cast<qsizetype>(strnlen(sql, longest + 1)));
    const auto known = compiled_.find(text);
    if (known != compiled_.end() && known->second.statement.use_count() == 1) {
        sql += known->second.length;
        return known->second.statement;
    }
    sqlite3_stmt* made = nullptr;
    readsSettings_ = false;
    sqlite3_prepare_v2(handle_, sql, -1, &made, &sql);
    std::shared_ptr<sqlite3_stmt> statement(made, sqlite3_finalize);
    if (made && text.size() <= longest && !readsSettings_ && known == compiled_.end()) {
        if (compiled_.size() == most) compiled_.clear();
        compiled_.insert({QByteArray(text.data(), text.size()), {statement, sql - text.data()}});
    }
    return statement;
}

void OpenDatabase::limitWork() {
    sqlite3_drop_modules(handle_, nullptr);
    sqlite3_limit(handle_, SQLITE_LIMIT_LENGTH, 100'000);  // bytes of a value, a row or a declaration
    sqlite3_limit(handle_, SQLITE_LIMIT_COLUMN, 100);
    sqlite3_limit(handle_, SQLITE_LIMIT_EXPR_DEPTH, 20);
    // A shipped world takes some 1,000 of these. A damaged file can lead round in circles for ever.
    limitSteps(4000);
}

void OpenDatabase::limitSteps(int thousands) {
    hasOwnSettings_ = true;  // so that nobody else gets it
    workLeft_ = thousands;
    const auto isTooMuch = [](void* self) { return int(--static_cast<OpenDatabase*>(self)->workLeft_ < 0); };
    sqlite3_progress_handler(handle_, 1000, isTooMuch, this);
}

OpenDatabase::~OpenDatabase() {
    sqlite3_set_authorizer(handle_, nullptr, nullptr);
    sqlite3_close_v2(handle_);  // a statement that is still in use keeps the file open until it ends
}

/// SQLite tells what each statement will do. Nothing is forbidden here.
int OpenDatabase::watch(void* self, int action, const char*, const char* value, const char* database,
                        const char*) {
    auto& open = *static_cast<OpenDatabase*>(self);
    const bool changesSettings = action == SQLITE_PRAGMA && value;
    const bool isTemporary = database && std::string_view(database) == "temp";
    if (changesSettings || isTemporary) open.hasOwnSettings_ = true;
    if (action == SQLITE_PRAGMA) open.readsSettings_ = true;
    return SQLITE_OK;
}

bool OpenDatabase::isLikeNew() const {
    // In WAL mode, which another program may have chosen, the newest changes lie in a journal beside the file
    // until it is closed.
    sqlite3_file* journal = nullptr;
    sqlite3_file_control(handle_, "main", SQLITE_FCNTL_JOURNAL_POINTER, &journal);
    const bool isJournalOpen = journal && journal->pMethods;
    const bool isAlone = !sqlite3_db_name(handle_, 2);  // behind its own and the temporary tables
    return isAlone && !hasOwnSettings_ && sqlite3_get_autocommit(handle_) && !isStatementInUse() &&
           !isJournalOpen;
}

bool OpenDatabase::isStatementInUse() const {
    std::size_t all = 0;
    for (sqlite3_stmt* each = nullptr; (each = sqlite3_next_stmt(handle_, each));) ++all;
    return all != compiled_.size() || std::ranges::any_of(compiled_, [](const auto& known) {
               return known.second.statement.use_count() > 1;
           });
}

bool OpenDatabase::isFileUntouched() const {
    int isElsewhere = 0;
    sqlite3_file_control(handle_, "main", SQLITE_FCNTL_HAS_MOVED, &isElsewhere);
    return !isElsewhere && lastWrite() == writtenAt_;
}

std::filesystem::file_time_type OpenDatabase::lastWrite() const {
    std::error_code ignored;  // a missing file gives the earliest time
    return std::filesystem::last_write_time(file_, ignored);
}
