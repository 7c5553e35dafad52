#pragma once

#include "quick_folder.h"

#include <QDir>
#include <QTemporaryDir>

/// The saves as they are now, to come back to after another process has played on.
class SavePoint {
public:
    explicit SavePoint(const QString& saves) : saves_(saves) { copy(saves_, kept_.path()); }
    void restore() const { copy(kept_.path(), saves_); }

private:
    static void copy(const QDir& from, const QDir& to) {
        for (const QString& file : to.entryList(QDir::Files)) QFile::remove(to.filePath(file));
        for (const QString& file : from.entryList(QDir::Files)) {
            QFile::copy(from.filePath(file), to.filePath(file));
        }
    }

    const QString saves_;
    const QTemporaryDir kept_{quickFolder()};
};
