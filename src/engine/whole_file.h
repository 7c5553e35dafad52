#pragma once

#include <QString>

enum class FileReaders { everybody, owner };

/// Writes beside the file and puts the new one in its place, so that nobody ever finds half of it. Throws.
void replaceFile(const QString& path, const QByteArray& content,
                 FileReaders readers = FileReaders::everybody);

/// Deletes what a writer of the game's own files left in its folder if the game was killed: settings and the
/// league's account beside the whole ones, and drafts of databases. Nobody may write there meanwhile.
void removeUnfinished(const QString& folder);
