#pragma once

#include "random.h"
#include "road_field.h"

/// A computer's rider who decides what to do next, once at each point of the route. He only asks: what he
/// asks for happens at the next tick.
class BratisIA {
public:
    BratisIA(RoadField& race, RoadRiderItem& rider);

    void decide();
    /// The player has told him to attack, and he chooses the moment: one when he has no other order.
    void attackAsTold();

private:
    enum Position { behind, inMainGroup, ahead };  ///< of the main group

    void enterZone();

    void LeaderIA();
    void leadFromBehind();
    void leadAhead();
    void leadAtHead();
    void leadChase();
    bool LeaderSpecial();
    void AskCobertureInGroup();
    void EscapeVeryAggresiveLeader();
    void EscapeAggresiveLeader();
    void EscapeNormalLeader();
    void EscapeEconomyLeader();
    void chooseEscape();

    void FreeIA();
    void SimpleSprinterIa();
    void GregoryIA();
    void helpInMainGroup();

    // What he can ask for, with a chance of `range` in a thousand
    void Push(float effort, int range);
    void PushOrSet(float effort);   ///< changes the effort of a rider who pulls already
    void pullHarder(float effort);  ///< the same, but never less than he does
    void EscapeNow(int range);
    void CancelAllShit();
    void stopPulling();  ///< if he does
    void attackWithLuck(const int (&chances)[4][4][4], int rank);

    void CheckAggroLevel();
    bool CheckSpecial(bool (BratisIA::*check)());  ///< attacks if the road invites to it
    bool CheckMountain();
    bool CheckPavos();
    bool mayAttackAgain(int pause = 100) const;  ///< s
    bool oneIn(int count, int of) { return race_.chance.below(of) < count; }

    RoadField& race_;
    RoadRiderItem& rider_;
    RoadTactics& tactics_;
    const RoadGroupItem& group_;
    const Position position_;
    const int gap_;  ///< s to the head of the race
    const int place_;
    const float fresh_;  ///< explosiveness
};

/// A helper who guards his leader or sprinter stays beside him. The player's riders do it too.
void coverTeamMate(RoadRiderItem& rider);
