/*
 * Writes the gains of a stage result straight to the database through statements prepared once per
 * result. A placing updates the rider, and a win his team too. For the player's riders it also
 * leaves a row in WaitingMorale and, after a win, books prize money and sponsors' tokens. UCITeam
 * adds the ridden stage or race once per team and pays the start money. All of it uses the
 * connection handed to the constructor, so it belongs to whatever transaction the caller has open
 * there.
 */
#include "result_ranking.h"

#include "finance_ledger.h"
#include "log.h"
#include "race_calendar.h"
#include "race_registration.h"
#include "random.h"
#include "rider_records.h"
#include "sponsor_money.h"
#include "team_store.h"

namespace {

enum class Place { first, topFive, other };

/// What a result does to the morale of the player's rider.
struct MoraleRule {
    int stages;  ///< of the race; 0: races of another length, and each single stage
    Place place;
    float changes[6];  ///< by the role in his contract, 1 to 6
};
// Rows for a fixed length come before those with 0 stages, which fit any race. Moving a 0 row up
// would make the rows behind it for the same place unreachable.
constexpr MoraleRule moraleRules[] = {
    {5, Place::first, {10, 3, 5, 5, 5, 5}},
    {5, Place::topFive, {5, 1, 3, 3, 3, 3}},
    {5, Place::other, {0, -3, -3, 0, 0, 0}},
    {grandTourStages, Place::first, {50, 20, 30, 30, 30, 30}},
    {grandTourStages, Place::topFive, {20, 5, 10, 10, 10, 10}},
    {grandTourStages, Place::other, {0, -10, 0, 0, 0, 0}},
    {0, Place::first, {1, 1, 1, 2, 2, 2}},
    {0, Place::topFive, {0.5F, 0.5F, 0.5F, 1, 1, 1}},
    {0, Place::other, {-0.5F, -0.1F, -0.1F, -0.5F, -0.5F, -0.5F}},
};

// A match is certain, as each place has a row with 0 stages. A single stage is looked up with 0
// and can match no other row: winning one gives 1 or 2 points, even inside a grand tour.
const MoraleRule& moraleRule(int stages, Place place) {
    return *std::find_if(std::begin(moraleRules), std::end(moraleRules), [&](const MoraleRule& rule) {
        return rule.place == place && (rule.stages == stages || rule.stages == 0);
    });
}

// Inserts through a SELECT on the contract, so a rider without one, or with a role outside 1 to 6,
// gets no row at all. That filter is also why ELSE can stand for role 6.
constexpr auto moraleSql =
    "INSERT INTO WaitingMorale SELECT RiderCode, CASE Role WHEN 1 THEN ?2 WHEN 2 THEN ?3 WHEN 3 THEN ?4"
    " WHEN 4 THEN ?5 WHEN 5 THEN ?6 ELSE ?7 END FROM RiderContract WHERE RiderCode = ?1 AND Role BETWEEN 1 "
    "AND 6";

struct SponsorPrize {
    const char* column;
    int tokenCode;
    int share;  ///< the sponsors pay one part in so many
};
constexpr SponsorPrize stagePrize = {"PrimaEtapa", 1, 2};
constexpr SponsorPrize racePrize = {"PrimaCarrera", 2, 1};
constexpr SponsorPrize grandTourPrize = {"PrimaGranVuelta", 3, 1};

/// In percent of what a sponsor pays for his place on the kit, and of the club's level; tokens that were
/// taken from this prize lower it.
QString termOf(const SponsorPrize& prize) {
    // The max works on each sponsor by itself: one whose tokens outweigh his prize adds 0 and
    // doesn't eat into what the others pay. With a prize of 5000 and tokens worth 20000 the term
    // is 0, not -15000.
    const QString term =
        "max(0, (%1 / 100.0) * (Nivel / 100.0)"
        " * CASE ApareceComoPatrocinador WHEN 1 THEN %2 WHEN 2 THEN %3 ELSE %4 END"
        " / 72.0 * TiempoContrato - %5 * CASE TokenDePrima WHEN %6 THEN Tokens ELSE 0 END)";
    // Each arg fills the lowest number still open, so the calls must keep the order of %1 to %6.
    return term.arg(prize.column)
        .arg(kitPlaceValues[0])
        .arg(kitPlaceValues[1])
        .arg(kitPlaceValues[2])
        .arg(tokenWorth)
        .arg(prize.tokenCode);
}

int moneyOf(Connection& connection, const SponsorPrize& prize) {
    constexpr auto noMoney = "Error al obtener las primas: ";
    int money = 0;
    const auto failure = failureOf([&] {
        // The \".0\" makes the division a real one, so half a prize isn't cut off sponsor by
        // sponsor.
        const QString sum = "SELECT sum((" + termOf(prize) + ") / " + QString::number(prize.share) +
                            ".0) FROM Sponsors WHERE Seleccionado = 1 AND " + prize.column + " <> 0";
        const SqlValue prizes = connection.value(sum);
        // In SQL a sum over no rows is NULL, not 0. That is the normal case of no sponsor with
        // this prize, so it is logged and the money stays 0.
        if (prizes.is<SqlValue::Null>()) return Log::write(QString(noMoney) + "no sponsor pays for this");
        money = prizes.toInt();
    });
    succeeded(failure, noMoney);
    return money;
}

/// Tokens that sponsors promised with a prize, whatever the race.
void giveTokens(Connection& connection, const SponsorPrize& prize) {
    // Takes the sponsors whose tokens are tied to this prize and whose prize column isn't 0.
    // Without any, coalesce turns the empty sum into 0.
    addTokens(connection, connection
                              .value("SELECT coalesce(sum(Tokens), 0) FROM Sponsors"
                                     " WHERE Seleccionado = 1 AND TokenDePrima = ? AND " +
                                         QString(prize.column) + " <> 0",
                                     prize.tokenCode)
                              .toInt());
}

/// Smaller races bring a smaller part.
int partFor(const FullRaceItem& race, int money) {
    // A sum of 100000 stays whole in category 1, becomes 50000 in category 2 and 25000 in category
    // 3.
    return race.Category == 2 ? money / 2 : race.Category == 3 ? money / 4 : money;
}

int raceMoney(Connection& connection, const FullRaceItem& race) {
    const bool isGrandTour = hasGrandTourCode(race.RaceCode);
    // Tokens are given in full, before the money is cut down by category.
    giveTokens(connection, isGrandTour ? grandTourPrize : racePrize);
    if (!isGrandTour) return partFor(race, moneyOf(connection, racePrize));
    const int money = moneyOf(connection, grandTourPrize);
    Log::write(QString::number(money));
    return money;
}

int stageMoney(Connection& connection, const FullRaceItem& race) {
    // Returns before the tokens too, so a race of one day brings neither money nor tokens for its
    // stage.
    if (race.StartDate == race.EndDate) {
        Log::write("Es carrera de un dia no se da premio por ganar etapa");
        return 0;
    }
    giveTokens(connection, stagePrize);
    return partFor(race, moneyOf(connection, stagePrize));
}

/// What a team gets for taking part, on average.
int startMoney(const FullRaceItem& race) {
    struct Row {
        int oneStage, grandTour, others;
    };
    static constexpr Row rows[] = {{5000, 40000, 15000}, {3500, 12000, 12000}, {2000, 8000, 8000}};
    const Row& row = rows[race.Category == 1 ? 0 : race.Category == 2 ? 1 : 2];
    // The number of stages picks the column and the category the row: a grand tour of category 1
    // gives 40000, a race of category 3 with four stages 8000.
    return race.Stages == 1 ? row.oneStage : race.Stages == grandTourStages ? row.grandTour : row.others;
}

/// Adds to the counters of a rider or a team.
Statement addition(Connection& connection, const QString& table, const QString& code) {
    // The numbering has to agree with `add`: ?1 is the code and ?2 to ?9 are the gains in the
    // order of the columns here.
    return connection.prepare("UPDATE " + table +
                              " SET Points = Points + ?2, Races = Races + ?3, Stages = Stages + ?4,"
                              " RaceWins = RaceWins + ?5, StageWins = StageWins + ?6,"
                              " MountainWins = MountainWins + ?7, PointWins = PointWins + ?8,"
                              " YoungWins = YoungWins + ?9 WHERE " +
                              code + " = ?1");
}

// Runs with all eight gains each time. Callers name the fields that grow, and the others add 0.
void add(Statement& addition, int code, const ResultsItem& gained) {
    addition.run(code, gained.Points, gained.Races, gained.Stages, gained.RaceWins, gained.StageWins,
                 gained.MountainWins, gained.PointWins, gained.YoungWins);
}

}  // namespace

// Holds a reference to the connection, which must outlive this object, but a copy of the race. The
// player's team is read once, before any result is written.
ResultRanking::ResultRanking(Connection& connection, const FullRaceItem& race)
    : connection_(connection),
      race_(race),
      playerTeam_(playerTeam(connection)),
      addToRider_(addition(connection, "Rider", "RiderCode")),
      addToTeam_(addition(connection, "Team", "TeamCode")),
      changeMorale_(connection.prepare(moraleSql)) {}

void ResultRanking::UCIPoints(int riderCode, int teamCode, int points, Award award) {
    // The comparisons become 1 or 0, so a plain place raises no jersey counter.
    const ResultsItem gained{
        .Points = points, .MountainWins = award == mountainJersey, .PointWins = award == pointsJersey};
    add(addToRider_, riderCode, gained);
    add(addToTeam_, teamCode, gained);
}

void ResultRanking::UCIStats(int riderCode, int teamCode, bool race, bool win) {
    // The rider gets the stage or race he rode, but his team gets just the win. UCITeam counts
    // what the team rode; doing it here would count a stage once for each of its riders.
    add(addToRider_, riderCode,
        {.Races = race, .Stages = !race, .RaceWins = race && win, .StageWins = !race && win});
    if (win) {
        add(addToTeam_, teamCode, {.RaceWins = race, .StageWins = !race});
        posicion_ = 1;
    }
    // Advanced for riders of all teams, before the others leave, or the places of the player's
    // riders would come out too low.
    const int place = posicion_++;
    if (teamCode != playerTeam_) return;

    if (race && place <= 3) ++podiums_;
    const Place kind = win ? Place::first : place >= 2 && place <= 5 ? Place::topFive : Place::other;
    // The race's length matters for the final placing alone; a stage passes 0 and takes the
    // general rows.
    const auto& changes = moraleRule(race ? race_.Stages : 0, kind).changes;
    changeMorale_.run(riderCode, changes[0], changes[1], changes[2], changes[3], changes[4], changes[5]);
    if (win) Premios(race);
}

void ResultRanking::Premios(bool race) {
    // The win of a race with fewer than two stages is paid as a race, so its stage brings nothing
    // more.
    if (!race && race_.Stages < 2) return;
    bookMoney(connection_, Account::racePrizes,
              race ? raceMoney(connection_, race_) : stageMoney(connection_, race_));
}

void ResultRanking::UCIYoung(int riderCode, int teamCode) {
    add(addToRider_, riderCode, {.YoungWins = 1});
    add(addToTeam_, teamCode, {.YoungWins = 1});
    // A rider with role 6 or without a contract matches no row, so nothing is inserted for him.
    connection_.run(
        "INSERT INTO WaitingMorale SELECT RiderCode, 1 FROM RiderContract"
        " WHERE RiderCode = ? AND Role BETWEEN 0 AND 5",
        riderCode);
}

void ResultRanking::UCITeam(bool race) {
    // `race` is bound as 1 or 0, so the last stage raises both counters and an earlier one just
    // Stages.
    connection_.run(
        "UPDATE Team SET Stages = Stages + 1, Races = Races + ?1 WHERE TeamCode IN"
        " (SELECT TeamCode FROM RaceRegister WHERE RaceCode = ?2 AND Exterminated = 0)",
        race, race_.RaceCode);
    if (!race || !isPlayerRegistered(connection_, race_.RaceCode)) return;
    const int average = startMoney(race_);
    // Books the average changed by up to 100 percent either way: 15000 with 20 gives 15000 + 3000
    // = 18000. The product is formed before the division, as 20 / 100 alone would be 0 in
    // integers.
    bookMoney(connection_, Account::startMoney,
              average + average * Random::source().between(-100, 100) / 100);
}
