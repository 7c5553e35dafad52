/*
 * Chooses the next step of the game, carries it out when it is a race, and gathers the figures of
 * the home page. `LoadCurrentStatus` sets `next_` from the day's phase; `FillNextRaceData` loads
 * the race into `coming_`, or ends a phase without one and has the choice made again. `PlayNext`
 * reads the day anew before it acts on that choice. The loaders fill the fields that the page
 * reads, and the page looks at them again on `nextChanged` or `refreshed`.
 */
#include "home_screen.h"

#include "avatar_maker.h"
#include "calendar_screen.h"
#include "career_change.h"
#include "club_deals.h"
#include "day_phase.h"
#include "log.h"
#include "mega_simulator.h"
#include "merch_need.h"
#include "race_entry_screen.h"
#include "race_registration.h"
#include "season_notices.h"
#include "sqlite_control.h"
#include "training_screen.h"
#include "vehicle_effects.h"
#include "ways_out_of_red.h"

namespace {

constexpr int facesShown = 4;

/// The three lines below the first five, from 0: the own team between its neighbours.
qsizetype firstNeighbour(qsizetype own, qsizetype teams) {
    // Rows 5 to 7 follow straight on the first five. A team that isn't in the ranking comes as -1
    // and ends here too.
    if (own < 8) return 5;
    if (own == 8) return 8;
    // The start is held back so that three rows remain: of 22 teams, own row 12 gives 11 to 13,
    // but the last row, 21, gives 19 to 21.
    return std::min(own - 1, teams - 3);
}

}  // namespace

void HomeScreen::wake() {
    connect(manager, &Desk::clubChanged, this, &HomeScreen::LoadClubHome);
    connect(manager, &Desk::squadsChanged, this, &HomeScreen::LoadSquadHome);
    connect(manager, &Desk::windowChanged, this, [this] {
        if (manager->currentWindow != 0) return;
        attempt([this] {  // on a full device a career may be unreadable until there is room
            // Emits nothing itself; the `refreshed` at the end of `LoadDecisions` covers both.
            LoadTraining();
            LoadDecisions();  // another room may have settled one
        });
    });
}

// What comes next

void HomeScreen::LoadCurrentStatus(int day, int status) {
    if (status >= DayPhase::racesOver) {
        next_ = day == CareerChange::lastDay ? NextSeason : NextDay;
    } else {
        // Set first, because `FillNextRaceData` only changes it when it finds a race. If it fails,
        // `PlayNext` meets `Nothing` and reloads.
        next_ = Nothing;
        FillNextRaceData();
    }
    emit nextChanged();
}

// Counts the races whose days include today, whether or not the club has entered them.
bool HomeScreen::isRacePlanned(int category) const {
    return Connection(manager->db())
        .value("SELECT count(*) FROM Races WHERE ?1 BETWEEN StartDate AND EndDate AND Category = ?2",
               manager->day[0], category)
        .toInt();
}

void HomeScreen::FillNextRaceData() {
    const int phase = manager->day[1];
    const bool isRaceDue = phase < DayPhase::racesOver && !DayPhase::isInRace(phase);
    // A race of 0 stands for none. A phase in the middle of a race takes this way too and is ended
    // below.
    const auto [race, stage] = isRaceDue ? manager->raceToday(DayPhase::categoryOf(phase)) : std::array{0, 0};
    if (race == 0) {
        Log::write("Race not found");
        manager->sqLite->EndRacePhase(manager->UserData.gameID, DayPhase::categoryOf(phase));
        manager->readDay();  // or whoever fills the home again would move on from the old phase once more
        // The phase is still the old one, so ending it has failed. Going on from here would call
        // the same functions again without end.
        if (manager->day[1] == phase) {
            manager->tellFailure();  // the yellow button tries again
        } else if (isRaceDue && isRacePlanned(DayPhase::categoryOf(phase))) {
            manager->OpenDataTween();  // nobody has entered it
        } else {
            // The phase has moved, so the choice starts afresh, until a race is found or the day's
            // races are over.
            LoadCurrentStatus(manager->day[0], manager->day[1]);
        }
        return;
    }
    coming_.load(*manager, race, stage);
    next_ = NextRace;
}

bool HomeScreen::ridesToday() const { return isEntered(coming_.race.Estado) && coming_.hasOwnRiders; }

void HomeScreen::PlayNext() {
    manager->SafeLockButtons();
    manager->readDay();
    if (next_ == Nothing) return manager->ReloadManager();
    const bool isBeingRidden = DayPhase::isInRace(manager->day[1]);
    // The night isn't begun here: for `NextDay`, `takeStep` calls another object.
    if (isBeingRidden || next_ != NextRace) return;
    SQLiteControl& data = *manager->sqLite;
    const int race = manager->nextRace;
    const int stage = manager->nextStage;
    // Read again because the entry may have changed since `load`: `DeclineRace` stores a
    // withdrawal but leaves `coming_.race` as it was, and `ridesToday` depends on it.
    coming_.race = data.GetRace(manager->db(), race);
    if (ridesToday()) {
        const int free = Connection(manager->db())
                             .value("SELECT count(*) FROM Rider WHERE Status = 0 AND TeamCode = ?",
                                    manager->UserData.TeamCode)
                             .toInt();
        const int least = deskEntryRules.leastFor(race);
        // Only the first stage needs enough free riders. If 6 are needed and 4 are free, the panel
        // shows "4/6" and the race doesn't start.
        if (stage == 1 && free < least) {
            Log::write(QString("Not Enough riders %1 %2").arg(least).arg(free));
            return OpenNotEnoughPopUp(free, least);
        }
        return manager->screen<RaceEntryScreen>().OpenPreRace(race, stage);
    }
    // Reached when the club doesn't ride, because it hasn't entered or has nobody left in the
    // race.
    data.IncreaseStatus(manager->UserData.gameID);
    manager->SimulateStage(MegaSimulator::othersRace, race, stage);
}

void HomeScreen::OpenNotEnoughPopUp(int free, int min) {
    freeRiders_ = share(free, min);
    // `freeRiders` has no signal of its own and is announced with this one.
    emit nextChanged();
    notEnoughTween_.open();
}

void HomeScreen::DeclineRace() {
    // On failure the panel stays open, and `withdraw` has already told the player.
    if (!coming_.withdraw(*manager)) return;
    CloseNotEnoughPopUp();
    after(0.2, &HomeScreen::PlayNext);
}

void HomeScreen::GetOutOfRed() {
    CloseRed();
    // The list is never empty, as its last way is added without a condition. `opens` must name a
    // method that can be invoked without arguments on the screen found for it.
    const QString best = waysOutOfRed(*manager).first().opens;
    QMetaObject::invokeMethod(manager->screenWith(best), best.toLatin1());
}

// The club at a glance

void HomeScreen::RefreshHomeData() {
    manager->LoadFinancesHome(false);
    LoadMessageCount();
    LoadHomeClas();
    LoadFleetStatus();
    LoadMaterialHome();
    LoadSponsorCount();
    manager->screen<CalendarScreen>().FillCalendar();
    LoadTraining();
    // Comes last because it uses `sponsorCount_` and emits `refreshed` for all the loaders above.
    LoadDecisions();
}

void HomeScreen::LoadHomeClas() {
    const QList<ClasificationItem> teams = manager->sqLite->LoadClas(manager->db(), 1, 3);
    const auto own = std::find_if(teams.begin(), teams.end(), [&](const ClasificationItem& team) {
        return team.TeamCode == manager->UserData.TeamCode;
    });
    const qsizetype neighbour = firstNeighbour(own == teams.end() ? -1 : own - teams.begin(), teams.size());
    QList<HomeStanding> rows;
    // `mid` stops at the end of the list, so a ranking of six teams gives five rows and then one.
    for (const ClasificationItem& team : teams.mid(0, 5) + teams.mid(neighbour, 3)) {
        rows.append(HomeStanding::of(team, manager->UserData.TeamCode));
    }
    standings_.set(rows);
}

void HomeScreen::LoadFleetStatus() {
    vehicles_.clear();
    // The 1.0 keeps the fraction; whole numbers would give 0 for each level below the top.
    for (const FleetItem& line : manager->fleets) vehicles_.append(1.0 * line.Contract / vehicleLevels);
}

void HomeScreen::LoadMaterialHome() {
    bikes_.clear();
    for (const BikeItem& bike : manager->myBikes) bikes_.append(1.0 * bike.Gama / bestBikeGrade);
}

void HomeScreen::LoadSponsorCount() { sponsorCount_ = manager->sqLite->SponsorCount(manager->db()); }

void HomeScreen::LoadMessageCount() { unread_ = manager->sqLite->ObtenerNumeroMensajes(manager->db()); }

// Builds the list from the back: each notice told goes to the front, so the last one told stands
// first. An urgent lack of riders thus comes before debt, and debt before the bikes' grades.
void HomeScreen::LoadDecisions() {
    const QString& db = manager->db();
    SQLiteControl& data = *manager->sqLite;
    const std::array staff = {data.GetEntrenadores(db).size(), data.GetMechanics(false, db).size(),
                              data.GetPhysios(false, db).size()};
    const bool isStaffMissing = std::find(staff.begin(), staff.end(), 0) != staff.end();

    decisions_ = seasonNotices(*manager);
    const auto tell = [&](const std::optional<HomeNotice>& notice) {
        if (notice) decisions_.prepend(*notice);
    };
    tell(merchNotice(
        scarcestProduct(data.GetMerchProductDataList(db), manager->day[0], CareerChange::lastDay)));
    // Asks only if a kind has nobody at all, although `staffNotice` would also look for second and
    // third ones.
    if (isStaffMissing) tell(staffNotice(staff, "OpenStaffPanel"));
    const bool isNewCareer = manager->season() == 1 && manager->dayOfSeason() == 1;
    const auto sponsors = sponsorNotice(sponsorCount_);
    if (!isNewCareer) tell(sponsors);
    // Must run before the notices below, which are put in front of all the sorted ones in a fixed
    // order.
    putUrgentFirst(decisions_);
    if (!manager->isSeasonOver())
        tell(gradeNotice(manager->myBikes));  // without better ones a small club wins nothing
    // In a new career the sponsors are told only now, so that they stand before the bikes instead
    // of being sorted with the rest.
    if (isNewCareer) tell(sponsors);
    if (manager->isInDebt()) {
        tell(HomeNotice{"warning", "msgTDiasNegativo", {}, manager->money(), "GetOutOfRed", true});
    }
    const auto squad = squadNotice(manager->squadList.size(), deskEntryRules.leastRiders);
    // A squad that is merely small is left out here; only one below `leastRiders` is told.
    if (squad && squad->isUrgent) tell(squad);
    emit refreshed();
}

void HomeScreen::LoadTraining() {
    training_.stop();
    isTrainingOver_ = false;
    for (const int team : {1, 2}) {
        const TrainItem slot = manager->sqLite->GetCurrentTraining(manager->db(), team);
        // A rider code of 0 means that nobody trains in this slot.
        if (slot.RiderCode == 0) continue;
        const double left = TrainingScreen::secondsLeft(slot, engine().deviceTime());
        if (left < 0) {
            isTrainingOver_ = true;
        } else {
            // At the end everything is read again, and the finished slot should then count as
            // over. `LoadTraining` emits nothing, so the page is told here.
            training_.begin(left, [this] {
                LoadTraining();
                emit refreshed();
            });
        }
    }
}

QString HomeScreen::squad() const { return share(manager->squadList.size(), squadLimit); }
QString HomeScreen::nextSquad() const { return share(manager->nextSeasonSquadList.size(), squadLimit); }
QString HomeScreen::youthSquad() const { return share(manager->subSquadList.size(), squadLimit); }
QString HomeScreen::sponsors() const { return share(sponsorCount_, sponsorRoom); }

QStringList HomeScreen::faces() const {
    // A copy, so that sorting by average leaves the order of the desk's own list alone.
    QList<RiderItem> best = manager->squadList;
    std::sort(best.begin(), best.end(),
              [](const RiderItem& a, const RiderItem& b) { return a.Average > b.Average; });
    return manager->avatar->Data(best.mid(0, facesShown));
}

#include "moc_home_screen.cpp"
