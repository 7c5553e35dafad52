/*
 * Builds the management scene by adding each screen with its page and the window numbers it
 * answers for. The numbers are those of the table in hub_windows.cpp, where every window also
 * names the one it lies under. Each number there belongs to exactly one screen here, so a new
 * window needs an entry in both places. Screens without a page or a number are reached in code by
 * their type, as ManagerControl does with PasoDia.
 */
#include "hub_scene.h"

#include "calendar_screen.h"
#include "camp_result_screen.h"
#include "career_settings_screen.h"
#include "club_kit_screen.h"
#include "desk_services.h"
#include "engine.h"
#include "exchange_screen.h"
#include "fault_report.h"
#include "finances.h"
#include "form_copy_screen.h"
#include "form_planner_screen.h"
#include "help_screen.h"
#include "hitos.h"
#include "home_control.h"
#include "hub_bikes_screen.h"
#include "hub_club.h"
#include "hub_hiring.h"
#include "hub_market.h"
#include "hub_other_rider.h"
#include "hub_renewal.h"
#include "hub_rider.h"
#include "hub_scouting.h"
#include "hub_squad.h"
#include "hub_standings.h"
#include "hub_youths.h"
#include "merch_screen.h"
#include "messages_screen.h"
#include "paso_dia.h"
#include "race_classification_screen.h"
#include "race_info_screen.h"
#include "season_end.h"
#include "showroom_screen.h"
#include "sponsors.h"
#include "staff.h"
#include "staff_candidates_screen.h"
#include "stage.h"
#include "transportes.h"

// Only puts the scene together. Reading the club, the squad and the day's warnings is left to
// ManagerControl::start().
ManagerControl* buildHubScene(Engine& engine) {
    auto* hub = engine.create<ManagerControl>();
    addServices(*hub);

    // Each screen, its page, and the windows that the page shows
    hub->add<HomeControl>("hub/home/HeadquartersView", {0});

    // Races and messages
    hub->add<CalendarScreen>("calendar/CalendarView", {110});
    hub->add<RaceInfoScreen>("calendar/RaceInfoView", {120});
    hub->add<RaceClassificationScreen>("standings/RaceClassificationView", {121});
    hub->add<Clasification>("standings/StandingsView", {130});
    hub->add<MessagesScreen>("inbox/MessagesView", {115});
    hub->add<Hitos>("hub/milestones/MilestonesView", {150});
    // add() hands back the screen itself, so a setting that differs at headquarters is written
    // straight onto it.
    hub->add<CareerSettingsScreen>("settings/CareerSettingsView", {140}).findsStaff = true;

    // Riders and the market
    hub->add<Squad>("squad/SquadView", {1, 114});
    hub->add<Rider>("hub/riders/HubRiderView", {11});
    hub->add<HubRenewal>("squad/RenewalView", {12});
    // The search, its results and the card opened from them share one screen. The shortlist and
    // the reserve also lie under window 113, but have screens of their own.
    hub->add<Mercado>("market/TransferMarketView", {113, 1132, 1144, 1145});
    hub->add<Cartera>("market/PortfolioView", {1131, 11311});
    hub->add<Reserva>("hub/market/HubReserveView", {1133, 11331});
    // A card opened from this squad is window 931 and stays with this screen; one opened from
    // elsewhere is window 94, which belongs to OtherRider.
    hub->add<OtherSquad>("market/TeamSquadView", {93, 931});
    hub->add<OtherRider>("market/OtherRiderView", {94});
    hub->add<HubHiring>("market/HiringTalkView", {95});
    hub->add<Club>("hub/club/HubClubView", {9});
    hub->add<Juveniles>("hub/youth/HubYouthView", {111, 1111});
    hub->add<Scout>("hub/youth/HubScoutingView", {112});

    // Staff, camps and business
    hub->add<Staff>("hub/staff/HubStaffView", {2});
    hub->add<StaffCandidatesScreen>("hub/staff/HubHireView", {22});
    hub->add<Stage>("hub/camp/HubCampView", {3, 32, 31});
    hub->add<HubBikesScreen>("hub/bikes/HubBikesView", {4, 41, 42});
    hub->add<Transportes>("hub/vehicles/HubFleetsView", {5, 51});
    hub->add<Finances>("money/finances/FinancesView", {6});
    hub->add<Sponsors>("money/sponsors/SponsorsView", {7});
    hub->add<HubSponsorOffers>("money/sponsors/SponsorOffersView", {71});
    hub->add<MerchScreen>("money/shop/MerchView", {8, 81});

    // The way through the days
    hub->add<PasoDia>("", {});
    hub->add<SeasonEnd>("", {});

    // Panels over any page
    hub->add<ExchangeScreen>("", {46, 47});
    // No page and no window number: this panel can't be reached through a window change.
    // ExchangeScreen above has no page either, but does own windows 46 and 47.
    hub->add<ClubKitScreen>("", {}).price = 0;
    hub->add<ShowroomScreen>("", {});
    hub->add<CampResultScreen>("", {}).tellsAfter = true;
    hub->add<HelpScreen>("", {});
    hub->add<FaultReport>("", {});
    hub->add<FormPlannerScreen>("", {});
    hub->add<FormCopyScreen>("", {});
    return hub;
}
