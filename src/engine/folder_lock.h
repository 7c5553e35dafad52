#pragma once

#include <QLockFile>
#include <QThread>

/// Keeps a folder for this program. Whether another one really has it, the system knows: a lock that was
/// copied from another computer, or whose program is gone, doesn't count. Who was just closed takes a moment
/// to go.
inline bool takeFolder(QLockFile& lock) {
    constexpr int pause = 50;      // ms
    constexpr int longest = 2000;  // ms
    lock.setStaleLockTime(0);      // however long the program runs
    for (int waited = 0;; waited += pause) {
        if (lock.tryLock(0)) return true;
        if (lock.error() != QLockFile::LockFailedError) return false;
        if (lock.removeStaleLockFile() && lock.tryLock(0)) return true;
        if (waited >= longest) return false;
        QThread::msleep(pause);
    }
}
