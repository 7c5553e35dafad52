/*
 * Holds the values behind a screen's controls and reports a change in two ways: the `changed`
 * signal for whoever shows the value, and the handler for the code. A setter stores and emits
 * before it tells the handler, so the handler reads its own control's new value. Player input
 * passes the `isUsable` check and then takes the same path as the code's `set`. Toggles of one
 * group reach each other through `group_`.
 */
#include "controls.h"

#include "guard.h"

#include <algorithm>
#include <cmath>

void Control::setUsable(bool usable) {
    if (usable == usable_) return;
    usable_ = usable;
    emit changed();
}

void Control::tell(const std::function<void()>& handler) {
    if (handler)
        guarded([this] { return QString::fromLatin1(metaObject()->className()) + ", handler"; }, handler);
}

// Slider

SliderValue::SliderValue(double from, double to, double step)
    : from_(from), to_(to), step_(step), value_(from) {}

double SliderValue::held(double value) const {
    // Steps count from `from_`, and the clamp comes after the rounding, so the upper end can be
    // reached off the grid: with 0 to 10 in steps of 4, 9 gives 8, but 10 rounds to 12 and is held
    // at 10.
    if (step_ > 0) value = from_ + std::round((value - from_) / step_) * step_;
    // `std::clamp` needs ordered ends; if `to_` lies below `from_`, the result is `from_`.
    return std::clamp(value, from_, std::max(from_, to_));
}

void SliderValue::set(double value) {
    const double before = value_;
    setQuietly(value);
    if (value_ != before) tell(handler_);
}

void SliderValue::setQuietly(double value) {
    const double next = held(value);
    if (next == value_) return;
    value_ = next;
    emit changed();
}

void SliderValue::setQuietly(double value, double from, double to) {
    from_ = from;
    to_ = to;
    value_ = held(value);
    emit changed();
}

void SliderValue::setRange(double from, double to) {
    if (from == from_ && to == to_) return;
    from_ = from;
    to_ = to;
    // Announces the new ends even if the value stays; `set` then emits again and tells the handler
    // only if the value has to move.
    emit changed();
    set(value_);
}

void SliderValue::drag(double value) {
    if (isUsable()) set(value);
}

// Toggles

void ToggleValue::set(bool on) {
    if (on == on_) return;
    // While the others' handlers run, this toggle is still off.
    if (on && group_) group_->switchOffOthers(*this, false);
    if (on == on_) return;  // a handler of another toggle was quicker
    setQuietly(on);
    tell(handler_);
}

void ToggleValue::setQuietly(bool on) {
    if (on == on_) return;
    if (on && group_) group_->switchOffOthers(*this, true);
    on_ = on;
    emit changed();
    if (group_) emit group_->changed();
}

void ToggleValue::press() {
    if (!isUsable()) return;
    const bool isLastOfGroup = on_ && group_ && !group_->noneAllowed_;
    if (!isLastOfGroup) set(!on_);
}

ToggleGroup::ToggleGroup(int size, bool noneAllowed) : noneAllowed_(noneAllowed) {
    for (int i = 0; i < size; ++i) {
        // The vector is destroyed before the QObject base, so each toggle leaves its parent's
        // children before the parent would delete them.
        toggles_.push_back(std::make_unique<ToggleValue>());
        toggles_.back()->group_ = this;
        toggles_.back()->setParent(this);  // else QML would own what `toggle` returns
    }
}

int ToggleGroup::chosen() const {
    const auto on =
        std::find_if(toggles_.begin(), toggles_.end(), [](const auto& toggle) { return toggle->isOn(); });
    return on == toggles_.end() ? -1 : static_cast<int>(on - toggles_.begin());
}

void ToggleGroup::set(int index) {
    if (index >= 0) {
        toggles_[index]->set(true);
    } else if (chosen() >= 0) {
        toggles_[chosen()]->set(false);
    }
}

void ToggleGroup::setQuietly(int index) {
    if (index >= 0) {
        toggles_[index]->setQuietly(true);
    } else if (chosen() >= 0) {
        toggles_[chosen()]->setQuietly(false);
    }
}

void ToggleGroup::press(int index) { toggles_[index]->press(); }

void ToggleGroup::switchOffOthers(const ToggleValue& chosen, bool quietly) {
    for (const auto& toggle : toggles_) {
        if (toggle.get() == &chosen || !toggle->on_) continue;
        quietly ? toggle->setQuietly(false) : toggle->set(false);
    }
}

// Text

void TextValue::set(const QString& text) {
    if (text == text_) return;
    setQuietly(text);
    // A handler's correction ends here, already stored and emitted.
    if (telling_) return;
    telling_ = true;
    tell(handler_);
    telling_ = false;
}

void TextValue::setQuietly(const QString& text) {
    if (text == text_) return;
    text_ = text;
    emit changed();
}

void TextValue::type(const QString& text) {
    if (isUsable()) set(text);
}

#include "moc_controls.cpp"
