/*
 * Shows the transfer market and what hangs on it: search, shortlist, other teams' riders, hiring
 * and youth scouting. careerOn prepares the data and the day, market and talk open the screens
 * that several samples share, and rowOf finds a row whose rider is scouted or not. The samples
 * then make the last few calls themselves and return the manager. Rows are looked up in the list
 * as it stands, so a list must be opened or searched before rowOf is asked.
 */
#include "sample_market.h"

#include "begun_career.h"
#include "day_phase.h"
#include "hiring_screen.h"
#include "portfolio_screen.h"
#include "sqlite_control.h"
#include "team_squad_screen.h"
#include "transfer_market_screen.h"
#include "youth_scouting_screen.h"

namespace {

Manager* careerOn(Engine& engine, int day) {
    const Career career(engine);
    // Codes with remainder 1 by three become scouted: 4 does, 5 and 6 do not. The second update
    // must follow the first, which rewrites every rider; it lifts codes such as 7, 67 and 127 to
    // 2. Satisfaction lies between 40 and 99, with 40 + 203 % 60 = 63 for rider 7, and contracts
    // of codes divisible by seven get status 1.
    Connection(career->db())
        .run(
            "UPDATE Rider SET Scouted = RiderCode % 3 % 2, Satisfaction = 40 + RiderCode * 29 % 60;"
            "UPDATE Rider SET Scouted = 2 WHERE RiderCode % 60 = 7;"
            "UPDATE RiderContract SET Status = RiderCode % 7 = 0;"
            "UPDATE Finanzas SET Temporada = 34 WHERE Indice = 17");
    career.goTo(day, DayPhase::racesOver);
    return career.manager();
}

TransferMarketScreen& market(Manager& manager) {
    auto& market = manager.screen<TransferMarketScreen>();
    market.OpenMarketPlace();
    return market;
}

/// The first rider of the list who is scouted or not, and whose card has this notice.
int rowOf(OtherRidersList& list, bool isScouted) {
    // The cast is unchecked, so riders() must really be a Rows<RiderRow>.
    const auto& rows = static_cast<Rows<RiderRow>*>(list.riders())->list();
    // Any level above 0 counts as scouted, so riders set to 1 and to 2 both match.
    const auto found = std::find_if(rows.begin(), rows.end(),
                                    [&](const RiderRow& row) { return (row.scouted > 0) == isScouted; });
    // Counts from 0. Without a match this is the size of the list, which is no row, so callers
    // need a list that holds such a rider.
    return static_cast<int>(found - rows.begin());
}

/// Talks with the first rider of the market who may join.
HiringScreen& talk(Manager& manager, int status = 0) {
    // Makes every rider alike before the market opens, so that whoever stands in the chosen row
    // can be talked to. The status fills the only placeholder, in the first statement.
    Connection(manager.db())
        .run("UPDATE Rider SET Scouted = 1, Status = ?; UPDATE RiderContract SET Seasons = 2, Status = 0",
             status);
    market(manager).OpenRiderFromSearch(2);
    auto& hiring = manager.screen<HiringScreen>();
    hiring.OpenHireRider();
    return hiring;
}

}  // namespace

QObject* sampleMarket(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    market(*manager);
    return manager;
}

QObject* sampleMarketCard(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    TransferMarketScreen& search = market(*manager);
    search.OpenRiderFromSearch(rowOf(search, true));
    return manager;
}

static QObject* unknownRider(Engine& engine, int day) {
    Manager* manager = careerOn(engine, day);
    TransferMarketScreen& search = market(*manager);
    search.OpenSearch();
    // Asked only after OpenSearch, so that the row belongs to the results now in the list.
    search.OpenRiderFromSearch(rowOf(search, false));
    return manager;
}

QObject* sampleMarketResults(Engine& engine) { return unknownRider(engine, 24); }
QObject* sampleMarketLastDays(Engine& engine) { return unknownRider(engine, 70); }

QObject* sampleMarketCountry(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    market(*manager).OpenCountryList();
    return manager;
}

QObject* sampleNobodyFound(Engine& engine) {
    Manager* manager = careerOn(engine, 55);
    TransferMarketScreen& search = market(*manager);
    // Both filters are set before the search runs; the sample counts on no rider without a team
    // reaching an average of 90.
    search.SelectStatus(MarketContract::WithoutTeam);
    search.minAverage()->set(90);
    search.OpenSearch();
    return manager;
}

QObject* sampleShortlist(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    auto& shortlist = manager->screen<PortfolioScreen>();
    shortlist.OpenPortfolio();
    shortlist.OpenRiderFromPortfolio(1);
    return manager;
}

QObject* sampleEmptyShortlist(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    // Takes back the scouting that careerOn wrote, before the shortlist is opened.
    Connection(manager->db()).run("UPDATE Rider SET Scouted = 0");
    manager->screen<PortfolioScreen>().OpenPortfolio();
    return manager;
}

QObject* sampleTeamSquad(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    auto& squad = manager->screen<TeamSquadScreen>();
    squad.OpenOtherSquad(3);
    // The row is looked up in the squad just opened, so OpenOtherSquad has to come first.
    squad.OpenSubOther(rowOf(squad, false));
    return manager;
}

QObject* sampleOtherRider(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    // This 24 is a window; that it equals the day above has no meaning.
    manager->ChangeWindow(24);
    manager->screen<OtherRiderScreen>().OpenTeamRider(true, 7, 1);
    return manager;
}

QObject* sampleScoutRider(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    Connection(manager->db()).run("UPDATE Rider SET Scouted = 0");
    manager->ChangeWindow(24);
    manager->screen<OtherRiderScreen>().OpenTeamRider(true, 7, 0);
    return manager;
}

QObject* sampleHiring(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    talk(*manager).CheckRaces(3);
    // The money changes while the talks are already open, so the manager has to load its finances
    // again.
    Connection(manager->db()).run("UPDATE Finanzas SET Temporada = 120000 WHERE Indice = 16");
    manager->LoadFinancesHome(true);
    return manager;
}

QObject* sampleHiringLater(Engine& engine) {
    constexpr int atCamp = 2;
    Manager* manager = careerOn(engine, 24);
    // The status goes to all riders, so the one in the chosen row has it too.
    talk(*manager, atCamp);
    return manager;
}

QObject* sampleHired(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    talk(*manager).MakeOffer();
    return manager;
}

QObject* sampleYouthScouting(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    auto& scouting = manager->screen<YouthScoutingScreen>();
    scouting.OpenScoutTween();
    scouting.GenerateYoungRiders();
    // One level for each of the first ten youths, in the order of scoutList, which must hold that
    // many. Places 4, 6, 8 and 9 get 0.
    constexpr std::array levels = {5, 3, 2, 2, 0, 4, 0, 3, 0, 0};
    for (int i = 0; i < 10; ++i) {
        Connection(manager->db())
            .run("UPDATE Juvenil SET Contratado = ? WHERE RiderCode = ?", levels[i],
                 scouting.scoutList[i].RiderCode);
    }
    // The levels went straight to the database, so the screen is filled again before a youth is
    // chosen.
    scouting.FillScouts();
    scouting.StartScout(scouting.scoutList[2].RiderCode);
    return manager;
}

QObject* sampleYouthSigning(Engine& engine) {
    // The cast holds because sampleYouthScouting returns its Manager as a QObject; it must change
    // if that sample returns something else.
    auto* manager = static_cast<Manager*>(sampleYouthScouting(engine));
    manager->screen<YouthScoutingScreen>().PurchaseScout(3);
    manager->screen<YouthScoutingScreen>().AskToSign();
    return manager;
}

QObject* sampleNoFinds(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    // GenerateYoungRiders is not called here, which is the difference from sampleYouthScouting.
    manager->screen<YouthScoutingScreen>().OpenScoutTween();
    return manager;
}
