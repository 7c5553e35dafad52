#include "panel.h"

Panel::~Panel() {
    if (visible_ && !open_) owner_.cancelCall(CallKey(this));
}

void Panel::open() {
    if (open_) return;
    owner_.cancelCall(CallKey(this));
    open_ = visible_ = true;
    emit changed();
}

void Panel::close() {
    if (!open_) return;
    open_ = false;
    owner_.call(CallKey(this), fadeTime, 0, [this] {
        visible_ = false;
        emit changed();
    });
    emit changed();
}

#include "moc_panel.cpp"
