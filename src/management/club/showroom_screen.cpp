/*
 * Creates and destroys the 3D room of a club and the track that can be entered from it. The room
 * takes its kit from the club page, and the track takes its kit from the room, so a room has to
 * exist first. Whenever either is replaced, the pointer changes and `entered` is emitted before
 * the old object is destroyed.
 */
#include "showroom_screen.h"

#include "club_screen.h"
#include "engine.h"
#include "failure.h"
#include "race_kits.h"
#include "sqlite_control.h"

#include <utility>

void ShowroomScreen::OpenShowroom() {
    auto* before = std::exchange(room_, engine().create<CamPositionController>([this](auto& room) {
        room.kit = teamKit(manager->screen<ClubScreen>().club());
    }));
    // `room_` is the new room by now, and the signal in CloseTrack() announces it; only then can
    // the old one go.
    CloseTrack();
    if (before) before->destroy();
    showroomTween_.open();
}

void ShowroomScreen::OpenTrack() {
    if (!room_ || track_) return;
    track_ = engine().create<CiclistSwitch>([this](CiclistSwitch& track) {
        // On the road of the next race, or of the season's first one
        const int today = manager->dayOfSeason();
        const FullRaceItem* next = nullptr;
        for (const FullRaceItem& race : manager->races) {
            const auto wait = [today](const FullRaceItem& one) {
                // Races already started are put behind those still to come: on day 100, a race on
                // day 120 waits 20 and one on day 30 waits 1030. If none is left, the earliest
                // start wins.
                return one.StartDate >= today ? one.StartDate - today : 1000 + one.StartDate;
            };
            if (!next || wait(race) < wait(*next)) next = &race;
        }
        if (!next) throw Failure("There is no race whose road could be shown");
        track.kit = room_->kit;
        track.route = manager->sqLite->GetStageProfile(manager->db(), next->RaceCode, 1);
        track.country = next->Country;
    });
    emit entered();
}

void ShowroomScreen::CloseTrack() {
    auto* before = std::exchange(track_, nullptr);
    emit entered();
    if (before) before->destroy();
}

#include "moc_showroom_screen.cpp"
