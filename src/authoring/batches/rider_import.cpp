#include "rider_import.h"

#include "engine.h"
#include "godness.h"
#include "sqlite_control.h"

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
    if (!std::exchange(canAdd, false)) return;
    tell(failureOf([this] { people_->InsertarDatos(); }), "They are in the world");
}

void RiderImport::addWithNewSkills() {
    if (!std::exchange(canAdd, false)) return;
    tell(failureOf([this] { people_->InsertarDatosNew(path_); }), "They are in the world, with new skills");
}

void RiderImport::tell(const std::optional<QString>& failure, const QString& success) {
    hasFailed = failure.has_value();
    report = failure.value_or(success);
    emit changed();
}

#include "moc_rider_import.cpp"
