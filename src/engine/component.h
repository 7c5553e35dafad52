#pragma once

#include "task.h"

#include <QObject>

#include <array>
#include <cstring>
#include <functional>
#include <typeindex>

class Engine;

/// Names a delayed call, so that it can be cancelled: a method of one component, or an object that has
/// a single call of its own (a panel's hiding).
class CallKey {
public:
    template <class C>
    explicit CallKey(void (C::*method)()) : type_(typeid(method)) {
        static_assert(sizeof method <= sizeof bytes_);
        std::memcpy(bytes_.data(), &method, sizeof method);
    }
    explicit CallKey(const QObject* object) : type_(typeid(object)) {
        std::memcpy(bytes_.data(), &object, sizeof object);
    }
    bool operator==(const CallKey&) const = default;
    bool isMethod() const { return type_ != typeid(const QObject*); }

private:
    std::type_index type_;
    std::array<std::byte, 2 * sizeof(void*)> bytes_{};
};

/// A part of the game that lives in a scene: a screen's controller, a rider on the road, the database.
///
/// `Engine::create` makes one. Its hooks, in the order of their first call:
///   wake        within `create`, after the set-up has filled the fields
///   enabled     at once, whenever the component is switched on (at creation too)
///   start       once, at the beginning of the next frame in which it is enabled
///   physicsStep every 20 ms of game time
///   frame       every 50 ms of game time
///   lateFrame   in each frame after all calls and tasks
///   disabled    at once, whenever it is switched off or destroyed, also by the end of the game
/// An error in a hook is logged and ends that hook only. Only the hooks that a class overrides cost time.
class Component : public QObject {
    Q_OBJECT
public:
    virtual void wake() {}
    virtual void start() {}
    virtual void enabled() {}
    virtual void disabled() {}
    virtual void physicsStep() {}
    virtual void frame() {}
    virtual void lateFrame() {}

    /// The engine that runs this component. Not yet in the constructor, but still in the destructor.
    Engine& engine() const { return *engine_; }

    bool isEnabled() const { return enabled_; }
    void setEnabled(bool on);

    /// Survives scene changes from now on and is found by `name`. A component that had the name before
    /// keeps living, but `Engine::find` gives the one that took it last.
    void keep(const QString& name);
    const QString& keptName() const { return keptName_; }

    /// Ends the component: it is disabled and no longer found at once. When the frame ends, its tasks are
    /// cleared away and the engine deletes it; nobody else may.
    void destroy();
    bool isDestroyed() const { return destroyed_; }

    /// Calls `method` once, `seconds` of game time from now: `after(0.5, &HomeScreen::DelayCloseRed)`.
    /// Also while the component is disabled, but not before a `start` that is due. Two calls of one method
    /// are two calls.
    template <class C>
    void after(double seconds, void (C::*method)()) {
        call(CallKey(method), seconds, 0, [this, method] { (static_cast<C*>(this)->*method)(); });
    }
    /// Calls `method` after `first` seconds and then every `interval` seconds.
    template <class C>
    void every(double first, double interval, void (C::*method)()) {
        call(CallKey(method), first, interval, [this, method] { (static_cast<C*>(this)->*method)(); });
    }
    /// Drops all waiting calls of `method`.
    template <class C>
    void cancel(void (C::*method)()) {
        cancelCall(CallKey(method));
    }
    /// Drops all waiting calls of this component's methods. Closing panels and running tasks go on.
    void cancelAll();

    /// Starts a task; its first step runs within this call.
    void run(Task task);

    /// What `after`, `every` and `cancel` are made of, for helpers that wait on a component's behalf.
    void call(CallKey key, double seconds, double interval, std::function<void()> work);
    void cancelCall(const CallKey& key);

private:
    friend class Engine;

    Engine* engine_ = nullptr;
    QString keptName_;
    bool enabled_ = true;
    bool awake_ = false;
    bool started_ = false;
    bool destroyed_ = false;
};
