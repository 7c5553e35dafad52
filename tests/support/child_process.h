#pragma once

#include "open_database.h"

#include <QThreadPool>

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <exception>

/// Runs `work` in a process of its own and gives its number. An error ends the process with 1.
template <class Work>
pid_t startProcess(Work work) {
    OpenDatabase::closeIdle();                     // SQLite forbids to use what the parent has opened
    QThreadPool::globalInstance()->waitForDone();  // the child would wait for threads that it doesn't have
    const pid_t child = fork();
    if (child == 0) {
        try {
            work();
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s\n", error.what());
            _exit(1);
        }
        _exit(0);
    }
    return child;
}
