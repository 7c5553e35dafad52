#pragma once

#include <QLockFile>

/// Keeps a folder for this program. Whether another one really has it, the system knows: a lock that was
/// copied from another computer, or whose program is gone, doesn't count.
inline bool takeFolder(QLockFile& lock) {
    lock.setStaleLockTime(0);  // however long the program runs
    if (lock.tryLock(0)) return true;
    const bool isTaken = lock.error() == QLockFile::LockFailedError;
    return isTaken && lock.removeStaleLockFile() && lock.tryLock(0);
}
