/*
 * Draws two bonuses for a stage, works out which riders gain most from each, and starts the stage
 * with one of them or both. LoadBonus has to come first, because OpenBonus and the choices index
 * the drawn list. Proposals and the player's own picks both end in choose, which keeps the shown
 * choice and the bonuses in the plan in step. Both ways to start go through begin, which settles
 * the price before anything is ridden.
 */
#include "stage_bonus_screen.h"

#include "interface_language.h"
#include "loading_canvas.h"
#include "log.h"
#include "mega_simulator.h"
#include "ridden_stage.h"
#include "sqlite_control.h"
#include "stage_bonus.h"
#include "stage_start.h"

#include <algorithm>

namespace {

/// The riders of a line-up whom a bonus helps most.
QList<BonusGain> gainsOf(int bonus, const QList<RiderItem>& lineUp, const Desk& manager) {
    constexpr int shown = 3;
    QList<std::pair<float, BonusGain>> gains;
    // Taken by value on purpose: applyBonus changes the copy, and the line-up stays as it is.
    for (RiderItem rider : lineUp) {
        const float before = *raisedBy(bonus, rider);
        applyBonus(bonus, rider);
        const float after = *raisedBy(bonus, rider);
        // Sorting uses the exact gain, while the shown values are cut to whole numbers: 70.6 to
        // 73.4 counts as 2.8 but reads 70 to 73.
        gains.append({after - before,
                      {bonus, manager.portrait(rider), static_cast<int>(before), static_cast<int>(after)}});
    }
    // Stable, so riders with equal gains stay in the order of the line-up.
    std::stable_sort(gains.begin(), gains.end(),
                     [](const auto& first, const auto& second) { return first.first > second.first; });
    QList<BonusGain> best;
    for (const auto& [gain, rider] : gains.mid(0, shown)) best.append(rider);
    return best;
}

}  // namespace

void StageBonusScreen::wake() {
    // The tokens for both may go elsewhere before the start.
    connect(manager, &Desk::financesChanged, this, [this] {
        // Without the isStarting_ test, a change of finances during the payment could swap the
        // bonuses that are being paid for.
        if (bonus_ == both && !isStarting_ && !manager->hasTokens(tokensForBoth())) choose(better());
    });
}

void StageBonusScreen::LoadBonus() {
    drawn_ = drawBonuses(plan().stageType());
    isStarting_ = isOwnChoice_ = false;
    choose(first);
}

void StageBonusScreen::OpenBonus() {
    gains_.clear();
    for (const int bonus : drawn_) gains_.append(gainsOf(bonus, race()->lineUp(), *manager));
    choose(isOwnChoice_ ? static_cast<Choice>(bonus_) : better());
    manager->ChangeWindow(RaceEntryScreen::bonusWindow);
}

/// The first one is what the stage asks for. It can be lost on riders who are at their best already.
StageBonusScreen::Choice StageBonusScreen::better() const {
    const auto gain = [this](int bonus) {
        float sum = 0;
        for (const RiderItem& rider : race()->lineUp()) sum += gainFrom(bonus, rider);
        return sum;
    };
    // The second must bring more than double: with 4 for the first, 8 still proposes the first and
    // 9 the second. If neither helps, the first stays.
    return gain(drawn_[second]) > 2 * gain(drawn_[first]) ? second : first;
}

void StageBonusScreen::SelectBonus(int choice) {
    if (choice == both && !manager->hasTokens(tokensForBoth())) return;
    manager->agree(costOf(choice), [=, this] {
        isOwnChoice_ = true;
        choose(static_cast<Choice>(choice));
    });
}

void StageBonusScreen::choose(Choice choice) {
    bonus_ = choice;
    // Relies on first and second being 0 and 1, the places in drawn_. The plan gets one bonus or
    // two.
    plan().bonuses = choice == both ? drawn_ : QList{drawn_[choice]};
    emit changed();
}

QStringList StageBonusScreen::effects() const {
    const InterfaceLanguage& language = InterfaceLanguage::shared();
    QStringList texts;
    for (const int bonus : drawn_)
        texts.append(bonus == conditionBonus ? language.change(bonusCondition)
                                             : language.percentChange(bonusPercent));
    return texts;
}

int StageBonusScreen::doublePrice() const { return race()->rules.priceOfBoth; }
int StageBonusScreen::tokensForBoth() const { return race()->rules.tokensForBoth; }

Price StageBonusScreen::costOf(int choice) const { return {.tokens = choice == both ? doublePrice() : 0}; }

void StageBonusScreen::StartRace() {
    begin([this] {
        attempt([&] {
            Connection connection(manager->db());
            waitAtStart(connection, plan().race.RaceCode, plan().stage);
        });
        if (manager->loadingCanvas) manager->loadingCanvas->panel()->open();
        after(0.5, &StageBonusScreen::DelayedStartSimulation);
    });
}

void StageBonusScreen::DelayedStartSimulation() {
    rideStage(engine(), plan().race.RaceCode, plan().stage, plan().isTimeTrial());
}

void StageBonusScreen::StartSimulation() {
    begin([this] {
        Log::write("StartSimulator");
        manager->SimulateStage(MegaSimulator::playersRace, plan().race.RaceCode, plan().stage);
    });
}

/// Only the first press counts.
void StageBonusScreen::begin(const std::function<void()>& ride) {
    if (isStarting_) return;
    Log::write(plan().stage == 1 ? "Primera etapa" : "Carrera empezada");
    const auto start = [this](const Desk::Deal& pay) {
        storeStageStart(*manager->sqLite, manager->UserData, manager->season(), plan(), pay);
    };
    // Set before spend, so that another press during the payment returns above. The result then
    // replaces it: after a failed payment it is false again and the player can retry.
    isStarting_ = true;
    isStarting_ = manager->spend(costOf(bonus_), {}, {}, start);
    emit changed();
    if (!isStarting_) return;
    manager->fleets = manager->sqLite->FleetBasicData(manager->db());
    ride();
}

#include "moc_stage_bonus_screen.cpp"
