#include "management_scene.h"

#include "ads.h"
#include "engine.h"
#include "home_screen.h"
#include "manager.h"
#include "mega_simulator.h"
#include "rewarded_video.h"

Manager* buildManagementScene(Engine& engine) {
    auto* manager = engine.create<Manager>();
    manager->megaSIM =
        engine.create<MegaSimulator>([&](MegaSimulator& simulator) { simulator.manager = manager; });
    manager->video = engine.create<RewardedVideo>();
    manager->uAds = engine.create<Ads>([&](Ads& ads) { ads.video = manager->video; });

    // Each screen, its page, and the windows that the page shows
    manager->add<HomeScreen>("home/HomeView", {0});
    return manager;
}
