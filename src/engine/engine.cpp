#include "engine.h"

#include "preferences.h"
#include "web.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QThread>

#include <algorithm>

namespace {

/// How long `advance` holds the clock for an answer from outside the game, in ms of real time.
constexpr qint64 longestOutsideWait = 30'000;

/// For a heap with the earliest call on top.
constexpr auto isLater = [](const auto& a, const auto& b) {
    return a.due != b.due ? a.due > b.due : a.order > b.order;
};

}  // namespace

Engine::Engine(const QString& saveFolder, const QString& packageFolder)
    : saveFolder_(saveFolder),
      packageFolder_(packageFolder),
      preferences_(
          std::make_unique<Preferences>(saveFolder.isEmpty() ? QString() : saveFolder + "/preferences.json")),
      web_(std::make_unique<Web>()) {}

Engine::~Engine() {
    tasks_.clear();
    const std::vector<Component*> all = std::exchange(components_, {});
    for (auto last = all.rbegin(); last != all.rend(); ++last) {
        (*last)->engine_ = nullptr;
        delete *last;
    }
}

QString Engine::operationName(const Component& component, const char* operation) {
    return QString::fromLatin1(component.metaObject()->className()) + ", " + QLatin1String(operation);
}

// Components

void Engine::take(Component& component, unsigned hooks) {
    component.engine_ = this;
    component.setParent(this);  // an object without a parent would belong to QML once a screen has seen it
    components_.push_back(&component);
    unstarted_.push_back(&component);
    if (hooks & physicsHook) physicsSteppers_.push_back(&component);
    if (hooks & frameHook) framers_.push_back(&component);
    if (hooks & lateHook) lateFramers_.push_back(&component);
}

void Engine::wakeUp(Component& component) {
    tell(component, &Component::wake, "wake");
    component.awake_ = true;
    if (component.enabled_) tell(component, &Component::enabled, "enabled");
}

Component* Engine::findKept(const QString& name) const {
    const auto found = std::find_if(
        components_.rbegin(), components_.rend(),
        [&](const Component* component) { return !component->destroyed_ && component->keptName_ == name; });
    return found == components_.rend() ? nullptr : *found;
}

void Engine::forget(Component& component) {
    for (auto* list : {&components_, &unstarted_, &physicsSteppers_, &framers_, &lateFramers_}) {
        std::erase(*list, &component);
    }
    dropCalls([&](const DelayedCall& call) { return call.owner == &component; });
    std::erase_if(tasks_, [&](const auto& task) { return task->owner == &component; });
}

void Engine::tell(Component& component, HookMethod hook, const char* name) {
    guarded([&] { return operationName(component, name); }, [&] { (component.*hook)(); });
}

void Engine::tellAll(const std::vector<Component*>& components, HookMethod hook, const char* name) {
    // By index: a hook may create components, which then wait for their start.
    for (std::size_t i = 0; i < components.size(); ++i) {
        Component& component = *components[i];
        if (component.enabled_ && component.started_ && !component.destroyed_) tell(component, hook, name);
    }
}

// A frame

void Engine::runFrame() {
    now_ += frameLength;
    startNew();
    runPhysics();
    tellAll(framers_, &Component::frame, "frame");
    runCalls();
    runTasks(false);
    tellAll(lateFramers_, &Component::lateFrame, "lateFrame");
    runTasks(true);
    removeDestroyed();
    changeScene();
    emit framePassed();
}

void Engine::startNew() {
    const std::vector<Component*> fresh = std::exchange(unstarted_, {});
    std::vector<Component*> asleep;
    for (Component* component : fresh) {
        if (component->destroyed_) continue;
        if (!component->enabled_) {
            asleep.push_back(component);
            continue;
        }
        component->started_ = true;
        tell(*component, &Component::start, "start");
    }
    unstarted_.insert(unstarted_.begin(), asleep.begin(), asleep.end());
}

void Engine::runPhysics() {
    while (physicsNow_ + physicsLength <= now_) {
        physicsNow_ += physicsLength;
        tellAll(physicsSteppers_, &Component::physicsStep, "physicsStep");
    }
}

void Engine::runCalls() {
    runningCalls_ = true;
    while (!calls_.empty() && calls_.front().due <= now_) {
        std::pop_heap(calls_.begin(), calls_.end(), isLater);
        DelayedCall call = std::move(calls_.back());
        calls_.pop_back();
        const auto work = call.work;
        Component& owner = *call.owner;
        if (call.interval > 0) {
            // Back in the row before it runs, so that it can cancel itself.
            call.due += call.interval;
            calls_.push_back(std::move(call));
            std::push_heap(calls_.begin(), calls_.end(), isLater);
        }
        guarded([&] { return operationName(owner, "delayed call"); }, work);
    }
    runningCalls_ = false;
}

void Engine::runTasks(bool atEndOfFrame) {
    std::vector<RunningTask*> due;
    for (const auto& task : tasks_) {
        if (isDue(*task, atEndOfFrame)) due.push_back(task.get());
    }
    for (RunningTask* task : due) {
        if (!task->owner->destroyed_) step(*task);
    }
    std::erase_if(tasks_, [](const auto& task) { return task->run.isDone() || task->owner->destroyed_; });
}

bool Engine::isDue(const RunningTask& task, bool atEndOfFrame) const {
    if (task.run.isDone()) return false;  // in its first step
    const TaskWait& wait = task.run.wait();
    if (atEndOfFrame) return wait.what == TaskWait::For::endOfFrame;
    if (task.since == now_) return false;
    switch (wait.what) {
        case TaskWait::For::frame:
            return true;
        case TaskWait::For::time:
            return now_ >= task.since + std::llround(wait.seconds * 1000);
        case TaskWait::For::outside:
            return wait.arrived();
        case TaskWait::For::endOfFrame:
            break;
    }
    return false;
}

void Engine::step(RunningTask& task) {
    task.since = now_;
    guarded([&] { return operationName(*task.owner, "task"); }, [&] { task.run.step(); });
}

void Engine::removeDestroyed() {
    if (!std::exchange(anyDestroyed_, false)) return;
    std::vector<Component*> destroyed;
    std::copy_if(components_.begin(), components_.end(), std::back_inserter(destroyed),
                 [](const Component* component) { return component->destroyed_; });
    for (Component* component : destroyed) delete component;
}

// Scenes

void Engine::defineScene(int index, std::function<void(Engine&)> build) { scenes_[index] = std::move(build); }

void Engine::loadScene(int index) { wantedScene_ = index; }

void Engine::changeScene() {
    const int wanted = std::exchange(wantedScene_, -1);
    if (wanted < 0) return;
    const auto scene = scenes_.find(wanted);
    if (scene == scenes_.end()) {
        Log::error(QString("There is no scene %1.").arg(wanted));
        return;
    }
    emit sceneEnding();
    const std::vector<Component*> all = components_;
    for (Component* component : all) {
        if (component->keptName_.isEmpty()) component->destroy();
    }
    removeDestroyed();
    scene_ = wanted;
    guarded([&] { return QString("Scene %1").arg(wanted); }, [&] { scene->second(*this); });
    emit sceneLoaded(wanted);
}

// Time

void Engine::advance(double seconds) {
    for (qint64 frames = std::llround(seconds * 1000 / frameLength); frames > 0; --frames) {
        waitForOutside();
        runFrame();
    }
}

void Engine::follow(qint64 elapsed) {
    owedTime_ += elapsed;
    for (int frames = 0; owedTime_ >= frameLength && frames < mostFramesAtOnce; ++frames) {
        owedTime_ -= frameLength;
        runFrame();
    }
    owedTime_ %= frameLength;
}

void Engine::waitForOutside() {
    const auto isWaiting = [](const auto& task) {
        const TaskWait& wait = task->run.wait();
        return !task->owner->destroyed_ && wait.what == TaskWait::For::outside && !wait.arrived();
    };
    QElapsedTimer timer;
    timer.start();
    while (std::any_of(tasks_.begin(), tasks_.end(), isWaiting)) {
        if (timer.elapsed() > longestOutsideWait) {
            Log::error("No answer from outside the game; its clock goes on.");
            return;
        }
        QCoreApplication::processEvents();
        QThread::msleep(1);
    }
}

// Delayed calls and tasks

void Engine::addCall(DelayedCall call) {
    // A call made by another one waits for the next frame, so that a call can't keep a frame busy for ever.
    if (runningCalls_) call.due = std::max(call.due, now_ + 1);
    call.order = callCount_++;
    calls_.push_back(std::move(call));
    std::push_heap(calls_.begin(), calls_.end(), isLater);
}

void Engine::dropCalls(const std::function<bool(const DelayedCall&)>& which) {
    if (std::erase_if(calls_, which) > 0) std::make_heap(calls_.begin(), calls_.end(), isLater);
}

void Engine::startTask(Component& owner, Task task) {
    if (owner.destroyed_) return;
    auto& started = *tasks_.emplace_back(new RunningTask{&owner, TaskRun(std::move(task)), now_});
    step(started);
}

#include "moc_engine.cpp"
