#include "engine.h"

#include "preferences.h"
#include "web.h"

#include <QCoreApplication>
#include <QThread>

#include <algorithm>

namespace {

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
    while (!components_.empty()) {  // one that ends may make another
        for (std::size_t i = 0; i < components_.size(); ++i) components_[i]->destroy();
        removeDestroyed();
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
    const auto found = std::find_if(kept_.rbegin(), kept_.rend(), [&](const Component* component) {
        return !component->destroyed_ && component->keptName_ == name;
    });
    return found == kept_.rend() ? nullptr : *found;
}

void Engine::tell(Component& component, HookMethod hook, const char* name) {
    guarded([&] { return operationName(component, name); }, [&] { (component.*hook)(); });
}

void Engine::tellAll(const std::vector<Component*>& components, HookMethod hook, const char* name) {
    // By index: a hook may create components, which then wait for their start. Destroyed ones are off.
    for (std::size_t i = 0; i < components.size(); ++i) {
        Component& component = *components[i];
        if (component.enabled_ && component.started_) tell(component, hook, name);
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
}

void Engine::startNew() {
    const std::size_t count = unstarted_.size();  // those that a start creates wait for the next frame
    for (std::size_t i = 0; i < count; ++i) {
        Component& component = *unstarted_[i];
        if (!component.enabled_) continue;
        component.started_ = true;
        tell(component, &Component::start, "start");
    }
    std::erase_if(unstarted_, [](const Component* component) { return component->started_; });
}

void Engine::runPhysics() {
    const qint64 frameNow = now_;
    while (physicsNow_ + physicsLength <= frameNow) {
        physicsNow_ += physicsLength;
        now_ = physicsNow_;
        tellAll(physicsSteppers_, &Component::physicsStep, "physicsStep");
    }
    now_ = frameNow;
}

void Engine::runCalls() {
    runningCalls_ = true;
    while (!calls_.empty() && calls_.front().due <= now_) {
        std::pop_heap(calls_.begin(), calls_.end(), isLater);
        DelayedCall call = std::move(calls_.back());
        calls_.pop_back();
        Component& owner = *call.owner;
        if (owner.destroyed_) continue;
        if (owner.enabled_ && !owner.started_) {
            addCall(std::move(call));  // its start comes in the next frame, and so does this
            continue;
        }
        const auto work = call.work;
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
    std::erase_if(tasks_, [](const auto& task) { return task->run.isDone(); });
}

bool Engine::isDue(const RunningTask& task, bool atEndOfFrame) const {
    if (task.run.isDone() || task.owner->destroyed_) return false;
    TaskWait& wait = task.run.wait();
    if (atEndOfFrame) return wait.what == TaskWait::For::endOfFrame;
    if (task.since > now_ - frameLength) return false;  // it has begun to wait in this frame
    switch (wait.what) {
        case TaskWait::For::frame:
            return true;
        case TaskWait::For::time:
            return now_ >= task.since + std::llround(wait.seconds * 1000);
        case TaskWait::For::outside:
            return wait.hasArrived();
        case TaskWait::For::endOfFrame:
            break;
    }
    return false;
}

void Engine::step(RunningTask& task) {
    task.since = now_;
    task.held = 0;
    guarded([&] { return operationName(*task.owner, "task"); }, [&] { task.run.step(); });
}

/// While their components still live, since their variables may refer to them.
void Engine::clearTasksOfDestroyed() {
    std::vector<std::unique_ptr<RunningTask>> ended;  // off the list first: clearing away may start others
    for (auto& task : tasks_) {
        if (task->owner->destroyed_) ended.push_back(std::move(task));
    }
    std::erase(tasks_, nullptr);
}

void Engine::removeDestroyed() {
    while (anyDestroyed_) {  // what ends may destroy others
        while (std::exchange(anyDestroyed_, false)) clearTasksOfDestroyed();
        dropCalls([](const DelayedCall& call) { return call.owner->destroyed_; });
        const auto isDestroyed = [](const Component* component) { return component->destroyed_; };
        std::vector<Component*> destroyed;
        std::copy_if(components_.begin(), components_.end(), std::back_inserter(destroyed), isDestroyed);
        for (auto* list : {&components_, &kept_, &unstarted_, &physicsSteppers_, &framers_, &lateFramers_}) {
            std::erase_if(*list, isDestroyed);
        }
        // Qt looks for a child from the oldest on: leaving in that order, many take no longer than few.
        for (Component* component : destroyed) component->setParent(nullptr);
        for (auto newest = destroyed.rbegin(); newest != destroyed.rend(); ++newest) delete *newest;
    }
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
    for (std::size_t i = 0; i < components_.size(); ++i) {
        if (components_[i]->keptName_.isEmpty()) components_[i]->destroy();
    }
    removeDestroyed();
    scene_ = wanted;
    guarded([&] { return QString("Scene %1").arg(wanted); }, [&] { scene->second(*this); });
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
    qint64 held = 0;  // turns of 1 ms at least; on a busy machine they take longer, and so does the answer
    const auto holdsClock = [&](const auto& task) {
        if (task->run.isDone() || task->owner->destroyed_) return false;
        TaskWait& wait = task->run.wait();
        return wait.what == TaskWait::For::outside && !wait.hasArrived() &&
               held < std::max(frameLength, wait.patience - task->held);
    };
    for (; std::any_of(tasks_.begin(), tasks_.end(), holdsClock); ++held) {
        QCoreApplication::processEvents();
        QThread::msleep(1);
    }
    for (const auto& task : tasks_) task->held += held;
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
