#include "whole_file.h"

#include "failure.h"

#include <QSaveFile>

void replaceFile(const QString& path, const QByteArray& content, FileReaders readers) {
    QSaveFile file(path);
    const bool isWritten = file.open(QIODevice::WriteOnly) &&
                           (readers == FileReaders::everybody ||
                            file.setPermissions(QFileDevice::ReadOwner | QFileDevice::WriteOwner)) &&
                           file.write(content) == content.size() && file.commit();
    if (!isWritten) throw Failure(path + ": " + file.errorString());
}
