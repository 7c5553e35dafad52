#pragma once

#include <QDir>
#include <QStorageInfo>

/// The template of a `QTemporaryDir` for saved games: in memory, where a machine has enough of it. Each of
/// many small commits would otherwise wait for the disk.
inline QString quickFolder() {
    constexpr qint64 enough = 1'000'000'000;  // bytes; many tests run at once
    const QStorageInfo memory("/dev/shm");
    const bool hasRoom =
        memory.isReady() && memory.rootPath() == "/dev/shm" && memory.bytesAvailable() > enough;
    return (hasRoom ? "/dev/shm" : QDir::tempPath()) + "/dossard-XXXXXX";
}
