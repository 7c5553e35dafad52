/*
 * Sends a scout on a journey and checks when he is back, how many youths he finds and how good
 * they are. The first test goes the whole way, from the blocked scout through ten nights to the
 * youths and the message in the inbox. The other two call GenerarOjeo directly, so no nights have
 * to pass.
 */
#include "scout_journey.h"

#include "night_case.h"
#include "random.h"
#include "staff_contracts.h"

namespace {

class ScoutJourneyTest : public NightCase {
protected:
    /// Adds the club's scout, sends him away, and gives his code.
    int send(const OjeoItem& journey, double rating, int speciality = 0, int ability = 0) {
        const int scout = world.add("Scout", {{"Name", "Eva"},
                                              {"Media", rating},
                                              {"Spec", speciality},
                                              {"SpecAbility", ability},
                                              {"Jugador", 1}});
        run([&](Connection& db) {
            blockStaff(db, StaffKind::scout, scout, scoutJourneyDays, 1, journeyText(journey));
        });
        return scout;
    }
    void night(int number) {
        // The journeys are looked at before the countdown. On the tenth night StatusDays is
        // therefore still 1 when ActualizarOjeos runs.
        run([&](Connection& db) {
            ActualizarOjeos(db, day(number));
            countDownStaff(db);
        });
    }
};

TEST_F(ScoutJourneyTest, AfterTenNightsTheScoutIsBackWithYouths) {
    send({.Categoria = 1, .Nacion = 34, .especialidad = 4}, 80);
    // Nights 10 to 18 are nine, so one day of the journey is left.
    for (int number = 10; number < 19; ++number) night(number);
    EXPECT_EQ(world.value("SELECT count(*) FROM Juvenil"), 0);
    EXPECT_EQ(world.value("SELECT StatusDays FROM Scout"), 1);

    night(19);
    EXPECT_EQ(
        world.value("SELECT count(*) FROM Juvenil INNER JOIN JuvenilStats USING (RiderCode) WHERE Spec = 4"
                    " AND Country = 34 AND Contratado = 0 AND Age BETWEEN 19 AND 21"),
        2);
    EXPECT_EQ(world.value("SELECT Status FROM Scout"), 0);
    EXPECT_EQ(world.text(
                  "SELECT TitleStringCode || ' ' || Sender || ' ' || Date || valor1 || valor2 FROM Mensajes"),
              "msgTFinOjeo Eva 20/1sub 23txtEscalador");

    night(20);  // he stays at home
    EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes"), 1);
}

TEST_F(ScoutJourneyTest, RareSpecialitiesAreFoundLessOften) {
    // The position is the speciality: 0 brings three youths, 7 only one.
    const std::array finds = {3, 2, 1, 1, 2, 2, 1, 1, 3, 3};
    for (int speciality = 0; speciality < static_cast<int>(finds.size()); ++speciality) {
        world.run("DELETE FROM Juvenil");
        run([&](Connection& db) {
            GenerarOjeo(db, {}, {.Categoria = 2, .Nacion = 34, .especialidad = speciality});
        });
        EXPECT_EQ(world.value("SELECT count(*) FROM Juvenil"), finds[speciality]) << speciality;
    }
}

TEST_F(ScoutJourneyTest, WhomHeKnowsBestHeFindsBetter) {
    const auto skillsOfFind = [&](int ownSpeciality) {
        // Each call starts from the same seed, so the scout's own speciality is all that differs
        // between the two finds.
        SeededRandom chance(3);
        const RandomScope scope(chance);
        ScoutItem scout;
        scout.Media = 80;
        scout.Spec = ownSpeciality;
        scout.SpecAbility = 5;
        world.run("DELETE FROM Juvenil; DELETE FROM JuvenilStats");
        run([&](Connection& db) {
            GenerarOjeo(db, scout, {.Categoria = 2, .Nacion = 34, .especialidad = 7});
        });
        return world.real("SELECT Sprint + Explosividad + AltaMontana FROM JuvenilStats");
    };
    // Speciality 7 brings a single youth, so the sum comes from one row. The scout's 5 is added to
    // each of the three skills: 15 more.
    EXPECT_EQ(skillsOfFind(7), skillsOfFind(4) + 3 * 5);
}

}  // namespace
