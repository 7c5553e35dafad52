#include "rider_import.h"

#include "database_copy.h"
#include "engine.h"
#include "godness.h"
#include "sqlite_control.h"
#include "world_batches.h"

#include <QFileInfo>

void RiderImport::wake() {
    const QFileInfo file(world);
    auto* data = engine().create<SQLiteControl>(
        [&](SQLiteControl& made) { made.paths[0] = "URI=file:" + file.absoluteFilePath(); });
    data->saveFolder = file.absolutePath();
    people_ = engine().create<Godness>();
}

QAbstractListModel* RiderImport::sheet() const { return people_->sheet(); }

void RiderImport::read(const QString& path) {
    path_ = path.trimmed();
    const auto failure = failureOf([this] { people_->CargarDatosExcel(path_); });
    canAdd = !failure && !people_->Data.isEmpty();
    tell(failure, QString("%1 riders").arg(people_->Data.size()));
}

void RiderImport::addAsListed() {
    add([this] { people_->InsertarDatos(); }, "They are in the world");
}

void RiderImport::addWithNewSkills() {
    add([this] { people_->InsertarDatosNew(path_); }, "They are in the world, with new skills");
}

/// A world in the making may still lack what the game asks for. One that the game takes must stay so.
void RiderImport::add(const std::function<void()>& work, const QString& success) {
    if (!std::exchange(canAdd, false)) return;
    const QString before = world + ".before";
    bool isWhole = true;  // else the copy is all that is left of it
    const auto failure = failureOf([&] {
        copyDatabase(world, before);
        const bool wasTaken = !failureOf([this] { checkForGame(world); });
        const auto fault = failureOf([&] {
            work();
            if (wasTaken) checkForGame(world);
        });
        if (fault) {
            isWhole = false;
            copyDatabase(before, world);
            isWhole = canAdd = true;
            throw Failure(*fault);
        }
    });
    if (isWhole) attempt([&] { deleteDatabase(before); });
    tell(failure, success);
}

void RiderImport::tell(const std::optional<QString>& failure, const QString& success) {
    hasFailed = failure.has_value();
    report = failure.value_or(success);
    emit changed();
}

#include "moc_rider_import.cpp"
