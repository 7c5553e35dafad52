/*
 * Puts together the scenes of the management part: each builder creates its desk, adds the
 * services and then registers the screens. buildManagementScene reads from the database which
 * front end the career uses and hands over to the builder for it. The screens on the way to a
 * stage are registered by addRaceEntry, which the manager's scene and the scene before a race
 * share, so a change there reaches both.
 */
#include "management_scene.h"

#include "bike_makers_screen.h"
#include "bikes_screen.h"
#include "calendar_screen.h"
#include "camp_result_screen.h"
#include "career_settings_screen.h"
#include "club_kit_screen.h"
#include "club_screen.h"
#include "daily_prize.h"
#include "day_change.h"
#include "desk_services.h"
#include "engine.h"
#include "exchange_screen.h"
#include "finances_screen.h"
#include "fleets_screen.h"
#include "form_copy_screen.h"
#include "form_planner_screen.h"
#include "hire_staff_screen.h"
#include "hiring_screen.h"
#include "home_screen.h"
#include "hub_scene.h"
#include "line_up_screen.h"
#include "manager.h"
#include "merch_screen.h"
#include "messages_screen.h"
#include "other_rider_screen.h"
#include "portfolio_screen.h"
#include "pre_race.h"
#include "race_bikes_screen.h"
#include "race_classification_screen.h"
#include "race_entry_screen.h"
#include "race_info_screen.h"
#include "race_staff_screen.h"
#include "renewal_screen.h"
#include "ridden_stage.h"
#include "rider_card_screen.h"
#include "season_end.h"
#include "showroom_screen.h"
#include "sponsor_offers_screen.h"
#include "sponsors_screen.h"
#include "sqlite_control.h"
#include "squad_screen.h"
#include "staff_screen.h"
#include "stage_bonus_screen.h"
#include "stage_strategy_screen.h"
#include "standings_screen.h"
#include "team_squad_screen.h"
#include "training_camp_screen.h"
#include "training_screen.h"
#include "transfer_market_screen.h"
#include "youth_scouting_screen.h"
#include "youth_squad_screen.h"

Desk* buildManagementScene(Engine& engine) {
    auto* database = engine.find<SQLiteControl>(SQLiteControl::objectName);
    // What the player gets if there is no database object or if the reading fails.
    FrontEnd chosen = FrontEnd::manager;
    const auto read = [&] {
        // Lives only inside this function, so it is gone before a scene is built.
        Connection connection(database->paths[0]);
        chosen = frontEnd(connection);
    };
    // `chosen` changes only once frontEnd has returned, so a reading that breaks off earlier
    // leaves the default in place.
    if (database) attempt(read);
    if (chosen == FrontEnd::hub) return buildHubScene(engine);
    return buildManagerScene(engine);
}

/// The way to the start of a stage.
static void addRaceEntry(Desk& desk) {
    // Takes a Desk, so that it can serve both kinds of scene. The windows are given by the
    // constants of RaceEntryScreen, not by plain numbers as in buildManagerScene, because other
    // code refers to them by name.
    desk.add<RaceEntryScreen>("race_entry/RaceStageView", {RaceEntryScreen::stageWindow});
    desk.add<LineUpScreen>("race_entry/LineUpView", {RaceEntryScreen::riderWindow});
    desk.add<RaceStaffScreen>("race_entry/RaceStaffView", {RaceEntryScreen::staffWindow});
    desk.add<RaceBikesScreen>("race_entry/RaceBikesView", {RaceEntryScreen::bikeWindow});
    desk.add<StageStrategyScreen>("race_entry/StageStrategyView", {RaceEntryScreen::strategyWindow});
    desk.add<StageBonusScreen>("race_entry/StageBonusView", {RaceEntryScreen::bonusWindow});
}

// Every screen of this front end has to be registered here before it can be asked for with
// screen<...>(), as Manager does with HomeScreen, DayChange and DailyPrize.
Manager* buildManagerScene(Engine& engine) {
    auto* manager = engine.create<Manager>();
    addServices(*manager);

    // Each screen, its page, and the windows that the page shows
    manager->add<HomeScreen>("home/HomeView", {0});
    // MessagesScreen goes back to window 0, the one of HomeScreen, when it closes. It also refuses
    // to open from any other window, so these numbers are more than labels.
    manager->add<MessagesScreen>("inbox/MessagesView", {44});
    manager->add<CareerSettingsScreen>("settings/CareerSettingsView", {49});
    manager->add<SquadScreen>("squad/SquadView", {1});
    manager->add<RiderCardScreen>("squad/RiderCardView", {2});
    manager->add<RenewalScreen>("squad/RenewalView", {22});
    // One page can serve several windows. Each number belongs to one screen only, so a new screen
    // needs one that is not in use here or among the constants of RaceEntryScreen.
    manager->add<YouthSquadScreen>("squad/YouthSquadView", {18, 19, 20});
    manager->add<CalendarScreen>("calendar/CalendarView", {4});
    manager->add<RaceInfoScreen>("calendar/RaceInfoView", {5});
    manager->add<ClubScreen>("club/ClubView", {3});
    manager->add<TrainingScreen>("training/TrainingView", {6});
    manager->add<TrainingCampScreen>("training/TrainingCampView", {15, 16, 17});
    manager->add<StaffScreen>("training/StaffView", {7});
    manager->add<HireStaffScreen>("training/HireStaffView", {8});
    manager->add<FinancesScreen>("money/finances/FinancesView", {10});
    manager->add<SponsorsScreen>("money/sponsors/SponsorsView", {11});
    manager->add<SponsorOffersScreen>("money/sponsors/SponsorOffersView", {12});
    manager->add<MerchScreen>("money/shop/MerchView", {13, 14});
    manager->add<FleetsScreen>("money/vehicles/FleetsView", {23});
    manager->add<BikesScreen>("money/bikes/BikesView", {36});
    manager->add<StandingsScreen>("standings/StandingsView", {24});
    manager->add<RaceClassificationScreen>("standings/RaceClassificationView", {45});

    // Registers the six screens from the choice of the stage to its bonuses.
    addRaceEntry(*manager);
    manager->add<YouthScoutingScreen>("market/YouthScoutingView", {9});
    manager->add<TransferMarketScreen>("market/TransferMarketView", {28, 32, 33, 34});
    manager->add<PortfolioScreen>("market/PortfolioView", {29, 30});
    manager->add<TeamSquadScreen>("market/TeamSquadView", {25, 26});
    manager->add<OtherRiderScreen>("market/OtherRiderView", {21, 50});
    // The numbers are not in ascending order. Keep the order when adding one, since a screen can
    // ask for a window by its place in the list.
    manager->add<HiringScreen>("market/HiringTalkView", {51, 31, 35, 52});

    // Panels over any page
    manager->add<ExchangeScreen>("", {46, 47});
    // No page and no windows: these are reached as objects through the desk, not by a change of
    // window. DayChange, for one, offers its panel to Manager::start.
    manager->add<DailyPrize>("", {});
    manager->add<CampResultScreen>("", {});
    manager->add<DayChange>("", {});
    manager->add<SeasonEnd>("", {});
    manager->add<BikeMakersScreen>("", {});
    manager->add<ClubKitScreen>("", {});
    manager->add<ShowroomScreen>("", {});
    manager->add<FormPlannerScreen>("", {});
    manager->add<FormCopyScreen>("", {});
    return manager;
}

PreRace* buildPreRaceScene(Engine& engine) {
    // Copied into a local value before the new desk is created, because the source doesn't outlive
    // that.
    const RiddenStage stage = riddenStage(engine);  // the desk takes it away
    // The race and the stage are filled in by the function given to create, so they don't depend
    // on a later call.
    auto* way = engine.create<PreRace>([&](PreRace& way) {
        way.currentRace = stage.race;
        way.todayStage = stage.stage;
    });
    addServices(*way);
    addRaceEntry(*way);
    // The exchange is needed here too, but this scene has none of the manager's other panels.
    way->add<ExchangeScreen>("", {ExchangeScreen::moneyWindow, ExchangeScreen::tokenWindow});
    // Must come after addRaceEntry, which adds the screen whose rules are replaced. The manager's
    // scene keeps the screen's own rules.
    way->screen<RaceEntryScreen>().rules = hubEntryRules;
    return way;
}
