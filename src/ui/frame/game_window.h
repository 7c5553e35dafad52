#pragma once

#include "engine.h"
#include "focus_steps.h"
#include "screen_edges.h"

#include <QElapsedTimer>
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

    /// Lets the game run with the time on the wall, and pages settle.
    void play();
    /// Lets pages settle, in a game whose time somebody else moves.
    void beginToSettle() { settles_ = true; }

    /// Whether the player moves about with the keyboard, and so has to see where the focus is.
    bool keysInUse() const { return keysInUse_; }

    ScreenEdges* edges() { return &edges_; }

    /// A page or a panel has opened or closed: for `settleTime` nothing can be pressed, or the second tap of
    /// a double tap would press what has come. Until pages begin to settle, every press counts.
    Q_INVOKABLE void settle();
    bool isSettling() const { return engine_.now() < settledAt_; }
    static constexpr qint64 settleTime = 400;  ///< ms

    /// Notes a tap on a button, and tells whether it is the second one of a double tap: what the first has
    /// changed may have brought another button there.
    Q_INVOKABLE bool isSecondTap(QPointF at);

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
    struct Tap {
        QPointF at;
        qint64 time = -settleTime;  // in game time
    };
    void setKeysInUse(bool inUse);
    bool isDone(Qt::Key key) const;
    void clear();
    void renewFonts(QQuickItem* item);

    Engine& engine_;
    ScreenEdges edges_{*this};
    QObject* view_ = nullptr;
    bool keysInUse_ = false;
    bool settles_ = false;
    qint64 settledAt_ = 0;  // in game time
    qint64 typedUntil_ = -settleTime;
    Tap tapped_;
    QTimer frames_;
    QElapsedTimer wall_;
};
