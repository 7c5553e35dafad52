#pragma once

#include "task.h"

#include <memory>
#include <vector>

/// Runs tasks by a clock that somebody else counts, a second at a time. A task that throws ends; what it
/// threw is logged.
class RunnerTasks {
public:
    /// The first step runs within this call.
    void run(Task task);
    void second();

private:
    struct Running {
        std::unique_ptr<TaskRun> run;
        double waited = 0;  // s, in its present wait
    };
    static void step(Running& task);
    static bool isDue(const Running& task);

    std::vector<Running> tasks_;
};
