#include "game_window.h"

#include "focus_steps.h"
#include "framed_faces.h"
#include "interface_language.h"
#include "picture_provider.h"
#include "player_presence.h"
#include "typing.h"

#include <QFont>
#include <QGuiApplication>
#include <QLineF>
#include <QPointer>
#include <QPointerEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QStyleHints>
#include <QThread>

namespace {

bool isEnter(Qt::Key key) { return key == Qt::Key_Return || key == Qt::Key_Enter; }

bool pressesButtons(Qt::Key key) { return isEnter(key) || key == Qt::Key_Space; }

bool isHiddenButton(const QQuickItem& item) { return !item.isVisible() && item.property("acts").isValid(); }

/// Where fingers have just gone without having moved, or the mouse's button, in the window.
QList<QPointF> tapsIn(const QPointerEvent& event, const QWindow& window) {
    constexpr double still = 22;  // points
    QList<QPointF> taps;
    for (const QEventPoint& point : event.points()) {
        const QLineF way(point.globalPressPosition(), point.globalPosition());
        if (point.state() == QEventPoint::Released && way.length() < still)
            taps.append(window.mapFromGlobal(way.p1()));
    }
    return taps;
}

}  // namespace

GameWindow::GameWindow(Engine& game) : engine_(game) {
    constexpr int dragDistance = 18;  // points: a thumb that presses slips by up to 15
    QGuiApplication::styleHints()->setStartDragDistance(dragDistance);
    setTitle("Dossard");
    setMinimumSize({640, 360});
    setResizeMode(SizeRootObjectToView);
    resize(1280, 720);
    engine()->addImportPath("qrc:/");
    engine()->addImageProvider("assets", new PictureProvider);
    engine()->addImageProvider("framed", new FramedFaces);
    setSource(QUrl("qrc:/Dossard/ui/frame/GameFrame.qml"));

    connect(&engine_, &Engine::sceneEnding, this, &GameWindow::clear);
    connect(&InterfaceLanguage::shared(), &InterfaceLanguage::changed, this,
            [this] { renewFonts(contentItem()); });

    // A phone's keyboard writes past the window's key events.
    connect(this, &QQuickWindow::afterAnimating, this, [this] {
        QQuickItem* focused = activeFocusItem();
        if (Typing::isTypedInto(focused) && FocusSteps::isCovered(*focused)) focused->setFocus(false);
        keepFocusInSight();
    });

    frames_.setInterval(Engine::frameLength / 2);
    frames_.setTimerType(Qt::PreciseTimer);
    connect(&frames_, &QTimer::timeout, this, [this] { engine_.follow(wall_.restart()); });
}

/// Who loads pictures in the background ends first. Qt would end him together with the engine, and wake him
/// up for it even if he has just gone: on a busy machine that crashes.
GameWindow::~GameWindow() {
    clear();
    for (QThread* reader : engine()->findChildren<QThread*>()) {
        reader->quit();
        reader->wait();
    }
}

void GameWindow::defineScene(int index, const QString& view, std::function<QObject*(Engine&)> build) {
    engine_.defineScene(index, [=, this](Engine& engine) { show(view, build(engine)); });
}

void GameWindow::show(const QString& view, QObject* screen) {
    clear();
    QQmlComponent component(this->engine());
    component.setData("import Dossard\n" + view.toUtf8() + " {}", QUrl("qrc:/Dossard/"));
    const QVariantMap fields = screen ? QVariantMap{{"screen", QVariant::fromValue(screen)}} : QVariantMap{};
    if (component.isReady()) view_ = component.createWithInitialProperties(fields);  // crashes if it isn't
    if (!view_) {
        Log::error("The view " + view + " can't be shown: " + component.errorString());
        return;
    }
    rootObject()->setProperty("view", QVariant::fromValue(qobject_cast<QQuickItem*>(view_)));
}

void GameWindow::play() {
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, &GameWindow::tellPresence);
    taps_.begin();
    wall_.start();
    frames_.start();
}

/// On a desktop, the game stays in view while another window has the focus. A phone takes it away by that, be
/// it for a call that lies over it.
void GameWindow::tellPresence(Qt::ApplicationState state) {
#if defined(Q_OS_ANDROID) || defined(Q_OS_IOS)
    constexpr bool staysInView = false;
#else
    constexpr bool staysInView = true;
#endif
    const bool isInView = state == Qt::ApplicationActive || (state == Qt::ApplicationInactive && staysInView);
    PlayerPresence::shared().set(!isInView || isUnseen_           ? PlayerPresence::away
                                 : state == Qt::ApplicationActive ? PlayerPresence::playing
                                                                  : PlayerPresence::lookingOn);
}

TapRule* GameWindow::tapsAround(const QQuickItem& item) {
    auto* window = qobject_cast<GameWindow*>(item.window());
    return window ? &window->taps_ : nullptr;
}

bool GameWindow::event(QEvent* event) {
    if (event->type() == QEvent::Expose || event->type() == QEvent::WindowStateChange) {
        const bool isHeard = QQuickView::event(event);
        isUnseen_ = !isExposed() || windowStates().testFlag(Qt::WindowMinimized);
        if (frames_.isActive()) tellPresence(QGuiApplication::applicationState());
        return isHeard;
    }
    if (!event->isPointerEvent()) return QQuickView::event(event);
    const auto& pointers = *static_cast<QPointerEvent*>(event);
    if (pointers.isBeginEvent()) setKeysInUse(false);
    // Whatever a tap has met or done, unless that was the field's business, it ends the typing.
    const QList<QPointF> taps = tapsIn(pointers, *this);
    for (const QPointF tap : taps) taps_.passOver(tap);
    const QPointer<QQuickItem> field = Typing::isTypedInto(activeFocusItem()) ? activeFocusItem() : nullptr;
    const bool isTaken = QQuickView::event(event);
    // Qt takes a finger that presses nothing for a cursor, and what lies there would stay lit.
    if (pointers.pointerType() == QPointingDevice::PointerType::Finger) {
        QEvent left(QEvent::Leave);
        QQuickView::event(&left);
    }
    for (const QPointF tap : taps) {
        if (field && field == activeFocusItem()) Typing::endBeside(*field, tap);
    }
    return isTaken;
}

bool GameWindow::isTypedIn(QQuickItem* panel) const {
    const bool isTyping = edges_.hasKeyboard() && Typing::isTypedInto(activeFocusItem());
    return isTyping || Typing::isForm(*panel);
}

/// Whether the key is the "Done" of a phone's keyboard, or comes from it while it goes away.
bool GameWindow::isDone(Qt::Key key) const {
    return isEnter(key) && (edges_.hasKeyboard() || engine_.now() < typedUntil_ + TapRule::quick);
}

/// The phone's Back key is Escape; held down, it leaves one screen only. Tab always leads on; an arrow key
/// does if the focused thing has no use for it. What is covered gets no key, and a button that has gone
/// presses nothing. Where the focus is on the yellow button from the start, the first such key only shows it.
void GameWindow::keyPressEvent(QKeyEvent* event) {
    const auto key = static_cast<Qt::Key>(event->key());
    const bool isEscape = key == Qt::Key_Back || key == Qt::Key_Escape;
    const bool isTab = key == Qt::Key_Tab || key == Qt::Key_Backtab;
    // Back closes what is seen, also where the game has opened something below it meanwhile.
    if (isEscape && activeFocusItem() && FocusSteps::isCovered(*activeFocusItem()))
        FocusSteps::enterCover(*this);
    const bool isCovered = activeFocusItem() && FocusSteps::isCovered(*activeFocusItem());
    const bool isTyping = Typing::isTypedInto(activeFocusItem());
    const bool isTooSoon = taps_.isSettling() && pressesButtons(key) && !isTyping;
    const bool isGone = pressesButtons(key) && activeFocusItem() && isHiddenButton(*activeFocusItem());
    if (isTooSoon) taps_.passOver(TapRule::key);
    if ((isCovered && !FocusSteps::isStep(key)) || (isEscape && event->isAutoRepeat()) || isTooSoon ||
        isGone) {
        event->accept();
        return;
    }
    if (FocusSteps::isStep(key) && !keysInUse_ && !isCovered && FocusSteps::isOnNextStep(*this)) {
        FocusSteps::reveal(*activeFocusItem());
        setKeysInUse(true);
        event->accept();
        return;
    }
    if (pressesButtons(key) && keysInUse_) nextSteps_ = FocusSteps::nextSteps(*this);
    if (isEscape) {
        QKeyEvent escape(event->type(), Qt::Key_Escape, event->modifiers());
        QQuickView::keyPressEvent(&escape);
        event->setAccepted(escape.isAccepted());
        return;
    }
    if (isDone(key) && (!isTyping || Typing::finishLine(*this))) {
        if (isTyping && !Typing::isTypedInto(activeFocusItem())) typedUntil_ = engine_.now();
        event->accept();
        return;
    }
    if (!isTab && !isCovered) QQuickView::keyPressEvent(event);
    const bool hasLeftForm = isTyping && isEnter(key) && !Typing::isTypedInto(activeFocusItem());
    if (isTab || isCovered || !event->isAccepted()) {
        const bool isLost = lost_.scope && lost_.scope == activeFocusItem();
        event->setAccepted(
            FocusSteps::follow(*this, key, isLost ? std::optional(lost_.place) : std::nullopt));
    }
    if (FocusSteps::isStep(key) || hasLeftForm) setKeysInUse(true);
}

/// Whoever follows a group, a rider or a row with the keyboard goes on with the nearest one when it vanishes;
/// whoever has pressed a button that goes, with the step that comes next, or else from where it was.
void GameWindow::keepFocusInSight() {
    QQuickItem* focused = activeFocusItem();
    if (focused && focused != focus_.item && isHiddenButton(*focused))
        follow(*focused);  // a panel has given it back
    const bool isHidden = focused && focused == focus_.item && !focused->isVisible();
    // What vanishes leaves the window at once, but may be deleted after the next picture only.
    const bool isGone = focused && focused == focus_.scope && (!focus_.item || focus_.item->window() != this);
    if (keysInUse_ && (isHidden || isGone)) {
        if (QQuickItem* next = FocusSteps::successor(*this, focus_.vanished, nextSteps_)) {
            next->forceActiveFocus(Qt::OtherFocusReason);
        } else {
            if (isHidden) focused->setFocus(false);
            lost_ = {activeFocusItem(), focus_.vanished.place};
        }
        focused = activeFocusItem();
    }
    if (!focused || !focused->activeFocusOnTab() || !focused->isVisible()) {
        focus_ = {};
        return;
    }
    if (focus_.item != focused) {
        follow(*focused);
        if (keysInUse_) nextSteps_ = FocusSteps::nextSteps(*this);
    }
    focus_.vanished.place = focused->mapToScene({focused->width() / 2, focused->height() / 2});
}

void GameWindow::follow(QQuickItem& focused) {
    focus_ = {&focused, focused.parentItem(), FocusSteps::Vanished::of(focused)};
    while (focus_.scope && !focus_.scope->isFocusScope()) focus_.scope = focus_.scope->parentItem();
}

int GameWindow::controlsIn(const QRectF& place) const { return FocusSteps::count(*this, place); }

void GameWindow::setKeysInUse(bool inUse) {
    if (inUse == keysInUse_) return;
    keysInUse_ = inUse;
    emit keysInUseChanged();
}

void GameWindow::clear() {
    if (rootObject()) rootObject()->setProperty("view", QVariant::fromValue<QQuickItem*>(nullptr));
    delete std::exchange(view_, nullptr);
}

/// Qt gives the application's font to new texts only. What a text has set for itself stays.
void GameWindow::renewFonts(QQuickItem* item) {
    const QVariant font = item->property("font");
    if (font.isValid()) item->setProperty("font", font.value<QFont>().resolve(QGuiApplication::font()));
    for (QQuickItem* child : item->childItems()) renewFonts(child);
}

#include "moc_game_window.cpp"
