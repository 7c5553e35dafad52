/*
 * Composes the lines on the save, the day and the next step anew at each physics step, and raises
 * `changed` only when their text differs, so that the view isn't refreshed for nothing.
 */
#include "on_screen_debug.h"

#include "engine.h"
#include "hand_over.h"
#include "paso_dia.h"

void OnScreenDebug::physicsStep() {
    const QStringList before = lines();
    db = "DB: " + manager->db();
    status = QString("DAY: %1 STATUS: %2").arg(manager->day[0]).arg(manager->day[1]);
    debugTXT = "Proximo estado: " + manager->screen<PasoDia>().ProximoEstado() + ' ';
    if (const auto* race = engine().find<RunRace>(RunRace::objectName)) {
        debugTXT += QString("RACE element race: %1, stage: %2").arg(race->race).arg(race->stage);
    }
    if (lines() != before) emit changed();
}

#include "moc_on_screen_debug.cpp"
