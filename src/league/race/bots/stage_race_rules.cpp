/*
 * Three constant tables tell computer teams what to do in a stage race: one for road stages, one
 * for mountain stages and one for the other stages. A row joins a chance, the riders it is for,
 * the ranks looked at and a deed, and may add a choice of riders, a stretch of the stage and a
 * parameter. Rank lists used by more than one table stand in front of the namespaces, and those
 * for a single table stand inside its namespace, so favourite can differ between StageRoad and
 * StageOther. Callers get the tables through the three functions at the end, as read-only spans.
 */
#include "bot_rules.h"

// Stage races.

using namespace Bots;

namespace {

using enum Rule::Deed;

// clang-format off
constexpr Ranks topSprinter = {{{{5}, 0, 2}, {{8, 9}, 0, 0}}};
// Reaches further down than topSprinter with the same specialities: places 0 to 19 instead of 0 to
// 2 for speciality 5, and 0 to 2 instead of only 0 for 8 and 9. Places count from 0, so {0, 0}
// means the first alone. Both lists are used by all three tables, and a change here shows in road,
// mountain and other stages at once.
constexpr Ranks sprinters   = {{{{5}, 0, 19}, {{8, 9}, 0, 2}}};

namespace StageRoad {

// The entry for everybody lets a team match without a rider of speciality 2 or 3 in first place.
// The favourite of StageOther has no such entry, so keep the two apart when you change one of
// them.
constexpr Ranks favourite     = {{{{2, 3}, 0, 0}, {everybody, 0, 0}}};
// Starts where topSprinter stops: speciality 5 goes on from place 3 after 0 to 2, and specialities
// 8 and 9 go on from place 1 after 0. Thus the attacking rows that use it leave out the places for
// which other riders hold or join breaks. If you move the limits of topSprinter, move these as
// well, or places will overlap or fall between the two lists.
constexpr Ranks nextSprinters = {{{{5}, 3, 19}, {{8, 9}, 1, 19}}};

// Rows are filled by position, so an attack row that has an end but no start of its own needs the
// {} in between. Columns left out at the end of a row take the defaults of Rule. Limited rows have
// the counters 0 to 5, one number for one row; give a new limited row a number that is still free.
// The three rows for topSprinter with counters 3 to 5 follow each other along the stage, around 60
// and around 80, while Excel57 overlaps its neighbours from around 30 to around 70. It is also the
// one row that sets the last column.
constexpr Rule rules[] = {
    // name      counter    chance              riders                ranks                                                                   deed                choice      start       end             parameter insists
    {"Excel55",  {0},       chance(80, 60, 50), {1, 7, 11},           favourite,                                                              hold,               weakest(3), upTo(1),    around(50),     {8, 11}},
    {"Excel56",  {1},       chance(80, 60, 50), {1, 7, 11},           favourite,                                                              hold,               drawn(3),   around(50), around(90),     {3, 4}},
    {"Excel57",  {2},       chance(80, 60, 50), {1, 7, 11},           place({2, 3}, 0, 0),                                                    hold,               best(3),    around(30), around(70),     {2, 2},   true},
    {"Excel58",  {3},       helped(40, 30, 20), {7, 11},              topSprinter,                                                            hold,               weakest(3), upTo(1),    around(60),     {12, 17}},
    {"Excel59",  {4},       helped(40, 30, 20), {7, 11},              topSprinter,                                                            hold,               drawn(4),   around(60), around(80),     {4, 5}},
    {"Excel60",  {5},       helped(40, 30, 20), {7, 11},              topSprinter,                                                            joinBreaks,         best(4),    around(80), around(99)},
    {"",         unlimited, helped(40, 30, 20), {5},                  topSprinter,                                                            winStage},
    {"Excel62-", unlimited, chance(50),         {5},                  topSprinter,                                                            markClassicsOnly,   best(1),    at(0.6F),   beforeFinish(0)},
    {"",         unlimited, helped(80),         {5, 6, 8, 9},         sprinters,                                                              winGeneralAndPoints},
    {"",         unlimited, chance(40),         {6},                  place({5}, 0, 9),                                                       launchSprint},
    {"",         unlimited, chance(80, 70, 60), {7, 11},              {{{{3}, 0, 4}, {{2}, 0, 4}}},                                           protectLeader},
    {"",         unlimited, chance(15, 10, 5),  {7, 10, 11},          {{{{2, 3}, 10, anywhere, Rank::last}, {{5}, 3, anywhere, Rank::last}}}, attackOrJoin,       drawn(1),   at(0.05F),  at(0.2F)},
    {"",         unlimited, chance(15, 10, 5),  {1, 11},              {{{{5}, 10, anywhere, Rank::last}, {{2, 3}, 5, anywhere, Rank::last}}}, attack,             drawn(1),   {},         at(0.99F)},
    {"",         unlimited, chance(20, 16, 12), {5, 6, 8, 9},         nextSprinters,                                                          attackOrJoin,       drawn(1),   at(0.05F),  at(0.99F)},
    {"",         unlimited, chance(20, 16, 12), {5, 6, 8, 9},         nextSprinters,                                                          attack,             drawn(1),   {},         at(0.99F)},
    {"",         unlimited, chance(20, 16, 12), {1, 2, 3, 10, 11},    place({1, 2, 3, 10, 11}, 0, 19),                                        attackOrJoin,       best(1),    at(0.8F),   at(0.99F)},
    {"",         unlimited, chance(20, 15, 10), {1, 2, 3, 10, 11},    place({1, 2, 3, 10, 11}, 0, 4),                                         attack,             best(1),    {},         at(0.99F)},
    {"",         unlimited, chance(5),          {1, 4, 6, 7, 10, 11}, anyOf({1, 4, 6, 7, 10, 11}),                                            attackOrJoin,       drawn(1),   at(0.05F),  at(0.5F)},
    {"",         unlimited, chance(4),          {1, 4, 6, 7, 10, 11}, anyOf({1, 4, 6, 7, 10, 11}),                                            attackOrJoin,       drawn(1),   at(0.5F),   at(0.8F)},
    {"",         unlimited, chance(3),          {1, 2, 3, 10, 11},    anyOf({1, 2, 3, 10, 11}),                                               attackOrJoin,       drawn(1),   at(0.8F),   at(0.99F)},
};

}  // namespace StageRoad

namespace StageMountains {

// A team without a leader works as well.
constexpr Ranks leaders = {{{{2, 3}, 0, 5}, {{2, 3}, 0, 0, Rank::missing}, {everybody, 0, 0}}};

// Counters start again from 0 here and run to 6, because the pull row takes number 3 and moves the
// sprinters' rows on to 4, 5 and 6. Only counter 1 names Quota::orders. The three hold rows for
// leaders join without a gap: up to around 50, then around 90, then around 100. The attackOrJoin
// rows with best(1) are chained in the same way, from 0.05 to 0.4, 0.8 and 0.99, so move an end
// together with the start of the next row. Note the two scales: at takes fractions, around takes
// whole numbers up to 100.
constexpr Rule rules[] = {
    // name     counter             chance              riders                         ranks                                     deed              choice                start       end              parameter
    {"Excel77", {0},                chance(80, 60, 50), {1, 7, 11},                    leaders,                                  hold,             weakest(3),           upTo(1),    around(50),      {8, 11}},
    {"Excel78", {1, Quota::orders}, chance(80, 60, 50), {1, 7, 11},                    leaders,                                  hold,             drawn(3),             around(50), around(90),      {4, 10}},
    {"Excel79", {2},                chance(80, 60, 50), {1, 7, 11},                    leaders,                                  hold,             best(3),              around(90), around(100),     {2, 2}},
    {"Excel80", {3},                chance(10, 8, 6),   {1, 4, 6, 7, 10, 11},          {{{{2, 3, 4}, 0, 2}, {everybody, 0, 0}}}, pull,             best(3),              at(0.95F),  beforeFinish(2), {100, 100}},
    {"Excel81", {4},                helped(40, 30, 20), {7, 11},                       topSprinter,                              hold,             weakest(3),           upTo(1),    around(60),      {12, 17}},
    {"Excel82", {5},                helped(40, 30, 20), {7, 11},                       topSprinter,                              hold,             drawn(4),             around(60), around(80),      {4, 5}},
    {"Excel83", {6},                helped(40, 30, 20), {7, 11},                       topSprinter,                              joinBreaks,       weakest(4),           around(80), around(99)},
    {"",        unlimited,          helped(40, 30, 20), everybody,                     place({2, 3}, 0, 2),                      protectLeader},
    {"",        unlimited,          helped(40, 30, 20), {5},                           topSprinter,                              winGeneral},
    {"Excel86", unlimited,          chance(50),         {5},                           topSprinter,                              markClassicsOnly, best(1),              at(0.6F),   beforeFinish(0)},
    {"",        unlimited,          helped(80),         {5, 6, 8, 9},                  sprinters,                                winStage},
    {"",        unlimited,          helped(40),         {6},                           place({5}, 0, 9),                         launchSprint},
    {"",        unlimited,          chance(15, 10, 5),  {4, 7, 8, 9, 10, 11},          place({4, 7, 8, 9, 10, 11}, 1, 19),       attackOrJoin,     {Choice::anyButLast}, at(0.05F),  at(0.6F)},
    {"",        unlimited,          chance(15, 12, 10), {4, 10, 11},                   place({4, 10, 11}, 0, 19),                attackOrJoin,     best(1),              at(0.05F),  at(0.4F)},
    {"",        unlimited,          chance(10, 8, 6),   {3, 4, 10},                    anyOf({3, 4, 10}),                        attackOrJoin,     best(1),              at(0.4F),   at(0.8F)},
    {"",        unlimited,          chance(10, 8, 6),   {2, 3, 4, 10},                 anyOf({2, 3, 4, 10}),                     attackOrJoin,     best(1),              at(0.8F),   at(0.99F)},
    {"",        unlimited,          chance(20, 15, 10), {2, 3, 4, 10},                 place({3, 4, 10}, 0, 9),                  attack,           best(1),              {},         at(0.99F)},
    {"",        unlimited,          chance(5),          {1, 4, 5, 6, 7, 10, 11},       anyOf({1, 4, 5, 6, 7, 10, 11}),           attackOrJoin,     drawn(1),             at(0.05F),  at(0.5F)},
    {"",        unlimited,          chance(4),          {1, 2, 3, 4, 5, 6, 7, 10, 11}, anyOf({1, 2, 3, 4, 5, 6, 7, 10, 11}),     attackOrJoin,     drawn(1),             at(0.05F),  at(0.5F)},
    {"",        unlimited,          chance(3),          {1, 2, 3, 10, 11},             anyOf({1, 2, 3, 10, 11}),                 attackOrJoin,     drawn(1),             at(0.05F),  at(0.5F)},
};

}  // namespace StageMountains

namespace StageOther {

// Holds just the first place among specialities 2 and 3, with no second entry for everybody as in
// StageRoad.
constexpr Ranks favourite = place({2, 3}, 0, 0);
// Specialities 1 to 11 without 8 and 9. The last four rows use this list for their riders and,
// through anyHelper, for their ranks, so one change here keeps both columns in step.
constexpr Specialities helpers = {1, 2, 3, 4, 5, 6, 7, 10, 11};
// Puts no limit on the place: from 0 to anywhere, a rider needs only one of the helpers'
// specialities.
constexpr Ranks anyHelper = {{{helpers, 0, anywhere}}};
// Differs from drawnButOne in the first field alone, best against drawn. The other three fields
// are the same, so change them in both.
constexpr Choice allButOne = {Choice::best, 2, 2, Choice::one};
constexpr Choice drawnButOne = {Choice::drawn, 2, 2, Choice::one};

// All limited rows but the one with counter 4 name Quota::orders. That row, protectLeader, is
// limited only in this table; on road and mountain stages the same deed is unlimited. The hold
// rows cover the stage in turn: up to around 50, on to around 90, then to around 100. The last
// four rows split it for anyHelper at around 50, 75 and 90, with chances of 5, 4 and 2 and then
// chance(6, 4, 2) for the finale. A new split has to change the end of one row and the start of
// the next.
constexpr Rule rules[] = {
    // name      counter             chance              riders                ranks                               deed          choice       start       end              parameter
    {"Excel99",  {0, Quota::orders}, chance(80, 60, 50), {1, 7, 11},           favourite,                          hold,         weakest(3),  upTo(1),    around(50),      {15, 24}},
    {"Excel100", {1, Quota::orders}, chance(80, 60, 50), {1, 4, 7, 11},        favourite,                          hold,         drawnButOne, around(50), around(90),      {8, 16}},
    {"Excel101", {2, Quota::orders}, chance(80, 60, 50), {4, 7},               favourite,                          hold,         allButOne,   around(90), around(100),     {2, 2}},
    {"Excel102", {3, Quota::orders}, chance(10, 8, 6),   {2, 3, 4, 7},         place({2, 3, 4}, 0, 2),             pull,         best(3),     at(0.95F),  beforeFinish(2), {100, 100}},
    {"",         {4},                chance(40, 30, 20), everybody,            place({2, 3}, 0, 2),                protectLeader},
    {"Excel104", {5, Quota::orders}, helped(40, 30, 20), {7, 11},              topSprinter,                        joinBreaks,   weakest(4),  around(80), around(99)},
    {"",         unlimited,          helped(40, 30, 20), {5},                  topSprinter,                        winGeneral},
    {"",         unlimited,          helped(80),         {5, 6, 8, 9},         sprinters,                          winStage},
    {"",         unlimited,          chance(15, 10, 5),  {4, 7, 8, 9, 10, 11}, place({4, 7, 8, 9, 10, 11}, 0, 19), attackOrJoin, drawn(1),    at(0.05F),  at(0.6F)},
    {"",         unlimited,          chance(15, 12, 10), {4, 10, 11},          place({4, 10, 11}, 0, 19),          attackOrJoin, best(1),     at(0.05F),  at(0.4F)},
    {"",         unlimited,          chance(10, 8, 6),   {3, 4, 10},           anyOf({3, 4, 10}),                  attackOrJoin, best(1),     at(0.4F),   at(0.8F)},
    {"",         unlimited,          chance(10, 8, 6),   {2, 3, 4, 10},        anyOf({2, 3, 4, 10}),               attackOrJoin, best(1),     at(0.8F),   at(0.99F)},
    {"",         unlimited,          chance(20, 15, 10), {2, 3, 4, 10},        place({3, 4, 10}, 0, 9),            attack,       best(1),     {},         at(0.99F)},
    {"",         unlimited,          chance(5),          helpers,              anyHelper,                          attackOrJoin, drawn(1),    upTo(1),    around(50)},
    {"",         unlimited,          chance(4),          helpers,              anyHelper,                          attackOrJoin, drawn(1),    around(50), around(75)},
    {"",         unlimited,          chance(2),          helpers,              anyHelper,                          attackOrJoin, drawn(1),    around(75), around(90)},
    {"",         unlimited,          chance(6, 4, 2),    helpers,              anyHelper,                          attackOrJoin, drawn(1),    around(90), around(100)},
};

}  // namespace StageOther
// clang-format on

}  // namespace

// The tables are constants with static storage, so the spans stay valid as long as the program
// runs and callers needn't copy them. A span takes its length from the array, so a new row is seen
// without any other change.
std::span<const Rule> Bots::stageRoadRules() { return StageRoad::rules; }
std::span<const Rule> Bots::stageMountainRules() { return StageMountains::rules; }
std::span<const Rule> Bots::stageOtherRules() { return StageOther::rules; }
