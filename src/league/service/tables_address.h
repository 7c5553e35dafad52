#pragma once

#include <QString>

/// Where PostgreSQL keeps a league's tables, as it is written for all of its programs:
/// "postgresql://user:password@host:port/database?sslmode=require". Whatever it says reaches the server.
struct TablesAddress {
    QString hosts;  ///< "a,b": the first that answers; empty, like the rest: as PostgreSQL's programs find it
    QString user;
    QString password;
    QString database;
    QString options;  ///< the rest, as "port='5433' sslmode='require'"

    /// Nothing to be read: `place` is a file.
    static bool isFile(const QString& place);
    /// Throws if anything in it would be lost.
    static TablesAddress read(const QString& place);
};
