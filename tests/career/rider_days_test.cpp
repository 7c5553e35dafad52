/*
 * Checks what a day does to riders: how they recover at home and in races, what racing teaches
 * them, and how a training camp ends. Helpers put a rider into a race by his status and the race's
 * code, or set up a camp with its riders and trainer. Each test then runs one step for a day and
 * reads condition, skills or messages. Where luck plays a part, scripted draws fix it or the test
 * compares only what holds for any draw.
 */
#include "rider_days.h"

#include "night_case.h"
#include "random.h"

namespace {

constexpr int racing = 1;

class RiderDaysTest : public NightCase {
protected:
    int addRacer(int team, int race, double condition) {
        const int rider = world.addRider({.team = team, .status = racing});
        // The race's code in `StatusType` ties the rider to it, and physios and vehicles are sent
        // to a race in the same way.
        world.run(QString("UPDATE Rider SET StatusType = %1, Condition = %2 WHERE RiderCode = %3")
                      .arg(race)
                      .arg(condition)
                      .arg(rider));
        return rider;
    }
    /// Of seven days, for `Contra`, `Llano` and `Sprint`.
    void addCamp(int daysLeft, const QString& riders, int trainer = 0) {
        // The three numbers are the codes of the skills, and their order is also that of the gains
        // in the report.
        const int place = world.add("Stage", {{"Atributo1", 1}, {"Atributo2", 5}, {"Atributo3", 6}});
        world.add("StageEnCurso", {{"CodigoStage", place},
                                   {"NumeroDias", daysLeft},
                                   {"DiaInicio", 5},
                                   {"DiaFin", 12},
                                   {"Entrenador", trainer},
                                   {"Ciclistas", riders}});
    }
    double skill(const QString& column, int rider) {
        return world.real("SELECT " + column +
                          " FROM RiderStats WHERE RiderCode = " + QString::number(rider));
    }
};

TEST_F(RiderDaysTest, RidersRecoverOvernight) {
    const int tired = addRacer(club, 9, 50);
    const int fresh = addRacer(club, 9, 90);
    const int resting = world.addRider({.team = club, .skill = 50});
    world.run(QString("UPDATE Rider SET Condition = 5 WHERE RiderCode = %1").arg(resting));
    world.add("Physio", {{"Jugador", 1}, {"Media", 60}});
    // The better physio is away at a race, so the one of 60 must count for those at home. With 90
    // the resting rider would reach 94 and not 91.
    world.add("Physio", {{"Jugador", 1}, {"Media", 90}, {"Status", racing}});
    run([&](Connection& db) { UpdateCondition(db, day(10)); });
    // In a race the night brings 20. The fresh rider would come to 110 and is held at 100.
    EXPECT_EQ(condition(tired), 70);
    EXPECT_EQ(condition(fresh), 100);
    EXPECT_EQ(condition(resting), 5 + 70 + 0.2 * 50 + 0.1 * 60);
}

/// Each race has its own physio and vehicles, if the club has sent any.
TEST_F(RiderDaysTest, InAPlayersRaceEverybodyRecoversFurther) {
    const int other = world.addTeam({});
    const int cared = world.addRace({.stages = 5, .startDate = 9, .state = 5});
    const int plain = world.addRace({.stages = 5, .startDate = 9, .state = 5});
    // State 4 sets this race apart from the two in state 5, and its riders must not be touched by
    // the step.
    const int foreign = world.addRace({.stages = 5, .startDate = 9, .state = 4});
    world.add("Physio", {{"Jugador", 1}, {"Media", 79}, {"Status", racing}, {"StatusType", cared}});
    world.add("Fleet", {{"Contract", 3}, {"Status", racing}, {"StatusType", cared}});
    const int ours = addRacer(club, cared, 10);
    const int alone = addRacer(club, plain, 10);
    const int rival = addRacer(other, cared, 10);
    const int elsewhere = addRacer(other, foreign, 10);
    const int full = addRacer(club, plain, 90);
    ScriptedRandom chance({64, 70});
    const RandomScope scope(chance);
    run([&](Connection& db) { UpdateConditionInRace(db, day(10)); });
    // The physio adds a tenth of his 79 without the fraction, so 7, and the fleet of contract 3
    // adds 3.
    EXPECT_EQ(condition(ours), 10 + 60 + 7 + 3);
    // The club's physio and vehicles are at the other race, so only the 60 remains.
    EXPECT_EQ(condition(alone), 70);
    // A rival gets the drawn 64 and no share of the club's staff, though he rides in the same
    // race.
    EXPECT_EQ(condition(rival), 74);
    EXPECT_EQ(condition(elsewhere), 10);
    EXPECT_EQ(condition(full), 100);
}

TEST_F(RiderDaysTest, RacingTrainsWhatTheStageAsksFor) {
    const int race = world.addRace({.stages = 3, .startDate = 9});
    // One character for each stage. Day 10 of a race that began on day 9 is the second stage, so
    // '5' counts.
    world.run("UPDATE Races SET StageProfiles = '452'");
    world.add("RaceRegister", {{"TeamCode", club}, {"RaceCode", race}, {"Season", 1}});
    const int rider = addRacer(club, race, 50);
    const int atHome = world.addRider({.team = club});
    ScriptedRandom noLuck({0, 0, 0});
    const RandomScope scope(noLuck);
    run([&](Connection& db) { TrainInRace(db, day(10)); });  // the second stage, a time trial
    // The stage trains time trials most and recovery a little, and the sprint not at all.
    EXPECT_GT(skill("Contra", rider), skill("Recuperacion", rider));
    EXPECT_GT(skill("Recuperacion", rider), 70);
    EXPECT_EQ(skill("Sprint", rider), 70);
    EXPECT_EQ(skill("Contra", atHome), 70);
    // The average has to follow the skills on the same day.
    EXPECT_GT(world.real(QString("SELECT Average FROM Rider WHERE RiderCode = %1").arg(rider)), 70);
}

/// The page on which he is chosen says "× 3" of a coach of 90.
TEST_F(RiderDaysTest, AGoodCoachTeachesThreeTimesAsMuchInARace) {
    // The gain without a coach is 0.02; a rating of 50 doubles it and 90 makes it three times as
    // much.
    for (const auto& [rating, gain] : {std::pair(0, 0.02), {50, 0.04}, {90, 0.06}}) {
        const int race = world.addRace({.startDate = 10});
        const int coach = world.add("Trainer", {{"Media", rating}, {"Jugador", rating > 0}});
        world.add("RaceRegister",
                  {{"TeamCode", club}, {"RaceCode", race}, {"Season", 1}, {"TrainerCode", coach}});
        const int rider = addRacer(club, race, 50);
        world.run(QString("UPDATE Rider SET Age = 18 WHERE RiderCode = %1").arg(rider));
        // The same draws in each round leave the coach as the only difference.
        ScriptedRandom luck({4, 4, 4});
        const RandomScope scope(luck);
        run([&](Connection& db) { TrainInRace(db, day(10)); });
        EXPECT_NEAR(skill("Sprint", rider) - 70, gain, 1e-4) << rating;
        // Trainers of earlier rounds stay, so the gain has to come from the coach who is entered
        // for the race.
        world.run("DELETE FROM Races; DELETE FROM RaceRegister; DELETE FROM Rider");
    }
}

TEST_F(RiderDaysTest, ACampEndsWithBetterRidersAndAReport) {
    const int rider = world.addRider({.team = club, .status = 2, .surname = "Soler"});
    const int trainer =
        world.add("Trainer", {{"Nombre", "Eva"}, {"Apellido", "Prat"}, {"Media", 70}, {"Jugador", 1}});
    const int gone = 999;  // left the game in the meantime
    // The camp has two days left, and its list still holds the code of a rider who no longer
    // exists. The end must pass over him and report the other.
    addCamp(2, QString("%1!%2").arg(rider).arg(gone), trainer);
    const auto pass = [&] { run([&](Connection& db) { UpdateStage(db, day(11)); }); };
    pass();
    EXPECT_EQ(world.value("SELECT NumeroDias FROM StageEnCurso"), 1);
    // Nothing is gained on the way: skills change only when the last day is over.
    EXPECT_EQ(skill("Contra", rider), 70);
    pass();
    EXPECT_EQ(world.value("SELECT count(*) FROM StageEnCurso"), 0);
    EXPECT_EQ(world.value("SELECT Status FROM Rider"), 0);
    // Date and names are joined without a separator here, so the blank before the surname is part
    // of the stored text.
    EXPECT_EQ(world.text("SELECT TitleStringCode || ' ' || Sender || ' ' || Date || valor1 FROM Mensajes"),
              "msgTFinStage Prat 12/1 Soler");
    EXPECT_EQ(world.text("SELECT valor2 || ' ' || valor3 || ' ' || valor4 FROM Mensajes"),
              QString("%1 1:70;5:70;6:70 70;70;70").arg(rider));
    const QStringList gains = world.text("SELECT valor5 FROM Mensajes").split(';');
    // The first gain belongs to the first skill of the camp. Added to the 70 that he came with, it
    // must give the skill that is now stored.
    EXPECT_NEAR(70 + gains[0].toDouble(), skill("Contra", rider), 1e-4);
    EXPECT_NE(gains, QStringList({"0", "0", "0"})) << "a single skill can have had no luck";
    pass();  // no camp
}

TEST_F(RiderDaysTest, ACampTellsWhatTheBestCouldStillGain) {
    const int rider = world.addRider({.team = club, .skill = 99.98, .status = 2});
    addCamp(1, QString::number(rider));
    run([&](Connection& db) { UpdateStage(db, day(11)); });
    const QStringList gains = world.text("SELECT valor5 FROM Mensajes").split(';');
    // The report gives what was really gained: from 99.98 only 0.02 is left up to 100, whatever
    // the training was worth.
    EXPECT_EQ(gains.last(), "0.02");
    EXPECT_EQ(skill("Sprint", rider), 100);
}

}  // namespace
