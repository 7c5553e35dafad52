#pragma once

#include <QtGlobal>

#include <coroutine>
#include <exception>
#include <functional>
#include <utility>

class TaskRun;

/// Work that spreads over several frames. Write it as a coroutine and hand it to `Component::run`:
///
///     Task HomeScreen::NextDay() {
///         for (const DayJob& job : dayJobs) {
///             job.run();
///             co_await nextFrame();
///         }
///     }
///
/// The first step runs inside the call of `run`. A task ends with its component. Take parameters by
/// value: the caller's variables are gone after the first wait. A task can await another one.
class [[nodiscard]] Task {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    struct promise_type {
        TaskRun* run = nullptr;          ///< the started task that this coroutine is a part of
        std::coroutine_handle<> caller;  ///< the task that awaits this one, if any
        std::exception_ptr error;

        struct BackToCaller {
            bool await_ready() const noexcept { return false; }
            std::coroutine_handle<> await_suspend(Handle ended) const noexcept {
                const auto caller = ended.promise().caller;
                return caller ? caller : std::noop_coroutine();
            }
            void await_resume() const noexcept {}
        };

        Task get_return_object() { return Task(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() const noexcept { return {}; }
        BackToCaller final_suspend() const noexcept { return {}; }
        void return_void() const noexcept {}
        void unhandled_exception() { error = std::current_exception(); }
    };

    Task(Task&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
    Task& operator=(Task&&) = delete;
    ~Task() {
        if (handle_) handle_.destroy();
    }

    bool await_ready() const noexcept { return handle_.done(); }
    std::coroutine_handle<> await_suspend(Handle caller) const noexcept {
        handle_.promise().caller = caller;
        handle_.promise().run = caller.promise().run;
        return handle_;
    }
    void await_resume() const {
        if (handle_.promise().error) std::rethrow_exception(handle_.promise().error);
    }

private:
    friend class TaskRun;
    explicit Task(Handle handle) : handle_(handle) {}

    Handle handle_;
};

/// What a task waits for. Made by the functions below.
struct TaskWait {
    enum class For { frame, endOfFrame, time, outside };

    For what = For::frame;
    double seconds = 0;             ///< for `time`
    std::function<bool()> arrived;  ///< for `outside`
    qint64 patience = 0;            ///< for `outside`
    std::exception_ptr error;       ///< what `arrived` threw: the task gets it where it waits

    bool hasArrived() {
        try {
            return error || arrived();
        } catch (...) {
            error = std::current_exception();
            return true;
        }
    }

    bool await_ready() const noexcept { return false; }
    void await_suspend(Task::Handle waiting);
    void await_resume() const {
        if (error) std::rethrow_exception(error);
    }
};

/// Goes on in the next frame.
inline TaskWait nextFrame() { return {}; }
/// Goes on when everything else of this frame has run.
inline TaskWait endOfFrame() { return {.what = TaskWait::For::endOfFrame}; }
/// Goes on after this much game time, at the earliest in the next frame.
inline TaskWait seconds(double time) { return {.what = TaskWait::For::time, .seconds = time}; }
/// Goes on when `arrived` says so: for what needs real time, such as the work of another thread.
///
/// When tests drive the clock by hand, it stands still until then, but no longer than `patience`: ms on a
/// free machine, more on a busy one. After that it goes on at the pace of real time.
inline TaskWait outside(std::function<bool()> arrived, qint64 patience = 30'000) {
    return {.what = TaskWait::For::outside, .arrived = std::move(arrived), .patience = patience};
}

/// A started task, as the engine keeps it.
class TaskRun {
public:
    explicit TaskRun(Task task) : task_(std::move(task)), next_(task_.handle_) {
        task_.handle_.promise().run = this;
    }
    TaskRun(const TaskRun&) = delete;
    TaskRun& operator=(const TaskRun&) = delete;

    /// Runs up to the next wait; throws what the task threw.
    void step() {
        next_.resume();
        if (task_.handle_.done() && task_.handle_.promise().error) {
            std::rethrow_exception(task_.handle_.promise().error);
        }
    }
    bool isDone() const { return task_.handle_.done(); }
    TaskWait& wait() const { return *wait_; }  ///< of a task that isn't done

private:
    friend struct TaskWait;

    Task task_;
    std::coroutine_handle<> next_;
    TaskWait* wait_ = nullptr;
};

inline void TaskWait::await_suspend(Task::Handle waiting) {
    TaskRun& run = *waiting.promise().run;
    run.next_ = waiting;
    run.wait_ = this;
}
