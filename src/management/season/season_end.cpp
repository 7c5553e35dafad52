/*
 * Puts the last question of a season together and carries out the answer. `ask` gathers the
 * review, the riders who leave and come and whatever else ends, tells the page and opens the
 * panel. From there `BeginSeason` starts the change of season, while `SeeContracts` leads to the
 * squad and sets a flag. The handler from `wake` sees that flag on the way back to window 0 and
 * asks again with fresh data.
 */
#include "season_end.h"

#include "day_change.h"
#include "home_notice.h"
#include "retirement.h"
#include "season_endings.h"
#include "sqlite_control.h"
#include "squad_screen.h"

namespace {

/// Those of the first list who aren't in the second one, the best first.
QList<RiderItem> without(const QList<RiderItem>& riders, const QList<RiderItem>& others) {
    QList<RiderItem> rest;
    for (const RiderItem& rider : riders) {
        const auto isSame = [&](const RiderItem& other) { return other.RiderCode == rider.RiderCode; };
        // Riders are matched by code alone, so differences in their other data between the two
        // lists don't matter.
        if (std::none_of(others.begin(), others.end(), isSame)) rest.append(rider);
    }
    sortRiders(rest, RiderSort::Average, true, 0);
    return rest;
}

/// Who waits in the reserve for the last time: he moves up now, or leaves.
QList<RiderItem> leavingReserve(const Desk& desk) {
    QList<RiderItem> riders;
    for (const RiderPortfolioItem& waiting : desk.sqLite->GetReserve(desk.db())) {
        const RiderItem rider = desk.sqLite->GetOneRiderData(desk.db(), waiting.RiderCode, false);
        // The shorter of contract and career decides: with 3 seasons of contract but 1 left at his
        // age he is in the list.
        if (std::min(rider.Contract.Seasons, seasonsLeft(rider.Age)) <= 1) riders.append(rider);
    }
    return riders;
}

}  // namespace

void SeasonEnd::wake() {
    connect(manager, &Desk::windowChanged, this, [this] {
        // The flag is taken back only at window 0. Other windows on the way leave it set, and a
        // later visit to window 0 doesn't ask again.
        if (manager->currentWindow == 0 && std::exchange(seesContracts_, false)) ask(true);
    });
}

void SeasonEnd::AskSeason() {
    if (!manager->screen<DayChange>().isHeldUp()) ask(false);
}

void SeasonEnd::ask(bool hasSeenYear) {
    hasSeenYear_ = hasSeenYear;
    manager->CheckSquadLockedOperations();
    year_ = reviewYear(*manager);
    const QList<RiderItem>& now = manager->squadList;
    const QList<RiderItem>& next = manager->nextSeasonSquadList;
    const auto rowsOf = [&](const QList<RiderItem>& riders) {
        QList<RiderRow> rows;
        for (const RiderItem& rider : riders) rows.append(RiderRow::of(*manager, rider));
        return rows;
    };
    // The reserve counts as present here, but not for those who arrive. A reserve rider in the
    // next squad is thus shown as arriving, and one who isn't in it as leaving.
    leaving_ = rowsOf(without(now + leavingReserve(*manager), next));
    arriving_ = rowsOf(without(next, now));
    nextSquad_ = static_cast<int>(std::min<qsizetype>(next.size(), squadLimit));  // the others wait
    isTooSmall_ = nextSeasonNotice(next.size()).has_value();

    Connection connection(manager->db());
    canAct_ = isTooSmall_ || !ridersToKeep(connection, manager->UserData.TeamCode).isEmpty();
    const SeasonEndings ended = endingsOf(connection);
    // The question can be asked more than once in a season, and the entries would pile up.
    endings_.clear();
    for (const auto& [icon, title, names] : {std::tuple{"child_care", "txtYouthSquad", ended.youths},
                                             {"travel_explore", "txtScouting", ended.found + ended.scouted},
                                             {"bookmark", "txtShortlist", ended.shortlist},
                                             {"engineering", "txtStaff", ended.staff},
                                             {"handshake", "txtSponsors", ended.sponsors}}) {
        if (!names.isEmpty()) endings_.append({icon, title, names.join(", ")});
    }
    // These entries appear in every season, unlike those above, which need at least one name. They
    // carry a word key in place of names.
    const bool isHub = frontEnd(connection) == FrontEnd::hub;
    if (isHub) {
        endings_.append({"pedal_bike", "txtVehiclesAndBikes", "txtContractsOver"});
    } else {
        endings_.append({"directions_bus", "txtVehicles", "txtBackToFirstLevel"});
        endings_.append({"pedal_bike", "txtBikes", "txtContractsOver"});
    }
    // All that the page reads here is announced by this one signal, so it comes after the last
    // value is set and before the panel opens.
    emit asked();
    question_.open();
}

void SeasonEnd::BeginSeason() {
    // Without an open question the call does nothing, so the season can't change unasked.
    if (!question_.isOpen()) return;
    question_.close();
    manager->screen<DayChange>().SeasonChange();
}

void SeasonEnd::SeeContracts() {
    question_.close();
    manager->screen<SquadScreen>().OpenEndingContracts();
    seesContracts_ = true;
}

#include "moc_season_end.cpp"
