#pragma once

#include "component.h"

/// Whether a part of a screen is shown: a window, a dialog, a drawer. `isOpen` changes at once; a closing
/// panel stays visible for `fadeTime` while it moves out, but takes no input. Opening it again keeps it.
///
///     Panel confirm{*this};              in the controller, with a Q_PROPERTY for the QML
///     PanelView { panel: screen.confirm }   in its view
class Panel : public QObject {
    Q_OBJECT
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changed)
    Q_PROPERTY(bool isVisible READ isVisible NOTIFY changed)
public:
    static constexpr double fadeTime = 0.45;  ///< seconds

    /// `owner` runs the panel's timing; it must outlive the panel.
    explicit Panel(Component& owner) : owner_(owner) {}
    ~Panel() override;

    bool isOpen() const { return open_; }
    bool isVisible() const { return visible_; }

    Q_INVOKABLE void open();
    Q_INVOKABLE void close();
    void toggle() { open_ ? close() : open(); }
    void set(bool open) { open ? this->open() : close(); }

signals:
    void changed();

private:
    Component& owner_;
    bool open_ = false;
    bool visible_ = false;
};
