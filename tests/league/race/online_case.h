#pragma once

#include "online_field.h"
#include "online_orders.h"
#include "random.h"

#include <gtest/gtest.h>

/// A flat stage of 60 km in the middle of it, with riders who are all alike. Rider 1 is of computer team 1,
/// rider 2 of team 2 and so on; riders from 101 on belong to user 101.
class OnlineCase : public testing::Test {
protected:
    OnlineCase() {
        for (int point = 0; point <= 120; ++point) {
            race.raceData.append({.KM = static_cast<float>(point) / 2, .TipoPunto = -1});
        }
        race.passingTimes = PassingTimes(121);
        users.push_back({.Codigo = 101});
    }
    CyclistStatus& add(int code, float metres) {
        CyclistStatus& rider = race.riders.emplace_back();
        rider.Codigo = code;
        rider.CodigoEquipo = std::min(code, 101);
        rider.Position = rider.OldPosition = metres;
        rider.MultAtributos.fill(80);
        rider.ExplosividadAtributo = 70;
        rider.ColocAmbicion = 70;
        race.cyclistStatus.push_back(&rider);
        return rider;
    }
    void tick(int seconds) {
        advance(race, seconds);
        takeTimedOrders(race);
        formGroups(race);
        restWhoIsCaught(race);
        setSpeeds(race);
    }
    std::vector<int> codes() const {
        std::vector<int> codes;
        for (const CyclistStatus* rider : race.cyclistStatus) codes.push_back(rider->Codigo);
        return codes;
    }

    RunnerClock clock;
    std::vector<RunnerUser> users;
    SeededRandom chance{7};
    OnlineField race{clock, users, chance};
};
