/*
 * Follows either the list of the next races or the race in which the player already has a seat,
 * with one race in large. RefreshMyRaces asks for the seat first, and for the list only if there
 * is none. Both ways settle `shown_`, draw the profile if the race is a different one, and read
 * its players. Answers give the seconds left, which are counted down from `asked_` until the next
 * answer. A players' answer is dropped if `shown_` has changed while it was under way.
 */
#include "lobby_races.h"

#include "engine.h"
#include "lobby_control.h"
#include "lobby_kit.h"
#include "original_world.h"
#include "sqlite_control.h"

#include <QScopeGuard>

namespace {

constexpr int lastJoin = 70;   // s before the start
constexpr int nearlyNow = 10;  // s before the start, from which on a race counts as started

constexpr Refusal listRefusals[] = {{"NF", "No races found"}, {"R1", "Server error retrieving races"}};

/// Who takes part in a race: one of the list, or the player's own.
template <class Race>
LeagueQuery playersOf(const Race& race) {
    // A template because a race of the list and the player's seat are separate types with the same
    // four fields.
    return LeagueQuery("GetBasicPlayers")
        .add("RaceCode", race.RaceCode)
        .add("StageCode", race.StageCode)
        .add("Port", race.Port)
        .add("Pass", race.Pass);
}

}  // namespace

// The list

/// A service that has started again knows nobody, and would say that he is in no race.
Task LobbyRaces::signInAndRefresh() {
    // A count, not a flag, since refreshes nest: this one makes it 1, RefreshMyRaces 2 and then 1
    // again, and only the end of both brings 0. isRefreshing() so stays true throughout.
    ++refreshing_;
    const auto end = qScopeGuard([this] {
        --refreshing_;
        emit changed();
    });
    emit changed();
    co_await lobby->LoadUserData();
    co_await RefreshMyRaces();
}

Task LobbyRaces::RefreshMyRaces() {
    ++refreshing_;
    const auto end = qScopeGuard([this] {
        --refreshing_;
        emit changed();
    });
    emit changed();
    const int user = lobby->userData.UserCode;
    LeagueAnswer seat;
    co_await ask(LeagueQuery("ObtainRegisteredRaceData").add("UserCode", user), &seat);
    // A record means he is in a race, "NF" that he is in none. With any other answer, silence
    // included, everything stays as it was.
    if (const auto own = seat.record<LeagueSeat>()) {
        myRace = *own;
        asked_ = engine().deviceTime();
        showInRace();
    } else if (seat.is("NF")) {
        myRace = {};
        LeagueAnswer answer;
        co_await ask(LeagueQuery("GetNextRaces").add("UserCode", user).add("Debug", int{lobby->debugMode}),
                     &answer);
        const auto races = answer.list<LeagueRace>("races");
        // A refusal counts as an empty list, while an answer that is neither list nor refusal
        // leaves the old one standing.
        if (races || isRefused(answer, listRefusals, false)) take(races.value_or(QList<LeagueRace>()));
    }
}

void LobbyRaces::take(const QList<LeagueRace>& races) {
    Log::write(races.isEmpty() ? "No Races" : "Races Found");
    isLoaded_ = true;
    // TimeLeft is relative to the answer, so the clock has to be set together with the list.
    asked_ = engine().deviceTime();
    nextRaces = races;
    // The race in large is kept if the new list still has it; otherwise the first one takes its
    // place, and only then is the profile drawn again. The players are read each time, as they
    // come and go.
    const bool isThere = shownRace();
    if (!isThere) shown_ = races.isEmpty() ? 0 : races[0].Code;
    showTime();
    if (const LeagueRace* race = shownRace()) {
        if (!isThere)
            PopulateProfile(originalWorld(*lobby->sqLite, race->Extra), race->RaceCode, race->StageCode);
        run(GetPlayers(playersOf(*race)));
    }
}

// The pointer leads into `nextRaces` and is good only until that list changes.
const LeagueRace* LobbyRaces::findNext(int code) const {
    const auto found = std::ranges::find(nextRaces, code, &LeagueRace::Code);
    return found == nextRaces.end() ? nullptr : &*found;
}

OpenRaceRow LobbyRaces::race() const {
    if (isInRace()) return ownRace_;
    const LeagueRace* shown = shownRace();
    return shown ? rowOf(*shown) : OpenRaceRow{};
}

/// The clock runs on between two answers, by the same time as the league's.
int LobbyRaces::secondsUntil(int timeLeft) const {
    // With 300 s left in an answer that came 12 s ago this gives 288. It goes below zero once the
    // start has passed.
    return timeLeft - static_cast<int>(asked_.secsTo(engine().deviceTime()));
}

OpenRaceRow LobbyRaces::rowOf(const LeagueRace& race) const {
    const int left = secondsUntil(race.TimeLeft);
    const int clan = lobby->userData.Clan;
    // Extra 0 takes the sex of the player's career; otherwise it is one more than the sex, so 1
    // gives 0 and 2 gives 1.
    OpenRaceRow row{.code = race.Code,
                    .name = race.Name,
                    .world = worldWord(race.Extra == 0 ? lobby->kit->sex : race.Extra - 1),
                    .country = race.Country,
                    .stage = race.StageCode,
                    .isOneDay = race.StageProfiles.size() == 1,
                    .type = StageType::of(race.StageProfiles, race.StageCode),
                    .length = race.Length,
                    .teams = race.TotalTeams};
    // The codes are compared whole: in "12!7!30" clan 7 is found and clan 3 is not.
    row.hasMates = clan > 0 && race.Clans.split('!').contains(QString::number(clan));
    row.isLate = left < lastJoin;
    // Rounded up to whole minutes: 121 s give 3, 120 s and 70 s give 2. From 69 s down to 10 s it
    // is 1, below that 0.
    row.minutes = left < nearlyNow ? 0 : row.isLate ? 1 : (left + 59) / 60;
    row.isShown = race.Code == shown_;
    return row;
}

void LobbyRaces::showTime() {
    QList<OpenRaceRow> rows;
    for (const LeagueRace& race : nextRaces) rows.append(rowOf(race));
    grid_.show(rows, engine().now());
    const LeagueRace* shown = shownRace();
    // Without a race from the list the time is that of the player's own race. It stops at 0.
    secondsLeft_ = std::max(0, secondsUntil(shown ? shown->TimeLeft : myRace.TimeLeft));
    emit changed();
}

// The player's own race

void LobbyRaces::showInRace() {
    SQLiteControl& data = *lobby->sqLite;
    const OriginalWorld world = originalWorld(data, myRace.Extra);
    const FullRaceItem race = data.GetRace(world.db, myRace.RaceCode);
    ownRace_ = {.code = myRace.Code,
                .name = race.Name,
                .world = worldWord(world.sex),
                .country = race.Country,
                .stage = myRace.StageCode,
                .isOneDay = race.Stages == 1,
                .type = StageType::of(race.StageProfiles, myRace.StageCode)};
    // Has to be empty before showTime(), which takes the time of `myRace` only if the list has no
    // shown race.
    nextRaces.clear();
    // Repeated refreshes of the same race do not draw its profile again.
    if (std::exchange(shown_, myRace.Code) != myRace.Code)
        PopulateProfile(world, myRace.RaceCode, myRace.StageCode);
    // `ownRace_` has just been made anew without a length, which comes from the profile, so this
    // must follow the drawing.
    ownRace_.length = static_cast<int>(profile_.length());
    showTime();
    run(GetPlayers(playersOf(myRace)));
}

// One race in large

void LobbyRaces::OpenStageProfile(int index) {
    const LeagueRace* meant = findNext(grid_.meant(index, engine().now()));
    if (!meant || meant->Code == shown_) return;
    const LeagueRace race = *meant;
    // Set before the players are asked for, because GetPlayers remembers it to recognise a late
    // answer.
    shown_ = race.Code;
    showTime();
    PopulateProfile(originalWorld(*lobby->sqLite, race.Extra), race.RaceCode, race.StageCode);
    run(GetPlayers(playersOf(race)));
}

void LobbyRaces::PopulateProfile(const OriginalWorld& world, int race, int stage) {
    // Clears the places at once, so the former race's players do not stand beside the new profile
    // while the answer is awaited.
    PopulateRegisteredPlayers({});
    const QList<RaceItem> points = lobby->sqLite->GetStageProfile(world.db, race, stage);
    profile_.DrawProfile(points);
    start_ = points.isEmpty() ? QString() : points.first().Name;
    end_ = points.isEmpty() ? QString() : points.last().Name;
    emit changed();
}

Task LobbyRaces::GetPlayers(LeagueQuery query) {
    const int race = shown_;
    LeagueAnswer answer;
    co_await ask(std::move(query), &answer);
    const auto players = answer.list<LeaguePlayer>("players");
    if (!players || race != shown_) co_return;  // the player looks at another one by now
    Log::write(QString("Retrieved basic players %1").arg(players->size()));
    PopulateRegisteredPlayers(*players);
}

void LobbyRaces::PopulateRegisteredPlayers(const QList<LeaguePlayer>& players) {
    QList<StartPlace> places;
    // Cut to the number of places here and filled up to it below with empty ones, so the grid has
    // the same size for any answer.
    for (const LeaguePlayer& player : players.mid(0, LeagueRules::mostTeams)) {
        const bool isMate = player.Clan > 0 && player.Clan == lobby->userData.Clan;
        places.append({player.Abb, player.TeamName, player.PlayerName, isMate});
    }
    places.resize(LeagueRules::mostTeams);
    places_.set(places);
}

#include "moc_lobby_races.cpp"
