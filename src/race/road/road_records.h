#pragma once

#include "course_rider.h"
#include "race_records.h"
#include "stage_starter.h"

#include <array>
#include <span>

/// What a rider is doing. Requests wait in `incomingOrder` for the next tick.
struct RoadOrder {
    enum Code {
        noOrderWaiting = -1,
        rideInGroup = 0,
        announceAttack =
            1,  ///< his group may still answer: only in the calm and the wild race, as all that say so
        attack = 2,
        answerAttack = 3,
        willAnswer = 4,  ///< once the attack begins (calm, wild)
        pull = 6,
        echelon = 7,  ///< pulls flat out (calm, wild)
        holdGap = 8,  ///< pulls so that the gap to the head of the race stays as it is
        fallBack = 10,
        escapes = 11,   ///< goes along with every attack in his group (calm, wild)
        escaping = 12,  ///< does so now (calm, wild)
        exhausted = 100,
        rollingIn = 200,  ///< his group has reached the line
        firstAcross = 201,
        acrossLater = 204,
    };
};

/// A rider of the stage. Speeds are in m/s of the race, efforts shares of what he can do on that slope.
struct RoadRiderItem : StageStarter {
    int riderID = 0, teamID = 0;
    int gridPlace = 0;  ///< among the riders of the stage
    int Age = 0;
    int Role = 0;  ///< 1 leader, 2 sprinter, 3 domestique, 4 free, 5 lead-out; 0 none
    int Average = 0;
    int LeaderPos = 0, SprinterPos = 0, FreePos = 0;  ///< by average, among all of that role
    bool isKnown = false;                             ///< the player knows what he can do

    // What he can do today
    std::array<float, 7> SpeedsMS = {};  ///< by slope class
    float ExploStat = 0, MountMult = 0, SprintMult = 0;
    float LaunchMult = 0;  ///< how well he leads others out; only the calm and the wild race ask for it

    // Where he is
    CourseRider road;
    int lastVirtualPos = 0, prevVirtualPos = 0;  ///< m, now and at the last tick
    float nextSpeed = 0, nextOffset = 0;
    int TotalTime = 0;  ///< s
    int currentGroup = 1, PosInGroup = 0;
    int ZoneMult = 2, Slope = 0;         ///< of his group: slope class and percent
    bool kmChanged = false;              ///< passed a point of the route since the last tick
    bool inMainGroup = false;            ///< at the last tick
    int nextApproach = 0, nextGate = 0;  ///< of the course's gates

    float Explosiveness = 100;  ///< what is left of it, 0 to 100

    // What he is told and does
    int currentOrder = RoadOrder::rideInGroup, incomingOrder = RoadOrder::noOrderWaiting;
    float currentEffort = 0.7F, orderedEffort = 0.7F, maxEffort = 1;
    bool ordersAllowed = true, overEffort = false, drop = false, ActivePulling = false;
    bool inSprintZone = false, sprinting = false, lastKM = false, finishing = false;
    int sprintType = 0;     ///< kind of the point that he is about to sprint for
    int TimeToMantain = 0;  ///< s
    bool ActionChance = false;
    int ChanceID = 0;     ///< whose attack he may answer
    int chanceUntil = 0;  ///< s since the start
    RoadRiderItem* target = nullptr;
    const RoadRiderItem* attackOf = nullptr;   ///< whose attack he was in last; the attacker, in his own
    bool pullsOn = false;                      ///< since that attack ended: nobody has told him to pull
    int afterAttack = RoadOrder::rideInGroup;  ///< what he goes on with once he is caught
    RoadRiderItem* roleTarget = nullptr;       ///< the leader or sprinter whom he serves
    bool targeting = false, protection = false;
    QList<RoadRiderItem*> protectors;
    bool stratPoints = false, stratMountain = false, stratEscape = false, stratAttack = false;  ///< as told
    bool forPoints = false, forMountain = false;  ///< what he fights for, told or by himself

    // Classifications
    int Points = 0, MountainPoints = 0;  ///< of this stage
};

/// Riders who ride together; made anew at every tick.
struct RoadGroupItem {
    int Group = 0;                     ///< 1 at the head of the race
    int LeaderPos = 0, currenWP = -1;  ///< its head: m, and the next waypoint
    int TimeFromFirst = 0;             ///< s
    int Riders = 0, YourRiders = 0, Pullers = 0;
    int firstInOrder = 0;  ///< its first rider's place among those on the road
    bool PullingGroup = false, MainGroup = false;
    bool Chasing = false;  ///< rides as hard as legs last: behind a breakaway, dropped, on the last climb, or
                           ///< for a sprint
    float BaseSpeed = 0, ExtraSpeed = 0, PullingAverageSpeed = 0, PullerEffortReduction = 0,
          GroupLeadOffset = 0;
    int ZoneMult = -1, Slope = -100;
    bool hasLeader = false, hasMountain = false, hasPoints = false, hasYoung = false;
    bool Finished = false;
    int finishingTime = 0;
};

/// A sprint, a climb or the finish, with who has passed it.
struct RoadPointItem {
    int pointInDB = 0;  ///< of the route
    int type = 0;
    std::span<const int> points;       ///< for the first across, the second …
    std::span<const int> climbPoints;  ///< the same for a finish on a summit, as of its climb
    QList<int> passedPeople;           ///< rider codes, in order
};
