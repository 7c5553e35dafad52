#pragma once

#include "failure.h"

#include <QDir>
#include <QFileInfo>

/// Makes a folder for what only this program may read. Throws.
inline void makeOwnFolder(const QString& path) {
    if (!QDir().mkpath(path) || !QFileInfo(path).isWritable())
        throw Failure("The folder " + path + " can't be made or written.");
    QFile::setPermissions(path, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
}
