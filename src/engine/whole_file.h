#pragma once

#include <QString>

enum class FileReaders { everybody, owner };

/// Writes beside the file and puts the new one in its place, so that nobody ever finds half of it. Throws.
void replaceFile(const QString& path, const QByteArray& content,
                 FileReaders readers = FileReaders::everybody);
