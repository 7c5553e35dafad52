#pragma once

#include "sql_connection.h"

#include <QTemporaryDir>

/// Another program that writes to the tables of the league in this folder, as long as it lives.
class BusyTables {
public:
    explicit BusyTables(const QTemporaryDir& folder) : tables_("URI=file:" + folder.filePath("league.db")) {
        tables_.run("BEGIN IMMEDIATE");
    }
    ~BusyTables() { tables_.run("ROLLBACK"); }
    BusyTables(const BusyTables&) = delete;
    BusyTables& operator=(const BusyTables&) = delete;

private:
    Connection tables_;
};
