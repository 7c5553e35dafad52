/*
 * Holds the rules of one-day races as two constant tables, which `rulesOf` reaches through the
 * functions at the end. `Team::plan` goes through a table from top to bottom, so the order of the
 * rows counts: a row with `drawn` takes its riders out of the list that later rows with the same
 * specialities use, and a later role overwrites an earlier one. A stage uses one table only, so
 * both can number their counters from 0.
 */
#include "bot_rules.h"

// One-day races. Where a rule's list of riders names specialities 10 and 11, nobody has them today.

using namespace Bots;

namespace {

using enum Rule::Deed;

// clang-format off
constexpr Ranks noRank = {};

namespace OneDayRoad {

// A team passes if its best rider of speciality 5 is among the first three, or its best of 8 and 9
// together among the first two. The third rank stays at its default and matches nobody.
constexpr Ranks topSprinters  = {{{{5}, 0, 2}, {{8, 9}, 0, 1}}};
// Includes `topSprinters`: a team that passes there passes here too, so both groups of rows are
// open to it.
constexpr Ranks goodSprinters = {{{{5}, 0, 9}, {{8, 9}, 0, 9}}};
// Each list is judged by itself. A team whose best of speciality 5 stands at 1 still passes if its
// best of 8 and 9 stands at 7.
constexpr Ranks nextSprinters = {{{{5}, 3, 19}, {{8, 9}, 3, 19}}};
// `Rank::last` goes by the team's worst rider in the list: with riders at 4 and 12 the 12 counts,
// and the team passes.
constexpr Ranks farSprinters  = {{{{8, 9}, 10, anywhere, Rank::last}, {{5}, 10, anywhere, Rank::last}}};

// The first rows follow each other along the stage. On 200 km, Excel4 starts at 0 to 22 and ends
// at 90 to 132, Excel5 starts at 54 to 66 and ends at 126 to 154, and the gap sinks from 12 to 17
// minutes to 8 to 11, then to 2 to 3 in Excel6. Each row draws its own chance, so one can come
// without the others. Excel7 finds only those of its list whom Excel6 hasn't drawn. `winAll`
// stands above the rows that draw from {5, 6, 8, 9}, so the best is still there for it.
constexpr Rule rules[] = {
    // name     counter    chance              riders                   ranks                            deed               choice                                  start       end             parameter
    {"Excel4",  {0},       helped(40, 30, 20), {7},                     topSprinters,                    hold,              weakest(3),                             upTo(10),   around(50, 60), {12, 17}},
    {"Excel5",  {1},       helped(40, 30, 20), {7},                     topSprinters,                    hold,              weakest(3),                             around(30), around(70),     {8, 11}},
    {"Excel6",  {2},       helped(40, 30, 20), {1, 7, 10, 11},          topSprinters,                    hold,              drawn(4),                               around(70), around(90),     {2, 3}},
    {"Excel7",  {3},       helped(40, 30, 20), {1, 7, 10, 11},          topSprinters,                    joinBreaks,        best(4),                                around(90), around(100)},
    {"Excel8",  {4},       helped(20),         {7},                     goodSprinters,                   hold,              drawn(3),                               upTo(10),   around(70),     {15, 24}},
    {"Excel9",  {5},       helped(20),         {7, 11},                 goodSprinters,                   hold,              {Choice::best, 3, 3, Choice::oneOfFew}, around(70), around(90),     {4, 5}},
    {"Excel10", {6},       helped(20),         {1, 3, 7, 11},           goodSprinters,                   joinBreaks,        {Choice::best, 5, 6},                   at(0.9F),   at(0.99F)},
    {"Excel11", unlimited, helped(50),         {9},                     place({8, 9}, 0, 4),             markClassics,      best(1),                                around(60), around(100)},
    {"",        unlimited, helped(80),         {5, 6, 8, 9},            noRank,                          winAll},
    {"",        unlimited, helped(50),         {6},                     noRank,                          launchSprint},
    {"",        unlimited, chance(80, 70, 60), {7, 11},                 noRank,                          protectLeaderDrawn},
    {"",        unlimited, chance(20),         {7, 11},                 noRank,                          protectLeaderDrawn},
    {"",        unlimited, chance(20, 16, 12), {5, 6, 8, 9},            nextSprinters,                   attackOrJoin,      drawn(1),                               at(0),      at(0.99F)},
    {"",        unlimited, chance(20, 16, 12), {5, 6, 8, 9},            goodSprinters,                   attack,            drawn(1),                               {},         at(0.99F)},
    {"",        unlimited, chance(2),          {5, 6, 8, 9},            farSprinters,                    attackOrJoin,      drawn(1),                               at(0.05F),  at(0.99F)},
    {"",        unlimited, chance(2),          {5, 6, 8, 9},            farSprinters,                    attack,            drawn(1),                               {},         at(0.99F)},
    {"",        unlimited, chance(15, 12, 10), {1, 10, 11},             place(everybody, 0, 14),         attackOrJoin,      best(1),                                at(0.05F),  at(0.4F)},
    {"",        unlimited, chance(10, 8, 6),   {1, 3, 10, 11},          place({1, 3, 10, 11}, 0, 19),    attackOrJoin,      best(1),                                at(0.4F),   at(0.8F)},
    {"",        unlimited, chance(10, 8, 6),   {1, 2, 3, 10, 11},       place({1, 2, 3, 10, 11}, 0, 19), attackOrJoin,      best(1),                                at(0.8F),   at(0.99F)},
    {"",        unlimited, chance(20, 15, 10), {1, 10, 11},             place({1, 10, 11}, 0, 4),        attack,            best(1),                                {},         at(0.99F)},
    {"",        unlimited, chance(5),          {1, 3, 4, 6, 7, 10, 11}, anyOf({1, 3, 4, 6, 7, 10, 11}),  attackOrJoin,      drawn(1),                               at(0.05F),  at(0.5F)},
    {"",        unlimited, chance(4),          {1, 3, 4, 6, 7, 10, 11}, anyOf({1, 3, 4, 6, 7, 10, 11}),  attackOrJoin,      drawn(1),                               at(0.5F),   at(0.8F)},
    {"",        unlimited, chance(3),          {1, 2, 3, 10, 11},       anyOf({1, 2, 3, 10, 11}),        attackOrJoin,      drawn(1),                               at(0.8F),   at(0.99F)},
};

}  // namespace OneDayRoad

namespace OneDayOther {

// Specialities 9, 3 and 2 have lists of their own here, and a good place in one of them is enough.
constexpr Ranks topLeaders  = {{{{9}, 0, 2}, {{3}, 0, 1}, {{2}, 0, 1}}};
// Here 2 and 3 share one list, so a place can be worse than in `topLeaders`: the second of
// speciality 2 may be only twelfth of both, and his team then passes there but not by this rank.
constexpr Ranks goodLeaders = {{{{2, 3}, 0, 9}, {{9}, 0, 9}}};
// Speciality 2 isn't asked for: a team that has neither 3 nor 9 doesn't pass.
constexpr Ranks nextLeaders = {{{{3}, 3, 19}, {{9}, 3, 19}}};
// Asks for the worst rider at place 10 or later, so a list of ten or fewer lets no team pass.
constexpr Ranks farLeaders  = {{{{2, 3}, 10, anywhere, Rank::last}, {{9}, 10, anywhere, Rank::last}}};

// Excel28 counts orders: three riders at once use up a quota of 1 or 2, while a team with a single
// rider leaves room for another if it is 2. Counter 8 is the last that `Field::ruleCounters` has.
// Excel30 draws from {9}, and Excel31 and Excel37 choose from the rest. On 200 km Excel31 starts
// at 160 to 176 and ends at 180 to 198. Where both `protectLeader` rows are used, the second
// writes over the roles of the first as far as it has riders.
constexpr Rule rules[] = {
    // name     counter              chance              riders                   ranks                           deed           choice      start       end         parameter
    {"Excel28", {0, Quota::orders},  helped(40, 30, 20), {7},                     topLeaders,                     hold,          weakest(3), below(1),   around(50), {8, 11}},
    {"Excel29", {1},                 helped(40, 30, 20), {7},                     topLeaders,                     hold,          weakest(3), around(30), around(70), {4, 5}},
    {"Excel30", {2},                 helped(40, 30, 20), {9},                     topLeaders,                     hold,          drawn(4),   around(70), around(80), {1, 2}},
    {"Excel31", {3},                 helped(40, 30, 20), {9},                     topLeaders,                     joinBreaks,    best(4),    from(80),   from(90)},
    {"Excel33", {4},                 helped(20),         {7},                     goodLeaders,                    hold,          drawn(3),   upTo(1),    around(60), {12, 17}},
    {"Excel34", {5},                 helped(20),         {7, 11},                 goodLeaders,                    hold,          best(3),    around(60), around(80), {3, 10}},
    {"",        {6, Quota::nothing}, helped(40, 30, 20), {2, 3, 8},               topLeaders,                     attackOrJoin,  best(1),    around(90), around(100)},
    {"",        {7},                 helped(40, 30, 20), {2, 3, 8},               noRank,                         winAll},
    {"Excel37", {8},                 helped(20),         {9},                     goodLeaders,                    joinBreaks,    best(6),    around(85), around(95)},
    {"Excel38", unlimited,           chance(50),         {1, 4, 7, 11},           place({9}, 0, 4),               markAttackers, best(1),    upTo(1),    around(50)},
    {"",        unlimited,           helped(50),         {4, 7},                  noRank,                         protectLeader},
    {"",        unlimited,           helped(80, 70, 60), {7, 11},                 noRank,                         protectLeader},
    {"",        unlimited,           chance(20, 16, 12), {3, 4, 8, 9},            nextLeaders,                    attackOrJoin,  drawn(1),   at(0.05F),  at(0.99F)},
    {"",        unlimited,           chance(20, 16, 12), {2, 3, 4, 8, 9},         nextLeaders,                    attack,        drawn(1),   {},         at(0.99F)},
    {"",        unlimited,           chance(2),          {2, 3, 4, 8, 9},         farLeaders,                     attackOrJoin,  drawn(1),   at(0.05F),  at(0.99F)},
    {"",        unlimited,           chance(2),          {2, 3, 4, 8, 9},         farLeaders,                     attack,        drawn(1),   {},         at(0.99F)},
    {"",        unlimited,           chance(15, 12, 10), {4, 10, 11},             place({4, 10, 11}, 0, 19),      attackOrJoin,  best(1),    at(0.05F),  at(0.4F)},
    {"",        unlimited,           chance(10, 8, 6),   {2, 3, 4, 10},           place({2, 3, 4, 10}, 0, 19),    attackOrJoin,  best(1),    at(0.4F),   at(0.8F)},
    {"",        unlimited,           chance(10, 8, 6),   {2, 3, 4, 10},           place({2, 3, 4, 10}, 0, 19),    attackOrJoin,  best(1),    at(0.8F),   at(0.99F)},
    {"",        unlimited,           chance(20, 15, 10), {3, 4, 10},              place({3, 4, 10}, 0, 4),        attack,        best(1),    {},         at(0.99F)},
    {"",        unlimited,           chance(5),          {1, 3, 4, 6, 7, 10, 11}, anyOf({1, 3, 4, 6, 7, 10, 11}), attackOrJoin,  drawn(1),   at(0.05F),  at(0.5F)},
    {"",        unlimited,           chance(4),          {1, 3, 4, 6, 7, 10, 11}, anyOf({1, 3, 4, 6, 7, 10, 11}), attackOrJoin,  drawn(1),   at(0.5F),   at(0.8F)},
    {"",        unlimited,           chance(3),          {1, 2, 3, 10, 11},       anyOf({1, 2, 3, 10, 11}),       attackOrJoin,  drawn(1),   at(0.8F),   at(0.99F)},
};

}  // namespace OneDayOther
// clang-format on

}  // namespace

// The tables have static storage, so the spans stay valid for as long as the program runs.
std::span<const Rule> Bots::oneDayRoadRules() { return OneDayRoad::rules; }
std::span<const Rule> Bots::oneDayOtherRules() { return OneDayOther::rules; }
