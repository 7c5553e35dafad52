#include "career_case.h"
#include "complaints.h"
#include "hub/hub_case.h"
#include "walker.h"

#include <QRegularExpression>
#include <QSet>

namespace {

/// What leads out of the career, into the next day or into another language.
const QStringList leadAway = {"0 ActionButton Next day", "49 ActionButton", "140 ActionButton"};

const QString searchBesideShortlist = "29 ActionButton Search";  // as the tab above it

/// Presses what there is on all pages, each kind of thing about as often as the others. On the way, what
/// holds for every page: a double tap pays once, the back button leads to where one came from, a page shows
/// what it would show if it were opened now, and nothing can be pressed for ever without anything happening.
class Walk {
public:
    Walk(Engine& engine, std::function<Desk*()> desk) : walker_(engine, std::move(desk)) {
        walker_.leftAlone = leadAway;
    }

    void go(int steps) {
        const Complaints complaints;
        for (int step = 0; step < steps && !testing::Test::HasFatalFailure(); ++step) {
            const int window = walker_.desk().currentWindow;
            seen_.insert(window);
            if (window == 0) way_.clear();
            if (!way_.contains(window)) way_.append(window);
            stayed_ = window == last_ ? stayed_ + 1 : 0;
            last_ = window;
            QPointer<QQuickItem> control = walker_.next();
            constexpr int longestStay = 15;
            if (!control || stayed_ > longestStay) {
                walker_.goBack();
                stayed_ = 0;
                continue;
            }
            SCOPED_TRACE(walker_.kindOf(*control).toStdString());
            walker_.timesPressed(*control) % 2 ? pressOnce(control) : pressTwice(*control);
            if (step % 10 == 0) expectFresh();
        }
        EXPECT_EQ(complaints.lines(), QStringList());
        EXPECT_GT(3 * seen_.size(), std::ssize(walker_.desk().windows())) << "sees too few pages";
        for (auto kind = quiet_.cbegin(); kind != quiet_.cend(); ++kind) {
            constexpr int oftenEnough = 3;
            const bool isChosen = kind.key().contains(" TabRow ") || kind.key().contains("Slider");
            if (*kind >= oftenEnough && !isChosen && !heard_.contains(kind.key()))
                ADD_FAILURE() << "never does anything: " << kind.key().toStdString();
        }
    }

private:
    std::pair<int, int> money() { return {walker_.desk().balance(), walker_.desk().currentTokens}; }

    void pressTwice(const QQuickItem& control) {
        const QPoint place = Walker::placeOf(control);
        walker_.press(control);
        const auto after = money();
        walker_.tap(place);
        EXPECT_EQ(money(), after) << "is paid by the second tap";
        walker_.pass(900);
    }

    void pressOnce(QPointer<QQuickItem> control) {
        const int window = walker_.desk().currentWindow;
        const QString kind = walker_.kindOf(*control);
        const QImage before = walker_.picture();
        if (!control) return;  // the page has changed by itself
        walker_.press(*control);
        walker_.pass(900);
        walker_.picture() == before ? void(quiet_[kind]++) : void(heard_.insert(kind));
        const int next = walker_.desk().currentWindow;
        const bool isReturn = way_.contains(next) || kind.endsWith(" Back") || kind.endsWith(" Close");
        const bool isTab = kind.contains(" TabRow ") || kind == searchBesideShortlist;
        if (isReturn || isTab) return;
        walker_.goBack();
        EXPECT_EQ(walker_.desk().currentWindow, window) << "is not where one comes back to from " << next;
    }

    void expectFresh() {
        walker_.pass(3000);  // until refusals have been read
        if (walker_.isScrolled() || walker_.isCovered()) return;
        const QImage before = walker_.picture();
        QStringList old = walker_.texts();
        walker_.showAnew();
        if (walker_.isScrolled()) return;
        for (const QString& text : walker_.texts()) old.removeOne(text);
        // Neither a clock nor the icon in place of a face that is on its way
        static const QRegularExpression passing("^(|\\d+:\\d\\d|person)$");
        old.removeIf([](const QString& text) { return text.contains(passing); });
        if (walker_.picture() == before) return;  // lists keep rows that nobody sees
        EXPECT_EQ(old, QStringList()) << "would not be shown now";
    }

    Walker walker_;
    QSet<int> seen_;
    QList<int> way_;  // the windows since the home page
    int last_ = 0;
    int stayed_ = 0;
    QHash<QString, int> quiet_;
    QSet<QString> heard_;
};

}  // namespace

constexpr int steps = 700;  // about all that there is
/// Enough tokens and money for everything
const QString rich =
    "UPDATE Finanzas SET Temporada = 3000 WHERE Indice = 17;"
    "UPDATE Finanzas SET Temporada = 300000000 WHERE Indice = 16";

using WalkAtTheDesk = CareerCase;
TEST_F(WalkAtTheDesk, FindsEveryPageInOrder) {
    run(rich);
    career.goTo(10, 6);
    Walk(engine, [this] { return career.manager(); }).go(steps);
}

using WalkAtHeadquarters = HubCase;
TEST_F(WalkAtHeadquarters, FindsEveryPageInOrder) {
    run(rich);
    hub.goTo(10, 6);
    Walk(engine, [this] { return hub.hub(); }).go(steps);
}
