#pragma once

#include <QString>

/// Puts a database's journal aside if it was written for another file: somebody has put an older copy in the
/// place of one that a crash left half-written, and SQLite would mix the two. Nobody may have the database
/// open.
void putStrangeJournalAside(const QString& path);
