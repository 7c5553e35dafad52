#pragma once

#include "component.h"
#include "guard.h"

#include <QDateTime>

#include <map>
#include <memory>
#include <type_traits>
#include <vector>

class Preferences;
class Web;

/// Runs the game: its clock, its components with their hooks, delayed calls and tasks, and its scenes.
///
/// There is one clock of game time. A frame is exactly 50 ms of it, whoever drives it: a test through
/// `advance`, the window through `follow`. Within a frame everything runs in this order:
///   1. `start` of new components, oldest first
///   2. the physics steps that are due, 20 ms each
///   3. `frame`
///   4. delayed and repeating calls, earliest first
///   5. tasks, in the order they were started
///   6. `lateFrame`
///   7. tasks that wait for the end of the frame
///   8. destroyed components are deleted, the newest first, after their tasks
///   9. the change to another scene, if one was asked for
class Engine : public QObject {
    Q_OBJECT
public:
    static constexpr qint64 frameLength = 50;                   ///< ms
    static constexpr qint64 physicsLength = 20;                 ///< ms
    static constexpr float stepTime = physicsLength / 1000.0F;  ///< s
    static constexpr int mostFramesAtOnce = 5;                  ///< made up after a stall of the window

    /// `saveFolder` holds what the game writes, `packageFolder` the files that it ships with.
    explicit Engine(const QString& saveFolder = {}, const QString& packageFolder = {});
    ~Engine() override;

    // Components

    /// Makes a component, lets `setup` fill its fields, and wakes it. If `setup` throws, the caller gets its
    /// error and no component.
    template <class T, class Setup>
    T* create(Setup&& setup) {
        auto* made = new Guarded<T>;
        take(*made, hooksOf<T>());
        try {
            setup(static_cast<T&>(*made));
        } catch (...) {
            made->destroy();
            throw;
        }
        wakeUp(*made);
        return made;
    }
    template <class T>
    T* create() {
        return create<T>([](T&) {});
    }

    /// The kept component of this name, or null: absence is a normal case.
    template <class T>
    T* find(const QString& name) const {
        return dynamic_cast<T*>(findKept(name));
    }

    // Scenes

    /// What fills a scene when it is loaded.
    void defineScene(int index, std::function<void(Engine&)> build);
    /// Changes to a scene at the end of this frame. All components but the kept ones are destroyed first.
    void loadScene(int index);
    bool hasScene(int index) const { return scenes_.contains(index); }
    int scene() const { return scene_; }

    // Time

    /// Runs this much game time at once, in whole frames, but waits for what tasks expect from `outside`.
    void advance(double seconds);
    /// Runs the frames that are due after `elapsed` ms of real time; for the window's timer.
    void follow(qint64 elapsed);
    void runFrame();
    qint64 now() const { return now_; }  ///< ms of game time; in a physics step, that step's own
    double time() const { return static_cast<double>(now_) / 1000; }

    /// Switches the triggers of the 3D world off or on. The physics steps go on either way.
    void setTriggers(bool on) { triggers_ = on; }
    bool triggers() const { return triggers_; }

    // Surroundings

    /// The device's local date and time. Only what has to go on while the game is closed looks at it.
    QDateTime deviceTime() const { return deviceTime_(); }
    void setDeviceTime(std::function<QDateTime()> clock) { deviceTime_ = std::move(clock); }

    const QString& saveFolder() const { return saveFolder_; }
    const QString& packageFolder() const { return packageFolder_; }
    Preferences& preferences() const { return *preferences_; }
    Web& web() const { return *web_; }

signals:
    /// The components of the present scene are about to go; whatever shows them must let go of them.
    void sceneEnding();

private:
    friend class Component;

    enum Hook : unsigned { physicsHook = 1, frameHook = 2, lateHook = 4 };
    using HookMethod = void (Component::*)();

    /// The repeated hooks that `T` or a class between it and `Component` overrides.
    template <class T>
    static constexpr unsigned hooksOf() {
        return (std::is_same_v<decltype(&T::physicsStep), HookMethod> ? 0U : physicsHook) |
               (std::is_same_v<decltype(&T::frame), HookMethod> ? 0U : frameHook) |
               (std::is_same_v<decltype(&T::lateFrame), HookMethod> ? 0U : lateHook);
    }

    struct DelayedCall {
        qint64 due;       // ms of game time
        quint64 order;    // of creation: decides between calls due at the same time
        qint64 interval;  // ms; 0 for a single call
        Component* owner;
        CallKey key;
        std::function<void()> work;
    };
    struct RunningTask {
        Component* owner;
        TaskRun run;
        qint64 since;     // ms of game time: when it began its present wait
        qint64 held = 0;  // turns of 1 ms or more for which `advance` has stood still since then
    };

    static QString operationName(const Component& component, const char* operation);

    void take(Component& component, unsigned hooks);
    void wakeUp(Component& component);
    Component* findKept(const QString& name) const;

    static void tell(Component& component, HookMethod hook, const char* name);
    static void tellAll(const std::vector<Component*>& components, HookMethod hook, const char* name);
    void startNew();
    void runPhysics();
    void runCalls();
    void runTasks(bool atEndOfFrame);
    bool isDue(const RunningTask& task, bool atEndOfFrame) const;
    void step(RunningTask& task);
    void clearTasksOfDestroyed();
    void removeDestroyed();
    void changeScene();
    void waitForOutside();

    void addCall(DelayedCall call);
    void dropCalls(const std::function<bool(const DelayedCall&)>& which);
    void startTask(Component& owner, Task task);

    qint64 now_ = 0;
    qint64 physicsNow_ = 0;
    qint64 owedTime_ = 0;  // real time that `follow` has not yet turned into frames
    bool triggers_ = true;

    std::vector<Component*> components_;
    std::vector<Component*> kept_;
    std::vector<Component*> unstarted_;
    std::vector<Component*> physicsSteppers_;
    std::vector<Component*> framers_;
    std::vector<Component*> lateFramers_;
    bool anyDestroyed_ = false;

    std::vector<DelayedCall> calls_;  // a heap, the earliest on top
    quint64 callCount_ = 0;
    bool runningCalls_ = false;
    std::vector<std::unique_ptr<RunningTask>> tasks_;

    std::map<int, std::function<void(Engine&)>> scenes_;
    int scene_ = -1;
    int wantedScene_ = -1;

    QString saveFolder_;
    QString packageFolder_;
    std::function<QDateTime()> deviceTime_ = &QDateTime::currentDateTime;
    std::unique_ptr<Preferences> preferences_;
    std::unique_ptr<Web> web_;
};
