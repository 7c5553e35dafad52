#pragma once

#include "complaints.h"
#include "random.h"
#include "walker.h"

#include <QRegularExpression>
#include <QSet>

#include <gtest/gtest.h>

/// Who walks: with fingers on a phone, or with the mouse at a desk.
enum class Hand { finger, mouse };

inline void PrintTo(Hand hand, std::ostream* out) { *out << (hand == Hand::finger ? "Finger" : "Mouse"); }

/// A walk with each of them.
template <class Case>
class WalkTest : public Case, public testing::WithParamInterface<Hand> {};
#define WITH_BOTH_HANDS(name)                                                        \
    INSTANTIATE_TEST_SUITE_P(Hand, name, testing::Values(Hand::finger, Hand::mouse), \
                             testing::PrintToStringParamName())

/// Presses what there is on all pages, each kind of thing about as often as the others. On the way, what
/// holds for every page: a double tap pays once, the back button leads to where one came from, a page shows
/// what it would show if it were opened now, and nothing can be pressed for ever without anything happening.
///
/// Who walks says which pages there are, and which scenes:
///
///     struct LobbyWalk : Walk {
///         using Walk::Walk;
///         QString page() const override { … }
///         int payments() override { … }
///         bool isLeftAlone(const QString& kind) const override { … }
///     };
///     using WalkThroughTheLobby = WalkTest<LobbyCase>;
///     TEST_P(WalkThroughTheLobby, FindsEveryPageInOrder) {
///         LobbyWalk walk(engine, GetParam());
///         walk.window().defineScene(lobbyScene, "LobbyView", buildLobbyScene);
///         walk.go(lobbyScene, 500);
///     }
///     WITH_BOTH_HANDS(WalkThroughTheLobby);
class Walk {
public:
    explicit Walk(Engine& engine, Hand hand) : walker(engine, [this] { return page(); }) {
        if (hand == Hand::finger) walker.takePhone();
    }
    virtual ~Walk() = default;

    GameWindow& window() { return walker.window(); }
    const QSet<QString>& seen() const { return seen_; }  ///< pages

    /// Begins in a scene of the window. About 50 steps a second.
    void go(int scene, int steps) {
        walker.begin(scene);
        const Complaints complaints;
        for (int step = 0; step < steps && !testing::Test::HasFatalFailure(); ++step) {
            const QString shown = page();
            seen_.insert(shown);
            arriveAt(shown);
            QPointer<QQuickItem> control =
                walker.next([this](const QString& kind) { return isLeftAlone(kind); });
            constexpr int longestStay = 15;
            if (!control || stayed_ > longestStay) {
                walker.goBack();
                stayed_ = 0;
                continue;
            }
            if (walker.hasPhone()) walker.reveal(*control);
            if (!control) continue;
            SCOPED_TRACE(walker.kindOf(*control).toStdString());
            if (walker.hasPhone()) {
                holdPhone(*control);
                if (!control || !walker.isAtHand(*control)) continue;
            }
            walker.timesPressed(*control) % 2 ? pressOnce(control) : pressTwice(*control);
            if (step % 10 == 0) expectFresh();
        }
        EXPECT_EQ(complaints.lines(), QStringList());
        // Already chosen, or there are no news
        walker.expectAnswers(QRegularExpression(" TabRow | StaffPlace |Slider| (Refresh|Reset|Suggest)$"));
    }

protected:
    /// What the back button leads from and to.
    virtual QString page() const = 0;
    /// How often something has been paid, or done that a double tap has to do once.
    virtual int payments() = 0;
    /// Whether it must not be pressed, such as what leads out.
    virtual bool isLeftAlone(const QString& kind) const = 0;
    /// Whether what it leads to stands beside the present page, as tabs do, so that no way leads back.
    virtual bool isAside(const QString& kind) const { return kind.contains(" TabRow "); }
    /// Whether the page is another one as soon as it is opened again, such as a race.
    virtual bool isOnTheMove() const { return false; }

    Walker walker;

private:
    void arriveAt(const QString& shown) {
        const auto known = way_.indexOf(shown);
        if (known >= 0) {
            way_.resize(known + 1);
        } else {
            way_.append(shown);
        }
        stayed_ = shown == last_ ? stayed_ + 1 : 0;
        last_ = shown;
    }
    void holdPhone(QQuickItem& control) {
        const QString shown = page();
        const int before = payments();
        walker.hold(control, walker.timesPressed(control) == 0);
        EXPECT_EQ(page(), shown) << "has opened by itself";
        EXPECT_EQ(payments(), before) << "was paid by nothing";
    }
    void pressTwice(QQuickItem& control) {
        const QPoint place = Walker::placeOf(control);
        const int before = payments();
        walker.press(control);
        const int once = payments();
        walker.tap(place);
        EXPECT_LE(payments(), std::max(once, before + 1)) << "is paid by the second tap";
        walker.pass(900);
        EXPECT_LE(payments(), std::max(once, before + 1)) << "is paid by the second tap";
    }
    void pressOnce(QPointer<QQuickItem> control) {
        const QString shown = page(), kind = walker.kindOf(*control);
        const QImage before = walker.picture();
        if (!control || !control->window()) return;  // the page has changed by itself
        walker.press(*control);
        walker.pass(900);
        walker.hear(kind, before);
        const QString next = page();
        const bool isReturn = way_.contains(next) || kind.endsWith(" Back") || kind.endsWith(" Close");
        if (isReturn || isAside(kind)) return;
        walker.goBack();
        EXPECT_EQ(page(), shown) << "is not where one comes back to from " << next.toStdString();
    }
    void expectFresh() {
        walker.moveAway();
        walker.pass(3000);  // until refusals have been read
        if (walker.isScrolled() || walker.isCovered() || isOnTheMove()) return;
        const QImage before = walker.picture();
        QStringList old = walker.texts();
        walker.showAnew();
        if (walker.isScrolled()) return;
        for (const QString& text : walker.texts()) old.removeOne(text);
        // Neither a clock nor a developers' build's frame rate
        static const QRegularExpression passing("^$|\\d:\\d\\d| fps\\)$");
        old.removeIf([](const QString& text) { return text.contains(passing); });
        if (walker.picture() == before) return;  // lists keep rows that nobody sees
        EXPECT_EQ(old, QStringList()) << "would not be shown now";
    }

    SeededRandom chance_{1};
    RandomScope scope_{chance_};
    QSet<QString> seen_;
    QStringList way_;  // to the present page
    QString last_;
    int stayed_ = 0;
};
