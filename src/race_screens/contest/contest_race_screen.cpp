#include "contest_race_screen.h"

#include "road_orders.h"
#include "short_name.h"

#include <algorithm>

ContestRoadRace* ContestRaceScreen::contestRace() const { return static_cast<ContestRoadRace*>(race()); }

bool ContestRaceScreen::isHeld() const {
    return contestRace() && contestRace()->status() == RoadRace::running &&
           (contestRace()->pointState() != ContestRoadRace::Riding || contestRace()->attacksInProgress() > 0);
}

float ContestRaceScreen::pace() const { return std::min(RoadRaceScreen::pace(), isHeld() ? 1.F : 3.F); }

void ContestRaceScreen::physicsStep() {
    constexpr int pause = 5;  // physics steps: places fill ten times a second
    RoadRaceScreen::physicsStep();
    if (!contestRace() || hasLeft()) return;
    watchPoint();
    if (pointState_ != ContestRoadRace::Riding && ++sinceShown_ >= pause) showPoint();
}

void ContestRaceScreen::watchPoint() {
    const int state = contestRace()->pointState();
    if (state == pointState_ || contestRace()->status() == RoadRace::over) return;  // its last picture stays
    pointState_ = state;
    if (state == ContestRoadRace::Riding) picture()->lookFrom(static_cast<RaceView>(camera_));
    if (state == ContestRoadRace::Choosing) {
        YouCloseMyTralala();
        showSide(NoSide);
    }
    showPoint();
    if (state == ContestRoadRace::Choosing) followContester(false);
}

void ContestRaceScreen::refresh() {
    const int before = attacks_;
    attack_ = announcedAttack(*contestRace());
    attacks_ = contestRace()->attacksInProgress();
    if (attacks_ > 0 && before == 0) onHeld();
    if (RoadRiderItem* rider = ownRider(chosen()); rider && areOrdersShown())
        contestRace()->LoadRiderOrders(*rider);
    RoadRaceScreen::refresh();
}

void ContestRaceScreen::showPoint() {
    sinceShown_ = 0;
    contest_ = contestedPoint(*contestRace());
    contestants_ = ownContestants(*contestRace());
    for (OwnContestant& rider : contestants_) rider.portrait = portraitOf(rider.code);
    rivals_ = rivalsAt(*contestRace());
    places_ = contestedPlaces(*contestRace());
    emit contested();
}

void ContestRaceScreen::ChangeSpeed(int speed) {
    if (speed <= (isHeld() ? 1 : fastest())) RoadRaceScreen::ChangeSpeed(speed);
}

/// Where a point has the whole screen, nobody could let it go on.
void ContestRaceScreen::pause() {
    const bool isElsewhere = standsStillAtPoints() ? pointState_ != ContestRoadRace::Riding
                                                   : pointState_ == ContestRoadRace::Choosing;
    if (!isElsewhere) RoadRaceScreen::pause();
}

void ContestRaceScreen::PopUpExit() {
    if (!isHeld()) RoadRaceScreen::PopUpExit();
}

QString ContestRaceScreen::nameInFeed(const RoadRiderItem& rider) const { return shortName(rider); }

// Orders

void ContestRaceScreen::orderAndClose(const std::function<void(RoadRiderItem&)>& give) {
    order(give);
    YouCloseMyTralala();
}

void ContestRaceScreen::TM() {
    orderAndClose([this](RoadRiderItem& rider) { contestRace()->TMOrder(rider); });
}
void ContestRaceScreen::Escapes() {
    orderAndClose([this](RoadRiderItem& rider) { contestRace()->ActivateEscapes(rider); });
}
void ContestRaceScreen::Ab() {
    orderAndClose([this](RoadRiderItem& rider) { contestRace()->AbOrder(rider); });
}
void ContestRaceScreen::Attack() {
    orderAndClose([this](RoadRiderItem& rider) { contestRace()->Attack(rider); });
}
void ContestRaceScreen::Answer() {
    orderAndClose([this](RoadRiderItem& rider) { contestRace()->Answer(rider); });
}

void ContestRaceScreen::AnswerInGroup(int riderCode) {
    RoadRiderItem* rider = ownRider(riderCode);
    if (!rider) return;
    contestRace()->Answer(*rider);
    refresh();
}

void ContestRaceScreen::ChangeMaxEffort(int step) {
    order([this, step](RoadRiderItem& rider) { contestRace()->ChangeMaxEffort(rider, step); });
}

/// What the lowest one would come to.
int ContestRaceScreen::lowestLimit() const {
    const RoadRiderItem* rider = ownRider(chosen());
    if (!rider) return 0;
    RoadRiderItem asked = *rider;
    contestRace()->ChangeMaxEffort(asked, 0);
    return effortStep(asked.maxEffort);
}

// Before a point

void ContestRaceScreen::Contest(int riderCode) {
    contestRace()->Contest(riderCode);
    showPoint();
    followContester(false);
}

void ContestRaceScreen::LeadOut(int riderCode) {
    contestRace()->LeadOut(riderCode);
    showPoint();
}

/// His name stands over who goes for the point.
void ContestRaceScreen::followContester(bool atOnce) {
    const auto found = std::ranges::find(contestants_, 1, &OwnContestant::part);
    if (found != contestants_.end()) FixCameraIn(found->code, atOnce);
}

void ContestRaceScreen::CreatePeople() {
    if (!contestRace()->CreatePeople()) return;
    followContester(standsStillAtPoints());
    picture()->lookFrom(RaceView::front);
    refresh();
    watchPoint();
}

// Cameras, and the other teams

void ContestRaceScreen::showFrom(int camera) {
    camera_ = camera;
    picture()->lookFrom(static_cast<RaceView>(camera));
    emit cameraChanged();
}

void ContestRaceScreen::BtnCam() { showFrom(0); }
void ContestRaceScreen::BtnCamHeli() { showFrom(1); }
void ContestRaceScreen::BtnCamMoto() { showFrom(2); }

bool ContestRaceScreen::botsOn() const { return !contestRace() || contestRace()->botsOn(); }
void ContestRaceScreen::BotsOnOff() {
    contestRace()->BotsOnOff();
    emit ticked();
}

#include "moc_contest_race_screen.cpp"
