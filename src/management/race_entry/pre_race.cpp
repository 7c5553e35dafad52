/*
 * Starts the scene by loading the club and handing race and stage to the entry pages, or goes
 * straight back to the club if there is no race, no database or a stage under way.
 */
#include "pre_race.h"

#include "day_phase.h"
#include "log.h"
#include "race_entry_screen.h"
#include "sqlite_control.h"

void PreRace::start() {
    after(0.5, &Desk::SceneLoaded);  // whatever fails below, the cover opens
    if (currentRace == 0 || !sqLite) {
        Log::write("No encontrados datos entre escenas... Usar datos almacenados a mano en Manager");
        return ReloadManager();
    }
    readClub();
    if (DayPhase::isInRace(day[1]))
        return ReloadManager();  // the stage was interrupted, and the club sees to it
    readLists();
    myBikes = sqLite->GetBikes(db());
    LoadFinancesHome(true);
    screen<RaceEntryScreen>().OpenPreRace(currentRace, todayStage);
}

std::span<const Desk::Window> PreRace::windows() const {
    using enum RaceEntryScreen::Window;
    // Each page is paired with the one behind it, the first with itself. The array is static
    // because the returned span doesn't own it.
    static constexpr std::array all = {
        Window{stageWindow, stageWindow},   Window{riderWindow, stageWindow},
        Window{staffWindow, riderWindow},   Window{bikeWindow, staffWindow},
        Window{strategyWindow, bikeWindow}, Window{bonusWindow, strategyWindow}};
    return all;
}

#include "moc_pre_race.cpp"
