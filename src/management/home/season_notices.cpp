#include "season_notices.h"

#include "desk.h"
#include "entry_decisions.h"
#include "rider_sort.h"
#include "sqlite_control.h"
#include "youth_squad.h"

#include <algorithm>

namespace {

constexpr int firstDays = 7;      // in which a season still has to be set up
constexpr int formDays = 3;       // in which the riders' form can be planned for all of it
constexpr int contractsDay = 55;  // from here on other teams sign riders for next season
constexpr int namesShown = 2;
constexpr int youthsDay = 62;  // ten days to bring up who gets too old for the youth squad

std::optional<HomeNotice> reviewNotice(const Desk& desk) {
    const bool isNew = Connection(desk.db())
                           .value(
                               "SELECT count(*) FROM Mensajes"
                               " WHERE Leido = 0 AND TitleStringCode = 'msgTSeasonReview'")
                           .toInt();
    if (!isNew || desk.day[0] > firstDays) return {};
    return HomeNotice{"emoji_events", "msgTSeasonReview", {}, {}, "OpenSeasonReview", true};
}

/// Those who leave with the season if nothing is done, the best by name.
std::optional<HomeNotice> leaversNotice(const char* icon, const char* text, const char* opens,
                                        QList<RiderItem> riders) {
    if (riders.isEmpty()) return {};
    sortRiders(riders, RiderSort::Average, true, 0);
    QStringList names;
    for (const RiderItem& rider : riders.mid(0, namesShown)) names.append(rider.Surname);
    if (riders.size() > namesShown) names.append("…");
    return HomeNotice{icon, text, {}, QString::number(riders.size()), opens, true, names.join(", ")};
}

std::optional<HomeNotice> contractsNotice(const Desk& desk) {
    if (desk.day[0] < contractsDay) return {};
    Connection connection(desk.db());
    return leaversNotice("edit_note", "txtContractsEnding", "OpenEndingContracts",
                         ridersToKeep(connection, desk.UserData.TeamCode));
}

std::optional<HomeNotice> youthsNotice(const Desk& desk) {
    if (desk.day[0] < youthsDay) return {};
    QList<RiderItem> leaving = desk.subSquadList;
    leaving.removeIf([](const RiderItem& youth) { return youth.Age < lastYouthAge; });
    return leaversNotice("hourglass_bottom", "txtYouthsLastSeason", "OpenSubSquad", leaving);
}

/// Races that begin soon and may still take the club.
std::optional<HomeNotice> entriesNotice(const Desk& desk) {
    constexpr int soon = 10;
    constexpr int listsClose = 2;  // days before the start
    const int today = desk.day[0];
    if (today > firstDays) return {};
    const auto isOpen = [&](const FullRaceItem& race) {
        return race.Estado == 0 && race.StartDate >= today + listsClose && race.StartDate <= today + soon &&
               invitesDivision(race.Category, desk.clubItem.Category);
    };
    const auto open = std::count_if(desk.races.begin(), desk.races.end(), isOpen);
    if (open == 0) return {};
    return HomeNotice{"how_to_reg", "txtEnterRaces", {}, QString::number(open), "OpenCalendar"};
}

std::optional<HomeNotice> formNotice(const Desk& desk) {
    if (desk.day[0] > formDays) return {};
    return HomeNotice{"trending_up", "txtPlanRidersForm", {}, {}, "OpenFormPlans"};
}

}  // namespace

QList<HomeNotice> seasonNotices(const Desk& desk) {
    QList<HomeNotice> notices;
    for (const auto& notice : {reviewNotice(desk), contractsNotice(desk), youthsNotice(desk),
                               entriesNotice(desk), formNotice(desk)}) {
        if (notice) notices.append(*notice);
    }
    return notices;
}
