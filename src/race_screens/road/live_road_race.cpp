#include "live_road_race.h"

#include "engine.h"
#include "race_kits.h"
#include "short_name.h"
#include "sqlite_control.h"

#include <algorithm>

LiveRoadRace::~LiveRoadRace() = default;

// Getting ready

void LiveRoadRace::LoadAndPrepareRaceData() {
    Calificar_ = engine().create<CalificarJuego>();
    connect(this, &LiveRace::resultChanged, this, &LiveRoadRace::ask);
    road_ = makeRace();
    if (road_->riders().empty()) throw Failure("Nobody rides it");
    starters_ = static_cast<int>(road_->riders().size());
    road_->onTick = [this] { refresh(); };
    road_->onMessage = [this](const RoadMessage& message) { tell(message); };
    road_->onArrival = [this](const RoadRiderItem& rider) { KillAsshole(rider); };
    totalPoints_ = pointPages(*road_);

    for (const RiderItem& rider :
         sqLite->GetRaceRiders(db(), UserData.TeamCode, morning.fullRace.RaceCode, false)) {
        ownSkills_.insert(rider.RiderCode, rider);
    }
    dress();
    refresh();
    if (riders_.size() > 0) follow(riders_.at(0).code, true);
    showPicture();
    emit resultChanged();
}

void LiveRoadRace::startStage() {
    road_->start();
    picture_->flyIn();
    after(0.5, &LiveRoadRace::DelayCloseRaceInfo);
}

void LiveRoadRace::DelayCloseRaceInfo() { isRunning_ = true; }

/// Whether the player likes the game is asked once the stage is stored.
void LiveRoadRace::ask() {
    if (!isWritten_ || hasAsked_) return;
    hasAsked_ = true;
    Calificar_->HayQuePreguntar();
}

RoadStage LiveRoadRace::loadStage(SetAbilities& abilities) const { return roadStage(morning, abilities); }

// The picture

/// Whose names fans write on the road.
static QStringList heroesOf(const std::deque<RoadRiderItem>& riders) {
    std::vector<const RoadRiderItem*> best;
    for (const RoadRiderItem& rider : riders) best.push_back(&rider);
    std::ranges::stable_sort(best, std::greater(), &RoadRiderItem::Average);
    QStringList names;
    for (const RoadRiderItem* rider : best) {
        if (names.size() < 5) names.append(rider->Surname);
    }
    return names;
}

void LiveRoadRace::dress() {
    const RoadStage& stage = road_->stage();
    PictureLook look{.route = morning.stageData,
                     .start = stage.specialPoints.value(0).Name,
                     .finish = stage.specialPoints.isEmpty() ? QString() : stage.specialPoints.last().Name,
                     .women = stage.women,
                     .heroes = heroesOf(road_->riders())};
    for (const RaceTeamItem& team : morning.teamList) look.kits.append(teamKit(team));

    QHash<int, int> ridersOfTeam;
    for (const RoadRiderItem& rider : road_->riders()) {
        const auto found = std::ranges::find(morning.teamList, rider.teamID, &RaceTeamItem::TeamCode);
        const int team =
            static_cast<int>(found - morning.teamList.begin()) % static_cast<int>(morning.teamList.size());
        int kit = team;
        if (const auto jersey = wornJersey(rider); jersey && !stage.women) {
            kit = static_cast<int>(look.kits.size());
            look.kits.append(jerseyKit(*jersey, morning.fullRace.RaceCode, look.kits[team]));
        }
        look_.push_back({.code = rider.riderID,
                         .kit = kit,
                         .number = 10 * team + ++ridersOfTeam[team],
                         .skin = stage.women ? quint8() : skinOf(rider.Face)});
        if (rider.isPlayer) portraits_.insert(rider.riderID, portrait(rider.Face, rider.Age));
    }
    picture_ = std::make_unique<RacePicture>(*course_, std::move(look));
}

namespace {

int signOver(const RoadDeed& deed, const RoadRiderItem& rider) {
    switch (deed.kind) {
        case RoadDeed::sprints:
            return PictureOrder::sprint;
        case RoadDeed::attacks:
            return PictureOrder::attack;
        case RoadDeed::answers:
            return PictureOrder::answer;
        case RoadDeed::pulls:
            return rider.ActivePulling ? PictureOrder::pulling : PictureOrder::waitingToPull;
        case RoadDeed::holdsGap:
            return PictureOrder::holdGap;
        default:
            return PictureOrder::none;
    }
}

RiderStance stanceOf(const RoadDeed& deed, const RoadRiderItem& rider, bool hasWon) {
    constexpr float standing = 0.5F;  // m/s
    if (hasWon) return RiderStance::celebrating;
    if (rider.road.speed < standing) return RiderStance::standing;
    if (deed.kind == RoadDeed::sprints) return RiderStance::sprinting;
    if (isAttack(deed)) return RiderStance::attacking;
    constexpr int descent = 1;  // slope classes up to it
    return rider.ZoneMult <= descent ? RiderStance::descending : RiderStance::riding;
}

}  // namespace

void LiveRoadRace::showPicture() {
    std::vector<PictureRider> shown = look_;
    size_t next = 0;
    for (const RoadRiderItem& rider : road_->riders()) {
        PictureRider& one = shown[next++];
        const RoadDeed& deed = road_->deedOf(rider);
        one.place = road_->placeOf(rider);
        one.speed = rider.road.speed;
        const bool hasWon = !road_->finished().empty() && road_->finished().front() == &rider;
        one.stance = stanceOf(deed, rider, hasWon);
        if (!rider.isPlayer) continue;
        one.order = signOver(deed, rider);
        one.sheltered = rider.protection;
        one.name = shortName(rider);
    }
    picture_->show(std::move(shown), isRunning_ ? std::min(pace(), 3.F) : 0);
}

void LiveRoadRace::follow(int riderCode, bool atOnce) {
    rider3D_ = riderCode;
    picture_->follow(riderCode, atOnce);
}

// The race goes on

void LiveRoadRace::physicsStep() {
    if (!road_) return;
    if (isRunning_ && road_->status() == RoadRace::running) {
        road_->run(pace() * RoadRace::stepTime);
        countMessages();
    }
    showPicture();
    endIfOver();
}

void LiveRoadRace::countMessages() {
    constexpr std::array tick = {0.6, 0.6, 0.4, 0.2};  // s, by speed
    constexpr double step = 0.02;
    sinceMessageTick_ += step;
    if (sinceMessageTick_ < tick[speed_]) return;
    sinceMessageTick_ = 0;
    feed_.countDown();
}

void LiveRoadRace::endIfOver() {
    if (road_->status() != RoadRace::over || !isRunning_) return;
    isRunning_ = false;
    WriteClas();
}

void LiveRoadRace::refresh() {
    QList<OwnRoadRider> riders = ownRiders(*road_);
    for (OwnRoadRider& rider : riders) rider.portrait = portraits_.value(rider.code);
    riders_.set(riders);
    groups_.set(groupFacts(*road_));
    if (const RoadRiderItem* rider = ownRider(rider3D_)) {
        marks_ = groupMarks(*road_, rider->currentGroup);
        offers_.set(road_->offersTo(*rider));
    }
    if (side_ == Stats) {
        PopulateStats();
        emit statsChanged();
    }
    if (side_ == SpecialPoints) PopulatePoint(pointToShow_);
    canFinishEarly_ = mayEndHere();
    emit ticked();
}

void LiveRoadRace::tell(const RoadMessage& message) {
    const auto team = std::ranges::find(morning.teamList, message.teamCode, &RaceTeamItem::TeamCode);
    constexpr int sprint = 4, highestClimb = 9;  // the actions that are points with a sign
    const bool hasSign = message.action >= sprint && message.action <= highestClimb;
    feed_.SendMsg({.km = message.km,
                   .sign = hasSign ? message.action - sprint : -1,
                   .icon = message.action == 0   ? "local_fire_department"
                           : message.action == 1 ? "redo"
                                                 : "sports_score",
                   .rider = message.surname,
                   .team = team == morning.teamList.end() ? QString() : team->Abb,
                   .group = message.group});
}

/// Somebody is over the line.
void LiveRoadRace::KillAsshole(const RoadRiderItem& rider) {
    QList<StageResultLine> lines = results_.list();
    const int first = lines.isEmpty() ? rider.TotalTime : lines.first().seconds;
    const QString gap = ReturnTime(rider.TotalTime - first);
    const QString time = lines.isEmpty() ? ReturnTime(rider.TotalTime) : gap == LastTime_ ? "-" : "+ " + gap;
    LastTime_ = gap;
    lines.append({.riderCode = rider.riderID,
                  .place = ++finished_,
                  .name = shortName(rider),
                  .team = rider.TeamName,
                  .seconds = rider.TotalTime,
                  .time = time,
                  .points = rider.Points,
                  .mountain = rider.MountainPoints,
                  .isOwn = rider.isPlayer});
    results_.set(lines);
    canFinishEarly_ = mayEndHere();
    emit resultChanged();
    if (rider.riderID == rider3D_) followNext();
}

void LiveRoadRace::followNext() {
    const auto next = std::ranges::find_if(
        road_->riders(), [](const RoadRiderItem& one) { return one.isPlayer && isRacing(one); });
    YouCloseMyTralala();
    if (next != road_->riders().end()) return follow(next->riderID);
    showArrivals();
}

void LiveRoadRace::showArrivals() {
    ChangeSpeed(3);  // there is nobody left to direct
    showSide(NoSide);
    clasPanel_.open();
}

void LiveRoadRace::ChangeSpeed(int speed) {
    if (isRunning_ && speed >= 0 && speed <= 3) setSpeed(speed);
}

void LiveRoadRace::setSpeed(int speed) {
    if (speed == speed_) return;
    speed_ = speed;
    emit speedChanged();
}

// The chosen rider

RoadRiderItem* LiveRoadRace::ownRider(int code) const {
    RoadRiderItem* rider = road_ ? road_->rider(code) : nullptr;
    return rider && rider->isPlayer ? rider : nullptr;
}

OwnRoadRider LiveRoadRace::chosenRider() const {
    const auto found = std::ranges::find(riders_.list(), rider3D_, &OwnRoadRider::code);
    return found == riders_.list().end() ? OwnRoadRider() : *found;
}

RoadGroupFacts LiveRoadRace::chosenGroup() const { return groups_.list().value(chosenRider().group - 1); }

void LiveRoadRace::SelectRider(int riderCode) {
    const RoadRiderItem* rider = ownRider(riderCode);
    if (!rider || !isRacing(*rider)) return;
    if (riderCode == rider3D_ && ordersShown_) return YouCloseMyTralala();
    if (riderCode != rider3D_) follow(riderCode);
    ordersShown_ = true;
    refresh();
}

void LiveRoadRace::YouCloseMyTralala() {
    if (side_ == Stats) showSide(NoSide);
    ordersShown_ = false;
    emit ticked();
}

void LiveRoadRace::order(const std::function<void(RoadRiderItem&)>& give) {
    RoadRiderItem* rider = ownRider(rider3D_);
    if (!rider || !isRunning_) return;
    give(*rider);
    refresh();
}

void LiveRoadRace::PopulateStats() {
    const RoadRiderItem* rider = ownRider(rider3D_);
    if (!rider) return;
    stats_ = {.speciality = rider->Spec,
              .slopes = slopeLevels(rider->SpeedsMS),
              .slope = rider->ZoneMult,
              .skills = skillsOf(ownSkills_.value(rider->riderID), morning.block)};
}

// The panels

void LiveRoadRace::ShowTeamStrat() { showSide(Strategy); }
void LiveRoadRace::CloseTeamStrat() { showSide(NoSide); }

void LiveRoadRace::ShowGroup(int number) {
    const bool isThere = number > 0 && number <= groups_.size();
    if (!isThere || (side_ == Group && selectedGroup_ == number)) {
        if (side_ == Group) showSide(NoSide);
        return;
    }
    PopulateGroupData(number);
    showSide(Group);
}

void LiveRoadRace::PopulateGroupData(int number) {
    selectedGroup_ = number;
    members_.set(groupMembers(*road_, number));
    emit groupShown();
}

void LiveRoadRace::OpenSpecialPoints() {
    PopulatePoint(pointToShow_);
    showSide(SpecialPoints);
}

void LiveRoadRace::CloseSpecialPoints() { showSide(NoSide); }
void LiveRoadRace::NextPoint() { PopulatePoint(std::min(pointToShow_ + 1, totalPoints_ - 1)); }
void LiveRoadRace::PrevPoint() { PopulatePoint(std::max(pointToShow_ - 1, 0)); }

void LiveRoadRace::PopulatePoint(int page) {
    if (!road_) return;
    pointToShow_ = page;
    point_ = pointPage(*road_, page);
    places_.set(placesAt(*road_, page));
    emit pointShown();
}

void LiveRoadRace::OpenHelp() { helpPanel_.open(); }
void LiveRoadRace::CloseHelp() { helpPanel_.close(); }

// The ways to the end

void LiveRoadRace::PopUpExit() {
    if (exitPanel_.isOpen()) return;
    backToRaceSpeed_ = speed_;
    setSpeed(0);
    LiveRace::PopUpExit();
}

void LiveRoadRace::CancelPopUp() {
    LiveRace::CancelPopUp();
    if (!backToRaceSpeed_) return;
    setSpeed(*backToRaceSpeed_);
    backToRaceSpeed_.reset();
}

void LiveRoadRace::ForceExitSim() {
    if (isRunning_ && finished_ > 0) return endNow();
    LiveRace::ForceExitSim();
}

void LiveRoadRace::NoMeGustaNada() {
    if (isRunning_ && mayEndHere()) endNow();
}

void LiveRoadRace::endNow() {
    exitPanel_.close();
    showSide(NoSide);
    road_->finishNow();
    endIfOver();
}

FinishedStage LiveRoadRace::finishedStage() const { return road_->result(); }

#include "moc_live_road_race.cpp"
