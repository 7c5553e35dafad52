/*
 * Tests the scout's journeys and what becomes of the youths he finds: signing, promotion, release
 * and help by tokens. Youths are put into the Juvenil table by find(), without waiting for a
 * journey, and are signed either through the scout's screen or by SQL. Actions are often called
 * twice in a row, because the second call must neither charge again nor take the next youth. Tests
 * that count youths empty the table first.
 */
#include "hub/riders_case.h"
#include "hub_scouting.h"
#include "hub_youths.h"
#include "scout_journey.h"

namespace {

class HubYouthTest : public RidersCase {
protected:
    /// Three youths under 23, found but not signed.
    void find() {
        // The youths are generated within one transaction on the career's own database. They
        // belong to nobody yet, so they appear among the scout's finds and not in the list that
        // card() opens.
        inTransaction(career->db(), [](Connection& connection) {
            GenerarOjeo(connection, {}, {.Categoria = 1, .Nacion = 34});
        });
    }
    // The condition goes into the query as it stands, so "1" counts every youth, signed or not.
    int youths(const QString& condition) {
        return value("SELECT count(*) FROM Juvenil WHERE " + condition).toInt();
    }
    /// Opens the card of the first of them, once they are signed.
    Juveniles& card() {
        // Takes the place of the card() in RidersCase, which opens the star. It always opens row
        // 0, so after a promotion or a release it shows the next youth who is left.
        auto& youths = career->screen<Juveniles>();
        youths.OpenSubSquad();
        youths.OpenSubOther(0);
        return youths;
    }
    int riders() {
        return value(QString("SELECT count(*) FROM Rider WHERE TeamCode = %1").arg(team)).toInt();
    }
};

}  // namespace

TEST_F(HubYouthTest, TheScoutGoesOnceAndHisFindsAreSignedForNothing) {
    run("DELETE FROM Juvenil");
    run("INSERT INTO Scout VALUES (NULL, 'Iker', 'Soto', 47, 34, 74, 4, 3, 0, '0', 0, 2, 40000, 1)");
    auto& scout = career->screen<Scout>();
    scout.OpenScout();
    EXPECT_EQ(career->currentWindow, 112);
    // No country has been chosen yet, so the order is refused and the scout stays at home.
    scout.EmpezarBusqueda();
    EXPECT_EQ(value("SELECT Status FROM Scout").toInt(), 0) << "nowhere to go";

    scout.OpenCountryList();
    scout.countries()->SwitchCountry(1);
    // The journey is stored as text made of the category, the speciality and the country. With
    // country 34 it would read "1-5-34-0", after SwitchSpec(5) and CategoryChange(1) below.
    const QString journey = QString("1-5-%1-0").arg(scout.countries()->country());
    scout.SelectCountry();
    scout.SwitchSpec(5);
    scout.CategoryChange(1);
    scout.EmpezarBusqueda();
    EXPECT_EQ(value("SELECT StatusType FROM Scout").toText(), journey);
    EXPECT_EQ(value("SELECT StatusDays FROM Scout").toInt(), 10);
    // The scout is already on his way, so a second order must change nothing. If it did, the text
    // would begin with "1-2".
    scout.SwitchSpec(2);
    scout.EmpezarBusqueda();
    EXPECT_EQ(value("SELECT StatusType FROM Scout").toText(), journey);

    find();
    scout.OpenScout();
    const auto finds = scout.property("finds").value<QList<RiderRow>>();
    ASSERT_EQ(finds.size(), 3);
    scout.FicharJuvenil(finds[0].code);
    // Signing the same youth again has no effect: one is signed, two are still on offer, and the
    // 100 tokens are untouched.
    scout.FicharJuvenil(finds[0].code);
    EXPECT_EQ(youths("Contratado = 1"), 1);
    EXPECT_EQ(tokens(), 100);
    EXPECT_EQ(scout.property("finds").value<QList<RiderRow>>().size(), 2);
}

/// With the season, his journey would end without a report.
TEST_F(HubYouthTest, TheScoutGoesOnlyIfHeIsBackThisSeason) {
    run("INSERT INTO Scout VALUES (NULL, 'Iker', 'Soto', 47, 34, 74, 4, 3, 0, '0', 0, 2, 40000, 1)");
    auto& scout = career->screen<Scout>();
    scout.OpenScout();
    scout.OpenCountryList();
    scout.countries()->SwitchCountry(1);
    scout.SelectCountry();
    // Day 63 has to come first. A refused order leaves the scout at home for the second try,
    // whereas after a journey begun on day 62 the status would be 1 in either case. Ten days from
    // day 62 end on day 72, the last of the season, but from day 63 they end on day 73.
    for (const auto& [day, isSent] : {std::pair{63, 0}, {62, 1}}) {
        career->day[0] = day;
        scout.EmpezarBusqueda();
        EXPECT_EQ(value("SELECT Status FROM Scout").toInt(), isSent) << day;
    }
}

TEST_F(HubYouthTest, WhomTheScoutHasFoundWaitsWithoutHim) {
    run("DELETE FROM Juvenil");
    find();
    auto& scout = career->screen<Scout>();
    scout.OpenScout();
    EXPECT_EQ(career->currentWindow, 112);
    EXPECT_FALSE(scout.hasScout());
    const auto finds = scout.property("finds").value<QList<RiderRow>>();
    ASSERT_EQ(finds.size(), 3);
    scout.FicharJuvenil(finds[0].code);
    EXPECT_EQ(youths("Contratado = 1"), 1);
}

TEST_F(HubYouthTest, AYouthGoesUpOrOutOnceThePlayerHasAgreed) {
    run("DELETE FROM Juvenil");
    find();
    run(QString("UPDATE Juvenil SET Contratado = 1, TeamCode = %1").arg(team));
    const int before = riders();
    auto& squad = career->screen<Juveniles>();
    // This only asks, so the number of riders stays the same. PromoteSubToken() acts on the
    // answer, and its second call finds no open question and moves nobody else up.
    card().PromoteSubRider();
    EXPECT_EQ(riders(), before);
    squad.PromoteSubToken();
    squad.PromoteSubToken();
    EXPECT_EQ(riders(), before + 1);
    // The promoted youth is the rider with the highest code, and his contract has to last as long
    // as the screen has announced.
    EXPECT_EQ(value("SELECT Seasons FROM RiderContract WHERE RiderCode = (SELECT max(RiderCode) FROM Rider)")
                  .toInt(),
              squad.firstContract());
    EXPECT_EQ(youths("1"), 2);
    card().DespedirJuvenil();
    EXPECT_EQ(youths("1"), 2);
    squad.FireSub();
    squad.FireSub();
    EXPECT_EQ(youths("1"), 1);

    // Fills the squad to exactly 30: with 24 riders, LIMIT 30 - 24 brings six more. The lists have
    // to be loaded again afterwards, or the screen would still see free places.
    run(QString("UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE "
                "TeamCode = 1000"
                " LIMIT 30 - %2)")
            .arg(team)
            .arg(riders()));
    career->CheckSquadLockedOperations();
    card().PromoteSubRider();
    squad.PromoteSubToken();
    EXPECT_EQ(riders(), 30);
    EXPECT_EQ(youths("1"), 1);
}

/// He signs for two seasons, and the squad holds 30 riders.
TEST_F(HubYouthTest, AFullNextSeasonIsToldBeforeAYouthGoesUp) {
    find();
    run(QString("UPDATE Juvenil SET Contratado = 1, TeamCode = %1").arg(team));
    run("DELETE FROM RiderFutureContract");
    career->CheckSquadLockedOperations();
    // The places still free next season once nobody is due to join. If 22 riders stay, 8 are
    // missing: with 7 joining there is room for the youth, with 8 there is none and the question
    // has to say so.
    const int missing = 30 - static_cast<int>(career->nextSeasonSquadList.size());
    for (const auto& [joining, isFull] : {std::pair{missing - 1, false}, {missing, true}}) {
        run(QString("DELETE FROM RiderFutureContract; INSERT INTO RiderFutureContract"
                    " SELECT RiderCode, 1, 1, 2, 1, 0, 0, 0, 0, %1 FROM Rider WHERE TeamCode = 1000 LIMIT %2")
                .arg(team)
                .arg(joining));
        card().PromoteSubRider();
        EXPECT_EQ(career->screen<Juveniles>().fillsReserve(), isFull) << career->nextSeasonSquadList.size();
        // Closes the question without an answer, so the youth is still there for the second round.
        career->screen<Juveniles>().ClosePromoteFireSub();
    }
}

/// Whole points cost 50 tokens, satisfaction 20 and morale 10.
TEST_F(HubYouthTest, TokensHelpYouthsToo) {
    run("DELETE FROM Juvenil");
    find();
    run(QString("UPDATE Juvenil SET Contratado = 1, TeamCode = %1, Morale = 30, Satisfaction = 30")
            .arg(team));
    run("UPDATE JuvenilStats SET Sprint = 50, SprintPot = 70");
    constexpr int sprint = 5;
    // The first option raises the skill that is being trained, so sprint has to be chosen before
    // it.
    card().ChangeTraining(sprint);
    const int youth = career->selectedRider.RiderCode;
    // of() returns whole numbers, and one more point in one skill may move the average by less
    // than 1. In thousandths, 61.234 becomes 61234 and the small step stays visible.
    const auto rating = [&] { return of(youth, "CAST(Average * 1000 AS INTEGER)", "Juvenil"); };
    const int before = rating();
    for (const int option : {0, 1, 2}) {
        card().OpenInteractJuvenil();
        card().interact(option);
        // The repeated call must not be charged: 50 + 20 + 10 leaves 20 of the 100 tokens. Sprint
        // likewise rises by a single point, from 50 to 51.
        card().interact(option);
    }
    EXPECT_EQ(tokens(), 100 - 50 - 20 - 10);
    EXPECT_EQ(of(youth, "Sprint", "JuvenilStats"), 51);
    EXPECT_EQ(of(youth, "Morale + Satisfaction", "Juvenil"), 200);
    EXPECT_NE(rating(), before) << "the rating follows the skills";
}
