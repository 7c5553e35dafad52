/*
 * Changes a game world through batches that are called by name, and lets the result count only as
 * a whole. runBatches works on a copy beside the world: the batches run in the given order and
 * share one Workshop, so that a later one sees what an earlier one wrote. Riders without a team
 * are then freed, checkForGame imports the copy as a trial, and only then does it replace the
 * world. A failure is thrown, and until that last step it leaves the world untouched.
 */
#include "world_batches.h"

#include "database_copy.h"
#include "engine.h"
#include "foreign_world.h"
#include "mega_shit_volcator.h"
#include "random.h"
#include "rider_batches.h"
#include "rider_contracts.h"

#include <QFileInfo>
#include <QScopeGuard>

namespace {

/// The old data service has riders of teams that this world doesn't.
void freeStrayRiders(const QString& world) {
    const QString strays =
        QString(
            "SELECT RiderCode FROM Rider WHERE TeamCode NOT IN (%1, %2, %3) AND TeamCode NOT IN"
            " (SELECT TeamCode FROM Team)")
            .arg(TeamCodes::none)
            .arg(TeamCodes::freePool)
            .arg(TeamCodes::retired);
    inTransaction(world, [&](Connection& connection) {
        // The contracts must come first: both statements pick the strays by Rider.TeamCode, and
        // once the riders are in the free pool the query finds none of them.
        connection.run("UPDATE RiderContract SET Salary = 0, Bonuses = 0 WHERE RiderCode IN (" + strays +
                       ')');
        connection.run("UPDATE Rider SET TeamCode = ? WHERE RiderCode IN (" + strays + ')',
                       int{TeamCodes::freePool});
    });
}

/// The world that the batches of one run share.
class Workshop : public RiderBatches, public ImportWriters {};

struct BatchRow {
    WorldBatch batch;
    void (*run)(Workshop& world, const WorldOrder& order, QString& report);
};

// Fits a method without parameters to the signature in BatchRow. It leaves the report empty, so
// that runBatches lists the batch by its name alone.
template <void (RiderBatches::*job)()>
void rewrite(Workshop& world, const WorldOrder&, QString&) {
    (world.*job)();
}

template <MegaShitVolcator::Import what>
void fetch(Workshop& world, const WorldOrder& order, QString& report) {
    if (order.service.scheme().isEmpty()) throw Failure("Say where the old data service is, with --from");
    Engine engine;
    // The importer gets on only while its engine is advanced, so the loop below turns the engine
    // until there is an outcome.
    const auto* importer = engine.create<MegaShitVolcator>([&](MegaShitVolcator& made) {
        made.what = what;
        made.service = order.service;
        made.sqLite = &world;
    });
    while (!importer->outcome) engine.advance(1);
    const MegaShitVolcator::Outcome& outcome = *importer->outcome;
    if (!outcome.failure.isEmpty()) throw Failure(outcome.failure);
    // One refused row fails the whole batch, though others were stored: they lie in the copy,
    // which is thrown away.
    if (outcome.refused > 0)
        throw Failure(QString("%1 of %2 could not be stored").arg(outcome.refused).arg(outcome.rows));
    report = QString(": %1 from the service").arg(outcome.rows);
}

using Import = MegaShitVolcator::Import;

const std::vector<BatchRow>& rows() {
    static const std::vector<BatchRow> all = {
        {{"averages", "Rider.Average from the abilities, with fractions; AveragePot of specialities 1 and 2"},
         rewrite<&RiderBatches::MediaÑapa>},
        {{"ratings", "Rider.Average and AveragePot, cut to whole numbers; RiderContract.Salary and Bonuses"},
         rewrite<&RiderBatches::ÑapaNewAverages>},
        {{"skills", "the abilities in RiderStats, from the fixed table of riders 1 to 1322"},
         rewrite<&RiderBatches::Ñapas>},
        {{"rescale",
          "the abilities, from a scale up to 85 to one up to 95; once for each world, or behind skills"},
         rewrite<&RiderBatches::Multiñapa>},
        {{"repair", "abilities below 50, and potentials that are too low or too high"},
         rewrite<&RiderBatches::MegaÑAPA>},
        {{"specialities", "Rider.Spec of riders above 1071: what suits their abilities best"},
         rewrite<&RiderBatches::ÑapaSpecs>},
        {{"import points", "the kilometres in X1, the route of race 1, from the old data service"},
         fetch<Import::points>},
        {{"import teams", "new teams, from the old data service; their riders must come in the same run"},
         fetch<Import::teams>},
        {{"import riders", "new riders with their abilities and a contract, from the old data service"},
         fetch<Import::riders>},
    };
    return all;
}

}  // namespace

const std::vector<WorldBatch>& worldBatches() {
    static const std::vector<WorldBatch> batches = [] {
        std::vector<WorldBatch> list;
        for (const BatchRow& row : rows()) list.push_back(row.batch);
        return list;
    }();
    return batches;
}

void checkForGame(const QString& world) {
    const QString taken = world + ".taken";
    // Runs after a throw, too, so that the trial import is deleted either way.
    const auto tidy = qScopeGuard([&] { attempt([&] { deleteDatabase(taken); }); });
    if (const auto failure = failureOf([&] { importWorld(world, taken); })) {
        // "interrupted" is SQLite's word for a statement that was cut short; the user reads of a
        // world that is too large instead.
        const QString reason = failure->mid(failure->indexOf(": ") + 2);
        throw Failure("The game would refuse this world: " +
                      (reason == "interrupted" ? QString("it is too large") : reason));
    }
}

QStringList runBatches(const WorldOrder& order) {
    // Links are resolved, so that the last copy replaces the file itself and not a link to it. The
    // file must exist, since canonicalFilePath is empty otherwise.
    const QString world = QFileInfo(order.world).canonicalFilePath(), copy = world + ".author";
    copyDatabase(world, copy);
    const auto tidy = qScopeGuard([&] { attempt([&] { deleteDatabase(copy); }); });
    Workshop workshop;
    workshop.defaultDBPath = "URI=file:" + copy;
    QStringList reports;
    for (const QString& name : order.batches) {
        const auto row = std::ranges::find(rows(), name, [](const BatchRow& row) { return row.batch.name; });
        if (row == rows().end()) throw Failure("There is no command " + name);
        // Seeded anew for each batch, so that its draws don't depend on how many numbers the
        // batches before it used.
        SeededRandom chance(1);  // the same world gives the same result
        const RandomScope scope(chance);
        QString report;
        if (const auto failure = failureOf([&] { row->run(workshop, order, report); }))
            throw Failure(name + ": " + *failure);
        reports << name + report;
    }
    // Waits for the last batch, so that riders may be imported before their teams in one run. In
    // separate runs they would have lost the team already.
    freeStrayRiders(workshop.defaultDBPath);
    checkForGame(copy);
    copyDatabase(copy, world);
    return reports;
}

void checkWorld(const QString& world, const QString& package, bool mayChangePackage) {
    const QFileInfo file(world);
    if (!isDatabaseThere(world)) throw Failure("There is no world " + world);
    // Only files directly in the package's folder count, not those in folders below it. Links are
    // resolved on both sides, so a link to a packaged world counts as well.
    const bool isPackaged = file.canonicalPath() == QFileInfo(package).canonicalFilePath();
    if (isPackaged && !mayChangePackage)
        throw Failure(world + " belongs to the game. Take a copy, or say --package");
}
