#pragma once

#include <QByteArray>
#include <QString>

#include <chrono>
#include <filesystem>
#include <memory>
#include <unordered_map>

struct sqlite3;
struct sqlite3_stmt;

/// A database file that SQLite has open. For the first question it reads the declarations of all tables, a
/// hundred in a save, which takes far longer than most questions do. So files stay open for whoever asks
/// next: `take` and `giveBack` stand for opening and closing. To compile a statement often takes longer than
/// to run it, so statements are kept as well.
///
/// Nobody can tell a database that was open from one just opened. It is kept only if no settings, temporary
/// tables or unfinished work are left in it, and given out only if the file is still the one at its path and
/// nobody has written to it since. While it waits it holds no lock and no journal: the file may be copied,
/// replaced or deleted like any other.
class OpenDatabase {
public:
    /// For as long, whoever finds the database busy waits for his turn.
    static inline std::chrono::milliseconds longestWait{30'000};

    // Any thread may call these.

    static std::unique_ptr<OpenDatabase> take(const QString& path);
    static void giveBack(std::unique_ptr<OpenDatabase> database);
    /// A file that a stranger may have made, to read from: nothing that it declares runs, it is never written
    /// to, and a trap in it ends as an error within a second.
    static std::unique_ptr<OpenDatabase> openForeign(const QString& path);
    /// Closes those that wait. Some systems neither replace nor delete a file that is open.
    static void closeIdle();

    ~OpenDatabase();
    OpenDatabase(const OpenDatabase&) = delete;
    OpenDatabase& operator=(const OpenDatabase&) = delete;

    sqlite3* handle() const { return handle_; }
    /// The first statement of a text, ready to run; null if it has none, or none that is right. `sql` moves
    /// behind it. Whoever has run it resets it.
    std::shared_ptr<sqlite3_stmt> compile(const char*& sql);
    /// Questions that take more thousands of SQLite's steps than this, together, end as an error.
    void limitSteps(int thousands);

private:
    struct Idle;
    static Idle& idle();

    enum class Origin { own, foreign };
    OpenDatabase(const QString& path, Origin origin);
    void limitWork();
    static int watch(void* self, int action, const char* subject, const char* value, const char* database,
                     const char* origin);
    bool isLikeNew() const;
    bool isStatementInUse() const;
    bool isFileUntouched() const;
    std::filesystem::file_time_type lastWrite() const;

    QString path_;
    std::filesystem::path file_;
    sqlite3* handle_ = nullptr;
    struct Compiled {
        std::shared_ptr<sqlite3_stmt> statement;  ///< one that somebody else has too is in use
        qsizetype length;                         ///< of its part of the text
    };
    /// By their text and all that followed it.
    std::unordered_map<QByteArray, Compiled> compiled_;
    bool hasOwnSettings_ = false;
    bool readsSettings_ = false;  ///< the statement compiled last; SQLite answers it while it compiles
    int workLeft_ = 0;            ///< thousands of steps, where they are limited
    std::filesystem::file_time_type writtenAt_;  ///< the file's time when the database was given back
};
