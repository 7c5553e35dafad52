/*
 * Creates the showroom or the rider viewer and moves it forward by hand, in equal time steps,
 * until the wanted view is reached. No engine frames are run for this. Both viewers wear the same
 * kit, and the public functions differ in the camera's place or in the time and the deed.
 */
#include "sample_showroom.h"

#include "calendar_races.h"
#include "cam_position_controller.h"
#include "ciclist_switch.h"
#include "engine.h"

namespace {

const PictureKit clubKit{6, "0A7D5A", "FFD105", 3, "10231F", "FFD105", "Sierra Norte"};

/// The showroom once the camera has come to this place.
QObject* showroomAt(Engine& engine, CamPositionController::whereTo place) {
    auto* showroom =
        engine.create<CamPositionController>([](CamPositionController& room) { room.kit = clubKit; });
    showroom->GoTo(place);
    constexpr int frames = 200;
    // 200 steps of 0.05 s give the camera 10 s to arrive.
    for (int frame = 0; frame < frames; ++frame) showroom->move(0.05);
    return showroom;
}

}  // namespace

QObject* sampleShowroom(Engine& engine) { return showroomAt(engine, CamPositionController::initG); }
QObject* sampleShowroomCar(Engine& engine) { return showroomAt(engine, CamPositionController::carG); }
QObject* sampleShowroomDoors(Engine& engine) { return showroomAt(engine, CamPositionController::puertas); }
QObject* sampleShowroomJersey(Engine& engine) { return showroomAt(engine, CamPositionController::mallot); }
QObject* sampleShowroomProps(Engine& engine) { return showroomAt(engine, CamPositionController::propG); }

namespace {

// A `deed` is started before the time runs, so `seconds` tells how far into it the view is.
// Without one the rider just rides on.
CiclistSwitch* ridersAfter(Engine& engine, float seconds, void (CiclistSwitch::*deed)() = nullptr) {
    auto* viewer = engine.create<CiclistSwitch>([](CiclistSwitch& made) {
        // Uses the first road of the calendar's first race. The calendar must not be empty, and
        // `world-data` is a relative path.
        const CalendarRace race = buildCalendar("world-data").front();
        made.kit = clubKit;
        made.route = race.roads.front();
        made.country = race.race.Country;
    });
    if (deed) (viewer->*deed)();
    // Steps of 0.1 s: 25 seconds take about 250 calls.
    for (float ridden = 0; ridden < seconds; ridden += 0.1F) viewer->move(0.1);
    return viewer;
}

}  // namespace

QObject* sampleRiderViewer(Engine& engine) { return ridersAfter(engine, 25); }
QObject* sampleRiderVictory(Engine& engine) { return ridersAfter(engine, 10.5F, &CiclistSwitch::Win); }
QObject* sampleRiderFall(Engine& engine) { return ridersAfter(engine, 1, &CiclistSwitch::Fall); }
