#include "walk.h"
#include "entry_case.h"
#include "hand_over.h"
#include "hub/hub_case.h"

namespace {

/// Through the club, from one of its two front ends
class ClubWalk : public Walk {
public:
    explicit ClubWalk(Engine& engine, Hand hand) : Walk(engine, hand) {
        window().defineScene(managementScene, "ManagerView", buildManagementScene);
    }
    void go(int steps) {
        Walk::go(managementScene, steps);
        const bool isFree = rooms_.pattern().isEmpty();
        EXPECT_TRUE(!isFree || 3 * seen().size() > std::ssize(desk().windows())) << "sees too few pages";
    }
    /// All windows have been opened but for some that need another state of the career.
    void expectAllBut(const QList<int>& others) const {
        for (const Desk::Window& each : desk().windows())
            EXPECT_TRUE(others.contains(each.id) || hasOpened(each.id)) << each.id << " is never opened";
    }
    void expectOpened(const QList<int>& windows) const {
        for (const int window : windows) EXPECT_TRUE(hasOpened(window)) << window << " is never opened";
    }
    /// Walks only where these ways from the home page lead.
    void stayIn(const char* ways) { rooms_.setPattern(QString("^0 .*(%1)$").arg(ways)); }

private:
    bool hasOpened(int window) const { return seen().contains(QString::number(window)); }
    Desk& desk() const { return *walker.screen<Desk>(); }
    QString page() const override { return QString::number(desk().currentWindow); }
    int payments() override {
        EXPECT_FALSE(desk().failurePanel()->isOpen()) << "was offered, but can't be had";
        const std::pair money(desk().balance(), desk().currentTokens);
        if (std::exchange(money_, money) != money) ++payments_;
        return payments_;
    }
    /// What leads out of the career, into the next day or into another language
    bool isLeftAlone(const QString& kind) const override {
        static const QRegularExpression leadAway(
            "^(0 ActionButton Next day|49 ActionButton|140 ActionButton|43 ActionButton (Ride|Simulate))");
        const bool isElsewhere = !rooms_.pattern().isEmpty() && kind.startsWith("0 ");
        return kind.contains(leadAway) || (isElsewhere && !kind.contains(rooms_));
    }
    bool isAside(const QString& kind) const override {
        const QString searchBesideShortlist = "29 ActionButton Search";  // as the tab above it
        return Walk::isAside(kind) || kind == searchBesideShortlist;
    }

    QRegularExpression rooms_;
    std::pair<int, int> money_;
    int payments_ = 0;
};

constexpr int steps = 700;  // about all that there is
constexpr int fewSteps = 300;
/// Enough tokens and money for everything
const QString rich =
    "UPDATE Finanzas SET Temporada = 3000 WHERE Indice = 17;"
    "UPDATE Finanzas SET Temporada = 300000000 WHERE Indice = 16";

/// Where most lists lead to: with hundreds of riders, they take a walk of their own.
const QList cardsAndTalks = {19, 20, 21, 22, 25, 26, 30, 31, 33, 34, 35, 50, 51, 52};
const QList cardsAndTalksAtHeadquarters = {12, 93, 931, 94, 95, 1111, 11311, 11331, 1144, 1145};
const QList wayToTheStart = {38, 39, 40, 41, 42, 43};

using WalkAtTheDesk = WalkTest<CareerCase>;
TEST_P(WalkAtTheDesk, FindsEveryPageInOrder) {
    run(rich);
    career.goTo(10, 6);
    ClubWalk walk(engine, GetParam());
    walk.go(steps);
    walk.expectAllBut(cardsAndTalks + wayToTheStart);
}

using WalkAtHeadquarters = WalkTest<HubCase>;
TEST_P(WalkAtHeadquarters, FindsEveryPageInOrder) {
    run(rich);
    hub.goTo(10, 6);
    ClubWalk walk(engine, GetParam());
    walk.go(steps);
    walk.expectAllBut(cardsAndTalksAtHeadquarters);
}

/// In debt and without tokens, with five riders and no staff
const QString ruined =
    "UPDATE Finanzas SET Temporada = 0 WHERE Indice = 17;"
    "UPDATE Finanzas SET Temporada = -50000 WHERE Indice = 16;"
    "UPDATE Rider SET TeamCode = 1000 WHERE RiderCode NOT IN (SELECT RiderCode FROM Rider WHERE TeamCode ="
    " (SELECT TeamCode FROM Team WHERE Player = 1) LIMIT 5) AND TeamCode ="
    " (SELECT TeamCode FROM Team WHERE Player = 1);"
    "DELETE FROM Trainer; DELETE FROM Mechanic; DELETE FROM Physio";

TEST_P(WalkAtTheDesk, OffersARuinedClubWhatItCanHave) {
    run(ruined);
    career.goTo(20, 6);
    ClubWalk(engine, GetParam()).go(fewSteps);
}

TEST_P(WalkAtHeadquarters, OffersARuinedClubWhatItCanHave) {
    run(ruined);
    hub.goTo(20, 6);
    ClubWalk(engine, GetParam()).go(fewSteps);
}

WITH_BOTH_HANDS(WalkAtTheDesk);
WITH_BOTH_HANDS(WalkAtHeadquarters);

}  // namespace
