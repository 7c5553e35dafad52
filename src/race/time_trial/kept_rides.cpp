/*
 * Saves the state of a time trial in the table TrialRides and restores it. keepRides writes a row
 * per rider in starting order; takeUpRides puts the starters of a fresh race into that order and
 * lets those with a time arrive. endKeptTrial does the same for a trial that isn't resumed, and
 * has the rest ride at once.
 */
#include "kept_rides.h"

#include "number_list.h"
#include "sql_connection.h"
#include "trial_race.h"
#include "trial_stage.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float parts = 10;  // of a second, in which splits are kept

QString kept(const std::vector<float>& splits) {
    QList<int> whole;
    // Rounded to tenths: 83.27 s is stored as 833 and comes back as 83.3.
    for (const float split : splits) whole.append(static_cast<int>(std::lround(split * parts)));
    return encodeList(whole);
}

std::vector<float> splitsOf(const QString& text) {
    std::vector<float> splits;
    for (const int split : decodeList(text)) splits.push_back(static_cast<float>(split) / parts);
    return splits;
}

}  // namespace

void keepRides(Connection& career, const TrialRace& race) {
    career.run("DELETE FROM TrialRides");
    for (const TrialRider& rider : race.stage().riders) {
        // A rider who hasn't ridden is kept with 0 seconds, which takeUpRides reads as still to
        // start.
        career.run("INSERT INTO TrialRides (RiderCode, Seconds, Condition, Splits) VALUES (?, ?, ?, ?)",
                   rider.RiderCode, rider.TotalTime, rider.Condition, kept(rider.splits));
    }
}

void takeUpRides(Connection& career, TrialRace& race) {
    std::vector<TrialRider>& starters = race.stage().riders;
    auto start = starters.begin();
    Statement rides =
        career.query("SELECT RiderCode, Seconds, Condition, Splits FROM TrialRides ORDER BY rowid");
    while (rides.next()) {
        const auto rider = std::find_if(start, starters.end(), [&](const TrialRider& each) {
            return each.RiderCode == rides.integer(0);
        });
        if (rider == starters.end()) continue;
        // Moves him to the front of those not yet placed and shifts the others back by one: with A
        // B C D, the rows C and A give C A B D. Riders before start stay put, as the race holds
        // pointers to those who are in.
        std::rotate(start, rider, rider + 1);
        ++start;
        const int seconds = rides.integer(1);
        // takeIn applies to the race's next rider. That is the one just placed, because rows with
        // a time come before rows without.
        if (seconds > 0) race.takeIn(seconds, static_cast<float>(rides.real(2)), splitsOf(rides.text(3)));
    }
}

std::optional<FinishedStage> endKeptTrial(Connection& career, const StageMorning& morning) {
    TrialRace race(trialStage(morning));
    takeUpRides(career, race);
    if (race.finished().empty()) return std::nullopt;
    race.rideRest();
    return race.result();
}
