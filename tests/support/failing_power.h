#pragma once

#include "child_process.h"
#include "failure.h"

#include <csignal>

/// Ends this process, as if the power failed, before SQLite's next change to a file but `changes`.
void failPowerAfter(int changes);

/// Runs `work`, in which the power may fail, in a process of its own; tells whether it did. Throws if the
/// work ended in another way before it was done: on a disk that is really full, it would for ever.
template <class Work>
bool losesPower(Work work) {
    int state = 0;
    waitpid(startProcess(work), &state, 0);
    if (state != 0 && state != SIGKILL) throw Failure("The work failed by itself");
    return state == SIGKILL;
}
