#include "road_race_screen.h"

#include "engine.h"
#include "line_watch.h"
#include "point_type.h"
#include "road_orders.h"
#include "short_name.h"
#include "sqlite_control.h"

#include <algorithm>

/// Of the race's steps, in one of the game's: so many that the window goes on living on a slow phone, too.
constexpr int stepsAtOnce = 1000;

RoadRaceScreen::~RoadRaceScreen() = default;

// Getting ready

void RoadRaceScreen::LoadAndPrepareRaceData() {
    Calificar_ = engine().create<CalificarJuego>();
    connect(this, &LiveRace::resultChanged, this, &RoadRaceScreen::ask);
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
    for (const RoadRiderItem& rider : road_->riders()) {
        if (rider.isPlayer) portraits_.insert(rider.riderID, portrait(rider.Face, rider.Age));
    }
    pictured_ = std::make_unique<PicturedRace>(*road_, morning);
    picture_ = std::make_unique<RacePicture>(*course_, pictured_->look());
    picture_->rememberIn(engine().preferences());
    refresh();
    if (riders_.size() > 0) FixCameraIn(riders_.at(0).code, true);
    showPicture();
    emit resultChanged();
}

void RoadRaceScreen::startStage() {
    road_->start();
    picture_->flyIn();
    after(0.5, &RoadRaceScreen::DelayCloseRaceInfo);
}

void RoadRaceScreen::DelayCloseRaceInfo() { isRunning_ = true; }

/// A stored stage is an occasion to ask whether the player likes the game. The home page shows the question.
void RoadRaceScreen::ask() {
    if (!isWritten_ || hasAsked_ || !clasPanel_.isOpen()) return;
    hasAsked_ = true;
    Calificar_->HayQuePreguntar();
}

void RoadRaceScreen::showPicture() {
    if (road_->status() == RoadRace::over) return picture_->rollOn();
    picture_->show(pictured_->riders(), isRunning_ && isWatched() ? std::min(pace(), 3.F) : 0);
}

void RoadRaceScreen::FixCameraIn(int riderCode, bool atOnce) {
    rider3D_ = riderCode;
    picture_->follow(riderCode, atOnce);
}

// The race goes on

void RoadRaceScreen::physicsStep() {
    if (!road_) return;
    if (hasLeft_) {
        rideRest();
    } else if (isRunning_ && isWatched() && road_->status() == RoadRace::running) {
        road_->run(pace() * RoadRace::stepTime);
        feed_.countDown(0.02 / messageTick());
    }
    if (!raceInfo_.isOpen() && !clasPanel_.isOpen()) showPicture();  // else it is covered
    endIfOver();
}

/// What can't be ridden here is left to the career: nobody waits for it for ever.
void RoadRaceScreen::rideRest() {
    if (!isRunning_ || attempt([this] { road_->ForceFinish(stepsAtOnce); })) return;
    isRunning_ = false;
    LiveRace::ForceExitSim();
}

double RoadRaceScreen::messageTick() const {
    constexpr std::array bySpeed = {0.6, 0.6, 0.4, 0.2};
    return bySpeed[speed_];
}

void RoadRaceScreen::endIfOver() {
    if (road_->status() != RoadRace::over || !isRunning_) return;
    isRunning_ = false;
    countArrivals();
    showRiders();  // the last one's place, too
    WriteClas();
}

void RoadRaceScreen::showRiders() {
    QList<OwnRoadRider> riders = ownRiders(*road_);
    for (int place = 0; OwnRoadRider & rider : riders) {
        rider.portrait = portraits_.value(rider.code);
        if (cardsStay()) rider.place = place++;
    }
    riders_.set(riders);
}

void RoadRaceScreen::refresh() {
    showRiders();
    groups_.set(groupFacts(*road_, clock()));
    groupOrder_ = middleRiders(groups_.list(), *road_);
    if (const RoadRiderItem* rider = ownRider(rider3D_)) {
        marks_ = groupMarks(*road_, rider->currentGroup);
        offers_.set(road_->offersTo(asTold(*rider)));
    }
    if (side_ == Stats) {
        PopulateStats();
        emit statsChanged();
    }
    if (side_ == SpecialPoints) PopulatePoint(pointToShow_);
    if (side_ == Group) followGroup();
    canFinishEarly_ = road_->mayFinishNow();
    awaitArrival();
    emit ticked();
}

/// Of the player's riders on the road; null if there is none.
const RoadRiderItem* RoadRaceScreen::foremost() const {
    const auto first = std::ranges::find_if(road_->order(), &RoadRiderItem::isPlayer);
    return first == road_->order().end() ? nullptr : *first;
}

/// The first of the player's riders is seen to come in, also if the camera was with one of a later group.
void RoadRaceScreen::awaitArrival() {
    const RoadRiderItem *first = foremost(), *followed = ownRider(rider3D_);
    if (awaitsFinale_ && first && first->lastKM && isRacing(*first) && first->currentGroup == 1) {
        awaitsFinale_ = false;
        setSpeed(std::min(speed_, 1));  // else the moment to sprint is over before it is seen
    }
    if (!awaitsArrival_ || ordersShown_ || !first || !first->lastKM) return;
    awaitsArrival_ = false;
    if (followed && followed->currentGroup > first->currentGroup) FixCameraIn(first->riderID);
}

/// What a team is called where there is little room.
static QString shortTeamName(const QList<RaceTeamItem>& teams, int code) {
    const auto team = std::ranges::find(teams, code, &RaceTeamItem::TeamCode);
    return team == teams.end() ? QString() : team->Abb;
}

void RoadRaceScreen::tell(const RoadMessage& message) {
    constexpr std::array icons = {"local_fire_department", "redo", "sports_score"};  // by event
    feed_.SendMsg({.km = message.km,
                   .sign = PointType::signOf(message.pointType),
                   .icon = icons[message.event],
                   .rider = nameInFeed(*road_->rider(message.riderCode)),
                   .team = shortTeamName(morning.teamList, message.teamCode),
                   .group = message.group,
                   .isOwn = ownRider(message.riderCode) != nullptr});
}

/// Somebody is over the line.
void RoadRaceScreen::KillAsshole(const RoadRiderItem& rider) {
    countArrivals();
    if (rider.riderID != rider3D_) return;
    constexpr float usual = 3;  // s
    watchesArrival_ = true;
    cancel(&RoadRaceScreen::leaveArrival);
    after(finished_ == 1 ? LineWatch::joy : usual, &RoadRaceScreen::leaveArrival);
}

void RoadRaceScreen::countArrivals() {
    finished_ = static_cast<int>(road_->finished().size());
    canFinishEarly_ = road_->mayFinishNow();
    emit resultChanged();
}

/// He has been seen to come in.
void RoadRaceScreen::leaveArrival() {
    constexpr double pause = 0.5;  // s; whoever stops the race wants to go on looking
    if (waits() && road_->status() == RoadRace::running) return after(pause, &RoadRaceScreen::leaveArrival);
    watchesArrival_ = false;
    const RoadRiderItem* rider = ownRider(rider3D_);
    if (rider && rider->finishing) followNext();  // the player has chosen nobody else meanwhile
    if (road_->status() != RoadRace::over) return;
    MineFinished();
    emit resultChanged();
}

/// In place of all other panels.
void RoadRaceScreen::MineFinished() {
    if (watchesArrival_) return;
    YouCloseMyTralala();
    showSide(NoSide);
    clasPanel_.open();
}

void RoadRaceScreen::followNext() {
    YouCloseMyTralala();
    if (const RoadRiderItem* next = foremost()) FixCameraIn(next->riderID);
}

void RoadRaceScreen::ChangeSpeed(int speed) {
    if (isRunning_ && speed >= 0 && speed <= 3) setSpeed(speed);
}

/// Also while the riders still stand on the line.
void RoadRaceScreen::pause() {
    if (road_ && road_->status() == RoadRace::running) setSpeed(0);
}

void RoadRaceScreen::setSpeed(int speed) {
    if (speed == speed_) return;
    speed_ = speed;
    emit speedChanged();
}

// The chosen rider

RoadRiderItem* RoadRaceScreen::ownRider(int code) const {
    RoadRiderItem* rider = road_ ? road_->rider(code) : nullptr;
    return rider && rider->isPlayer ? rider : nullptr;
}

OwnRoadRider RoadRaceScreen::chosenRider() const {
    const auto found = std::ranges::find(riders_.list(), rider3D_, &OwnRoadRider::code);
    return found == riders_.list().end() ? OwnRoadRider() : *found;
}

RoadGroupFacts RoadRaceScreen::chosenGroup() const { return groups_.list().value(chosenRider().group - 1); }

void RoadRaceScreen::SelectRider(int riderCode) {
    const RoadRiderItem* rider = ownRider(riderCode);
    if (!rider || !isRacing(*rider)) return;
    if (riderCode == rider3D_ && ordersShown_) return YouCloseMyTralala();
    if (riderCode != rider3D_) FixCameraIn(riderCode);
    if (foremost()->lastKM) awaitsArrival_ = false;  // he has chosen what to see
    ordersShown_ = true;
    refresh();
}

void RoadRaceScreen::YouCloseMyTralala() {
    if (side_ == Stats) showSide(NoSide);
    ordersShown_ = false;
    emit ticked();
}

void RoadRaceScreen::order(const std::function<void(RoadRiderItem&)>& give) {
    RoadRiderItem* rider = ownRider(rider3D_);
    if (!rider || !isRunning_) return;
    // What he was told since the last tick is in force: the same again ends it, also in a pause. Attacks and
    // answers have to wait for their group.
    const bool isLasting =
        rider->incomingOrder == RoadOrder::rideInGroup ||
        (rider->incomingOrder >= RoadOrder::pull && rider->incomingOrder <= RoadOrder::escapes);
    if (isLasting && isRacing(*rider)) *rider = asTold(*rider);
    give(*rider);
    refresh();
}

void RoadRaceScreen::Pull() {
    order([](RoadRiderItem& rider) { PullOrder(rider); });
}
void RoadRaceScreen::ChangeSliderEffort(int step) {
    order([step](RoadRiderItem& rider) { ::ChangeSliderEffort(rider, step); });
}

void RoadRaceScreen::PopulateStats() {
    const RoadRiderItem* rider = ownRider(rider3D_);
    if (!rider) return;
    stats_ = {.speciality = rider->Spec,
              .slopes = slopeLevels(rider->SpeedsMS),
              .slope = rider->ZoneMult,
              .skills = skillsOf(ownSkills_.value(rider->riderID), morning.block)};
}

// The panels

void RoadRaceScreen::ShowTeamStrat() { showSide(Strategy); }
void RoadRaceScreen::CloseTeamStrat() { showSide(NoSide); }

void RoadRaceScreen::ShowGroupPopup(int riderCode) { ShowGroup(groupOf(riderCode)); }

int RoadRaceScreen::groupOf(int riderCode) const {
    const RoadRiderItem* rider = road_ ? road_->rider(riderCode) : nullptr;
    return rider ? rider->currentGroup : 0;
}

void RoadRaceScreen::ShowGroup(int number) {
    const bool isThere = number > 0 && number <= groups_.size();
    if (!isThere || (side_ == Group && selectedGroup_ == number)) {
        if (side_ == Group) showSide(NoSide);
        return;
    }
    PopulateGroupData(number);
    showSide(Group);
}

void RoadRaceScreen::PopulateGroupData(int number) {
    selectedGroup_ = number;
    members_.set(groupMembers(*road_, number, clock()));
    emit groupShown();
}

/// Groups get new numbers as others form and merge: the panel stays with its own one.
void RoadRaceScreen::followGroup() { PopulateGroupData(groupNow(*road_, members_.list())); }

void RoadRaceScreen::OpenSpecialPoints() {
    PopulatePoint(pointToShow_);
    showSide(SpecialPoints);
}

void RoadRaceScreen::CloseSpecialPoints() { showSide(NoSide); }
void RoadRaceScreen::NextPoint() { PopulatePoint(std::min(pointToShow_ + 1, totalPoints_ - 1)); }
void RoadRaceScreen::PrevPoint() { PopulatePoint(std::max(pointToShow_ - 1, 0)); }

void RoadRaceScreen::PopulatePoint(int page) {
    if (!road_) return;
    pointToShow_ = page;
    point_ = pointPage(*road_, page);
    places_.set(listedPlaces(*road_, page));
    emit pointShown();
}

// The ways to the end

void RoadRaceScreen::PopUpExit() {
    if (exitPanel_.isOpen() || (hasLeft_ && isRunning_)) return;          // the rest is being ridden
    if (road_ && road_->status() == RoadRace::over && watchesArrival_) {  // he has seen enough of it
        cancel(&RoadRaceScreen::leaveArrival);
        return leaveArrival();
    }
    backToRaceSpeed_ = speed_;
    setSpeed(0);
    LiveRace::PopUpExit();
}

void RoadRaceScreen::CancelPopUp() {
    LiveRace::CancelPopUp();
    if (!backToRaceSpeed_) return;
    setSpeed(*backToRaceSpeed_);
    backToRaceSpeed_.reset();
}

void RoadRaceScreen::ForceExitSim() { isRunning_ ? endNow() : LiveRace::ForceExitSim(); }

void RoadRaceScreen::NoMeGustaNada() {
    if (isRunning_ && road_->mayFinishNow()) endNow();
}

/// The rest takes a moment, in which the arrivals' panel tells what goes on.
void RoadRaceScreen::endNow() {
    exitPanel_.close();
    cancel(&RoadRaceScreen::leaveArrival);
    watchesArrival_ = false;
    hasLeft_ = true;
    MineFinished();
}

FinishedStage RoadRaceScreen::finishedStage() const { return road_->result(); }

#include "moc_road_race_screen.cpp"
