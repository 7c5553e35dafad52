#pragma once

#include "runner_records.h"

#include <array>
#include <initializer_list>
#include <span>

// How computer teams plan a road stage: five sets of rules, one row a rule, tried in their order.

namespace Bots {

/// Some of the specialities 1 to 11.
class Specialities {
public:
    constexpr Specialities(std::initializer_list<int> specialities) {
        for (const int speciality : specialities) bits_ |= 1U << speciality;
    }
    constexpr bool has(int speciality) const { return speciality > 0 && (bits_ >> speciality & 1) != 0; }
    constexpr auto operator<=>(const Specialities&) const = default;

private:
    unsigned bits_ = 0;
};
/// Whatever their speciality, in the order of the service's answer.
inline constexpr Specialities everybody = {};

/// How likely a rule is tried, in percent, by the race's category.
struct Chance {
    int category1 = 0, category2 = 0, others = 0;
    bool helped = false;  ///< 10 more for teams with a rider of speciality 6
};
constexpr Chance chance(int all) { return {all, all, all}; }
constexpr Chance chance(int category1, int category2, int others) { return {category1, category2, others}; }
constexpr Chance helped(int all) { return {all, all, all, true}; }
constexpr Chance helped(int category1, int category2, int others) {
    return {category1, category2, others, true};
}

/// Limits how often a rule is used in a race, by all teams together.
struct Quota {
    enum Counts { uses, orders, nothing };
    int counter = -1;
    Counts counts = uses;
};
inline constexpr Quota unlimited;

/// Where a team stands among all riders of some specialities. Places count from 0, the best rider's.
struct Rank {
    enum Rider { best, last, missing };
    Specialities among = everybody;
    int from = 0, to = -1;
    Rider rider = best;
};
using Ranks = std::array<Rank, 3>;  ///< any of them will do
inline constexpr int anywhere = 1'000'000;
constexpr Ranks place(Specialities among, int from, int to) { return {{{among, from, to}}}; }
constexpr Ranks anyOf(Specialities among) { return place(among, 0, anywhere); }

/// A kilometre of the stage.
struct Km {
    enum Kind { none, share, window, wholeWindow, beforeFinish };
    Kind kind = none;
    float low = 0, high = 0;  ///< shares of the two marks; for `share` of the stage, for `beforeFinish` km
    int lowMark = 0, highMark = 0;  ///< percent of the stage
};
constexpr Km at(float share) { return {Km::share, share}; }
constexpr Km beforeFinish(int km) { return {Km::beforeFinish, static_cast<float>(km)}; }
/// A tenth of the way to the marks more or less.
constexpr Km around(int mark, int upToMark) { return {Km::window, 0.9F, 1.1F, mark, upToMark}; }
constexpr Km around(int mark) { return around(mark, mark); }
constexpr Km upTo(int mark) { return {Km::window, 0, 1.1F, mark, mark}; }
constexpr Km from(int mark) { return {Km::window, 1, 1.1F, mark, mark}; }
constexpr Km below(int mark) { return {Km::wholeWindow, 0, 1, mark, mark}; }

/// Which of the team's riders a rule takes.
struct Choice {
    enum How { best, weakest, drawn, anyButLast };
    enum Spared { nobody, oneOfFew, one };  ///< riders of the list who are left out
    How how = best;
    int least = 1, most = 1;
    Spared spared = nobody;
};
constexpr Choice best(int most) { return {Choice::best, most, most}; }
constexpr Choice weakest(int most) { return {Choice::weakest, most, most}; }
/// These are not taken again by later rules.
constexpr Choice drawn(int most) { return {Choice::drawn, most, most}; }

struct Rule {
    enum Deed {
        // Timed orders
        hold,        ///< keep the gap to the head, in minutes
        pull,        ///< with an effort in percent
        joinBreaks,  ///< go with attackers
        attack,
        attackOrJoin,  ///< one or the other
        // The same, with the codes of rivals
        markClassics,      ///< the best others of specialities 8 and 9
        markClassicsOnly,  ///< nothing if there are none
        markAttackers,     ///< the best of speciality 9
        // Roles
        winStage,
        winGeneral,
        winGeneralAndPoints,
        winAll,
        launchSprint,
        protectLeader,
        protectLeaderDrawn,
    };
    struct Range {
        int low = 0, high = 0;
    };

    const char* name = "";  ///< in the log; behind a "-" follows how many rivals there were
    Quota quota;
    Chance chance;
    Specialities riders = everybody;
    Ranks ranks;  ///< none asked for if empty
    Deed deed = hold;
    Choice choice;
    Km start, end;
    Range parameter;
    bool favouriteMayInsist = false;  ///< the team of the first rider of all needs neither chance nor riders
};

/// The kinds of races that computer teams tell apart.
enum class Race { oneDayRoad = 1, oneDayOther, stageRoad, stageMountains, stageOther };
Race raceOf(int tipo, int profile);
std::span<const Rule> rulesOf(Race race);

std::span<const Rule> oneDayRoadRules();
std::span<const Rule> oneDayOtherRules();
std::span<const Rule> stageRoadRules();
std::span<const Rule> stageMountainRules();
std::span<const Rule> stageOtherRules();

}  // namespace Bots
