/*
 * Stores who rides in a race and answers who is registered. Entering takes two steps: a row in
 * RaceRegister is inserted first without a line-up, and storing the line-up later updates that row
 * and blocks its riders. One pair of helpers writes the SQL of those updates, fed with plain
 * numbers or with parameter names, so the text can run at once, join the deferred statements or go
 * back to the caller. The player's own entry is kept twice, as a row in RaceRegister and as Estado
 * in Races, and the queries read one or the other.
 */
#include "race_registration.h"

#include "log.h"
#include "number_list.h"

namespace {

const QString registrationsOfRace =
    " FROM RaceRegister WHERE RaceCode = ? AND Season = ? ORDER BY RegisterCode";

// A withdrawn entry keeps its row with Exterminated = 1, so the count has to leave it out.
const QString countOfPlayer =
    "SELECT count(*) FROM RaceRegister WHERE RaceCode = @param0 AND Exterminated = 0"
    " AND TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1)";

/// What a registration's statements name, each as a number, a quoted text or a parameter.
struct Terms {
    QString lineUp, fleet, trainer, mechanic, physio, team, season, race;
    QString racing;  ///< the riders' new status
    QStringList riders;
};

// An empty line-up is stored as "0", which ObtenerCorredoresCarrera has to recognise and skip.
QString lineUpOf(const RaceEntry& entry) { return entry.riders.isEmpty() ? "0" : encodeList(entry.riders); }

Terms numbersOf(const RaceEntry& entry) {
    const auto number = [](int value) { return QString::number(value); };
    QStringList riders;
    for (const int rider : entry.riders) riders.append(number(rider));
    // The line-up is the one text among these values that needs quotes in SQL;
    // RegisterInRaceParametric puts the bare text back.
    return {.lineUp = '\'' + lineUpOf(entry) + '\'',
            .fleet = number(entry.fleet),
            .trainer = number(entry.trainer),
            .mechanic = number(entry.mechanic),
            .physio = number(entry.physio),
            .team = number(entry.teamCode),
            .season = number(entry.season),
            .race = number(entry.raceCode),
            .racing = "1",
            .riders = riders};
}

// Changes an existing row only: without an earlier preRegister for the same team, season and race
// the update matches nothing and adds no entry.
QString storeLineUp(const Terms& terms) {
    return "UPDATE RaceRegister SET Riders = " + terms.lineUp + ", Fleet = " + terms.fleet +
           ", TrainerCode = " + terms.trainer + ", MechanicCode = " + terms.mechanic +
           ", PhysioCode = " + terms.physio + " WHERE TeamCode = " + terms.team +
           " AND Season = " + terms.season + " AND RaceCode = " + terms.race + ';';
}

/// Keeps the riders busy for the length of the race. `condition` applies from three riders on.
QString blockRiders(const Terms& terms, const QString& condition = {}) {
    // Both end days count: a race from day 10 to day 12 gives 12 - 10 + 1 = 3 days.
    const QString block =
        "UPDATE Rider SET Status = " + terms.racing + ", StatusType = " + terms.race +
        ", StatusDays = (SELECT EndDate - StartDate + 1 FROM Races WHERE RaceCode = " + terms.race +
        ") WHERE RiderCode ";
    // Three or more riders share one statement, one or two get a statement each, and an empty
    // line-up gives no text at all.
    if (terms.riders.size() > 2) return block + "IN (" + terms.riders.join(" ,") + ')' + condition + "; ";
    QString each;
    for (const QString& rider : terms.riders) each += block + "= " + rider + ';';
    return each;
}

/// The state of the player's entry, 0 also when it can't be read.
int entryState(const QString& db, int raceCode) {
    // Stays 0 if the query fails, and 0 counts neither as entered nor as requested.
    int state = 0;
    attempt([&] {
        state = Connection(db).value("SELECT Estado FROM Races WHERE RaceCode = ?", raceCode).toInt();
    });
    return state;
}

}  // namespace

// Hands back the prepared statement, so that a caller with many teams can run it again without
// preparing it each time.
Statement preRegistration(Connection& connection) {
    return connection.prepare(
        "INSERT INTO RaceRegister (TeamCode, Category, Season, RaceCode, Status) VALUES (?, ?, ?, ?, 4)");
}

void preRegister(Connection& connection, int teamCode, int category, int season, int raceCode) {
    preRegistration(connection).run(teamCode, category, season, raceCode);
}

bool isPlayerRegistered(Connection& connection, int raceCode) {
    return connection.value(countOfPlayer, raceCode).toInt() != 0;
}

void renunciarACarrera(Connection& connection, int raceCode, int teamCode) {
    const int withdrawn = connection.run(
        "UPDATE RaceRegister SET Exterminated = 1 WHERE TeamCode = ? AND RaceCode = ?", teamCode, raceCode);
    // No changed row means that the team has no entry; throwing here leaves Estado in Races
    // untouched.
    if (withdrawn == 0) throw Failure(QString("Team %1 isn't in race %2").arg(teamCode).arg(raceCode));
    // isEntered and isEntryRequested are both false for 4, so EstoyInscrito and Inscrito deny the
    // entry from here on.
    constexpr int notTakingPart = 4;
    connection.run("UPDATE Races SET Estado = ? WHERE RaceCode = ?", notTakingPart, raceCode);
}

QList<int> teamsOfRace(Connection& connection, int raceCode, int season) {
    QList<int> teams;
    Statement rows = connection.query("SELECT TeamCode" + registrationsOfRace, raceCode, season);
    while (rows.next()) teams.append(rows.integer(0));
    return teams;
}

QList<RaceTrainItem> stagesOfTeam(Connection& connection, int teamCode, int day) {
    QList<RaceTrainItem> races;
    // Counts the stage back from the last day: with 5 stages and EndDate 20, day 18 gives 5 - (20
    // - 18) = 3. The numbered ?1 lets the day be passed once for its three places.
    Statement rows = connection.query(
        "SELECT Races.RaceCode, Stages - (EndDate - ?1), TrainerCode FROM Races"
        " JOIN RaceRegister ON RaceRegister.RaceCode = Races.RaceCode"
        " WHERE StartDate <= ?1 AND EndDate >= ?1 AND TeamCode = ?2",
        day, teamCode);
    while (rows.next()) {
        RaceTrainItem race;
        rows.into(race.RaceCode, race.Stage, race.Trainer);
        races.append(race);
    }
    return races;
}

QString registrationSql(const RaceEntry& entry) {
    const Terms terms = numbersOf(entry);
    return storeLineUp(terms) + blockRiders(terms);
}

bool RaceRegistration::PreRegisterInRace(const QString& db, int teamCode, int category, int season,
                                         int raceCode) {
    return attempt([&] {
        Connection connection(db);
        preRegister(connection, teamCode, category, season, raceCode);
    });
}

// The line-up and the riders' status are written in one transaction, so that a failure leaves
// neither. It is logged with the SQL and then thrown on as a Failure. The statements set values
// and add nothing to old ones, which is why the returned text gives the same result when it runs
// again.
QString RaceRegistration::RegisterInRace(const QString& db, const RaceEntry& entry) {
    const QString sql = registrationSql(entry);
    const auto failure =
        failureOf([&] { inTransaction(db, [&](Connection& connection) { connection.run(sql); }); });
    if (failure) {
        Log::error("Error: " + *failure + " en BBDD " + db + " y funcion: RegisterInRace---sql: " + sql);
        throw Failure(*failure);
    }
    return sql;
}

// Only queues the text for this database and returns it; nothing is stored until the deferred
// statements run.
QString RaceRegistration::RegisterInRace1(const QString& db, const RaceEntry& entry) {
    const Terms terms = numbersOf(entry);
    const QString sql = ' ' + storeLineUp(terms) + blockRiders(terms, " and Status<>1 ");
    SuperShitSQL.append({db, sql});
    return sql;
}

QStringList RaceRegistration::RegisterInRaceParametric(const RaceEntry& entry, int parameterIndex) {
    QStringList result(1);
    // Slot 0 of the result is kept for the text, and the place is worked out before the value is
    // appended. With parameterIndex 10, the first value finds one element in the list and gets 10
    // + 1 - 1, so @param10, the next @param11.
    const auto bound = [&](const QString& value) {
        const auto place = parameterIndex + result.size() - 1;
        result.append(value);
        return "@param" + QString::number(place);
    };
    Terms terms = numbersOf(entry);
    // A bound value needs no quotes; they would become part of the stored text.
    terms.lineUp = lineUpOf(entry);
    // The order here fixes the numbering: starting from 10, the line-up is @param10, the race
    // @param17, the status @param18 and the first rider @param19. A name that occurs in several
    // statements stands for the same value each time.
    for (QString* term : {&terms.lineUp, &terms.fleet, &terms.trainer, &terms.mechanic, &terms.physio,
                          &terms.team, &terms.season, &terms.race, &terms.racing}) {
        *term = bound(*term);
    }
    for (QString& rider : terms.riders) rider = bound(rider);
    result.first() = ' ' + storeLineUp(terms) + blockRiders(terms);
    return result;
}

QList<int> RaceRegistration::GetRegisteredTeams(const QString& db, int raceCode, int season) {
    QList<int> teams;
    attempt([&] {
        Connection connection(db);
        // Assigned only when complete, so a failure gives an empty list and not half of one.
        teams = teamsOfRace(connection, raceCode, season);
    });
    return teams;
}

// Joins the line-ups of the race's teams into one list, in the order of registration. Riders read
// before a failure stay in it.
QList<int> RaceRegistration::ObtenerCorredoresCarrera(const QString& db, int raceCode, int season) {
    QList<int> riders;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query("SELECT Riders" + registrationsOfRace, raceCode, season);
        while (rows.next()) {
            const QString lineUp = rows.text(0);
            if (lineUp != "0") riders.append(decodeList(lineUp));
        }
    });
    return riders;
}

// Goes by the rows of RaceRegister, unlike EstoyInscrito and Inscrito, which go by Estado in
// Races.
bool RaceRegistration::AmIRegistered(const QString& db, int raceCode) {
    return EjecutarScalarParametrizado(db, countOfPlayer, {QString::number(raceCode)}).toInt() != 0;
}

bool RaceRegistration::EstoyInscrito(const QString& db, int raceCode) {
    // Code 0 is answered without opening the database.
    return raceCode != 0 && isEntryRequested(entryState(db, raceCode));
}

bool RaceRegistration::Inscrito(const QString& db, int raceCode) {
    // State 1, a mere request, is enough for EstoyInscrito but not here.
    const int state = entryState(db, raceCode);
    return state == 2 || state == 5;
}

QList<RaceTrainItem> RaceRegistration::TodayRaces(const QString& db, int teamCode, int day) {
    QList<RaceTrainItem> races;
    attempt([&] {
        Connection connection(db);
        races = stagesOfTeam(connection, teamCode, day);
    });
    return races;
}
