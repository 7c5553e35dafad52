#include "walk.h"
#include "entry_case.h"
#include "hand_over.h"
#include "hub/hub_case.h"
#include "scout_journey.h"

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
        const QList resultsOnAPhone = {33, 1144};  // elsewhere, they stand beside the search
        for (const int window : windows) {
            const bool isThere = walker.hasPhone() || !resultsOnAPhone.contains(window);
            EXPECT_TRUE(!isThere || hasOpened(window)) << window << " is never opened";
        }
    }
    /// Walks only where these ways lead from the home page, and from the market's first one.
    void stayIn(const char* ways) { rooms_.setPattern(QString("^\\d+ .*(%1)$").arg(ways)); }

private:
    bool hasOpened(int window) const {
        return seen().contains(QString::number(window == 32 && !isHub() ? 28 : window));
    }
    Desk& desk() const { return *walker.screen<Desk>(); }
    /// The market's first page is its search; where it has been reset, that has another number.
    QString page() const override {
        constexpr int market = 28, search = 32;
        const int window = desk().currentWindow;
        return QString::number(window == search && !isHub() ? market : window);
    }
    bool isHub() const { return desk().has("siguienteEstado"); }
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
        if (kind.contains(leadAway)) return true;
        static const QRegularExpression entrance(
            "^(0 |28 |BalanceButton)");  // also the market's, with its filters
        return !rooms_.pattern().isEmpty() && kind.contains(entrance) && !kind.contains(rooms_);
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
constexpr int fewSteps = 300, manySteps = 1000;
/// Enough tokens and money for everything
const QString rich =
    "UPDATE Finanzas SET Temporada = 3000 WHERE Indice = 17;"
    "UPDATE Finanzas SET Temporada = 300000000 WHERE Indice = 16";

// What lies behind the lists and the next race, by the ways that lead there. Each has a walk of its own.
const QList ownRiders = {20, 22}, onTheMarket = {30, 31, 33, 34, 35}, inTheRankings = {25, 26, 50, 51, 52};
const QList toTheStart = {38, 39, 40, 41, 42, 43};
/// Where a card would open from a page that has none for riders; no page does that.
const QList spareCards = {19, 21};
const QList ownRidersAtHeadquarters = {12, 1111}, inItsRankings = {93, 931, 94, 95};
const QList onItsMarket = {11311, 11331, 1144, 1145};

using WalkAtTheDesk = WalkTest<CareerCase>;
TEST_P(WalkAtTheDesk, FindsEveryPageInOrder) {
    run(rich);
    career.goTo(10, 6);
    ClubWalk walk(engine, GetParam());
    walk.go(steps);
    walk.expectAllBut(ownRiders + onTheMarket + inTheRankings + toTheStart + spareCards);
}

using WalkAtHeadquarters = WalkTest<HubCase>;
TEST_P(WalkAtHeadquarters, FindsEveryPageInOrder) {
    run(rich);
    hub.goTo(10, 6);
    ClubWalk walk(engine, GetParam());
    walk.go(steps);
    walk.expectAllBut(ownRidersAtHeadquarters + inItsRankings + onItsMarket);
}

/// Every contract ends this season, some riders are on the shortlist, and the youths have signed.
const QString late =
    "UPDATE RiderContract SET Seasons = 1; UPDATE Rider SET Scouted = 2 WHERE TeamCode = 3;"
    "UPDATE Juvenil SET Contratado = 1, TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1)";

class LateAtTheDesk : public CareerCase {
protected:
    void walk(Hand hand, const char* way, const QList<int>& windows, int steps = ::steps) {
        run(rich);
        run(late + "; UPDATE Rider SET Scouted = 1 WHERE Scouted = 0");
        for (const int place : {0, 1, 2})
            career->sqLite->CreateCyclist(career->db(), career->squadList[place], 1);
        career.goTo(55, 6);
        ClubWalk walk(engine, hand);
        walk.stayIn(way);
        walk.go(steps);
        walk.expectOpened(windows);
    }
};
using WalkFromTheDesk = WalkTest<LateAtTheDesk>;
TEST_P(WalkFromTheDesk, FindsTheOwnRiders) { walk(GetParam(), "SquadTile |Youth squad", ownRiders); }
TEST_P(WalkFromTheDesk, FindsRidersOnTheMarket) {
    walk(GetParam(), "Transfers|Search|Shortlist|ListRow ", onTheMarket);
}
TEST_P(WalkFromTheDesk, FindsRidersInTheRankings) { walk(GetParam(), "Rankings", inTheRankings); }

/// With three riders too many, who wait in the reserve
class LateAtHeadquarters : public HubCase {
protected:
    void walk(Hand hand, const char* way, const QList<int>& windows, int steps = ::steps) {
        run(rich);
        inTransaction(hub->db(), [](Connection& connection) {
            GenerarOjeo(connection, {}, {.Categoria = 1, .Nacion = 34});
        });
        run(QString("UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN (SELECT RiderCode FROM Rider"
                    " WHERE TeamCode = 1000 LIMIT %2)")
                .arg(hub->UserData.TeamCode)
                .arg(33 - hub->squadList.size()));
        run(late);
        for (const RiderItem& rider : hub->sqLite->GetRiderData(hub->db(), 3, false).mid(0, 3))
            hub->sqLite->AnadirACartera(hub->db(), rider.RiderCode);
        hub.goTo(55, 6);
        ClubWalk walk(engine, hand);
        walk.stayIn(way);
        walk.go(steps);
        walk.expectOpened(windows);
    }
};
using WalkFromHeadquarters = WalkTest<LateAtHeadquarters>;
TEST_P(WalkFromHeadquarters, FindsTheOwnRiders) {
    walk(GetParam(), "Squad|Youth squad", ownRidersAtHeadquarters);
}
TEST_P(WalkFromHeadquarters, FindsRidersOnTheMarket) {
    walk(GetParam(), "Transfers", onItsMarket, manySteps);
}
TEST_P(WalkFromHeadquarters, FindsRidersInTheRankings) { walk(GetParam(), "See all", inItsRankings); }

using WalkToTheStart = WalkTest<EntryCase>;
TEST_P(WalkToTheStart, FindsEveryPageInOrder) {
    run(rich);
    go(12, 4);
    ClubWalk walk(engine, GetParam());
    walk.stayIn("Ride the stage");
    walk.go(steps);
    walk.expectOpened(toTheStart);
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
WITH_BOTH_HANDS(WalkFromTheDesk);
WITH_BOTH_HANDS(WalkFromHeadquarters);
WITH_BOTH_HANDS(WalkToTheStart);

}  // namespace
