/*
 * Shows the classifications of one stage of a race. FillRaceClas reads the results of the whole
 * race once into `riderData_`; FillClasData then builds the chosen view from them, so changing the
 * stage or type needs no new reading of results. Each refill ends with `filled`.
 */
#include "race_classification_screen.h"

#include "interface_language.h"
#include "log.h"
#include "sqlite_control.h"

#include <algorithm>

void RaceClassificationScreen::OpenClasButton(int race, int stage) {
    clasRace = race;
    clasStage = stage;
    clasType = RaceList::Stage;
    // Needs the race, stage and type set above, as it fills the view at once.
    FillRaceClas();
    manager->ChangeWindow(window());
}

void RaceClassificationScreen::FillRaceClas() {
    SQLiteControl& data = *manager->sqLite;
    // Emptied first, so that a failed reading doesn't leave the results of the race shown before.
    riderData_.clear();
    const auto failure =
        failureOf([&] { riderData_ = resultsWithNames(data, clasRace, manager->UserData.gameID); });
    if (failure) Log::error("Error en la lectura de datos. Error: " + *failure);
    // Only logs starters without a result; the view isn't affected.
    for (const int rider : data.ObtenerCorredoresCarrera(manager->db(), clasRace, manager->season())) {
        if (std::ranges::find(riderData_, rider, &CiclistaResult::RiderCode) == riderData_.end())
            Log::write(QString("No results for race%1 rider: %2").arg(clasRace).arg(rider));
    }
    FillClasData();
}

bool RaceClassificationScreen::isRidden() const { return lastRidden(riderData_, clasStage) == clasStage; }

void RaceClassificationScreen::FillClasData() {
    fullRace_ = manager->sqLite->GetRace(manager->db(), clasRace);
    stageBasic_ = manager->sqLite->GetStageBasicData(manager->db(), clasRace, clasStage);
    // A stage that isn't ridden yet leaves the view empty instead of keeping the previous one.
    result_.clear();
    if (isRidden()) {
        result_.read(fullRace_, clasStage, riderData_, manager->UserData.TeamCode);
        result_.show(clasType);
    } else {
        Log::write("No hay clasificaciones para esta etapa.  Not every rider has a result");
    }
    emit filled();
}

void RaceClassificationScreen::SelectClasType(int type) {
    if (type == clasType) return;
    clasType = type;
    FillClasData();
}

void RaceClassificationScreen::showStage(int stage) {
    clasStage = stage;
    FillClasData();
}

void RaceClassificationScreen::CloseClas() {
    manager->ChangeWindow(manager->wayBack(window()));
    riderData_.clear();  // the page still shows its rows while it fades
    // The next stage shown starts with its own result again.
    clasType = RaceList::Stage;
}

QString RaceClassificationScreen::length() const {
    return InterfaceLanguage::shared().kilometres(stageBasic_.Length);
}

#include "moc_race_classification_screen.cpp"
