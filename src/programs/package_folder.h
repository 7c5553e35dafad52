#pragma once

#include <QCoreApplication>
#include <QDir>

/// What the game ships with lies near its programs: in the build's folder, or where they are installed.
inline QString packageFolder() {
    const QDir programs(QCoreApplication::applicationDirPath());
    const QString installed = QDir::cleanPath(programs.filePath("../share/dossard"));
    return QDir(installed).exists() ? installed : QDir::cleanPath(programs.filePath("../package"));
}
