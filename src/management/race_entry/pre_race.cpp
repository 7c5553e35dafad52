#include "pre_race.h"

#include "log.h"
#include "race_entry_screen.h"

void PreRace::start() {
    if (currentRace == 0) {
        Log::write("No encontrados datos entre escenas... Usar datos almacenados a mano en Manager");
        return;
    }
    const bool isGoingOn = manager->day[1] % 2 == 1;  // it was interrupted, and the manager sees to it
    if (!isGoingOn) manager->screen<RaceEntryScreen>().OpenPreRace(currentRace, todayStage);
}

#include "moc_pre_race.cpp"
