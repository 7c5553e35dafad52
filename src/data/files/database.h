#pragma once

#include "sql_connection.h"

#include <QDateTime>
#include <QList>
#include <QString>
#include <QStringList>

#include <array>
#include <atomic>
#include <functional>

struct BikeItem;
struct CiclistaResult;
struct ClasificationItem;
struct ContractBrief;
struct ContractItem;
struct CountrySimpleItem;
struct CurrentStageItem;
struct DBDataItem;
struct DoctorItem;
struct EtapaItem;
struct FinanzasItem;
struct FleetItem;
struct FullRaceItem;
struct GameDataItem;
struct Historical;
struct HitoItem;
struct InRaceClasItem;
struct MechanicItem;
struct MessageItem;
struct OjeoItem;
struct PatrocinadorMaterialItem;
struct PhysioItem;
struct ProductItem;
struct ProductList;
struct PsychoItem;
struct RaceItem;
struct RaceMechanicItem;
struct RaceTeamItem;
struct RaceTrainItem;
struct ResultsItem;
struct RiderCarteraItem;
struct RiderDataItem;
struct RiderItem;
struct RiderPortfolioItem;
struct RiderToFind;
struct ScoutingItem;
struct ScoutItem;
struct SelectedBike;
struct SpecialPoint;
struct SponsorItem;
struct StageBasicItem;
struct StageItem;
struct StatItem;
struct StatusItem;
struct StrategyItem;
struct TeamData;
struct TeamDataItem;
struct TeamItem;
struct TrainerItem;
struct TrainItem;
struct TransporteItem;
struct UserTeam;

/// SQL that waits to be run later, with the database that it is meant for. One statement may have values for
/// its "?"; many of the same text then run fast.
struct DeferredSql {
    QString db;
    QString sql;
    QList<SqlValue> values = {};
};

/// Logs a failure, if there was one, behind `prefix`; tells whether there was none:
///
///     return succeeded(failureOf([&] { inTransaction(db, …); }), "Error tokens");
bool succeeded(const std::optional<QString>& failure, const QString& prefix = {});

/// What all parts of the database component share: the databases in use, the date that dates messages, and
/// the executors, which run any SQL text on any database.
///
/// Every operation that takes `db` ("URI=file:" and a path) opens a connection of its own.
class Database {
public:
    using BikeItem = ::BikeItem;
    using CiclistaResult = ::CiclistaResult;
    using ClasificationItem = ::ClasificationItem;
    using ContractBrief = ::ContractBrief;
    using ContractItem = ::ContractItem;
    using CountrySimpleItem = ::CountrySimpleItem;
    using CurrentStageItem = ::CurrentStageItem;
    using DBDataItem = ::DBDataItem;
    using DoctorItem = ::DoctorItem;
    using EtapaItem = ::EtapaItem;
    using FinanzasItem = ::FinanzasItem;
    using FleetItem = ::FleetItem;
    using FullRaceItem = ::FullRaceItem;
    using GameDataItem = ::GameDataItem;
    using Historical = ::Historical;
    using Hitos = ::HitoItem;
    using InRaceClasItem = ::InRaceClasItem;
    using MechanicItem = ::MechanicItem;
    using MessageItem = ::MessageItem;
    using OjeoItem = ::OjeoItem;
    using PatrocinadorMaterialItem = ::PatrocinadorMaterialItem;
    using PhysioItem = ::PhysioItem;
    using ProductItem = ::ProductItem;
    using ProductList = ::ProductList;
    using PsychoItem = ::PsychoItem;
    using RaceItem = ::RaceItem;
    using RaceMechanicItem = ::RaceMechanicItem;
    using RaceTeamItem = ::RaceTeamItem;
    using RaceTrainItem = ::RaceTrainItem;
    using ResultsItem = ::ResultsItem;
    using RiderCarteraItem = ::RiderCarteraItem;
    using RiderDataItem = ::RiderDataItem;
    using RiderItem = ::RiderItem;
    using RiderPortfolioItem = ::RiderPortfolioItem;
    using RiderToFind = ::RiderToFind;
    using ScoutingItem = ::ScoutingItem;
    using ScoutItem = ::ScoutItem;
    using SelectedBike = ::SelectedBike;
    using SpecialPoint = ::SpecialPoint;
    using SponsorItem = ::SponsorItem;
    using StageBasicItem = ::StageBasicItem;
    using StageItem = ::StageItem;
    using StatItem = ::StatItem;
    using StatusItem = ::StatusItem;
    using StrategyItem = ::StrategyItem;
    using TeamData = ::TeamData;
    using TeamDataItem = ::TeamDataItem;
    using TeamItem = ::TeamItem;
    using TrainerItem = ::TrainerItem;
    using TrainItem = ::TrainItem;
    using TransporteItem = ::TransporteItem;
    using UserTeam = ::UserTeam;

    virtual ~Database() = default;

    // Where things are

    std::array<QString, 4> paths;      ///< the first one is the database in play; the others are not used
    QString mainDBPath;                ///< the catalogue of save slots
    QString defaultDBPath;             ///< last path that an operation on files worked with
    QString saveFolder;                ///< what the game writes
    QString packageFolder;             ///< what it ships with
    QString slotPath(int slot) const;  ///< of a career's file
    std::function<QDateTime()> deviceTime = [] { return QDateTime::currentDateTime(); };

    // The date of the messages that the day step and the races write

    int nextDay = 0;
    int currentSeason = 0;

    int UserTeamCode = -1;  ///< the team chosen for a new game

    QList<DeferredSql> SuperShitSQL;  ///< line-ups and roles, stored at the day's end

    /// Times that each milestone was reached and that aren't stored yet; index 0 is never used.
    std::array<std::atomic<int>, 44> HitosAcumuladosList{};

    // Executors

    /// Runs all statements of the text as one transaction and gives the number of rows changed, −1 for an
    /// empty text. A failure is logged with the names of the callers, and thrown without a text.
    int EjecutarNonQuery(const QString& db, const QString& sql);
    /// The same for work that is more than a text.
    void writeLogged(const QString& db, const std::function<void(Connection&)>& work);
    /// Runs `work` on a career to which the catalogue is attached ("catalogue.GameData"), as one transaction.
    void writeWithCatalogue(const QString& db, const std::function<void(Connection&)>& work) const;
    /// The same with "@param0", "@param1" … bound to `parameters` as texts. The failure carries its message.
    int EjecutarNonQueryParametrizado(const QString& db, const QString& sql, const QStringList& parameters);

    /// The first column of the first row. A failure is logged; the value's `toInt` then throws.
    SqlValue EjecutarScalar(const QString& db, const QString& sql);
    SqlValue EjecutarScalarParametrizado(const QString& db, const QString& sql,
                                         const QStringList& parameters);

    /// Runs the statements one by one. At a failure it stops, logs, and gives false; the others stay done. A
    /// script that works for more than some seconds, fills the disk or isn't stored at its end fails too.
    bool ApplyPatch(const QString& db, const QString& sql);

    // Readers of one shape. None of them throws: what was read before a failure is given.

    std::array<int, 2> EjecutarSQL(const QString& db, const QString& sql);  ///< of the last row
    std::array<int, 3> Obtener3int(const QString& db, const QString& sql);  ///< of the last row
    QList<std::array<int, 2>> Obtener2EnterosPorLineas(const QString& db, const QString& sql);
    QList<int> ObtenerEnterosPorLineas(const QString& db, const QString& sql);
    QList<std::array<float, 2>> GetRiderDatabySQL(const QString& db, const QString& sql);
    /// "Name Surname, " for each row.
    QString ObtenerNombresJuvilados(const QString& db, const QString& sql);

    /// The function that called, `toSkip` steps out; 1 is the one that asks. For the log only: see
    /// callerNames.
    QString GetCallerName(int toSkip);
};
