#pragma once

#include "bike_material.h"
#include "catalogue_repair.h"
#include "component.h"
#include "computer_lineups.h"
#include "daily_upkeep.h"
#include "database_files.h"
#include "entry_decisions.h"
#include "finance_ledger.h"
#include "finished_stages.h"
#include "game_date.h"
#include "inbox_messages.h"
#include "merchandise_sales.h"
#include "milestone_counters.h"
#include "name_lookups.h"
#include "race_calendar.h"
#include "race_registration.h"
#include "race_roles.h"
#include "rider_contracts.h"
#include "rider_creation.h"
#include "rider_readers.h"
#include "rider_scouting.h"
#include "rider_writers.h"
#include "salary_model.h"
#include "save_slots.h"
#include "season_resets.h"
#include "season_transfers.h"
#include "skill_improvement.h"
#include "sponsor_contracts.h"
#include "staff_contracts.h"
#include "staff_readers.h"
#include "stage_results.h"
#include "stage_routes.h"
#include "team_store.h"
#include "training_camps.h"
#include "training_slots.h"
#include "transfer_market.h"
#include "vehicle_fleet.h"
#include "youth_scouting.h"
#include "youth_squad.h"

/// The game's database: every part of it in one component, which lives through all scenes and is found by
/// the name "PersistentSQLiteControl". A new one takes the place of the old.
class SQLiteControl : public Component,
                      public SaveSlots,
                      public GameDate,
                      public DatabaseFiles,
                      public RiderReaders,
                      public RiderWriters,
                      public SalaryModel,
                      public TransferMarket,
                      public RiderScouting,
                      public RiderContracts,
                      public SeasonTransfers,
                      public RaceCalendar,
                      public StageRoutes,
                      public RaceRegistration,
                      public EntryDecisions,
                      public ComputerLineups,
                      public RaceRoles,
                      public StageResults,
                      public FinishedStages,
                      public SkillImprovement,
                      public DailyUpkeep,
                      public SeasonResets,
                      public FinanceLedger,
                      public TeamStore,
                      public StaffReaders,
                      public StaffContracts,
                      public TrainingSlots,
                      public YouthScouting,
                      public TrainingCamps,
                      public YouthSquad,
                      public SponsorContracts,
                      public BikeMaterial,
                      public VehicleFleet,
                      public MerchandiseSales,
                      public InboxMessages,
                      public MilestoneCounters,
                      public RiderCreation,
                      public NameLookups {
    Q_OBJECT
public:
    static constexpr auto objectName = "PersistentSQLiteControl";

    // Two subjects have an operation of this name.
    using SeasonTransfers::GetFreeRiders;
    using TransferMarket::GetFreeRiders;

    bool EditorMode = false;  ///< for the game's authors: works on the package's own template
    int EditorModeSex = 0;    ///< 0 the men's, else the women's
    CatalogueRepair repair;   ///< what had to be put right when this component began

    void wake() override;

    /// Copies the databases that the save folder lacks from the package, and sets the paths.
    void LoadDBs();
    /// Before database files are deleted or replaced. Ends in the next frame.
    Task ForzarcierresDDBB();
    void Vacuum(const QString& db);
};
