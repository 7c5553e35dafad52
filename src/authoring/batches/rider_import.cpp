/*
 * Reads a sheet of riders, checks it and adds them to a world on a second thread, while the screen
 * shows progress. `read` has to succeed before either adding method does anything, and each
 * success of `read` allows one attempt. The work is done on a copy that replaces the world only at
 * the very end, so a failure or a stop before that leaves the world alone.
 */
#include "rider_import.h"

#include "database_copy.h"
#include "engine.h"
#include "godness.h"
#include "sheet_check.h"
#include "side_work.h"
#include "sql_connection.h"
#include "world_batches.h"

#include <QFileInfo>
#include <QScopeGuard>

void RiderImport::wake() { people_ = engine().create<Godness>(); }

QAbstractListModel* RiderImport::sheet() const { return people_->sheet(); }

double RiderImport::progress() const {
    return people_->Data.isEmpty() ? 0
                                   : static_cast<double>(added_) / static_cast<double>(people_->Data.size());
}

void RiderImport::read(const QString& path) {
    // While riders are being added, the worker goes through `people_->Data`, which a new reading
    // would change under it.
    if (isBusy) return;
    faults.clear();
    const auto failure = failureOf([&] {
        Connection connection("URI=file:" + QFileInfo(world).absoluteFilePath());
        faults = sheetFaults(path.trimmed(), connection);
        if (faults.isEmpty()) people_->CargarDatosExcel(path.trimmed());
    });
    canAdd = !failure && faults.isEmpty() && !people_->Data.isEmpty();
    if (!faults.isEmpty()) return tell("Mend this in the sheet, and read it again", {});
    tell(failure, QString("%1 riders").arg(people_->Data.size()));
}

void RiderImport::addAsListed() {
    // Taking `canAdd` back at once keeps a second click from starting a second run.
    if (std::exchange(canAdd, false)) run(add(riderFromSheet, "They are in the world"));
}

void RiderImport::addWithNewSkills() {
    if (std::exchange(canAdd, false)) run(add(newRiderFromSheet, "They are in the world, with new skills"));
}

// Only a request: the worker looks at it before each rider and once more before it replaces the
// world.
void RiderImport::stop() { stops_ = true; }

Task RiderImport::add(SheetRider make, QString success) {
    stops_ = false;
    added_ = 0;
    isBusy = true;
    report.clear();
    emit changed();
    emit progressed();
    QString missing;
    // The worker uses this coroutine's variables by reference. They outlive it, since a future
    // from `std::async` waits for its thread even when it is destroyed.
    auto adding =
        std::async(std::launch::async, [&] { return failureOf([&] { missing = addToWorld(make); }); });
    co_await outside([&, shown = 0]() mutable {
        // Signals go out from here, not from the worker, and only when the count has moved since
        // the last look.
        if (std::exchange(shown, added_.load()) != added_) emit progressed();
        return hasEnded(adding);
    });
    const auto failure = adding.get();
    isBusy = false;
    // After a failure the same sheet may be tried again without reading; after a success it can't
    // be added twice.
    canAdd = failure.has_value();
    tell(failure, missing.isEmpty() ? success : success + ". " + missing);
}

/// A world in the making may still lack what the game asks for. One that the game takes must stay so.
QString RiderImport::addToWorld(const SheetRider& make) {
    const QString copy = world + ".import";
    // Deletes the copy on every way out, exceptions included.
    const auto tidy = qScopeGuard([&] { attempt([&] { deleteDatabase(copy); }); });
    copyDatabase(world, copy);
    {
        Connection connection("URI=file:" + QFileInfo(copy).absoluteFilePath());
        insertSheet(connection, people_->Data, [&](Connection& open, const ExcelData& line) {
            if (stops_) throw Failure("Stopped: the world is as it was");
            ++added_;
            return make(open, line);
        });
    }
    const auto refusal = failureOf([&] { checkForGame(copy); });
    // A refusal counts as failure only if the world itself passes the check. If both are refused,
    // the riders go in and the reason is returned for the report.
    if (refusal && !failureOf([&] { checkForGame(world); })) throw Failure(*refusal);
    if (stops_) throw Failure("Stopped: the world is as it was");
    copyDatabase(copy, world);
    return refusal.value_or(QString());
}

void RiderImport::tell(const std::optional<QString>& failure, const QString& success) {
    hasFailed = failure.has_value();
    report = failure.value_or(success);
    emit changed();
}

#include "moc_rider_import.cpp"
