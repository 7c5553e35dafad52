#include "showroom_screen.h"

#include "club_screen.h"
#include "engine.h"
#include "race_kits.h"

#include <utility>

void ShowroomScreen::OpenShowroom() {
    auto* before = std::exchange(room_, engine().create<CamPositionController>([this](auto& room) {
        room.kit = teamKit(manager->screen<ClubScreen>().club());
    }));
    CloseTrack();
    if (before) before->destroy();
    showroomTween_.open();
}

void ShowroomScreen::OpenTrack() {
    if (!room_ || track_) return;
    track_ = engine().create<CiclistSwitch>([this](CiclistSwitch& track) { track.kit = room_->kit; });
    emit entered();
}

void ShowroomScreen::CloseTrack() {
    auto* before = std::exchange(track_, nullptr);
    emit entered();
    if (before) before->destroy();
}

#include "moc_showroom_screen.cpp"
