/*
 * Gathers what the season brought into one value for its last page. Standing and course come from
 * their own helpers, while money and the best rider are queried here. The finest day arrives as
 * codes, which `remember` turns into names, a portrait and a type of stage.
 */
#include "year_review.h"

#include "finance_ledger.h"
#include "podium.h"
#include "race_calendar.h"
#include "season_course.h"
#include "season_news.h"
#include "short_name.h"
#include "sqlite_control.h"

namespace {

RememberedDay remember(Desk& desk, Connection& connection, const FinestDay& finest) {
    // The default has day 0 too, by which the page can tell that there is nothing to remember.
    if (!finest.day) return {};
    const FullRaceItem race = findRace(connection, finest.raceCode);
    const RiderItem rider = desk.sqLite->GetOneRiderData(desk.db(), finest.riderCode, false);
    // `hasJersey` needs `isRace`, first place and more than one stage together, so a race of one
    // day never sets it.
    return {.day = finest.day,
            .race = race.Name,
            .country = race.Country,
            .stageType = StageType::of(race.StageProfiles, finest.stage),
            .place = finest.place,
            .hasJersey = finest.isRace && finest.place == 1 && race.Stages > 1,
            .rider = shortName(rider),
            .portrait = desk.portraitOf(finest.riderCode)};
}

}  // namespace

YearReview reviewYear(Desk& desk) {
    Connection connection(desk.db());
    const int team = desk.UserData.TeamCode;
    // Only accounts numbered below the balance are added up; the balance itself would distort the
    // sum.
    const int earned =
        connection
            .value("SELECT sum(Temporada) FROM Finanzas WHERE Indice < ?", static_cast<int>(Account::balance))
            .toInt();
    const SeasonReview season = reviewSeason(connection, team);
    const SeasonCourse course = courseOfSeason(connection, desk.season(), team);
    // `earned` is left empty when the sum is 0, and gets a plus sign in front only above 0. A loss
    // is marked by `hasLost`.
    YearReview review{
        .place = season.place,
        .teams = connection.value("SELECT count(*) FROM Team WHERE Category IN (1, 2)").toInt(),
        .nextDivision = season.nextDivision,
        .places = course.places,
        .wins = course.wins,
        .raceWins = season.raceWins,
        .stageWins = season.stageWins,
        .balance = desk.money(),
        .earned = earned ? (earned > 0 ? "+" : "") + desk.salaries.ParseMoney(earned) : QString(),
        .hasLost = earned < 0,
        .finest = remember(desk, connection, course.finest)};
    // An order can't be bound as a parameter, so the ranking is joined into the text, while the
    // team is bound.
    Statement best = connection.query(
        "SELECT RiderCode, Points, RaceWins, StageWins FROM Rider WHERE TeamCode = ?"
        " ORDER BY " +
            QString(riderRanking) + " LIMIT 1",
        team);
    // A team without riders gives no row, and the fields of the best rider keep their empty texts
    // and zeros.
    if (best.next()) {
        const RiderItem rider = desk.sqLite->GetOneRiderData(desk.db(), best.integer(0), false);
        review.bestName = rider.Name + ' ' + rider.Surname;
        review.bestPoints = best.integer(1);
        review.bestRaceWins = best.integer(2);
        review.bestStageWins = best.integer(3);
        review.bestFigure = pictureOf(*desk.sqLite, rider, InHand::cup);
    }
    return review;
}

#include "moc_year_review.cpp"
