/*
 * Checks what the player is told around the turn of a season: his place, whether he goes up or
 * down, whom he may lose, and who comes and goes. reviewSeason and endingsOf read the state before
 * the season turns. turnSeason, changeTeams and the first of the seasonSteps then change the
 * world, and the tests read the inbox for the messages they leave.
 */
#include "season_news.h"
#include "career_steps.h"
#include "new_season.h"
#include "night_case.h"
#include "save_slots.h"
#include "season_endings.h"

namespace {

using SeasonNewsTest = NightCase;

TEST_F(SeasonNewsTest, TellsThePlaceAndWhoGoesUpOrDown) {
    for (int team = 0; team < 19; ++team) world.addTeam({.category = team < 9 ? 1 : 2});
    // The rivals get between 100 and 249 points, so 999 is above them all and 1 is below.
    world.run("UPDATE Team SET Points = 100 * (3 - Category) + TeamCode % 50 WHERE Player = 0");
    // In division 1 the club is one of ten teams and can still be 20th, so the place counts both
    // divisions together. The first of division 1 has nowhere to go up to, and the last of
    // division 2 nowhere to go down to.
    const struct {
        int category, points, place;
        const char* next;
    } cases[] = {
        {1, 999, 1, ""},
        {1, 1, 20, "txtGoesDown"},
        {2, 999, 1, "txtGoesUp"},
        {2, 1, 20, ""},
    };
    for (const auto& [category, points, place, next] : cases) {
        world.run(
            QString("UPDATE Team SET Category = %1, Points = %2 WHERE Player = 1").arg(category).arg(points));
        run([&](Connection& db) {
            const SeasonReview review = reviewSeason(db, club);
            EXPECT_EQ(review.place, place);
            EXPECT_EQ(review.nextDivision, next) << category << ' ' << points;
        });
    }
}

TEST_F(SeasonNewsTest, TellsTheSamePlaceAsTheRankingAmongEquals) {
    world.addTeam({.category = 2});
    // Points are equal. The club has level 70 and no races, the other team level 60 and 9 races.
    world.run(
        "UPDATE Team SET Category = 2, Points = 30, Level = 60 + 10 * Player, Races = 9 * (1 - Player)");
    run([&](Connection& db) { EXPECT_EQ(reviewSeason(db, club).place, 1); });
}

/// Who isn't signed by then is lost with the season. The desk keeps them.
TEST_F(SeasonNewsTest, HeadquartersAreRemindedOfWhomTheyWatch) {
    world.add("Juvenil", {{"Name", "Eva"}, {"Surname", "Mar"}, {"Age", 17}, {"Contratado", 0}});
    world.add("Cartera", {{"CodigoCiclista", 7}, {"Nombre", "A. Sol"}});
    run([&](Connection& db) {
        EXPECT_EQ(endingsOf(db).found + endingsOf(db).shortlist, QStringList());
        // The rows stay the same. The front end kept in the database decides whether they are
        // told.
        setFrontEnd(db, FrontEnd::hub);
        EXPECT_EQ(endingsOf(db).found + endingsOf(db).shortlist, QStringList({"Eva Mar", "A. Sol"}));
    });
}

TEST_F(SeasonNewsTest, TheInboxNamesWhoComesAndGoes) {
    const int other = world.addTeam({.riders = 20});
    // Sol has three seasons left, so the message must not name this rider. Paz is in the last one
    // and leaves, while Gil comes with a contract that starts in season 2.
    world.addRider({.team = club, .seasons = 3, .surname = "Sol"});
    world.addRider({.team = club, .seasons = 1, .surname = "Paz"});
    const int signedRider = world.addRider({.team = other, .surname = "Gil"});
    world.add("RiderFutureContract",
              {{"RiderCode", signedRider}, {"NewTeam", club}, {"StartSeason", 2}, {"Seasons", 2}});
    world.add("Juvenil", {{"Name", "Eva"}, {"Surname", "Mar"}, {"Age", 22}, {"Contratado", 1}});
    run([&](Connection& db) {
        EXPECT_EQ(endingsOf(db).youths, QStringList("Eva Mar"));
        turnSeason(db, day(72));
        changeTeams(db, day(72));
    });
    // valor2 names who leaves, valor3 the youth and valor4 who joins.
    EXPECT_EQ(
        world.text("SELECT Sender || valor1 || '|' || valor2 || '|' || valor3 || '|' || valor4 FROM Mensajes"
                   " WHERE TitleStringCode = 'msgTMovimientosCiclistas'"),
        "Manager |Ana Paz|Eva Mar|Ana Gil");
    EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes WHERE TitleStringCode = 'msgTSeasonReview'"), 1);
}

TEST_F(SeasonNewsTest, ASponsorWhoLeavesWithTheSeasonIsAnnounced) {
    world.add("Sponsors", {{"SponsorCode", 3},
                           {"Nombre", "Bank"},
                           {"Seleccionado", 1},
                           {"ApareceComoPatrocinador", 2},
                           {"DiaFinContrato", 0}});
    world.add("Mensajes", {{"TitleStringCode", "msgTLesiones"}, {"Date", "60/1"}});
    run([&](Connection& db) {
        for (const CareerChange::Step& step : seasonSteps.mid(0, 5)) step.work(db, day(72));
    });
    // The day after day 72 is the first of season 2, hence 1/2.
    EXPECT_EQ(world.text("SELECT group_concat(TitleStringCode || ' ' || Date || ' ' || valor1) FROM Mensajes"
                         " WHERE TitleStringCode IN ('msgTFinContratoPatrocinador', 'msgTLesiones')"),
              "msgTFinContratoPatrocinador 1/2 Bank");
}

TEST_F(SeasonNewsTest, NoMessageTellsThatEverybodyStays) {
    const auto messages = [&] { return world.value("SELECT count(*) FROM Mensajes"); };
    // With nobody to name, nothing is written. One filled field is enough for a message.
    run([&](Connection& db) { tellSquadChanges(db, day(72), {}); });
    EXPECT_EQ(messages(), 0);
    run([&](Connection& db) { tellSquadChanges(db, day(72), {.youths = "Eva Mar"}); });
    EXPECT_EQ(messages(), 1);
}

}  // namespace
