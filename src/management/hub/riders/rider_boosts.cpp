/*
 * Works out what tokens can do for a rider or a youth, what it costs and why it may be refused,
 * and then carries it out. The list from boostsFor has the order of RiderBoost, so a place in it
 * is also the enum's value; lockForSeason and buyBoost depend on that. A lock that isn't empty is
 * what stops a purchase. The skill set by chooseTraining is the one that the training boost raises
 * later.
 */
#include "rider_boosts.h"

#include "desk.h"
#include "interface_language.h"
#include "log.h"
#include "milestone_counters.h"
#include "rating_weights.h"
#include "skills.h"
#include "sqlite_control.h"

#include <cmath>

namespace {

constexpr float full = 100;
constexpr int youthSatisfaction = 20;  // tokens
constexpr int youthMorale = 10;

// Rounds down, so 79.9 shows as 79 and not as a point he hasn't reached yet.
QString whole(float value) { return QString::number(std::floor(value)); }

const Skill* trainedBy(const RiderItem& rider) {
    const int training = rider.Status.CurrentTraining;
    // Training counts from 1 and the array from 0. Zero, or a number beyond the array, gives a
    // null pointer, which callers have to check.
    const bool isSkill = training >= 1 && training <= static_cast<int>(trainedSkills.size());
    return isSkill ? &trainedSkills[training - 1] : nullptr;
}

/// The nearer the next point is, the cheaper: from 50 down to 1.
BoostOption trainingOf(const RiderItem& rider) {
    BoostOption option{
        .icon = "fitness_center", .title = "txtTraining", .note = "txtTrainNowText", .action = "txtTrainNow"};
    const Skill* const skill = trainedBy(rider);
    if (skill) option.title = skill->word;
    // The status goes before the missing skill: a rider with both is told only about the status.
    // In either case value and price stay unset, and the lock keeps the option from being bought.
    if (rider.Status.Status > 0) {
        option.lock = "txtStatus" + QString::number(rider.Status.Status);
        option.lockIcon = "event_busy";
    } else if (!skill) {
        option.lock = "txtChooseAbility";
        option.lockIcon = "radio_button_unchecked";
    } else {
        const float value = rider.Stats.*skill->value;
        // Goes to the next whole point: 71.25 becomes 72, and so does exactly 71.
        const float next = std::floor(value + 1);
        option.value = whole(value);
        option.after = whole(next);
        option.share = value;
        option.shareAfter = next;
        // Half a token for each hundredth that is missing, rounded up. At 71.25 that is 75 * 0.5 =
        // 37.5, so 38 tokens; at exactly 71 it is 50.
        option.price = static_cast<int>(std::ceil((100 - 100 * (value - std::floor(value))) * 0.5F));
        // At 100 the lines above still name 101 and a price, so the lock has to rule it out.
        if (value >= full) option.lock = "txtCantGetBetter";
    }
    return option;
}

/// Something that is filled up to 100.
BoostOption refill(BoostOption option, float value, int price) {
    option.value = whole(value);
    option.after = whole(full);
    option.share = value;
    option.shareAfter = full;
    option.price = price;
    if (value >= full) option.lock = "txtCantGetBetter";
    return option;
}

}  // namespace

bool chooseTraining(Desk& manager, bool isYouth, int skill) {
    RiderItem& rider = manager.selectedRider;
    SQLiteControl& data = *manager.sqLite;
    // Choosing the running skill again stops it: with training 4, skill 3 gives 0, while skill 5
    // gives 6.
    const int training = rider.Status.CurrentTraining == skill + 1 ? 0 : skill + 1;
    const bool isStored = isYouth ? data.UpdateTrainingJuvenil(manager.db(), rider.RiderCode, training)
                                  : data.UpdateTraining(manager.db(), rider.RiderCode, training);
    // The record changes only after the database has, so the two don't drift apart when storing
    // fails.
    if (!isStored) {
        manager.tellFailure();
        return false;
    }
    rider.Status.CurrentTraining = training;
    return true;
}

QList<BoostOption> boostsFor(const RiderItem& rider, bool isYouth, int psychologist) {
    const StatusItem& status = rider.Status;
    // One token for every two missing points, less the psychologist's percentage, both rounded
    // down. With morale 61.5 and a psychologist of 40, half is 38 / 2 = 19, saved is 760 / 100 =
    // 7, and the price is 12.
    const int half = static_cast<int>(full - status.Morale) / 2;
    const int saved = half * psychologist / 100;
    BoostOption morale{.icon = "mood", .title = "txtMorale", .action = "txtCheerUp"};
    if (!isYouth && psychologist > 0) {
        morale.note = "txtPsychologistSaves";
        morale.noteValue = InterfaceLanguage::shared().percent(psychologist);
    }
    // Keep the order of RiderBoost. Satisfaction costs a rider one token for each missing point,
    // so 84.3 costs 100 - 84 = 16; youths pay a fixed price for satisfaction and morale.
    QList<BoostOption> options = {
        trainingOf(rider),
        refill({.icon = "sentiment_satisfied",
                .title = "txtSatisfaction",
                .note = "txtRewardText",
                .action = "txtReward"},
               status.Satisfaction,
               isYouth ? youthSatisfaction : static_cast<int>(full - std::floor(status.Satisfaction))),
        refill(morale, status.Morale, isYouth ? youthMorale : std::max(0, half - saved)),
    };
    for (BoostOption& option : options) {
        // Done here for all three, as neither trainingOf nor refill sets an icon with this lock.
        if (option.lock == "txtCantGetBetter") option.lockIcon = "check_circle";
    }
    return options;
}

void lockForSeason(QList<BoostOption>& options, RiderBoost boost) {
    BoostOption& option = options[static_cast<int>(boost)];
    // A lock that is already there stays, so the rider's own reason isn't hidden by the season's.
    if (!option.lock.isEmpty()) return;
    option.lock = "txtSeasonEndsBefore";
    option.lockIcon = "event_busy";
}

void buyBoost(Desk& manager, bool isYouth, int place, const QList<BoostOption>& options,
              const std::function<void()>& then) {
    // `place` comes from the page, so it is checked before it is used as an index, and a locked
    // option ends here whatever its price.
    if (place < 0 || place >= options.size() || !options[place].lock.isEmpty()) return;
    // The boost changes a copy. If the purchase fails, `selectedRider` keeps its old values, and
    // the copy replaces it only afterwards.
    RiderItem rider = manager.selectedRider;
    const auto boost = [&](Connection& connection) {
        applyBoost(connection, rider, isYouth, RiderBoost(place));
    };
    if (!manager.spend({.tokens = options[place].price}, boost))
        return;  // tokens lead into no debt to ask of
    manager.selectedRider = rider;
    then();
}

void applyBoost(Connection& connection, RiderItem& rider, bool isYouth, RiderBoost boost) {
    const QString table = isYouth ? "Juvenil" : "Rider";
    const auto store = [&](const QString& column, float value) {
        // Table and column names can't be bound as parameters, so they are joined from constants;
        // the values are bound.
        connection.run("UPDATE " + table + " SET " + column + " = ? WHERE RiderCode = ?", value,
                       rider.RiderCode);
    };
    if (boost == RiderBoost::satisfaction) {
        // The assignment yields the new value, so the record and the database get the same number.
        store("Satisfaction", rider.Status.Satisfaction = full);
        countMilestone(connection, Milestone::riderMadeHappier, 1);
    } else if (boost == RiderBoost::morale) {
        store("Morale", rider.Status.Morale = full);
        countMilestone(connection, Milestone::riderCheeredUp, 1);
    } else if (const Skill* const skill = trainedBy(rider)) {
        // A reference into the rider's stats, so the rating below already counts the new point.
        // Without a trained skill no branch runs at all; the lock from trainingOf stops that
        // purchase beforehand.
        float& value = rider.Stats.*skill->value;
        value = std::floor(value + 1);
        connection.run("UPDATE " + table + "Stats SET " + skill->column + " = ? WHERE RiderCode = ?", value,
                       rider.RiderCode);
        // The average follows from the skills, so it has to be worked out and stored after the
        // raise.
        store("Average", rider.Average = static_cast<float>(ratingOf(rider.Stats, rider.Spec)));
        countMilestone(connection, Milestone::trainingSpedUp, 1);
    }
}
