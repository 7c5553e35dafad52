/*
 * Ties the name of each drawing to the QML type that shows it and to a function that makes the
 * controller behind it. Looking up a name in the table and calling its function with an engine
 * gives a screen in its starting state; the controllers come into being at that call, not with the
 * table. Most of the functions come from the sample headers. The few makers written out here fill
 * property maps or set the fields of a real controller by hand, for screens that need no more than
 * that.
 */
#include "drawings.h"

#include "controls.h"
#include "languages.h"
#include "localization_manager.h"
#include "sample_authoring.h"
#include "sample_avatars.h"
#include "sample_calendar.h"
#include "sample_careers.h"
#include "sample_club.h"
#include "sample_custom_team.h"
#include "sample_editor.h"
#include "sample_graphs.h"
#include "sample_home.h"
#include "sample_hub.h"
#include "sample_hub_business.h"
#include "sample_hub_days.h"
#include "sample_hub_riders.h"
#include "sample_market.h"
#include "sample_money.h"
#include "sample_older_race.h"
#include "sample_online.h"
#include "sample_online_race.h"
#include "sample_race_entry.h"
#include "sample_races.h"
#include "sample_road_race.h"
#include "sample_showroom.h"
#include "sample_squad.h"
#include "sample_stages.h"
#include "sample_start.h"
#include "sample_time_trial.h"
#include "sample_training.h"
#include "super_patcher.h"

#include <QQmlPropertyMap>

namespace {

// Makes one line of text per language, so that a single page shows how the letters of all of them
// come out. The words are looked up through LocalizationManager::instance, so a manager must have
// been created before this runs. The table below passes this function on by its address, which
// means it is called only when the languages page is asked for.
QObject* languageSamples(Engine& engine) {
    // The same ten keys are used for each language, which lets the lines be compared word by word.
    // They are looked up exactly as spelled here, so a key renamed in the game's texts has to be
    // renamed here too. Another key makes each line longer.
    const QStringList keys = {"txtSearch",         "txtHighMountain", "txtCombativo", "txtRodador",
                              "txtRaceRole3",      "txtPaves",        "txtDaysLeft",  "txtNotEnoughMoney",
                              "txtStageWonSeason", "txtLoading"};
    // A list of maps reaches QML as an array of objects, so the page can use it as a model without
    // a model class in C++.
    QVariantList samples;
    // The lines keep the order of Languages::all(), and a language added there gets its line
    // without a change here.
    for (const Language& language : Languages::all()) {
        // The language's name leads its line, so a reader can tell the lines apart. With the ten
        // keys this makes eleven parts, joined by ten dots.
        QStringList words = {language.name};
        // The tag is handed over with each key, so the words of every language can be fetched in
        // one go, without switching the game's language back and forth.
        for (const QString& key : keys)
            words.append(LocalizationManager::instance->GetWord(language.tag, key));
        // The page reads these two values by their names, so "text" and "family" must be spelled
        // alike on both sides; QML finds a misspelled one undefined rather than failing to build.
        // The family goes along with each text because it differs by language, and one family for
        // the whole page wouldn't do.
        samples.append(QVariantMap{{"text", words.join(" · ")}, {"family", language.family}});
    }
    // A property map turns its keys into properties that QML can bind to, so this page needs no
    // controller class of its own. The engine becomes its parent and deletes it, which is why the
    // bare pointer can be returned without the caller having to free it.
    auto* screen = new QQmlPropertyMap(&engine);
    // Inserted only after the loop has ended, because the map keeps its own copy of the list.
    // Lines appended afterwards would not reach the page.
    screen->insert("samples", samples);
    return screen;
}

/// The values of a search: from 20 to 27 years.
QObject* sampleSearch(Engine& engine) {
    // Both the search page and the loading page of the gallery use this maker. Each call builds a
    // new map with new values, so moving a slider on one page doesn't change the other. As with
    // the languages, the engine is the parent and frees the map.
    auto* screen = new QQmlPropertyMap(&engine);
    // The first pass stores 20 as "youngest", the second 27 as "oldest". The names become the
    // properties that the pages read, so they must match those in the QML. Only the first pair
    // names its type; the second takes it from there.
    for (const auto& [name, age] : {std::pair{"youngest", 20}, {"oldest", 27}}) {
        // Both values get the same bounds, 16 and 38, and the two ages lie between them. An age
        // chosen for another sample should stay within them as well.
        auto* value = new SliderValue(16, 38, 1);
        // The map stores only a pointer and would not delete the value. With the map as parent the
        // chain is complete: the engine deletes the map, and the map deletes its values.
        value->setParent(screen);
        // Set before the value is put into the map, so the page never sees it at another age, and
        // a picture taken early already shows 20 and 27.
        value->set(age);
        // The variant carries the pointer, not a copy. A slider that moves the value therefore
        // changes this very object, and what is bound to it follows without another insert. It
        // also means the object must live as long as the map, which its parent sees to.
        screen->insert(name, QVariant::fromValue(value));
    }
    return screen;
}

// Sets up the fix panel as it looks at one moment of a repair, without running a repair. Three
// drawings share it and differ only in the result: "fix" passes Waiting, "fix-done" Fixed and
// "fix-failed" Failed. The table wraps it in lambdas because its entries take a function of the
// engine alone, so the second argument has to be settled there.
QObject* sampleFix(Engine& engine, SuperPatcher::FixResult result) {
    // This is the game's own controller and not a property map, so the view binds to the same
    // members as in the game.
    auto* patcher = engine.create<SuperPatcher>();
    // Opened before the fields are filled, so that the values below have the last word over
    // whatever opening sets. The other way round, the picture would depend on what opening leaves
    // untouched.
    patcher->OpenFixPanel();
    // An invented code, so that the panel is drawn with something typed in. Unlike the plain
    // fields below, it is changed through its set().
    patcher->userCode.set("KM-4711");
    // On in all three drawings, the waiting one included; what tells them apart is the result and
    // the two switches after it.
    patcher->fixResultPanel = true;
    // Written straight into the field, so the outcome is the one asked for each time and depends
    // on no code or connection.
    patcher->fixResult = result;
    // True only while the result is Waiting. For Fixed and Failed it is false, so both finished
    // drawings share this setting and differ in the result alone.
    patcher->closeProgressBar = result == SuperPatcher::Waiting;
    // The exact opposite of the line above, so one of the two is always on and never both: Waiting
    // gives true and false, Fixed and Failed give false and true. A further result would count as
    // finished in both lines unless they are changed together.
    patcher->OkFixButton = result != SuperPatcher::Waiting;
    return patcher;
}

}  // namespace

// The table is built at the first call and lives until the program ends, so callers may keep
// references to its entries. The language lets only one thread build it, and later calls return
// the same table. Building it takes no engine, so the names can be listed before there is one; an
// engine is needed only to call an entry's function.
const std::vector<Drawing>& drawings() {
    // Each entry gives name, view and function, in the order of Drawing's fields. Braces without
    // content leave the function empty, as for "icons"; calling an empty one throws, so whoever
    // uses an entry must test it first. Makers that take more than the engine are wrapped in
    // lambdas. sampleHubBusiness and sampleEditor are different: they are called right here with
    // the name of a state, while the table is built, and what they return is kept as the function.
    // Many entries share a view, so the name, not the view, tells drawings apart.
    static const std::vector<Drawing> all = {
        {"stage-choice", "CircuitView", sampleStageChoice},
        {"circuit", "CircuitView", sampleCircuit},
        {"circuit-edit", "CircuitView", sampleCircuitEdit},
        {"route-preview", "RoutePreviewView", sampleRoutePreview},
        {"rider-import", "RiderImportView", sampleRiderImport},
        {"slots-empty", "GameSelectionView", sampleSlotsEmpty},
        {"slots", "GameSelectionView", sampleSlots},
        {"slots-delete", "GameSelectionView", sampleDeletion},
        {"slots-repaired", "GameSelectionView", sampleRepair},
        {"already-open", "AlreadyOpenPage", {}},
        {"new-game", "GameSelectionView", sampleNewGame},
        {"new-game-front-end", "GameSelectionView", sampleFrontEnd},
        {"new-game-database", "GameSelectionView", sampleBases},
        {"new-game-teams", "GameSelectionView", sampleTeams},
        {"new-game-locked", "GameSelectionView", sampleLockedTeams},
        {"new-game-manager", "GameSelectionView", sampleManagerName},
        {"home", "ManagerView", sampleHome},
        {"headquarters", "ManagerView", sampleHeadquarters},
        {"help", "ManagerView", sampleHelp},
        {"headquarters-debug", "OnScreenDebugView", sampleHubDebug},
        {"help-speciality", "ManagerView", sampleSpecialityHelp},
        {"fault-report", "ManagerView", sampleFaultReport},
        {"milestones", "ManagerView", sampleMilestones},
        {"milestone-prize", "ManagerView", sampleMilestonePrize},
        {"hub-squad", "ManagerView", sampleHubSquad},
        {"hub-next-season", "ManagerView", sampleHubNextSeason},
        {"hub-rider", "ManagerView", sampleHubRider},
        {"hub-rider-injured", "ManagerView", sampleInjuredRider},
        {"hub-boosts", "ManagerView", sampleBoosts},
        {"hub-renewal", "ManagerView", sampleHubRenewal},
        {"hub-market", "ManagerView", sampleHubMarket},
        {"hub-market-unknown", "ManagerView", sampleUnknownRider},
        {"hub-shortlist", "ManagerView", sampleHubShortlist},
        {"hub-reserve", "ManagerView", sampleReserve},
        {"hub-team-squad", "ManagerView", sampleHubTeamSquad},
        {"hub-other-rider", "ManagerView", sampleHubOtherRider},
        {"hub-hiring", "ManagerView", sampleHubHiring},
        {"hub-hiring-locked", "ManagerView", sampleHubHiringLocked},
        {"hub-youth", "ManagerView", sampleHubYouth},
        {"hub-scouting", "ManagerView", sampleHubScouting},
        {"hub-scouting-away", "ManagerView", sampleScoutAway},
        {"hub-scouting-nobody", "ManagerView", sampleHubNoScout},
        {"hub-club", "ManagerView", sampleHubClub},
        {"hub-club-other", "ManagerView", sampleHubOtherClub},
        {"hub-club-names", "ManagerView", sampleHubNames},
        {"headquarters-new-career", "ManagerView", sampleNewHeadquarters},
        {"headquarters-messages", "ManagerView", sampleHubMessages},
        {"headquarters-race", "ManagerView", sampleHubRaceDay},
        {"headquarters-blocked", "ManagerView", sampleRaceBlock},
        {"headquarters-in-red", "ManagerView", sampleLongInRed},
        {"headquarters-race-staff", "ManagerView", sampleHubRaceStaff},
        {"headquarters-race-bikes", "ManagerView", sampleHubRaceBikes},
        {"headquarters-race-strategy", "ManagerView", sampleHubStrategy},
        {"headquarters-race-bonus", "ManagerView", sampleHubBonus},
        {"hub-staff", "ManagerView", sampleHubBusiness("staff")},
        {"hub-staff-renewal", "ManagerView", sampleHubBusiness("staff-renewal")},
        {"hub-staff-improve", "ManagerView", sampleHubBusiness("staff-improve")},
        {"hub-staff-hire", "ManagerView", sampleHubBusiness("staff-hire")},
        {"hub-bikes", "ManagerView", sampleHubBusiness("bikes")},
        {"hub-bikes-makers", "ManagerView", sampleHubBusiness("bikes-makers")},
        {"hub-bikes-research", "ManagerView", sampleHubBusiness("bikes-research")},
        {"hub-bikes-mechanics", "ManagerView", sampleHubBusiness("bikes-mechanics")},
        {"hub-fleets", "ManagerView", sampleHubBusiness("fleets")},
        {"hub-fleets-ranges", "ManagerView", sampleHubBusiness("fleets-ranges")},
        {"hub-sponsors", "ManagerView", sampleHubBusiness("sponsors")},
        {"hub-sponsors-offers", "ManagerView", sampleHubBusiness("sponsors-offers")},
        {"hub-shop", "ManagerView", sampleHubBusiness("shop")},
        {"hub-finances", "ManagerView", sampleHubBusiness("finances")},
        {"hub-camp", "ManagerView", sampleHubBusiness("camp")},
        {"hub-camp-riders", "ManagerView", sampleHubBusiness("camp-riders")},
        {"hub-camp-running", "ManagerView", sampleHubBusiness("camp-running")},
        {"home-others-race", "ManagerView", sampleOthersRace},
        {"home-new-career", "ManagerView", sampleNewCareer},
        {"home-next-season", "ManagerView", sampleNextSeason},
        {"home-no-race", "ManagerView", sampleNoRace},
        {"registration", "ManagerView", sampleRegistration},
        {"day-change", "ManagerView", sampleDayChange},
        {"season-end", "ManagerView", sampleSeasonEnd},
        {"home-contracts", "ManagerView", sampleEndingContracts},
        {"season-change", "ManagerView", sampleSeasonChange},
        {"home-in-red", "ManagerView", sampleInRed},
        {"home-money-ends", "ManagerView", sampleMoneyEnds},
        {"home-too-few-riders", "ManagerView", sampleTooFewRiders},
        {"daily-prize", "ManagerView", sampleDailyPrize},
        {"exchange", "ManagerView", sampleExchange},
        {"get-tokens", "ManagerView", sampleGetTokens},
        {"video", "ManagerView", sampleVideo},
        {"messages", "ManagerView", sampleMessages},
        {"no-messages", "ManagerView", sampleNoMessages},
        {"career-settings", "ManagerView", sampleCareerSettings},
        {"squad", "ManagerView", sampleSquad},
        {"squad-contracts", "ManagerView", sampleContracts},
        {"squad-next", "ManagerView", sampleNextSquad},
        {"rider", "ManagerView", sampleRider},
        {"rider-signed", "ManagerView", sampleSignedRider},
        {"rider-release", "ManagerView", sampleRelease},
        {"form-planner", "ManagerView", sampleFormPlan},
        {"form-copy", "ManagerView", sampleFormCopy},
        {"renewal", "ManagerView", sampleRenewal},
        {"renewal-refused", "ManagerView", sampleRefusal},
        {"renewal-role", "ManagerView", sampleFullRole},
        {"youth", "ManagerView", sampleYouth},
        {"youth-promotion", "ManagerView", samplePromotion},
        {"calendar", "ManagerView", sampleCalendar},
        {"calendar-end", "ManagerView", sampleSeasonsEnd},
        {"race", "ManagerView", sampleOpenRace},
        {"race-requested", "ManagerView", sampleRequestedRace},
        {"race-one-day", "ManagerView", sampleOneDayRace},
        {"staff", "ManagerView", sampleStaff},
        {"staff-renewal", "ManagerView", sampleStaffRenewal},
        {"staff-dismissal", "ManagerView", sampleStaffDismissal},
        {"staff-hiring", "ManagerView", sampleHireStaff},
        {"training", "ManagerView", sampleTraining},
        {"training-choice", "ManagerView", sampleTrainingChoice},
        {"training-runs", "ManagerView", sampleTrainingRuns},
        {"training-over", "ManagerView", sampleTrainingOver},
        {"training-result", "ManagerView", sampleTrainingResult},
        {"training-skills", "ManagerView", sampleTrainingSkills},
        {"training-info", "ManagerView", sampleTrainingInfo},
        {"camp", "ManagerView", sampleCampPlan},
        {"camp-empty", "ManagerView", sampleEmptyCamp},
        {"camp-places", "ManagerView", sampleCampPlaces},
        {"camp-riders", "ManagerView", sampleCampRiders},
        {"camp-renewal", "ManagerView", sampleCampRenewal},
        {"camp-runs", "ManagerView", sampleCampRuns},
        {"camp-result", "ManagerView", sampleCampResult},
        {"race-stage", "ManagerView", sampleRaceStage},
        {"race-stage-later", "ManagerView", sampleLaterStage},
        {"race-line-up", "ManagerView", sampleLineUp},
        {"race-line-up-short", "ManagerView", sampleLineUpShort},
        {"race-staff", "ManagerView", sampleRaceStaff},
        {"race-staff-renewal", "ManagerView", sampleRaceStaffRenewal},
        {"race-vehicle-away", "ManagerView", sampleVehicleAway},
        {"race-bikes", "ManagerView", sampleRaceBikes},
        {"race-strategy", "ManagerView", sampleStrategy},
        {"race-role", "ManagerView", sampleStageRole},
        {"race-time-trial", "ManagerView", sampleTimeTrialStrategy},
        {"race-bonus", "ManagerView", sampleStageBonus},
        {"race-bonus-locked", "ManagerView", sampleBonusLocked},
        {"club", "ManagerView", sampleClub},
        {"club-showroom", "ManagerView", sampleClubShowroom},
        {"club-rename", "ManagerView", sampleClubRename},
        {"club-kit", "ManagerView", sampleClubKit},
        {"club-kit-color", "ManagerView", sampleClubKitColor},
        {"club-other", "ManagerView", sampleOtherClub},
        {"club-sponsors", "ManagerView", sampleClubSponsors},
        {"club-no-sponsors", "ManagerView", sampleNoSponsors},
        {"sponsor-offers", "ManagerView", sampleSponsorOffers},
        {"bike-makers", "ManagerView", sampleBikeMakers},
        {"bikes", "ManagerView", sampleBikes},
        {"bikes-improve", "ManagerView", sampleBikeImprovement},
        {"finances", "ManagerView", sampleFinances},
        {"fan-shop", "ManagerView", sampleFanShop},
        {"fan-shop-article", "ManagerView", sampleArticle},
        {"fan-shop-into-debt", "ManagerView", sampleRunIntoDebt},
        {"fan-shop-producing", "ManagerView", sampleArticleInProduction},
        {"vehicles", "ManagerView", sampleVehicles},
        {"vehicles-improve", "ManagerView", sampleVehicleImprovement},
        {"market", "ManagerView", sampleMarket},
        {"market-card", "ManagerView", sampleMarketCard},
        {"market-results", "ManagerView", sampleMarketResults},
        {"market-country", "ManagerView", sampleMarketCountry},
        {"market-nobody", "ManagerView", sampleNobodyFound},
        {"shortlist", "ManagerView", sampleShortlist},
        {"shortlist-empty", "ManagerView", sampleEmptyShortlist},
        {"team-squad", "ManagerView", sampleTeamSquad},
        {"other-rider", "ManagerView", sampleOtherRider},
        {"scout-rider", "ManagerView", sampleScoutRider},
        {"hiring", "ManagerView", sampleHiring},
        {"hiring-later", "ManagerView", sampleHiringLater},
        {"hired", "ManagerView", sampleHired},
        {"youth-scouting", "ManagerView", sampleYouthScouting},
        {"youth-signing", "ManagerView", sampleYouthSigning},
        {"youth-scouting-empty", "ManagerView", sampleNoFinds},
        {"custom-team-empty", "GameSelectionView", sampleEmptyTeam},
        {"custom-team-form", "GameSelectionView", sampleNamedTeam},
        {"custom-team-country", "GameSelectionView", sampleCountries},
        {"custom-team-kit", "GameSelectionView", sampleKit},
        {"custom-team-color", "GameSelectionView", sampleColorChart},
        {"custom-team-rider", "GameSelectionView", sampleOwnRider},
        {"editor", "EditorView", sampleEditor("worlds")},
        {"editor-delete", "EditorView", sampleEditor("delete")},
        {"editor-rate", "EditorView", sampleEditor("rate")},
        {"editor-owner", "EditorView", sampleEditor("owner")},
        {"editor-name", "EditorView", sampleEditor("name")},
        {"editor-place", "EditorView", sampleEditor("place")},
        {"editor-kind", "EditorView", sampleEditor("kind")},
        {"editor-shared", "EditorView", sampleEditor("shared")},
        {"editor-teams", "EditorView", sampleEditor("teams")},
        {"editor-squad", "EditorView", sampleEditor("squad")},
        {"editor-team", "EditorView", sampleEditor("team")},
        {"editor-kit", "EditorView", sampleEditor("kit")},
        {"editor-color", "EditorView", sampleEditor("color")},
        {"editor-rider", "EditorView", sampleEditor("rider")},
        {"editor-skill", "EditorView", sampleEditor("skill")},
        {"editor-face", "EditorView", sampleEditor("face")},
        {"editor-beard", "EditorView", sampleEditor("beard")},
        {"editor-nose", "EditorView", sampleEditor("nose")},
        {"quick-result", "ManagerView", sampleQuickResult},
        {"stage-cut-off", "ManagerView", sampleStageCutOff},
        {"stage-won", "ManagerView", sampleStageWon},
        {"race-won", "ManagerView", sampleRaceWon},
        {"others-result", "ManagerView", sampleOthersResult},
        {"showroom", "ShowroomView", sampleShowroom},
        {"showroom-car", "ShowroomView", sampleShowroomCar},
        {"showroom-doors", "ShowroomView", sampleShowroomDoors},
        {"showroom-jersey", "ShowroomView", sampleShowroomJersey},
        {"showroom-props", "ShowroomView", sampleShowroomProps},
        {"rider-viewer", "RiderViewerView", sampleRiderViewer},
        {"wild-race-choice", "OlderRaceView", sampleWildChoice},
        {"wild-race-sprint", "OlderRaceView", sampleWildSprint},
        {"wild-race-outcome", "OlderRaceView", sampleWildOutcome},
        {"wild-race-finish", "OlderRaceView", sampleWildFinish},
        {"calm-race", "OlderRaceView", sampleCalmRace},
        {"calm-race-helicopter", "OlderRaceView", sampleCalmFromHelicopter},
        {"calm-race-motorbike", "OlderRaceView", sampleCalmFromMotorbike},
        {"calm-race-orders", "OlderRaceView", sampleCalmOrders},
        {"calm-race-attack", "OlderRaceView", sampleCalmAttack},
        {"calm-race-sprint", "OlderRaceView", sampleCalmSprint},
        {"calm-race-ending", "OlderRaceView", sampleCalmEnding},
        {"road-race-start", "RoadRaceView", sampleRaceStart},
        {"road-race", "RoadRaceView", sampleRaceRiding},
        {"road-race-orders", "RoadRaceView", sampleRaceOrders},
        {"road-race-answer", "RoadRaceView", sampleRaceAnswer},
        {"road-race-sprint", "RoadRaceView", sampleRaceSprint},
        {"road-race-group", "RoadRaceView", sampleRaceGroup},
        {"road-race-strategy", "RoadRaceView", sampleRaceStrategy},
        {"road-race-points", "RoadRaceView", sampleRacePoints},
        {"road-race-standings", "RoadRaceView", sampleRaceStandings},
        {"road-race-stats", "RoadRaceView", sampleRaceStats},
        {"road-race-abilities", "RoadRaceView", sampleRaceAbilities},
        {"road-race-help", "RoadRaceView", sampleRaceHelp},
        {"road-race-exit", "RoadRaceView", sampleRaceExit},
        {"road-race-ending", "RoadRaceView", sampleRaceEnding},
        {"road-race-result", "RoadRaceView", sampleRaceResult},
        {"time-trial-start", "TimeTrialView", sampleTrialStart},
        {"time-trial-first", "TimeTrialView", sampleTrialFirst},
        {"time-trial-next", "TimeTrialView", sampleTrialNext},
        {"time-trial", "TimeTrialView", sampleTrialRiding},
        {"time-trial-hard", "TimeTrialView", sampleTrialHard},
        {"time-trial-standings", "TimeTrialView", sampleTrialStandings},
        {"time-trial-stats", "TimeTrialView", sampleTrialStats},
        {"time-trial-exit", "TimeTrialView", sampleTrialExit},
        {"time-trial-result", "TimeTrialView", sampleTrialResult},
        {"standings", "ManagerView", sampleTeamStandings},
        {"standings-riders", "ManagerView", sampleRiderStandings},
        {"standings-division", "ManagerView", sampleSecondDivision},
        {"race-stage-result", "ManagerView", sampleStageClassification},
        {"race-general", "ManagerView", sampleGeneralClassification},
        {"race-to-come", "ManagerView", sampleStageToCome},
        {"gallery", "GalleryPage", sampleGraphs},
        {"gallery-list", "GalleryListPage", {}},
        {"gallery-search", "GallerySearchPage", sampleSearch},
        {"gallery-loading", "GalleryLoadingPage", sampleSearch},
        {"gallery-dialogs", "GalleryDialogsPage", {}},
        {"title", "LoadingTitle", {}},
        {"first-language", "StartView", sampleLanguageChoice},
        {"privacy", "StartView", samplePrivacyPage},
        {"settings", "GameSelectionView", sampleSettings},
        {"rate", "RatePage", sampleRatePrompt},
        {"languages", "LanguagesPage", languageSamples},
        {"icons", "IconsPage", {}},
        {"jerseys", "JerseysPage", {}},
        {"faces-men", "FacesPage", [](Engine& engine) { return sampleFaces(engine, false); }},
        {"faces-women", "FacesPage", [](Engine& engine) { return sampleFaces(engine, true); }},
        {"faces-staff", "FacesPage", [](Engine& engine) { return sampleFaces(engine, false, true); }},
        {"avatars-short", "AvatarSheet", sampleShortFaces},
        {"avatars-women", "AvatarSheet", sampleMensHairOnWomen},
        {"avatars-first", "AvatarSheet", sampleFirstAvatar},
        {"podium", "PodiumSheet", samplePodium},
        {"mannequin", "ManiquiSheet", sampleMannequin},
        {"mannequin-plain", "ManiquiSheet", samplePlainMannequin},
        {"kits-men", "TeamKitsPage", [](Engine& engine) { return sampleTeamKits(engine, "Default.DB"); }},
        {"kits-women", "TeamKitsPage", [](Engine& engine) { return sampleTeamKits(engine, "DefaultF.DB"); }},
        {"sponsors", "SponsorsPage", {}},
        {"graphs", "GraphsPage", sampleGraphs},
        {"fix", "FixPanelView", [](Engine& engine) { return sampleFix(engine, SuperPatcher::Waiting); }},
        {"fix-done", "FixPanelView", [](Engine& engine) { return sampleFix(engine, SuperPatcher::Fixed); }},
        {"fix-failed", "FixPanelView",
         [](Engine& engine) { return sampleFix(engine, SuperPatcher::Failed); }},
        {"profile-queen", "StageSheetPage", [](Engine&) { return sampleStage(32, 10); }},
        {"profile-cobbles", "StageSheetPage", [](Engine&) { return sampleStage(20, 1); }},
        {"profile-time-trial", "StageSheetPage", [](Engine&) { return sampleStage(21, 1); }},
        {"online-waiting", "OnlineRaceView", sampleOnlineWaiting},
        {"online-race", "OnlineRaceView", sampleOnlineRace},
        {"online-orders", "OnlineRaceView", sampleOnlineOrders},
        {"online-answer", "OnlineRaceView", sampleOnlineAnswer},
        {"online-trial", "OnlineRaceView", sampleOnlineTrial},
        {"online-group", "OnlineRaceView", sampleOnlineGroup},
        {"online-standings", "OnlineRaceView", sampleOnlineStandings},
        {"online-players", "OnlineRaceView", sampleOnlinePlayers},
        {"online-stats", "OnlineRaceView", sampleOnlineStats},
        {"online-feed", "OnlineRaceView", sampleOnlineFeed},
        {"online-help", "OnlineRaceView", sampleOnlineHelp},
        {"online-exit", "OnlineRaceView", sampleOnlineExit},
        {"online-lost", "OnlineRaceView", sampleOnlineLost},
        {"online-kick", "OnlineRaceView", sampleOnlineKick},
        {"online-end", "OnlineRaceView", sampleOnlineEnd},
        {"online-won", "OnlineRaceView", sampleOnlineWon},
        {"online-result", "OnlineRaceView", sampleOnlineResult},
        {"online-teams", "OnlineRaceView", sampleOnlineTeams},
        {"online-podium", "PodiumView", sampleOnlinePodium},
        {"league-entrance", "ManagerView", sampleLeagueEntrance},
        {"league-invitation", "ManagerView", sampleLeagueInvitation},
        {"league-form", "ManagerView", sampleLeagueForm},
        {"league-standing", "ManagerView", sampleLeagueStanding},
        {"league-changed-world", "ManagerView", sampleLeagueChanged},
        {"lobby-races", "LobbyView", sampleLobbyRaces},
        {"lobby-riders", "LobbyView", sampleLobbyRiders},
        {"lobby-own-race", "LobbyView", sampleLobbyOwnRace},
        {"lobby-refused", "LobbyView", sampleLobbyRefused},
        {"lobby-team", "LobbyView", sampleLobbyTeam},
        {"lobby-names", "LobbyView", sampleLobbyNames},
        {"lobby-player", "LobbyView", sampleLobbyPlayer},
        {"lobby-search", "LobbyView", sampleLobbySearch},
        {"lobby-clan", "LobbyView", sampleLobbyClan},
        {"lobby-no-clan", "LobbyView", sampleLobbyNoClan},
        {"lobby-other-clan", "LobbyView", sampleLobbyOtherClan},
        {"lobby-new-clan", "LobbyView", sampleLobbyNewClan},
        {"lobby-closed", "LobbyView", sampleLobbyClosed},
        {"lobby-too-old", "LobbyView", sampleLobbyTooOld},
        {"lobby-silent", "LobbyView", sampleLobbySilent},
    };
    // Handed out by reference to const: nothing is copied, and callers can't add or reorder
    // entries. A new drawing needs its line in the table above.
    return all;
}
