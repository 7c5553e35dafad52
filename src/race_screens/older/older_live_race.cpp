/*
 * Runs a live road race that can be held: around a contested point, and while attacks go on with
 * one of the player's riders in the race. Each physics step first moves the race, then compares
 * its point state with the one remembered here; a change closes what is in the way and shows the
 * contest anew. While the race is held, it runs at single speed at most and can't be left. Orders
 * go to the race, and the copies of its state kept here for the screen are renewed by `refresh`
 * and `showPoint`.
 */
#include "older_live_race.h"

#include "road_orders.h"

#include <algorithm>

// The cast is unchecked: every subclass has to make a race that is an `OlderRoadRace`. Without a
// race it gives null, which callers that may run early test for.
OlderRoadRace* OlderLiveRace::older() const { return static_cast<OlderRoadRace*>(race()); }

bool OlderLiveRace::isHeld() const {
    // `older()` is tested first because `isOwnRacing` reads the race without asking whether there
    // is one.
    return older() && (older()->pointState() != OlderRoadRace::Riding ||
                       (older()->attacksInProgress() > 0 && isOwnRacing()));
}

bool OlderLiveRace::isOwnRacing() const {
    return std::ranges::any_of(race()->order(), &RoadRiderItem::isPlayer);
}

bool OlderLiveRace::mayEndHere() const {
    constexpr int enough = 20;
    // From the 21st finisher on, the player may leave, unless the race is held.
    return LiveRoadRace::mayEndHere() ||
           (race()->status() == RoadRace::running && finished_ > enough && !isHeld());
}

float OlderLiveRace::pace() const { return std::min(LiveRoadRace::pace(), isHeld() ? 1.F : 3.F); }

void OlderLiveRace::physicsStep() {
    constexpr int pause = 5;  // physics steps: places fill ten times a second
    LiveRoadRace::physicsStep();
    if (!older()) return;
    watchPoint();
    // While a point is contested, the places are read again at every fifth step, counted from the
    // last `showPoint`, whoever called it.
    if (pointState_ != OlderRoadRace::Riding && ++sinceShown_ >= pause) showPoint();
}

void OlderLiveRace::watchPoint() {
    const int state = older()->pointState();
    // Only a change of state gets past here. Otherwise the player's menus would be closed at every
    // step while he is choosing.
    if (state == pointState_) return;
    pointState_ = state;
    if (state == OlderRoadRace::Choosing) {
        YouCloseMyTralala();
        showSide(NoSide);
    }
    showPoint();
}

void OlderLiveRace::refresh() {
    const int before = attacks_;
    attack_ = announcedAttack(*older());
    attacks_ = isOwnRacing() ? older()->attacksInProgress() : 0;
    // `onHeld` is called when the count leaves 0, not for further attacks: 0, 2, 3 calls it once.
    // Without an own rider in the race the count stays 0.
    if (attacks_ > 0 && before == 0) onHeld();
    LiveRoadRace::refresh();
}

void OlderLiveRace::showPoint() {
    sinceShown_ = 0;
    contest_ = contestedPoint(*older());
    contestants_ = ownContestants(*older());
    for (OwnContestant& rider : contestants_) rider.portrait = portraitOf(rider.code);
    rivals_ = rivalsAt(*older());
    places_ = contestedPlaces(*older());
    emit contested();
}

/// As long as one of the player's riders is on the road, there is somebody to watch.
void OlderLiveRace::followNext() {
    const auto& riders = race()->order();
    auto next = std::ranges::find_if(
        riders, [](const RoadRiderItem* rider) { return rider->isPlayer && isRacing(*rider); });
    // If no own rider is racing any more, one who is still in the race's order will do. The
    // arrivals are shown when there is none at all.
    if (next == riders.end()) next = std::ranges::find_if(riders, &RoadRiderItem::isPlayer);
    YouCloseMyTralala();
    if (next != riders.end()) return follow((*next)->riderID);
    showArrivals();
    setSpeed(fastest());  // also if he has come in with a sprint, which holds the race else
}

void OlderLiveRace::ChangeSpeed(int speed) {
    // A speed that is too high is ignored, not lowered to the limit.
    if (speed <= (isHeld() ? 1 : fastest())) LiveRoadRace::ChangeSpeed(speed);
}

void OlderLiveRace::PopUpExit() {
    if (!isHeld()) LiveRoadRace::PopUpExit();
}

// Orders

void OlderLiveRace::Pull() {
    order([](RoadRiderItem& rider) { ::Pull(rider); });
}

void OlderLiveRace::orderAndClose(const std::function<void(RoadRiderItem&)>& give) {
    order(give);
    YouCloseMyTralala();
}

void OlderLiveRace::TM() {
    orderAndClose([this](RoadRiderItem& rider) { older()->HoldGap(rider); });
}
void OlderLiveRace::Escapes() {
    orderAndClose([this](RoadRiderItem& rider) { older()->Escapes(rider); });
}
void OlderLiveRace::Ab() {
    orderAndClose([this](RoadRiderItem& rider) { older()->Ab(rider); });
}
void OlderLiveRace::Attack() {
    orderAndClose([this](RoadRiderItem& rider) { older()->Attack(rider); });
}
void OlderLiveRace::Answer() {
    orderAndClose([this](RoadRiderItem& rider) { older()->Answer(rider); });
}

void OlderLiveRace::AnswerInGroup(int riderCode) {
    // The code may name a rider other than the chosen one; if `ownRider` doesn't find him, nothing
    // happens.
    RoadRiderItem* rider = ownRider(riderCode);
    if (!rider) return;
    older()->Answer(*rider);
    refresh();
}

void OlderLiveRace::ChangeSliderEffort(int step) {
    order([step](RoadRiderItem& rider) { ::ChangeSliderEffort(rider, step); });
}
void OlderLiveRace::ChangeMaxEffort(int step) {
    order([step](RoadRiderItem& rider) { ::ChangeMaxEffort(rider, step); });
}

// Before a point

void OlderLiveRace::Contest(int riderCode) {
    older()->Contest(riderCode);
    showPoint();
}

void OlderLiveRace::LeadOut(int riderCode) {
    older()->LeadOut(riderCode);
    showPoint();
}

void OlderLiveRace::CreatePeople() {
    // If the race refuses, the choice stays open and nothing on the screen changes.
    if (!older()->CreatePeople()) return;
    const auto isContester = [](const OwnContestant& one) { return one.part == 1; };
    const auto best = std::ranges::find_if(contestants_, isContester);
    // `contestants_` is as the last `showPoint` left it; `Contest` and `LeadOut` call that after
    // each choice, so the parts are up to date here.
    if (best != contestants_.end()) follow(best->code, generation() == 1);
    onHeld();
    refresh();
    // The new state is taken over at once instead of at the next physics step.
    watchPoint();
}

// Cameras, and the other teams

void OlderLiveRace::showFrom(int camera) {
    camera_ = camera;
    picture()->lookFrom(static_cast<RaceView>(camera));
    emit cameraChanged();
}

void OlderLiveRace::BtnCam() { showFrom(0); }
void OlderLiveRace::BtnCamHeli() { showFrom(1); }
void OlderLiveRace::BtnCamMoto() { showFrom(2); }

// Before there is a race, this reads as on.
bool OlderLiveRace::botsOn() const { return !older() || older()->botsOn(); }
void OlderLiveRace::BotsOnOff() {
    older()->BotsOnOff();
    emit ticked();
}

#include "moc_older_live_race.cpp"
