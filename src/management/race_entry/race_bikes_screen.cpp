/*
 * Builds the list of bikes with their strengths and writes the chosen one to the plan. A choice of
 * 0 means none, and RaceEntryScreen::Next() then holds back a player whose race isn't guided.
 */
#include "race_bikes_screen.h"

#include "sqlite_control.h"

namespace {

enum Ability { mountain = 1, flat = 2, timeTrial = 3, cobbles = 4, sprint = 6 };

constexpr std::array bikeForType = {2, 2, 1, 1, 3};  // by the type of the stage, 1 to 5

RaceBikeChoice choiceOf(const BikeItem& item, const SelectedBike& bike) {
    RaceBikeChoice choice{.code = item.BikeCode, .model = item.Model};
    const auto add = [&](Ability ability, int value) {
        // Both lists grow together, so a sign and its value share an index.
        choice.signs.append(ability);
        choice.values.append(value);
    };
    switch (item.BikeCode) {
        case 1:
            add(flat, bike.Llano);
            add(sprint, bike.Sprint);
            add(cobbles, bike.Paves);
            break;
        case 2:
            add(mountain, bike.Montana);
            add(sprint, bike.Sprint);
            add(flat, bike.Llano);
            break;
        default:
            add(timeTrial, bike.Contra);
            add(flat, bike.Llano);
            add(mountain, bike.Montana);
    }
    return choice;
}

}  // namespace

void RaceBikesScreen::FillPreBikes() {
    bikes_.clear();
    for (const BikeItem& bike : manager->myBikes) {
        bikes_.append(choiceOf(bike, manager->sqLite->GetSelectedBike(manager->db(), bike.BikeCode)));
    }
    const bool isLeftToPlayer = !race()->isGuided() && bikes_.size() > 1;
    // A single bike is taken whatever the rules. Otherwise a guided race, or a club without bikes,
    // goes by the table: type 5 gives bike 3, and a type outside 1 to 5 is clamped, so 0 counts as
    // 1 and gives bike 2.
    ChangeBike(isLeftToPlayer       ? 0
               : bikes_.size() == 1 ? bikes_.first().code
                                    : bikeForType[std::clamp(plan().stageType(), 1, 5) - 1]);
}

void RaceBikesScreen::ChangeBike(int bike) {
    plan().bikeToRace = bike;
    emit changed();
}

void RaceBikesScreen::Close(int window) {
    manager->ChangeWindow(race()->isFirstStage() ? manager->windowBehind(window)
                                                 : RaceEntryScreen::stageWindow);
}

#include "moc_race_bikes_screen.cpp"
