#include "sample_showroom.h"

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
    for (int frame = 0; frame < frames; ++frame) showroom->move(0.05);
    return showroom;
}

}  // namespace

QObject* sampleShowroom(Engine& engine) { return showroomAt(engine, CamPositionController::initG); }
QObject* sampleShowroomCar(Engine& engine) { return showroomAt(engine, CamPositionController::carG); }
QObject* sampleShowroomDoors(Engine& engine) { return showroomAt(engine, CamPositionController::puertas); }
QObject* sampleShowroomJersey(Engine& engine) { return showroomAt(engine, CamPositionController::mallot); }
QObject* sampleShowroomProps(Engine& engine) { return showroomAt(engine, CamPositionController::propG); }

QObject* sampleRiderViewer(Engine& engine) {
    return engine.create<CiclistSwitch>([](CiclistSwitch& viewer) { viewer.kit = clubKit; });
}
