/*
 * Replaces a file in one step by way of `QSaveFile`, and clears away temporary files that a killed
 * process left behind.
 */
#include "whole_file.h"

#include "failure.h"

#include <QDir>
#include <QRegularExpression>
#include <QSaveFile>

void replaceFile(const QString& path, const QByteArray& content, FileReaders readers) {
    QSaveFile file(path);
    // The chain stops at the first failure; without `commit` the old file stays. Permissions are
    // narrowed before the content is written, so that others can't read it in between.
    const bool isWritten = file.open(QIODevice::WriteOnly) &&
                           (readers == FileReaders::everybody ||
                            file.setPermissions(QFileDevice::ReadOwner | QFileDevice::WriteOwner)) &&
                           file.write(content) == content.size() && file.commit();
    if (!isWritten) throw Failure(path + ": " + file.errorString());
}

void removeUnfinished(const QString& folder) {
    // Qt ends such a name with six letters of both kinds; ".backup" is the player's.
    static const QRegularExpression unfinished(
        R"(^(preferences|league-account)\.json\.(?=.*[A-Z])[A-Za-z]{6}$|\.DB\.draft(-journal)?$)");
    QDir files(folder);
    for (const QString& name : files.entryList(QDir::Files).filter(unfinished)) files.remove(name);
}
