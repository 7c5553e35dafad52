/*
 * Creates three services on the desk's engine and wires them up; the video comes first because the
 * ads take desk.video.
 */
#include "desk_services.h"

#include "ads.h"
#include "desk.h"
#include "mega_simulator.h"
#include "rewarded_video.h"

void addServices(Desk& desk) {
    Engine& engine = desk.engine();
    desk.megaSIM = engine.create<MegaSimulator>([&](MegaSimulator& simulator) { simulator.manager = &desk; });
    desk.video = engine.create<RewardedVideo>();
    desk.uAds = engine.create<Ads>([&](Ads& ads) { ads.video = desk.video; });
}
