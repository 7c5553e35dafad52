#pragma once

#include "open_database.h"

#include <gtest/gtest.h>
#include <sqlite3.h>

/// As long as it lives, another program holds a database, and nobody waits for it longer than a moment.
class HeldFile {
public:
    explicit HeldFile(const QString& path) {
        EXPECT_EQ(sqlite3_open(path.toUtf8().constData(), &holder_), SQLITE_OK);
        EXPECT_EQ(sqlite3_exec(holder_, "BEGIN EXCLUSIVE", nullptr, nullptr, nullptr), SQLITE_OK);
        OpenDatabase::longestWait = std::chrono::milliseconds(50);
    }
    ~HeldFile() {
        sqlite3_close(holder_);
        OpenDatabase::longestWait = usual_;
    }
    HeldFile(const HeldFile&) = delete;
    HeldFile& operator=(const HeldFile&) = delete;

private:
    const std::chrono::milliseconds usual_ = OpenDatabase::longestWait;
    sqlite3* holder_ = nullptr;
};
