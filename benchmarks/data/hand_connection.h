#pragma once

#include <sqlite3.h>

#include <memory>
#include <string>

/// A database open in SQLite's C interface. Like the game's it stays open, until its file is replaced.
class HandConnection {
public:
    explicit HandConnection(std::string path) : path_(std::move(path)) {}

    sqlite3* get() {
        if (!database_) {
            sqlite3* opened = nullptr;
            sqlite3_open(path_.c_str(), &opened);
            database_.reset(opened);
        }
        return database_.get();
    }
    void close() { database_.reset(); }

    const std::string& path() const { return path_; }

private:
    struct Close {
        void operator()(sqlite3* database) const { sqlite3_close(database); }
    };

    std::string path_;
    std::unique_ptr<sqlite3, Close> database_;
};
