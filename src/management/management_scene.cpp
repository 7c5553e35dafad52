#include "management_scene.h"

#include "ads.h"
#include "career_settings_screen.h"
#include "daily_prize.h"
#include "day_change.h"
#include "engine.h"
#include "exchange_screen.h"
#include "home_screen.h"
#include "labelizator.h"
#include "manager.h"
#include "mega_simulator.h"
#include "messages_screen.h"
#include "rewarded_video.h"

Manager* buildManagementScene(Engine& engine) {
    auto* manager = engine.create<Manager>();
    manager->megaSIM =
        engine.create<MegaSimulator>([&](MegaSimulator& simulator) { simulator.manager = manager; });
    manager->video = engine.create<RewardedVideo>();
    manager->uAds = engine.create<Ads>([&](Ads& ads) { ads.video = manager->video; });

    manager->dynamicLabel = engine.create<DynamicLabelizator2000>();

    // Each screen, its page, and the windows that the page shows
    manager->add<HomeScreen>("home/HomeView", {0});
    manager->add<MessagesScreen>("inbox/MessagesView", {44});
    manager->add<CareerSettingsScreen>("settings/CareerSettingsView", {49});

    // Panels over any page
    manager->add<ExchangeScreen>("", {46, 47});
    manager->add<DailyPrize>("", {});
    manager->add<DayChange>("", {});
    return manager;
}
