#pragma once

#include "engine.h"
#include "focus_steps.h"
#include "screen_edges.h"
#include "tap_rule.h"

#include <QElapsedTimer>
#include <QPointer>
#include <QQuickView>
#include <QTimer>

/// The window on the game. It shows the view of the scene that the engine has loaded, and drives the
/// engine's clock with real time while `play` is on.
class GameWindow : public QQuickView {
    Q_OBJECT
    Q_PROPERTY(bool keysInUse READ keysInUse NOTIFY keysInUseChanged)
    Q_PROPERTY(ScreenEdges* edges READ edges CONSTANT)
public:
    explicit GameWindow(Engine& game);
    ~GameWindow() override;

    /// Scene `index` is made by `build`, which returns its controller, and shown by the QML type `view`,
    /// which gets the controller as its property `screen`.
    void defineScene(int index, const QString& view, std::function<QObject*(Engine&)> build);

    /// Shows a view at once, outside any scene.
    void show(const QString& view, QObject* screen);
    using QQuickView::show;

    /// Lets the game run with the time on the wall, and its taps count as players expect.
    void play();
    /// Lets them count so in a game whose time somebody else moves.
    void beginToSettle() { taps_.begin(); }
    bool isSettling() const { return taps_.isSettling(); }
    /// The rule of the window that the item is in; null outside the game's own.
    static TapRule* tapsAround(const QQuickItem& item);
    /// Other things have come under the finger: for a moment it presses nothing.
    Q_INVOKABLE void settle() { taps_.settle(); }

    /// Whether the player moves about with the keyboard, and so has to see where the focus is.
    bool keysInUse() const { return keysInUse_; }

    ScreenEdges* edges() { return &edges_; }

    /// Whether a tap beside this panel is no way to close it: it puts the keyboard away, and never takes what
    /// stands in a form.
    Q_INVOKABLE bool isTypedIn(QQuickItem* panel) const;

    /// Scrolls everything around the item so far that it can be seen.
    Q_INVOKABLE void reveal(QQuickItem* item) { FocusSteps::reveal(*item); }

    /// How many things that can be pressed lie in this part of the window.
    Q_INVOKABLE int controlsIn(const QRectF& place) const;

signals:
    void keysInUseChanged();

protected:
    void keyPressEvent(QKeyEvent* event) override;
    bool event(QEvent* event) override;

private:
    void tellPresence(Qt::ApplicationState state);
    void setKeysInUse(bool inUse);
    bool isDone(Qt::Key key) const;
    void clear();
    void renewFonts(QQuickItem* item);
    void keepFocusInSight();
    void follow(QQuickItem& focused);

    Engine& engine_;
    ScreenEdges edges_{*this};
    QObject* view_ = nullptr;
    bool keysInUse_ = false;
    bool isUnseen_ = false;  // minimised, say
    struct {
        QPointer<QQuickItem> item, scope;
        FocusSteps::Vanished vanished;  // if it does
    } focus_;                           // in the last picture
    struct {
        QPointer<QQuickItem> scope;  // which has the focus instead
        QPointF place;
    } lost_;                 // by a thing that vanished without a successor
    QStringList nextSteps_;  // when the focus came there, or was pressed last
    TapRule taps_{engine_};
    qint64 typedUntil_ = -TapRule::quick;  // in game time
    QTimer frames_;
    QElapsedTimer wall_;
};
