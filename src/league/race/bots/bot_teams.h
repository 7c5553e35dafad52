#pragma once

#include "runner_records.h"

#include <vector>

class Random;

/// What computer teams know of a road stage when they plan it.
struct BotStage {
    QList<CyclistData> riders;  ///< of all teams
    float length = 0;           ///< km
    CarreraItem race;
    int profile = 0;  ///< the stage's digit in `PerfilesPorEtapa`
};

struct BotPlans {
    std::vector<EstrategiaItem> strategies;  ///< one for each computer team
    std::vector<AccionItem> orders;
};

BotPlans planBotTeams(const BotStage& stage, Random& chance);
