/*
 * Drives tasks from one wait to the next. run() takes a task through its first step at once and
 * keeps it only if it still has to wait; second() adds a second to each wait and goes on with the
 * tasks that are due. An empty `run` marks a task as ended, and none of those stays in `tasks_`.
 */
#include "runner_tasks.h"

#include "guard.h"

void RunnerTasks::run(Task task) {
    Running started{std::make_unique<TaskRun>(std::move(task))};
    step(started);
    if (started.run) tasks_.push_back(std::move(started));
}

void RunnerTasks::second() {
    // Tasks may start others, which wait for the next second.
    std::vector<Running> due = std::exchange(tasks_, {});
    for (Running& task : due) {
        ++task.waited;
        if (isDue(task)) step(task);
    }
    std::erase_if(due, [](const Running& task) { return !task.run; });
    // Older tasks go before those started meanwhile, which keeps them in the order of their start.
    tasks_.insert(tasks_.begin(), std::make_move_iterator(due.begin()), std::make_move_iterator(due.end()));
}

/// Goes on until the task has to wait for something that isn't there yet.
void RunnerTasks::step(Running& task) {
    const bool isWell = guarded([] { return QString("A task of a league race"); },
                                [&] {
                                    do {
                                        // From 0, a new wait is due at once only if it is for no
                                        // time or has already arrived. The default kind stops the
                                        // loop until second() has counted.
                                        task.waited = 0;
                                        task.run->step();
                                    } while (!task.run->isDone() && isDue(task));
                                });
    if (!isWell || task.run->isDone()) task.run.reset();
}

bool RunnerTasks::isDue(const Running& task) {
    TaskWait& wait = task.run->wait();
    switch (wait.what) {
        case TaskWait::For::time:
            return task.waited >= wait.seconds;
        case TaskWait::For::outside:
            return wait.hasArrived();
        default:
            return task.waited > 0;
    }
}
