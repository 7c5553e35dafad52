/*
 * Riders' condition and skills change here as days pass. Training camps and race stages both raise
 * skills through `train`, which works out the gains, stores them and returns them. A camp lives as
 * one row in `StageEnCurso` whose remaining days are counted down; only its last day trains the
 * riders, frees them and writes the message. Condition goes another way, by updates straight on
 * `Rider`, with a further one for those in the player's races. Races find their riders by Status 1
 * and the race code in `StatusType`, so those marks must still be set when these steps run.
 */
#include "rider_days.h"

#include "career_change.h"
#include "milestone_counters.h"
#include "numbers.h"
#include "random.h"
#include "skill_improvement.h"
#include "staff_at_race.h"
#include "training.h"

namespace {

/// What a stage (type 1 to 5) trains, as types of `Training`.
constexpr std::array<std::array<int, 3>, 5> trainedByStage = {{
    {1, 3, 6},  // medium mountains
    {1, 2, 3},  // high mountains
    {4, 6, 8},  // cobbles
    {5, 4, 7},  // flat
    {0, 0, 9},  // time trial
}};
// Counted from 1 like the types, so it means the flat row. It stands in for a type outside the
// table.
constexpr int unknownStage = 4;

constexpr float baseValueOfRace = 0.07F;
constexpr float baseValueOfCamp = 0.1F;

std::array<int, 3> skillsTrainedIn(const FullRaceItem& race, int stage) {
    // Types begin at 1 and rows at 0. A type of 0 or 6 would read outside the table, so it becomes
    // 4 and gives row 3, {5, 4, 7}.
    const int type = StageType::of(race.StageProfiles, stage);
    const bool isKnown = type >= 1 && type <= static_cast<int>(trainedByStage.size());
    return trainedByStage[(isKnown ? type : unknownStage) - 1];
}

/// What a trainer adds at a camp. Where specialities count, his own one helps at camps of its kind.
float helpAtCamp(Connection& connection, const CurrentStageItem& camp, bool specialityCounts) {
    // The sum is in percent and becomes a factor on each gain. With a rating of 70 and a
    // speciality grade of 4, a specialist gives (30 + 70 + 2.5 * 4) / 100 = 1.1, and the same
    // trainer at another kind of camp 1.0.
    constexpr double perGrade = 2.5;
    constexpr double withoutTrainer = 30;
    Statement trainer =
        connection.query("SELECT Media, Spec, SpecAbility FROM Trainer WHERE TrainerCode = ? AND Jugador = 1",
                         camp.Entrenador);
    // Without a trainer of the player's the camp still works, at a factor of 0.3.
    if (!trainer.next()) return withoutTrainer / 100;
    const bool isSpecialist = specialityCounts && trainer.integer(1) == camp.Tipo;
    return static_cast<float>(
        (withoutTrainer + trainer.real(0) + (isSpecialist ? perGrade * trainer.real(2) : 0)) / 100);
}

/// 0 if he doesn't work for the player.
int ratingOfTrainer(Connection& connection, int code) {
    return connection.value("SELECT Media FROM Trainer WHERE TrainerCode = ? AND Jugador = 1", code).toInt();
}

/// Recovery that comes with what the club has sent to a race.
int careInRace(Connection& connection, int raceCode) {
    // One physio counts even if several are at the race: the one with the highest code, as only
    // the first row is read.
    Statement physio = connection.query(
        "SELECT Media FROM Physio WHERE Jugador = 1 AND StatusType = ? ORDER BY PhysioCode DESC", raceCode);
    const int care = physio.next() ? wholePhysioAtRace(static_cast<float>(physio.real(0))) : 0;
    // The fleet is chosen the same way, by the highest code. With neither physio nor fleet the sum
    // is 0, and the riders are left with their basic recovery.
    const int fleet =
        connection.value("SELECT Contract FROM Fleet WHERE StatusType = ? ORDER BY FleetCode DESC", raceCode)
            .toInt();
    return care + fleet;
}

QList<RiderItem> playersRidersIn(Connection& connection, int team, int raceCode) {
    QList<RiderItem> riders;
    // Status 1 together with the race code in `StatusType` marks a rider as being in this very
    // race.
    readRiders(connection.query(selectRiders + " WHERE TeamCode = ? AND Rider.Status = 1 AND StatusType = ?",
                                team, raceCode),
               riders);
    return riders;
}

/// Raises three skills of a rider over some days and gives by how much each.
std::array<double, 3> train(Connection& connection, const RiderItem& rider, const std::array<int, 3>& skills,
                            float baseValue, int days, float trainer) {
    // All gains start from the values in `rider`, which stays as it was read. Callers can
    // therefore still report the old values afterwards, but must read the rider again to see the
    // new ones.
    const Training rules;
    std::array<double, 3> gains{};
    SkillGains raised{};
    for (size_t i = 0; i < skills.size(); ++i) {
        const auto [value, potential, fraction] = rules.ReturnAbilitie(skills[i], rider);
        // `StageTrain` gets the speciality counted from 0, while riders store it from 1.
        const float gain =
            rules.StageTrain(rider.Spec - 1, skills[i], value, potential, baseValue, rider.Age, days);
        // Rounded before it is both stored and returned, so the gain that the player reads is the
        // one that was applied.
        gains[i] = Numbers::roundHalfEven(possibleGain(value, trainer * gain), 2);
        // Added rather than assigned, because a skill may come twice: a time trial trains {0, 0,
        // 9}, and skill 0 gets both gains.
        raised[skills[i]] += gains[i];
    }
    // All three skills are stored in one go, and a rider who gained nothing causes no write.
    if (raised != SkillGains{}) raiseSkills(connection, rider, raised);
    return gains;
}

/// What the player reads after a camp, with an entry for each rider: names, codes, the skills with their
/// values (before the camp, at headquarters after it), their potentials, and the gains.
struct CampReport {
    // Decides whether `add` tells the values before or after the camp, so it must be set before
    // the first rider is added.
    bool isAtHub = false;
    QStringList names, codes, skills, potentials, gains;

    // Expects the rider as read before the training, since the gain is added here. With a value of
    // 70.5 and a gain of 0.25, headquarters is told 70.75 and the other front end 70.5.
    void add(const RiderItem& rider, const std::array<int, 3>& trained, const std::array<double, 3>& gained) {
        QStringList values;
        QStringList possible;
        QStringList gain;
        for (size_t i = 0; i < trained.size(); ++i) {
            const auto [value, potential, fraction] = Training().ReturnAbilitie(trained[i], rider);
            const auto told = static_cast<float>(value + (isAtHub ? gained[i] : 0));
            // Skills count from 1 in the message, which undoes the subtraction in `endCamp`: skill
            // 2 at 70.5 becomes "3:70.5".
            values.append(QString::number(trained[i] + 1) + ':' + Numbers::shortest(told));
            possible.append(Numbers::shortest(potential));
            gain.append(Numbers::shortest(gained[i]));
        }
        // Every call appends one entry to all five lists, so the same position means the same
        // rider in each of them.
        names.append(' ' + rider.Surname);
        codes.append(QString::number(rider.RiderCode));
        skills.append(values.join(';'));
        potentials.append(possible.join(';'));
        gains.append(gain.join(';'));
    }
    QStringList values() const {
        // Semicolons part the three skills of a rider, exclamation marks the riders; only the
        // names are parted by semicolons themselves. The order of the five texts belongs to the
        // message body.
        return {names.join("; "), codes.join("! "), skills.join("! "), potentials.join("! "),
                gains.join("! ")};
    }
};

// Trains everybody for the whole camp at once, then reports and removes it. The row in
// `StageEnCurso` goes last, after all that is needed from it has been used.
void endCamp(Connection& connection, const CurrentStageItem& camp, const CareerDay& today, bool isAtHub) {
    const float trainer = helpAtCamp(connection, camp, isAtHub);
    const StageItem place = campPlace(connection, camp.CodigoStage);
    // Places store their skills from 1, `train` takes them from 0.
    const std::array trained = {place.Atributo1 - 1, place.Atributo2 - 1, place.Atributo3 - 1};
    CampReport report{.isAtHub = isAtHub};
    for (const int code : decodeList(camp.Ciclistas)) {
        const RiderItem rider = findRider(connection, code);
        // A code that no longer leads to a rider is passed over, so he appears neither in the
        // training nor in the report.
        if (rider.RiderCode == 0) continue;
        // The length is the difference of the two days: a camp from day 10 to day 15 trains for 5.
        report.add(rider, trained,
                   train(connection, rider, trained, baseValueOfCamp, camp.DiaFin - camp.DiaInicio, trainer));
        // Frees the rider for other tasks, whether or not he gained anything.
        connection.run("UPDATE Rider SET Status = 0, StatusType = 0, StatusDays = 0 WHERE RiderCode = ?",
                       code);
    }
    // Stays empty if the camp has no trainer of the player's or he has no first name; a word key
    // then signs the message instead.
    const QString sender =
        connection
            .value("SELECT Apellido FROM Trainer WHERE TrainerCode = ? AND Jugador = 1 AND Nombre <> ''",
                   camp.Entrenador)
            .toText();
    postMessage(connection, {.title = "msgTFinStage",
                             .body = "msgCFinStage",
                             .sender = sender.isEmpty() ? "txtTrainer" : sender,
                             .day = today.day + 1,
                             .season = today.season,
                             .values = report.values()});
    connection.run("DELETE FROM StageEnCurso WHERE CodigoStage = ?", camp.CodigoStage);
    countMilestone(connection, Milestone::campHeld, 1);
}

// Has to run once for each day, since every call takes one off. A camp with 3 days left goes to 2,
// then to 1, and ends with the third call.
void passCampDay(Connection& connection, const CareerDay& today, bool isAtHub) {
    const CurrentStageItem camp = runningCamp(connection);
    // No camp is running.
    if (camp.CodigoStage < 1) return;
    if (camp.NumeroDias <= 1) return endCamp(connection, camp, today, isAtHub);
    connection.run("UPDATE StageEnCurso SET NumeroDias = NumeroDias - 1 WHERE CodigoStage = ?",
                   camp.CodigoStage);
}

}  // namespace

void UpdateStage(Connection& connection, const CareerDay& today) { passCampDay(connection, today, false); }
void ActualizarStages(Connection& connection, const CareerDay& today) {
    passCampDay(connection, today, true);
}

// "OR FAIL" spares SQLite from keeping all pages for undoing one statement: a failure undoes the whole step.

void UpdateCondition(Connection& connection, const CareerDay&) {
    // Riders in a race move by their distance from 70, so 40 becomes 70 and 80 becomes 90. The
    // others gain at least 70: with a recovery of 75 and a best free physio of 80 it is 70 + 15 +
    // 8 = 93. Without a free physio his part is 0. Whoever is at 100 already is left out, which
    // saves writes.
    connection.run(
        "UPDATE OR FAIL Rider SET Condition = min(100, Condition + iif(Status = 1, abs(70 - Condition),"
        "  70 + 0.2 * Recuperacion + 0.1 *"
        "  (SELECT coalesce(max(Media), 0) FROM Physio WHERE Jugador = 1 AND Physio.Status = 0)))"
        " FROM RiderStats WHERE RiderStats.RiderCode = Rider.RiderCode AND Condition <> 100");
}

// One statement serves everybody in a race. The player's riders get 60 plus the care that the club
// has sent; all other teams share one random number, drawn anew for each race.
void UpdateConditionInRace(Connection& connection, const CareerDay& today) {
    constexpr int ownRecovery = 60;
    Statement recover = connection.prepare(
        "UPDATE OR FAIL Rider SET Condition = min(100, Condition + iif(TeamCode = ?, ?, ?))"
        " WHERE Status = 1 AND StatusType = ?");
    for (const FullRaceItem& race : playersRacesOn(connection, today.day)) {
        // The values follow the question marks: the team, its recovery, that of the others, the
        // race.
        recover.run(today.team, ownRecovery + careInRace(connection, race.RaceCode),
                    Random::source().between(62, 75), race.RaceCode);
    }
}

// Trains for one day with the lower base value of races, using the skills that suit the profile of
// the stage ridden.
void TrainInRace(Connection& connection, const CareerDay& today) {
    for (const RaceTrainItem& ridden : stagesOfTeam(connection, today.team, today.day)) {
        const FullRaceItem race = findRace(connection, ridden.RaceCode);
        if (race.RaceCode == 0) return;
        constexpr float withoutCoach = 0.4F;
        const int rating = ratingOfTrainer(connection, ridden.Trainer);
        // A rating of 0 means that no trainer of the player's is there. The factor then stays at
        // 0.4; otherwise `coachAtRace` scales it.
        const float trainer = withoutCoach * (rating ? coachAtRace(rating) : 1);
        for (const RiderItem& rider : playersRidersIn(connection, today.team, race.RaceCode)) {
            train(connection, rider, skillsTrainedIn(race, ridden.Stage), baseValueOfRace, 1, trainer);
        }
    }
}
