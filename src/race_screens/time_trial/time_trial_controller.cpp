/*
 * Takes a time trial from loading to its result, one starter at a time, and turns the state of
 * `trial_` into what the screen shows. `showNext` names the next starter. A rival is sent by
 * `SimulateRival`, which has `PrepareNextRider` called a moment later, and so the chain runs until
 * a starter waits for the player or nobody is left. The player's own rider goes from
 * `StartMyRider` through `physicsStep` to `ReturnFromRider`, which leads back into the same chain.
 * `ForceExitSim` cuts the chain off and has the remaining rides simulated.
 */
#include "time_trial_controller.h"

#include "engine.h"
#include "kept_rides.h"
#include "log.h"
#include "rider_figures.h"
#include "short_name.h"
#include "slopes.h"
#include "sqlite_control.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int fastestSpeed = 2;
constexpr double betweenRiders = 0.1;  // s
constexpr double settling = 0.5;       // s before a ride begins, and after it

/// From this effort on he rides out of the saddle, by slope class; downhill, below it, he lies on the frame.
constexpr std::array hardEffort = {0.91F, 0.98F, 0.98F, 0.96F, 0.93F, 0.91F, 0.91F};

// The slope class is the index into `hardEffort`, so the array needs an entry for each class. In
// class 0 an effort of 0.90 is below 0.91 and gives `descending`; in class 1 an effort of 0.99 is
// above 0.98 and gives `attacking`.
RiderStance stanceOf(const TrialRide& ride) {
    if (ride.phase() == TrialRide::waiting || ride.phase() == TrialRide::in) return RiderStance::standing;
    if (ride.phase() == TrialRide::braking) return RiderStance::riding;
    const int slope = slopeClass(ride.slope());
    const bool isHard = ride.rider().OrderedEffort >= hardEffort[slope];
    if (slope == 0) return isHard ? RiderStance::riding : RiderStance::descending;
    return isHard ? RiderStance::attacking : RiderStance::riding;
}

}  // namespace

TimeTrialController::~TimeTrialController() = default;

// Getting ready

void TimeTrialController::LoadAndPrepareRaceData() {
    TrialStage stage = trialStage(morning);
    if (stage.riders.empty()) throw Failure("Nobody rides it");
    if (morning.stage > 1 && morning.globalClas.isEmpty()) Log::write("Clasificacion no encontrada... ");
    // The riders are counted while `stage` still has them; the next line moves it into the race.
    starters_ = static_cast<int>(stage.riders.size());
    trial_ = std::make_unique<TrialRace>(std::move(stage));
    withCareer([this](Connection& career) { takeUpRides(career, *trial_); });
    // Needs the stage in `trial_`, and fills the portraits and figures that `showNext` looks up.
    dress();
    showNext();
}

void TimeTrialController::startStage() {}  // the first rider waits for the player

// One rider after the other

void TimeTrialController::showNext() {
    const TrialRider* rider = trial_->next();
    next_ = rider ? TrialStarter{.name = rider->Name + " " + rider->Surname,
                                 .team = rider->TeamName,
                                 .portrait = portraits_.value(rider->RiderCode),
                                 .figure = figures_.value(rider->RiderCode),
                                 .isOwn = rider->isPlayer,
                                 .waits = trial_->waitsForPlayer()}
                  : TrialStarter();
    followStats();
    emit nextChanged();
    showArrivals();
    showPicture();
}

/// What the panel tells is of the rider whom it names. Of a rival it tells nothing.
void TimeTrialController::followStats() {
    if (side_ != Stats) return;
    if (!next_.isOwn) return showSide(NoSide);
    PopulateStats();
    emit statsChanged();
}

void TimeTrialController::PrepareNextRider() {
    // Rides are kept only at a stop for the player in an undecided trial, not between rivals who
    // follow one another unasked.
    if (trial_->waitsForPlayer() && !trial_->isDecided())
        withCareer([this](Connection& career) { keepRides(career, *trial_); });
    if (!trial_->next()) {
        showSide(NoSide);
        WriteClas();
        return;
    }
    showNext();
    if (!next_.waits) SimulateRival();
}

// `SimulateRival` clears `waits`, so a second press finds nobody to send and can't start a second
// chain.
void TimeTrialController::SimulateFirstRival() {
    if (raceInfo_.isOpen() || !next_.waits || next_.isOwn) return;
    SimulateRival();
}

void TimeTrialController::SimulateRival() {
    next_.waits = false;
    trial_->sendRival();
    showArrivals();
    emit nextChanged();
    after(betweenRiders, &TimeTrialController::PrepareNextRider);
}

void TimeTrialController::StartMyRider() {
    if (!trial_ || raceInfo_.isOpen() || isRiding() || !next_.waits || !next_.isOwn) return;
    next_.waits = false;
    // `showRide` and the delayed start dereference the ride without a test, so it has to be there
    // from here on.
    trial_->ResetBratis(*course_);
    speed_ = 1;
    after(settling, &TimeTrialController::DelayedStartMyRider);
    showRide();
    emit speedChanged();
    emit nextChanged();
}

void TimeTrialController::DelayedStartMyRider() { trial_->ride()->StartBratis(); }

void TimeTrialController::physicsStep() {
    if (!isRiding()) return;
    const TrialRide::Phase before = trial_->ride()->phase();
    // A pace of 0 leaves the ride where it is, and 2 takes two steps at once: the speed changes
    // how many steps are taken, not the step itself.
    for (int step = 0; step < pace(); ++step) trial_->ride()->step();
    const TrialRide::Phase phase = trial_->ride()->phase();
    // Comparing the phase before and after the steps closes the panel just on leaving `racing`,
    // not on each later step.
    if (before == TrialRide::racing && phase != before) showSide(NoSide);
    showPicture();
    if (phase == TrialRide::in) ReturnFromRider();
}

void TimeTrialController::frame() {
    if (isRiding()) showRide();
}

void TimeTrialController::ReturnFromRider() {
    // The last gauges are taken first, because `showRide` dereferences the ride that
    // `FinishBratis` ends.
    showRide();
    trial_->FinishBratis();
    if (trial_->isDecided()) storeStage();
    // With an empty starter `isOwn` is false, so `followStats` closes an open Stats panel.
    next_ = {};
    followStats();
    after(settling, &TimeTrialController::ReturnControl);
    showArrivals();
    showPicture();
    emit nextChanged();
}

void TimeTrialController::ReturnControl() { after(betweenRiders, &TimeTrialController::PrepareNextRider); }

// The ride

void TimeTrialController::ChangeSpeed(int speed) {
    if (!isRiding() || speed < 0 || speed > fastestSpeed) return;
    speed_ = speed;
    emit speedChanged();
}

void TimeTrialController::Left() {
    if (isRiding()) trial_->ride()->steer(1);
}

void TimeTrialController::Right() {
    if (isRiding()) trial_->ride()->steer(-1);
}

void TimeTrialController::ChangeEffort(int percent) {
    if (!isRiding()) return;
    trial_->ride()->setEffort(static_cast<float>(percent) / 100);
    showRide();
}

void TimeTrialController::showRide() {
    gauges_ = gaugesOf(*trial_->ride(), trial_->stage().length());
    podium_.set(bestTimes(*trial_));
    riders_.set(ownRiders(*trial_, portraits_));
    // The stats are taken anew when the road enters another slope class. While the panel is closed
    // `stats_` may lag behind, but then `followStats` returns at once.
    if (stats_.slope != slopeClass(gauges_.slope)) followStats();
    emit rode();
}

void TimeTrialController::showArrivals() {
    arrivals_.set(::arrivals(*trial_));
    podium_.set(bestTimes(*trial_));
    riders_.set(ownRiders(*trial_, portraits_));
    finished_ = static_cast<int>(trial_->finished().size());
    emit resultChanged();
}

// The picture

void TimeTrialController::dress() {
    const QList<RaceTeamItem>& teams = morning.teamList;
    if (std::ranges::find(teams, true, &RaceTeamItem::isPlayer) == teams.end())
        throw Failure("The player's team is missing");
    const bool women = morning.women;
    PictureLook look{.route = morning.stageData,
                     .country = morning.fullRace.Country,
                     .start = morning.stageData.first().Name,
                     .finish = morning.stageData.last().Name,
                     .women = women,
                     .timeTrial = true};
    // A team's index in `teams` is also the index of its kit, so these come before any jersey.
    for (const RaceTeamItem& team : teams) look.kits.append(teamKit(team));
    QHash<int, int> ridersOfTeam;
    for (const RiderItem& item : trial_->stage().riderList) {
        const auto rider = std::ranges::find(trial_->stage().riders, item.RiderCode, &TrialRider::RiderCode);
        const auto found = std::ranges::find(teams, rider->TeamCode, &RaceTeamItem::TeamCode);
        // A team that isn't found gives `teams.size()`, which the remainder turns into 0, the
        // first kit: with 20 teams, 20 % 20. The check above has made sure that `teams` isn't
        // empty.
        const int team = static_cast<int>((found - teams.begin()) % teams.size());
        // The count starts at 0 and is raised before use: the third rider of the team at index 4
        // gets 10 * 4 + 3 = 43.
        PictureRider shown{.code = item.RiderCode,
                           .kit = team,
                           .number = 10 * team + ++ridersOfTeam[team],
                           .face = pictureFace(item.Face, women),
                           .name = shortName(*rider)};
        if (const auto jersey = wornJersey(*rider)) {
            // The index is read before the append, so it is that of the jersey kit to come: 20
            // after 20 team kits.
            shown.kit = static_cast<int>(look.kits.size());
            look.kits.append(jerseyKit(*jersey, morning.fullRace.RaceCode, look.kits[team]));
        }
        look_.insert(item.RiderCode, shown);
        if (!rider->isPlayer) continue;
        look.heroes.append(item.Surname);
        portraits_.insert(item.RiderCode, portrait(item.Face, item.Age));
        figures_.insert(item.RiderCode, ridingFigure({item.Face, item.Age, women}, look.kits[shown.kit]));
    }
    picture_ = std::make_unique<RacePicture>(*course_, std::move(look));
    picture_->rememberIn(engine().preferences());
}

/// The rider on the road, or else who starts next, waiting on the line.
void TimeTrialController::showPicture() {
    const TrialRide* ride = trial_->ride();
    if (!trial_->next()) return;
    PictureRider shown = look_.value(trial_->next()->RiderCode);
    shown.stance = ride ? stanceOf(*ride) : RiderStance::standing;
    if (ride) {
        shown.place = placeOn(*course_, ride->place());
        shown.speed = ride->place().speed;
    }
    // Following starts just when the rider changes, so it isn't begun again in each step.
    const bool isNew = shown.code != rider3D_;
    rider3D_ = shown.code;
    picture_->show({shown}, ride ? static_cast<float>(pace()) : 1);
    if (isNew) picture_->follow(shown.code, true);
}

void TimeTrialController::PopulateStats() {
    const TrialRider* rider = trial_ ? trial_->next() : nullptr;
    if (!rider) return;
    const QList<RiderItem>& riders = trial_->stage().riderList;
    const auto item = std::ranges::find(riders, rider->RiderCode, &RiderItem::RiderCode);
    // Assigning the whole struct also empties `slopes`, so that the loop below doesn't append to
    // the previous rider's.
    stats_ = {.speciality = rider->Spec,
              .slope = slopeClass(isRiding() ? trial_->ride()->slope() : morning.stageData.first().Slope),
              .skills = skillsOf(*item, morning.block)};
    for (const float multiplier : rider->Multipliers) {
        stats_.slopes.append(static_cast<int>(std::lround(100 * multiplier)));
    }
}

// The end

void TimeTrialController::ForceExitSim() {
    if (isWritten_) return;  // the second tap
    // The base class takes over if there is nobody left to simulate, or if the race info is open
    // before anybody is in.
    if (!trial_ || !trial_->next() || (raceInfo_.isOpen() && trial_->finished().empty())) {
        return LiveRace::ForceExitSim();
    }
    cancelAll();  // whatever would send the next rider
    raceInfo_.close();
    exitPanel_.close();
    showSide(NoSide);
    trial_->rideRest();
    next_ = {};
    showArrivals();
    emit nextChanged();
    WriteClas();
}

// An incomplete result is refused: `ForceExitSim` calls `rideRest` before `WriteClas`, and
// `ReturnFromRider` asks `isDecided` before it stores.
FinishedStage TimeTrialController::finishedStage() const {
    if (!trial_->isDecided()) throw Failure("Somebody has still to ride");
    return trial_->result();
}

#include "moc_time_trial_controller.cpp"
