#include "camp_plan.h"

#include "log.h"
#include "number_list.h"
#include "skills.h"
#include "sqlite_control.h"

#include <algorithm>

namespace {

// The places of its windows
constexpr int ridersChoice = 1;
constexpr int placeChoice = 2;

constexpr int usualDays = 10;
constexpr int atRace = 1;  // `Status` of a trainer

// What a camp costs besides the place
constexpr int perRider = 750;
constexpr int perCamp = 2250;
constexpr int staffThere = 3;

CampPlace placeOf(const StageItem& item) {
    CampPlace place{item.CodigoStage,  item.NombreStage, "txt" + item.NombreStage, item.Tipo, {},
                    item.CosteUnitario};
    for (const int skill : {item.Atributo1, item.Atributo2, item.Atributo3}) {
        if (skill >= 1 && skill <= static_cast<int>(trainedSkills.size())) {
            place.skills.append(trainedSkills[skill - 1].word);
        }
    }
    return place;
}

}  // namespace

CampPlan::CampPlan() {
    daySlider_.setQuietly(usualDays);
    daySlider_.onChange([this] { CalculateCampCost(); });
}

// The camp

void CampPlan::OpenTrainingCamp() {
    manager->ChangeWindow(window());
    LoadTrainingCamp();
}

void CampPlan::Close(int window) {
    ManagerScreen::Close(window);
    CalculateCampCost();
}

void CampPlan::LoadTrainingCamp() {
    SQLiteControl& data = *manager->sqLite;
    campInProgress = data.GetCurrentStage(manager->db());
    Log::write(QString::number(campInProgress.CodigoStage));
    if (places_.isEmpty()) {
        for (int code = 1;; ++code) {
            const StageItem place = data.GetStageData(manager->db(), code);
            if (place.CodigoStage == 0) break;
            places_.append(placeOf(place));
        }
    }
    readTrainers();
    selectedCampRiderList.clear();
    selectedCampTrainer = campInProgress.Entrenador;
    trainingCamp = isRunning() ? data.GetStageData(manager->db(), campInProgress.CodigoStage) : StageItem();
    CalculateCampCost();
}

CampPlace CampPlan::place() const { return placeOf(trainingCamp); }

QList<RiderRow> CampPlan::riders() const {
    const QList<int> codes = isRunning() ? decodeList(campInProgress.Ciclistas) : selectedCampRiderList;
    QList<RiderRow> riders;
    for (const int code : codes) {
        for (const RiderItem& rider : manager->squadList) {
            if (rider.RiderCode == code) riders.append(RiderRow::of(*manager, rider));
        }
    }
    return riders;
}

double CampPlan::progress() const {
    const int planned = campInProgress.DiaFin - campInProgress.DiaInicio;
    return planned > 0 ? static_cast<double>(planned - daysLeft()) / planned : 0;
}

// Place and coach

void CampPlan::OpenTrainingCampDestination() {
    if (!isRunning()) manager->ChangeWindow(window(placeChoice));
}

void CampPlan::LoadSelectedCamp(int campNumber) {
    trainingCamp = manager->sqLite->GetStageData(manager->db(), campNumber);
    CalculateCampCost();
    if (manager->currentWindow == window(placeChoice)) Close(window(placeChoice));
}

void CampPlan::SelectTrainerForCamp(int code) {
    const QList<TrainerItem>& all = manager->trainerList;
    const bool isThere = std::any_of(all.begin(), all.end(), [&](const TrainerItem& trainer) {
        return trainer.CodigoEntrenador == code && trainer.Status != atRace;
    });
    if (isRunning() || !isThere) return;
    selectedCampTrainer = selectedCampTrainer == code ? 0 : code;
    emit changed();
}

// Riders

void CampPlan::OpenTrainingCampSquad() {
    if (isRunning()) return;
    manager->ChangeWindow(window(ridersChoice));
    LoadCampRiderList();
}

void CampPlan::LoadCampRiderList() {
    QList<RiderItem> riders = manager->squadList;
    sortRiders(riders, lastOrder_, lastAsc_, manager->currentBlock);
    QList<RiderRow> rows;
    for (const RiderItem& rider : riders) {
        if (rider.Status.Status != 0 && !showsAway()) continue;
        RiderRow row = RiderRow::of(*manager, rider);
        row.isTicked = selectedCampRiderList.contains(rider.RiderCode);
        rows.append(row);
    }
    squad_.set(rows);
    emit changed();
}

void CampPlan::SelectCampRider(int index) {
    if (squad_.at(index).status != 0) return;
    const int code = squad_.at(index).code;
    if (!selectedCampRiderList.removeOne(code)) selectedCampRiderList.append(code);
    LoadCampRiderList();
}

void CampPlan::ReorderCampSquad(int type) {
    if (!RiderSort::isKey(type)) return;
    lastAsc_ = type != lastOrder_ || !lastAsc_;
    lastOrder_ = RiderSort::Key(type);
    LoadCampRiderList();
}

void CampPlan::AcceptRidersForCamp() { Close(window(ridersChoice)); }

// Days and cost

void CampPlan::CalculateCampCost() {
    const int people = chosenCount() + staffThere;
    campCost = days() * trainingCamp.CosteUnitario * people + chosenCount() * perRider + perCamp;
    emit changed();
}

QString CampPlan::cost() const {
    return selectedCampRiderList.isEmpty() ? "---" : manager->salaries.FormatMoney(campCost);
}

bool CampPlan::isComplete() const {
    return selectedCampTrainer != 0 && trainingCamp.CodigoStage != 0 && !selectedCampRiderList.isEmpty();
}

bool CampPlan::endsInSeason() const { return manager->day[0] + days() <= manager->lastDay(); }

void CampPlan::StartTrainingCamp() {
    if (isRunning() || !endsInSeason()) return;
    if (!isComplete()) {
        Log::write("Not all ready for camp");
        return;
    }
    const QList<TrainerItem>& all = manager->trainerList;
    const auto trainer = std::find_if(all.begin(), all.end(), [&](const TrainerItem& each) {
        return each.CodigoEntrenador == selectedCampTrainer;
    });
    if (trainer == all.end() || !staysToTheEnd(*trainer)) return;
    const auto start = [=, this](Connection& connection) {
        startCamp(connection, selectedCampRiderList, trainingCamp.CodigoStage, days(), selectedCampTrainer,
                  campCost, manager->day[0]);
    };
    manager->spend({.money = campCost, .account = Account::trainingCamps}, start, [this] {
        manager->squadList = manager->sqLite->GetRiderData(manager->db(), manager->UserData.TeamCode, false);
        LoadTrainingCamp();
    });
}

#include "moc_camp_plan.cpp"
