#include "management_scene.h"

#include "ads.h"
#include "camp_result_screen.h"
#include "career_settings_screen.h"
#include "daily_prize.h"
#include "day_change.h"
#include "engine.h"
#include "exchange_screen.h"
#include "form_copy_screen.h"
#include "form_planner_screen.h"
#include "hire_staff_screen.h"
#include "hiring_screen.h"
#include "home_screen.h"
#include "labelizator.h"
#include "manager.h"
#include "mega_simulator.h"
#include "messages_screen.h"
#include "other_rider_screen.h"
#include "portfolio_screen.h"
#include "renewal_screen.h"
#include "rewarded_video.h"
#include "rider_card_screen.h"
#include "squad_screen.h"
#include "staff_screen.h"
#include "team_squad_screen.h"
#include "training_camp_screen.h"
#include "training_screen.h"
#include "transfer_market_screen.h"
#include "youth_scouting_screen.h"
#include "youth_squad_screen.h"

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
    manager->add<SquadScreen>("squad/SquadView", {1});
    manager->add<RiderCardScreen>("squad/RiderCardView", {2});
    manager->add<RenewalScreen>("squad/RenewalView", {22});
    manager->add<YouthSquadScreen>("squad/YouthSquadView", {18, 19, 20});
    manager->add<TrainingScreen>("training/TrainingView", {6});
    manager->add<TrainingCampScreen>("training/TrainingCampView", {15, 16, 17});
    manager->add<StaffScreen>("training/StaffView", {7});
    manager->add<HireStaffScreen>("training/HireStaffView", {8});
    manager->add<YouthScoutingScreen>("market/YouthScoutingView", {9});
    manager->add<TransferMarketScreen>("market/TransferMarketView", {28, 32, 33, 34});
    manager->add<PortfolioScreen>("market/PortfolioView", {29, 30});
    manager->add<TeamSquadScreen>("market/TeamSquadView", {25, 26});
    manager->add<OtherRiderScreen>("market/OtherRiderView", {21, 50});
    manager->add<HiringScreen>("market/HiringTalkView", {31, 35, 51, 52});

    // Panels over any page
    manager->add<ExchangeScreen>("", {46, 47});
    manager->add<DailyPrize>("", {});
    manager->add<CampResultScreen>("", {});
    manager->add<DayChange>("", {});
    manager->add<FormPlannerScreen>("", {});
    manager->add<FormCopyScreen>("", {});
    return manager;
}
