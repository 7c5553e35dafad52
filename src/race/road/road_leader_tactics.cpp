// How the leader of a computer's team rides: he keeps near the front, asks his helpers for cover, chases,
// escapes and attacks, the later the bolder.

#include "road_tactics.h"

#include <algorithm>

namespace {

// The rows for economy and normal hold the same numbers, so these two levels differ by what the
// methods below do and not by this table.
constexpr int leaderAttacks[4][4][4] = {
    // start, 40 km to go, 20 km, 5 km; best three of the race, best six, best ten, others
    /* very aggressive */ {{0, 20, 50, 60}, {0, 10, 40, 50}, {5, 10, 20, 30}, {10, 20, 30, 40}},
    /* aggressive */ {{0, 0, 60, 50}, {0, 0, 50, 60}, {0, 20, 50, 20}, {10, 20, 30, 40}},
    /* economy */ {{0, 20, 50, 60}, {0, 10, 40, 50}, {10, 20, 30, 40}, {20, 30, 40, 50}},
    /* normal */ {{0, 20, 50, 60}, {0, 10, 40, 50}, {10, 20, 30, 40}, {20, 30, 40, 50}},
};

}  // namespace

// His position picks one way of riding, and the lucky attack at the end follows whichever it was,
// also when that method returned early. Only the ways at the head and in the chase touch his wish
// to escape; behind and ahead leave stratEscape as it was.
void BratisIA::LeaderIA() {
    CheckAggroLevel();
    if (position_ == behind) {
        leadFromBehind();
    } else if (position_ == ahead) {
        leadAhead();
    } else if (group_.Group == 1) {
        leadAtHead();
        // A special move that succeeds ends his turn, so neither the choice of an escape nor the
        // lucky attack can follow on top of it.
        if (LeaderSpecial()) return;
        chooseEscape();
    } else {
        leadChase();
    }
    if (mayAttackAgain()) attackWithLuck(leaderAttacks, rider_.LeaderPos);
}

// Up to 200 s he acts only if he rides alone. Beyond that, cover comes first: without it he asks
// and does nothing else this time. With it he pulls while few others do, and stops when more than
// three pull.
void BratisIA::leadFromBehind() {
    /// His effort up to 5 minutes behind the head of the race and beyond, if no more than so many pull.
    struct Chase {
        float near, far;
        int pullers;
    };
    // The level is the index, so the entries have to keep the order of its values. The empty one
    // belongs to economy, which returns below before it is used.
    static constexpr Chase chases[] = {{0.9F, 1, 3}, {0.8F, 0.9F, 2}, {}, {0.7F, 0.8F, 2}};
    const auto level = tactics_.currentOrder;
    if (level == RoadTactics::Economy) return;
    if (gap_ <= 200) {
        if (group_.Riders == 1) pullHarder(1);
    } else if (!rider_.protection) {
        AskCobertureInGroup();
    } else if (group_.Pullers <= chases[level].pullers) {
        // With the entry {0.8F, 0.9F, 2}, a gap of 250 s gives an effort of 0.8 and one of 350 s
        // gives 0.9. Exactly three pullers are too many for him to join but too few to make him
        // stop.
        PushOrSet(gap_ > 300 ? chases[level].far : chases[level].near);
    } else if (group_.Pullers > 3) {
        CancelAllShit();
    }
}

void BratisIA::leadAhead() {
    const auto level = tactics_.currentOrder;
    if (level == RoadTactics::Economy || level == RoadTactics::Normal) return stopPulling();
    const bool isBold = level == RoadTactics::VeryAggresive;
    if (group_.Pullers >= 2) {
        // With two or three pullers he leaves everything as it is; above three he may stop, but
        // only by a draw.
        if (group_.Pullers > 3 && oneIn(isBold ? 1 : 2, 3)) CancelAllShit();
        return;
    }
    const float full = isBold ? 0.9F : 0.8F;
    const float saving = isBold ? 0.8F : 0.7F;
    // The worse his rank, the more he gives. At the aggressive level, rank 8 pushes with 0.7 in
    // the first group and with 0.8 in a later one, while the best five wait for zone 2 and then
    // give 0.7.
    if (rider_.LeaderPos > 10) {
        Push(full, 500);
    } else if (rider_.LeaderPos > 5) {
        Push(group_.Group == 1 ? saving : full, 300);
    } else if (tactics_.myBotZone >= 2) {
        Push(saving, 100);
    }
}

void BratisIA::leadAtHead() {
    switch (tactics_.currentOrder) {
        case RoadTactics::VeryAggresive:
            if (place_ > 25) {
                Push(0.7F, 200);
            } else if (rider_.currentOrder != RoadOrder::rideInGroup) {
                CancelAllShit();
            }
            break;
        case RoadTactics::Aggresive:
            if (place_ > 35) {
                Push(0.7F, 200);
                // chooseEscape runs later in the same turn and may set this again. In zone 1 it
                // keeps the old value for a rider whose freshness is 70 or less, so there the
                // clearing lasts.
                rider_.stratEscape = false;
            } else if (place_ <= 25 && rider_.currentOrder != RoadOrder::rideInGroup) {
                // Places 26 to 35 fall between the two conditions and change nothing, so he
                // doesn't switch between pushing and stopping at a single place.
                CancelAllShit();
            }
            break;
        case RoadTactics::Normal:
            rider_.stratEscape = false;
            if (place_ > 45) {
                Push(0.7F, 200);
            } else {
                CancelAllShit();
            }
            break;
        case RoadTactics::Economy:
            // The first condition wins where both fit. In a group of 60 he is sent back again at
            // place 15 and stops falling back only from place 20; in a group of 40 he stops from
            // place 11.
            if (place_ <= 19 && group_.Riders >= 46) {
                rider_.incomingOrder = RoadOrder::fallBack;
            } else if (place_ >= 11 && rider_.currentOrder == RoadOrder::fallBack) {
                CancelAllShit();
            }
            break;
    }
}

void BratisIA::leadChase() {
    const int zone = tactics_.myBotZone;
    const bool isPulling = rider_.currentOrder == RoadOrder::pull;
    const auto level = tactics_.currentOrder;
    if (level == RoadTactics::Economy) {
        // Place 10 belongs to neither condition, so whatever he does there goes on.
        if (place_ <= 9 && group_.Riders >= 26) {
            rider_.incomingOrder = RoadOrder::fallBack;
        } else if (place_ >= 11 && rider_.currentOrder == RoadOrder::fallBack) {
            CancelAllShit();
        }
        return chooseEscape();
    }
    if (level == RoadTactics::Normal) {
        if (place_ <= 44) {
            Push(0.7F, 200);
            rider_.stratEscape = false;
        } else if (isPulling) {
            CancelAllShit();
        }
        if (gap_ > 300 && !rider_.protection) AskCobertureInGroup();
        return chooseEscape();
    }

    /// For the two bold levels: the places in front, the gap that worries, the effort to come forward, the
    /// pullers that are enough, and how few must pull before he joins them.
    struct Chase {
        int front, gap;
        float effort;
        int pullers, fewPullers;
    };
    const bool isBold = level == RoadTactics::VeryAggresive;
    const Chase chase = isBold ? Chase{15, 200, 0.9F, 7, 2} : Chase{25, 300, 0.8F, 2, 3};
    if (place_ > chase.front) {
        Push(chase.effort, 200);
        rider_.stratEscape = false;
    } else if (isPulling && gap_ > chase.gap && group_.Pullers <= chase.pullers) {
        // This changes the effort of a pull that is already running. In zone 3 both levels give 1;
        // in zone 1 the very aggressive gives 0.9 and the aggressive 0.8.
        rider_.orderedEffort = zone >= 3 ? 1 : isBold || zone == 2 ? 0.9F : 0.8F;
    } else if (isPulling) {
        CancelAllShit();
    }
    if (gap_ <= chase.gap) {
        if (gap_ < (isBold ? 100 : 200)) CancelAllShit();
    } else {
        if (!rider_.protection) AskCobertureInGroup();
        // Asking for cover just above doesn't let him join yet: he pulls only once protection is
        // set.
        if (group_.Pullers <= chase.fewPullers && rider_.currentOrder == RoadOrder::rideInGroup &&
            rider_.protection) {
            Push(chase.effort, 200);
        }
    }
    // The aggressive level makes no choice here, so its stratEscape stays as it was unless it was
    // cleared above for riding too far back.
    if (isBold) EscapeVeryAggresiveLeader();
}

// True means that a special move was made and the turn is over. The aggressive level doesn't ask
// mayAttackAgain here. A very aggressive leader with both flags tries CheckPavos in zone 1 and
// CheckMountain from zone 2.
bool BratisIA::LeaderSpecial() {
    const int zone = tactics_.myBotZone;
    if (tactics_.currentOrder == RoadTactics::Aggresive) return CheckSpecial(&BratisIA::CheckMountain);
    if (tactics_.currentOrder != RoadTactics::VeryAggresive || !mayAttackAgain()) return false;
    if (tactics_.escalator && zone >= 2) return CheckSpecial(&BratisIA::CheckMountain);
    return tactics_.pavo && zone >= 1 && CheckSpecial(&BratisIA::CheckPavos);
}

// Marks one helper to cover him, if none does already. Someone in his own group is preferred to
// someone in a group behind, and of several equals the last in the list is taken. If nobody suits,
// nothing changes.
void BratisIA::AskCobertureInGroup() {
    if (rider_.protection) return;
    RoadRiderItem* inGroup = nullptr;
    RoadRiderItem* behindIt = nullptr;
    bool isCovered = false;
    for (RoadRiderItem* helper : rider_.protectors) {
        if (helper->targeting) {
            // Higher group numbers are farther back. A helper who has got into a group ahead can't
            // cover him, so he is released.
            isCovered = helper->currentGroup >= rider_.currentGroup;
            helper->targeting = isCovered;
        }
        if (helper->targeting || helper->currentOrder >= RoadOrder::exhausted || isAttacking(*helper))
            continue;
        if (helper->currentGroup == rider_.currentGroup) inGroup = helper;
        if (helper->currentGroup > rider_.currentGroup) behindIt = helper;
    }
    if (isCovered) return;
    if (RoadRiderItem* helper = inGroup ? inGroup : behindIt) helper->targeting = true;
}

void BratisIA::chooseEscape() {
    switch (tactics_.currentOrder) {
        case RoadTactics::VeryAggresive:
            return EscapeVeryAggresiveLeader();
        case RoadTactics::Aggresive:
            return EscapeAggresiveLeader();
        case RoadTactics::Normal:
            return EscapeNormalLeader();
        case RoadTactics::Economy:
            return EscapeEconomyLeader();
    }
}

void BratisIA::EscapeVeryAggresiveLeader() {
    const int rank = rider_.LeaderPos;
    const auto objective = tactics_.stageObjective;
    bool& escapes = rider_.stratEscape;
    switch (tactics_.myBotZone) {
        case 0:
            // A rank above 10 is enough from the first 14 places; ranks 6 to 10 also need one of
            // the first 9 places and a lucky draw. The best five never escape this early.
            escapes =
                fresh_ > 80 && ((rank > 10 && place_ < 15) || (rank > 5 && place_ <= 9 && oneIn(1, 10)));
            break;
        case 1:
            // Leaving here keeps the earlier decision, whereas too little freshness in the other
            // zones clears it.
            if (fresh_ <= 70) break;
            escapes = ((rank > 7 || objective == RoadTactics::CutTime) && place_ <= 19) || oneIn(3, 10);
            break;
        case 2: {
            // A leader among the best three who only has to keep his time, or sacrifices himself,
            // has no need to escape and goes only by the draw.
            const bool isSatisfied =
                rank <= 3 && (objective == RoadTactics::MaintainTime || objective == RoadTactics::Sacrifice);
            escapes = fresh_ > 70 && ((!isSatisfied && place_ < 25) || oneIn(4, 10));
            break;
        }
        default:
            escapes = fresh_ > 50;
    }
}

void BratisIA::EscapeAggresiveLeader() {
    const int rank = rider_.LeaderPos;
    const auto objective = tactics_.stageObjective;
    bool& escapes = rider_.stratEscape;
    switch (tactics_.myBotZone) {
        case 0:
            // Unlike at the very aggressive level, the draw is open to every rank here, from the
            // first 19 places.
            escapes = fresh_ > 80 && ((rank > 10 && place_ < 15) || (place_ <= 19 && oneIn(1, 10)));
            break;
        case 1:
            if (fresh_ <= 70) break;
            escapes = ((rank > 7 || objective == RoadTactics::CutTime) && place_ <= 19) || oneIn(2, 10);
            break;
        case 2: {
            const bool isSatisfied =
                rank <= 3 && (objective == RoadTactics::MaintainTime || objective == RoadTactics::Sacrifice);
            escapes = fresh_ > 70 && (!isSatisfied || oneIn(3, 10));
            break;
        }
        default:
            escapes = fresh_ > 60;
    }
}

// His place in the group doesn't count at this level, and up to zone 2 he must be fresher than 80.
// In zone 1 a less fresh rider keeps his earlier decision.
void BratisIA::EscapeNormalLeader() {
    const int rank = rider_.LeaderPos;
    const auto objective = tactics_.stageObjective;
    bool& escapes = rider_.stratEscape;
    switch (tactics_.myBotZone) {
        case 0:
            escapes = fresh_ > 80 && rank > 10 && oneIn(1, 10);
            break;
        case 1:
            if (fresh_ > 80) escapes = rank > 10 || objective == RoadTactics::CutTime || oneIn(2, 10);
            break;
        case 2:
            escapes = fresh_ > 80 && (rank > 5 || objective == RoadTactics::WinStage ||
                                      objective == RoadTactics::CutTime || oneIn(3, 20));
            break;
        default:
            escapes = fresh_ > 70;
    }
}

// In the last zone the freshness needed rises as the level gets calmer: above 50, 60, 70 and here
// 80. Before that zone the wish is cleared each time.
void BratisIA::EscapeEconomyLeader() { rider_.stratEscape = tactics_.myBotZone >= 3 && fresh_ > 80; }
