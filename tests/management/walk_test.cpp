#include "walk.h"
#include "career_case.h"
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
        EXPECT_GT(3 * seen().size(), std::ssize(desk().windows())) << "sees too few pages";
    }

private:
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
            "^(0 ActionButton Next day|49 ActionButton|140 ActionButton)");
        return kind.contains(leadAway);
    }
    bool isAside(const QString& kind) const override {
        const QString searchBesideShortlist = "29 ActionButton Search";  // as the tab above it
        return Walk::isAside(kind) || kind == searchBesideShortlist;
    }

    std::pair<int, int> money_;
    int payments_ = 0;
};

constexpr int steps = 700;  // about all that there is
/// Enough tokens and money for everything
const QString rich =
    "UPDATE Finanzas SET Temporada = 3000 WHERE Indice = 17;"
    "UPDATE Finanzas SET Temporada = 300000000 WHERE Indice = 16";

using WalkAtTheDesk = WalkTest<CareerCase>;
TEST_P(WalkAtTheDesk, FindsEveryPageInOrder) {
    run(rich);
    career.goTo(10, 6);
    ClubWalk(engine, GetParam()).go(steps);
}

using WalkAtHeadquarters = WalkTest<HubCase>;
TEST_P(WalkAtHeadquarters, FindsEveryPageInOrder) {
    run(rich);
    hub.goTo(10, 6);
    ClubWalk(engine, GetParam()).go(steps);
}

/// In debt and without tokens, with five riders and no staff
const QString ruined =
    "UPDATE Finanzas SET Temporada = 0 WHERE Indice = 17;"
    "UPDATE Finanzas SET Temporada = -50000 WHERE Indice = 16;"
    "UPDATE Rider SET TeamCode = 1000 WHERE RiderCode NOT IN (SELECT RiderCode FROM Rider WHERE TeamCode ="
    " (SELECT TeamCode FROM Team WHERE Player = 1) LIMIT 5) AND TeamCode ="
    " (SELECT TeamCode FROM Team WHERE Player = 1);"
    "DELETE FROM Trainer; DELETE FROM Mechanic; DELETE FROM Physio";
constexpr int fewSteps = 300;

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
