/*
 * Gives components their switching, destruction, tasks and delayed calls, with the engine holding
 * the lists behind them. Destruction only marks the component and tells the engine that there is
 * something to remove.
 */
#include "component.h"

#include "engine.h"

void Component::setEnabled(bool on) {
    if (on == enabled_ || destroyed_) return;
    enabled_ = on;
    if (!awake_) return;
    if (on) {
        Engine::tell(*this, &Component::enabled, "enabled");
    } else {
        Engine::tell(*this, &Component::disabled, "disabled");
    }
}

void Component::keep(const QString& name) {
    keptName_ = name;
    // Taken out first, so that keeping twice doesn't list the component twice.
    std::erase(engine_->kept_, this);
    engine_->kept_.push_back(this);
}

void Component::destroy() {
    if (destroyed_) return;
    // Must precede the mark: setEnabled() does nothing once destroyed_ is set, and disabled()
    // would never be called.
    setEnabled(false);
    destroyed_ = true;
    engine_->anyDestroyed_ = true;
}

void Component::run(Task task) { engine_->startTask(*this, std::move(task)); }

void Component::call(CallKey key, double seconds, double interval, std::function<void()> work) {
    if (destroyed_) return;
    // The engine counts in milliseconds: 1.5 seconds become 1500.
    const qint64 due = engine_->now() + std::llround(seconds * 1000);
    engine_->addCall({due, 0, std::llround(interval * 1000), this, key, std::move(work)});
}

void Component::cancelCall(const CallKey& key) {
    engine_->dropCalls(
        [&](const Engine::DelayedCall& call) { return call.owner == this && call.key == key; });
}

void Component::cancelAll() {
    engine_->dropCalls(
        [this](const Engine::DelayedCall& call) { return call.owner == this && call.key.isMethod(); });
}

#include "moc_component.cpp"
