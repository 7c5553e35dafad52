#pragma once

#include "failure.h"

/// Tells whether the storage has failed on this thread since the watch was made, also where somebody caught
/// the failure and threw another one. What can't be opened for that reason isn't damaged:
///
///     const StorageWatch storage;
///     if (const auto failure = failureOf(…)) tell(storage.text("txtBaseNotOpened"), *failure);
class StorageWatch {
public:
    enum Cause { refused, full, busy };

    bool hasFailed() const { return StorageFailure::count() != before_; }
    bool isBusy() const { return hasFailed() && latest() == busy; }

    /// The key of the text that tells a player why; `otherwise` if the storage isn't to blame.
    QString text(const QString& otherwise) const {
        if (!hasFailed()) return otherwise;
        return latest() == full ? "txtDeviceFull" : latest() == busy ? "txtFileInUse" : "txtFolderLocked";
    }

    /// Why the storage failed last on this thread.
    static Cause& latest() {
        thread_local Cause cause = refused;
        return cause;
    }

private:
    const int before_ = StorageFailure::count();
};
