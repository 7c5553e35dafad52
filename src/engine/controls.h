#pragma once

#include <QObject>

#include <functional>
#include <vector>

/// Values that a screen shows in a control and that the player or the code can change.
///
/// `set` is the code's way: it tells the handler at once, within the call, and only if the value changed.
/// `setQuietly` changes the value without telling the handler. `press`, `drag` and `type` are the player's
/// way, called from the QML: on a disabled control they do nothing.
class Control : public QObject {
    Q_OBJECT
    Q_PROPERTY(bool usable READ isUsable NOTIFY changed)
public:
    bool isUsable() const { return usable_; }
    void setUsable(bool usable);

signals:
    void changed();

protected:
    /// Runs a handler behind the guard that logs its errors.
    void tell(const std::function<void()>& handler);

private:
    bool usable_ = true;
};

/// A number between two ends. Moving an end takes the value along, which counts as a change.
class SliderValue : public Control {
    Q_OBJECT
    Q_PROPERTY(double value READ value NOTIFY changed)
    Q_PROPERTY(double from READ from NOTIFY changed)
    Q_PROPERTY(double to READ to NOTIFY changed)
    Q_PROPERTY(double step READ step NOTIFY changed)
public:
    /// `step` 0 allows every value.
    explicit SliderValue(double from = 0, double to = 1, double step = 0);

    double value() const { return value_; }
    double from() const { return from_; }
    double to() const { return to_; }
    double step() const { return step_; }

    void set(double value);
    void setQuietly(double value);
    void setQuietly(double value, double from, double to);
    void setRange(double from, double to);
    void onChange(std::function<void()> handler) { handler_ = std::move(handler); }
    Q_INVOKABLE void drag(double value);

private:
    double held(double value) const;

    double from_, to_, step_;
    double value_;
    std::function<void()> handler_;
};

class ToggleGroup;

/// On or off.
class ToggleValue : public Control {
    Q_OBJECT
    Q_PROPERTY(bool on READ isOn NOTIFY changed)
public:
    explicit ToggleValue(bool on = false) : on_(on) {}

    bool isOn() const { return on_; }

    void set(bool on);
    void setQuietly(bool on);
    void onChange(std::function<void()> handler) { handler_ = std::move(handler); }
    Q_INVOKABLE void press();

private:
    friend class ToggleGroup;

    bool on_;
    ToggleGroup* group_ = nullptr;
    std::function<void()> handler_;
};

/// Toggles of which at most one is on. Switching one on switches the other off; both handlers are told,
/// the one that goes off first. The player can't switch the last one off unless `noneAllowed`; code can.
class ToggleGroup : public QObject {
    Q_OBJECT
    Q_PROPERTY(int chosen READ chosen NOTIFY changed)
public:
    explicit ToggleGroup(int size, bool noneAllowed = false);

    ToggleValue& operator[](int index) { return *toggles_[index]; }
    int size() const { return static_cast<int>(toggles_.size()); }
    int chosen() const;  ///< the index of the toggle that is on, or −1

    void set(int index);  ///< −1 for none
    void setQuietly(int index);
    Q_INVOKABLE void press(int index);
    Q_INVOKABLE ToggleValue* toggle(int index) const { return toggles_[index].get(); }

signals:
    void changed();

private:
    friend class ToggleValue;

    void switchOffOthers(const ToggleValue& chosen, bool quietly);

    std::vector<std::unique_ptr<ToggleValue>> toggles_;
    bool noneAllowed_;
};

/// A text that the player types. A handler may correct the text; that doesn't call it again.
class TextValue : public Control {
    Q_OBJECT
    Q_PROPERTY(QString text READ text NOTIFY changed)
public:
    const QString& text() const { return text_; }

    void set(const QString& text);
    void setQuietly(const QString& text);
    void onChange(std::function<void()> handler) { handler_ = std::move(handler); }
    Q_INVOKABLE void type(const QString& text);

private:
    QString text_;
    bool telling_ = false;
    std::function<void()> handler_;
};
