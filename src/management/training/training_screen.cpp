/*
 * Runs individual training from choice to collection. The database keeps a slot for the squad and
 * one for the youths; SwitchTrainingData reads the slot of the shown team, derives from it whether
 * a training runs or is over, and rebuilds the rows. Starting, finishing and collecting write to
 * the database, then read the squad again and come back to that function, so the screen follows
 * the stored state.
 */
#include "training_screen.h"

#include "ads.h"
#include "individual_training.h"
#include "log.h"
#include "rider_sort.h"
#include "skills.h"
#include "sqlite_control.h"
#include "timed_slots.h"
#include "youth_squad.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int trainingWindow = 6;

bool isPending(const RiderItem& rider) {
    return rider.Status.CurrentTraining == TrainingScreen::Trains ||
           rider.Status.CurrentTraining == TrainingScreen::ToCollect;
}

/// The time trial is rounded, all others are cut.
QString pointsOf(int skill, float value, float potential) {
    // With 61.6 of 80.2, skill 0 reads 62/80 and another skill 61/80.
    const auto whole = [&](float points) { return skill == 0 ? std::round(points) : std::floor(points); };
    return QString("%1/%2").arg(whole(value)).arg(whole(potential));
}

/// Skills as they are in the rider's record, with what a training brings or has brought.
QList<TrainedSkill> skillsWithGains(const RiderItem& rider, const QList<SkillGain>& gains) {
    QList<TrainedSkill> skills;
    for (const SkillGain& gain : gains) {
        const Skill& skill = trainedSkills[gain.skill];
        const float value = rider.Stats.*skill.value;
        // The potential goes through shownPotential together with the value, so the screen needn't
        // show the stored number.
        const float potential = shownPotential(value, rider.Stats.*skill.potential);
        skills.append({.word = skill.word,
                       .value = value,
                       .potential = potential,
                       .gain = gain.gain,
                       .points = pointsOf(gain.skill, value, potential)});
    }
    return skills;
}

}  // namespace

// The list

void TrainingScreen::OpenTraining() {
    const QList<RiderItem>& youths = manager->subSquadList;
    // The youths open first just when one of them has a training pending and nobody in the squad
    // has; otherwise the squad does.
    const bool onlyYouth = std::none_of(manager->squadList.begin(), manager->squadList.end(), isPending) &&
                           std::any_of(youths.begin(), youths.end(), isPending);
    manager->ChangeWindow(trainingWindow);
    SwitchTrainingData(onlyYouth ? 2 : 1);
}

void TrainingScreen::CloseTraining() {
    // Stopped first, or the countdown could end later and rebuild a screen that is closed.
    timer_.stop();
    for (Panel* panel : {&resultTween_, &skillsTween_, &infoTween_}) panel->close();
    manager->ChangeWindow(0);
}

// Gives the desk's own list, not a copy, so changes made through it are seen by the other screens
// too.
QList<RiderItem>& TrainingScreen::squad(int type) const {
    return type == 1 ? manager->squadList : manager->subSquadList;
}

void TrainingScreen::readSquad(int type) {
    SQLiteControl& data = *manager->sqLite;
    const int team = manager->UserData.TeamCode;
    squad(type) = type == 1 ? data.GetRiderData(manager->db(), team, false)
                            : data.GetSubSquadData(manager->db(), team, false);
}

void TrainingScreen::SwitchTrainingData(int type) {
    // The old countdown belongs to the team shown before. Everything chosen is cleared as well,
    // and showTraining sets it again if a training is pending.
    timer_.stop();
    teamType = type;
    currentRiderCode = 0;
    currentTrainingType = -1;
    selected_ = {};
    isRunning_ = isOver_ = false;

    const TrainItem slot = manager->sqLite->GetCurrentTraining(manager->db(), type);
    trainingList_.clear();
    // By reference, because showTraining may correct the rider's state in the desk's list.
    for (RiderItem& rider : squad(type)) {
        // Has to come before the test for absence: a rider whose pending state turns out to be
        // stale becomes free here and is then left out if he is away.
        if (isPending(rider)) showTraining(rider, slot);
        if (rider.Status.CurrentTraining == HasTrained) Log::write(rider.Surname + " has trained today");
        // Who is away or gone in the morning can't train, but what he has trained before can be collected.
        const bool leaves = type == 1 ? manager->leavesTonight(rider.RiderCode)
                                      : manager->isSeasonOver() && rider.Age >= lastYouthAge;
        if ((rider.Status.Status != 0 || leaves) && !isPending(rider)) continue;
        trainingList_.append(rider);
    }
    // Sorted before the rows are made, so that a row's index is also the index in trainingList_,
    // on which SwitchRiderToTrain and chosen rely.
    sortRiders(trainingList_, RiderSort::Surname, false, manager->currentBlock);

    QList<TrainingLine> rows;
    for (const RiderItem& rider : trainingList_) {
        rows.append({RiderRow::of(*manager, rider), rider.Status.CurrentTraining});
    }
    rows_.set(rows);
    emit changed();
}

void TrainingScreen::showTraining(RiderItem& rider, const TrainItem& slot) {
    int& state = rider.Status.CurrentTraining;
    if (slot.RiderCode != rider.RiderCode) {  // nobody knows what he trained, so he can begin again
        state = Free;
        return;
    }
    const double left = secondsLeft(slot, engine().deviceTime());
    // Exactly 0 seconds still counts as running; just a negative rest means that it is over.
    isRunning_ = left >= 0;
    isOver_ = !isRunning_;
    if (isRunning_) {
        Log::write(rider.Surname + " is training");
        // At the end the team is shown again, which leads back here with no time left and turns
        // the training into one to be collected.
        timer_.begin(left, [this] { SwitchTrainingData(teamType); });
    } else {
        Log::write(rider.Surname + " has to be collected");
        // Written once, at the change from running to over; showing the team again later finds
        // ToCollect and leaves the database alone.
        if (state == Trains) {
            manager->sqLite->ChangeTrainingStatus(manager->db(), teamType, ToCollect, rider.RiderCode);
        }
        state = ToCollect;
    }
    // The copy is taken after the state is corrected, and it selects the rider without a click
    // from the player.
    selected_ = rider;
    currentRiderCode = rider.RiderCode;
    currentTrainingType = slot.Type;
}

double TrainingScreen::secondsLeft(const TrainItem& slot, const QDateTime& now) {
    // A slot that isn't marked as training gives −1 whatever its times say, so it goes the way of
    // an expired one.
    return slot.Status == Trains ? ::secondsLeft(slot, individualTrainingTime, now) : -1;
}

int TrainingScreen::trainedToday() const {
    // Running, waiting and collected trainings all use up a place for today, in both teams
    // together.
    const auto trains = [](const RiderItem& rider) { return rider.Status.CurrentTraining != Free; };
    const auto count = [&](const QList<RiderItem>& riders) {
        return static_cast<int>(std::count_if(riders.begin(), riders.end(), trains));
    };
    return count(manager->squadList) + count(manager->subSquadList);
}

// Three trainers allow 8 trainings a day, and without a trainer there are still 2.
int TrainingScreen::trainedAtMost() const { return 2 * static_cast<int>(manager->trainerList.size()) + 2; }

// A training that is pending locks the shown team, while the daily limit locks both.
bool TrainingScreen::isLocked() const { return isRunning_ || isOver_ || trainedToday() >= trainedAtMost(); }

// The plan

void TrainingScreen::SwitchRiderToTrain(int index) {
    // The index has to be a valid row, as it is used before anything is checked.
    const RiderItem& rider = trainingList_.at(index);
    if (isLocked() || rider.Status.CurrentTraining != Free) return;
    if (rider.RiderCode == currentRiderCode) {
        currentRiderCode = 0;
        currentTrainingType = -1;
    } else {
        selected_ = rider;
        currentRiderCode = rider.RiderCode;
        // The first rider chosen gets training 1; with a training already chosen, changing the
        // rider keeps it, so riders can be compared.
        if (currentTrainingType < 1) currentTrainingType = 1;
    }
    emit changed();
}

void TrainingScreen::SwitchTraining(int trainingType) {
    if (isLocked()) return;
    currentTrainingType = trainingType;
    emit changed();
}

int TrainingScreen::chosen() const {
    const auto isChosen = [&](const RiderItem& rider) { return rider.RiderCode == currentRiderCode; };
    const auto found = std::find_if(trainingList_.begin(), trainingList_.end(), isChosen);
    // The choice is found by code and not by a stored row, so it survives sorting.
    return found == trainingList_.end() ? -1 : static_cast<int>(found - trainingList_.begin());
}

bool TrainingScreen::plans() const { return currentRiderCode != 0 && currentTrainingType >= 1; }

RiderRow TrainingScreen::rider() const { return RiderRow::of(*manager, selected_); }
QList<RiderSkill> TrainingScreen::skills() const { return skillsOf(selected_.Stats); }
QList<TrainedSkill> TrainingScreen::trained() const {
    return plans() ? skillsWithGains(selected_, expectedGains(selected_, currentTrainingType))
                   : QList<TrainedSkill>();
}
float TrainingScreen::efficiency() const {
    return plans() ? efficiencyOf(selected_, currentTrainingType).mean() : 0;
}

void TrainingScreen::ShowRiderSkills() {
    if (currentRiderCode) skillsTween_.open();
}

// The training

void TrainingScreen::TrainRider() {
    if (!plans() || isLocked()) return;
    if (!manager->sqLite->StartTraining(manager->db(), teamType, currentTrainingType, currentRiderCode,
                                        manager->day[0])) {
        return manager->tellFailure();
    }
    // The desk's list still holds the state from before the start; without reading it again the
    // rider would look free.
    readSquad(teamType);
    SwitchTrainingData(teamType);
}

void TrainingScreen::FinishTrainTokens() {
    if (isRunning_) finish(currentRiderCode, teamType, 1);
}

void TrainingScreen::FinishTrainAd() {
    if (!isRunning_) return;
    manager->SuperLock();
    Log::write("Launch Ad");
    // Rider and team are copied, since the player may switch the team before the video ends.
    manager->uAds->ShowTrainingAd([this, rider = currentRiderCode, type = teamType] {
        Log::write("Ad OK");
        finish(rider, type, 0);
    });
}

void TrainingScreen::finish(int riderCode, int type, int tokens) {
    manager->SuperLock();
    const auto ending = [=](Connection& connection) {
        // A token must not be spent on nothing, so a paid call fails if no training was there to
        // finish. After a video the same case passes quietly.
        if (!finishTraining(connection, type, riderCode) && tokens > 0) throw Failure("Nobody trains");
    };
    manager->spend({.tokens = tokens}, ending, [=, this] {
        readSquad(type);
        // The player may have left meanwhile. The squad is read anyway, but showing it would start
        // a countdown for a closed window.
        if (manager->currentWindow == trainingWindow) SwitchTrainingData(type);
    });
}

void TrainingScreen::CollectTrain() {
    if (!isOver_) return;
    manager->SuperLock();
    // The training is worked out on a copy. If saving fails, selected_ is unchanged and the player
    // can collect again.
    RiderItem rider = selected_;
    // Taken before trainRider, so that it describes the rider as he was when he trained.
    const TrainingEfficiency efficiency = efficiencyOf(rider, currentTrainingType);
    const QList<SkillGain> gains = trainRider(rider, currentTrainingType);
    const auto collecting = [&] {
        // Rider and gains are saved in one transaction, so a failure leaves neither half behind.
        inTransaction(manager->db(),
                      [&](Connection& connection) { collectTraining(connection, teamType, rider, gains); });
    };
    if (!succeeded(failureOf(collecting), "CollectTrain: ")) return manager->tellFailure();

    // Filled before SwitchTrainingData clears selected_, which still holds the old average. From
    // 61.9 to 62.1 the rider has risen, from 61.1 to 61.9 he hasn't.
    result_ = {.rider = RiderRow::of(*manager, rider),
               .averageBefore = selected_.Average,
               .hasRisen = std::floor(selected_.Average) < std::floor(rider.Average),
               .skills = skillsWithGains(rider, gains),
               .efficiency = efficiency.mean(),
               .age = efficiency.age,
               .speciality = efficiency.speciality,
               .potential = efficiency.potential};
    emit collected();
    resultTween_.open();
    readSquad(teamType);
    SwitchTrainingData(teamType);
}

#include "moc_training_screen.cpp"
