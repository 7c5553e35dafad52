#pragma once

#include "hand_connection.h"

#include <functional>
#include <string>
#include <variant>
#include <vector>

struct sqlite3_stmt;

/// The SQL that a piece of the game runs, to be run once more with SQLite's C interface alone: in the same
/// transactions, each text compiled once, every value read. It tells what the game's own layer adds.
class PlainSql {
public:
    using Value = std::variant<std::monostate, long long, double, std::string>;

    /// Runs `work` and notes its statements.
    explicit PlainSql(const std::function<void()>& work);

    void run();
    /// Before files are replaced.
    void close();
    bool isReadOnly() const { return isReadOnly_; }

private:
    struct Text {
        int file;
        std::string sql;
        bool operator==(const Text&) const = default;
    };
    struct Execution {
        int text;
        std::vector<Value> values;
    };

    void note(sqlite3_stmt* statement);

    std::vector<HandConnection> files_;
    std::vector<Text> texts_;
    std::vector<Execution> executions_;
    bool isReadOnly_ = true;
};
