#pragma once

#include "point_contest.h"

#include <array>

/// What the calm and the wild race note of a rider besides.
struct ContestRider {
    float Position = 0, OldPosition = 0;  ///< m from the start, now and at the last tick
    int PullPotential = 0;                ///< percent; the best relay riders come first
    int level = 4;                        ///< of his team: from 1 for the three best to 4
    // On the way to a point's line
    ContestPart part = ContestPart::inBunch;
    float sprintsAt = 0, sprintSpeed = 0;  ///< m from the start; m/s

    // In the picture
    float seen = 0;    ///< m: where the picture shows him; he glides to where he is
    float inLine = 0;  ///< m that he is shown behind his place, so that nobody rides in anybody
};

/// An attack, which the group can answer before it begins.
struct GroupAttack {
    int group = 0;                       ///< that is attacked
    float pullLevel = 0.8F;              ///< effort with which the attackers go on afterwards
    std::vector<RoadRiderItem*> riders;  ///< of the group; once it has begun, those who are in it
    RoadRiderItem* attacker = nullptr;
    int ticksToAnswer = 5, ticksLeft = 9;
    float groupSpeed = 0, extraSpeed = 0;  ///< m/s, of the group that is left behind
    int slope = 0;
};

struct ContestField;

/// In what the two differ.
struct ContestRules {
    int newGroupDistance;      ///< m behind the rider before him at which one has lost the group
    bool pullersMoveUpAtOnce;  ///< or little by little
    bool relaysShrink;         ///< the computer's riders leave large relays
    bool attacksWearOff;       ///< each attack of the computer's riders makes the next one less likely
    bool attackersInsist;      ///< pull on even if the group has kept up with them
    float wakeRelief;          ///< effort that riders save behind the one who attacks
    int attackChance;          ///< times those of the common table
    int lastAttack;            ///< m before the finish
    bool bikesCount;           ///< the player's bikes and mechanic make a difference
    /// What a group gains by chasing, as a share of its speed.
    float (*boost)(const ContestField& race, const RoadGroupItem& group, bool isPulled);
    /// A rider's speed in m/s when he goes for a point on such a slope.
    float (*contestSpeed)(const RoadRiderItem& rider, int slopeClass, bool forSprinters);
};

/// One of the two in the middle of it.
struct ContestField : RoadState {
    ContestField(RoadStage stageToRide, const Course& course, Random& chance, const ContestRules& rules);

    const ContestRules& rules;
    std::vector<ContestRider> own;  ///< by rider
    std::vector<GroupAttack> attacks;
    std::array<int, 5> botZones = {};  ///< km: where the stage's sections end, by which computer teams act
    bool botsOn = true;
    int lottoBotMax = 1000;

    ContestRider& of(const RoadRiderItem& rider) { return own[rider.gridPlace]; }
    const ContestRider& of(const RoadRiderItem& rider) const { return own[rider.gridPlace]; }
    float lineOf(int point) const { return static_cast<float>(500 * points[point].pointInDB); }  ///< m
    /// A factor on what efforts cost a rider: his team's bike may spare him.
    float fatigueOf(const RoadRiderItem& rider) const {
        return rider.isPlayer && rules.bikesCount ? stage.support.fatigueBonus() : 1;
    }
    bool isFinish(int point) const { return point == std::ssize(points) - 1; }
    /// Those of a group who are racing still, from its head to its tail, whoever has arrived since the tick.
    std::vector<RoadRiderItem*> racersOf(int group) const;
};

// A tick, in this order
void takeOrders(ContestField& race);
void formGroups(ContestField& race);
void setSpeeds(ContestField& race);
void rideAttacks(ContestField& race);  ///< those under way, by a tick
void decide(ContestField& race);       ///< of the computer's riders

/// Where nobody listens any more.
bool isInLastKilometre(const ContestField& race, const RoadGroupItem& group);

/// What an attack and its answer ask for, and cost.
inline constexpr float explosivenessToAttack = 50, explosivenessToAnswer = 40;

/// Whether a rider may attack his group: neither in the last metres nor while he does.
bool mayAttack(const ContestField& race, const RoadRiderItem& rider);
/// Announces an attack to the group.
void PrepareAttackInGroup(ContestField& race, RoadRiderItem& rider, float pullLevel);
/// Answers an attack that is announced. Says whether there is one.
bool AnswerInGroup(RoadRiderItem& rider);
