#include "training_camp_screen.h"

#include "ads.h"
#include "camp_days.h"
#include "finance_ledger.h"
#include "log.h"
#include "number_list.h"
#include "skills.h"
#include "sqlite_control.h"
#include "staff_screen.h"

#include <algorithm>
#include <cmath>

namespace {

// Windows
constexpr int campWindow = 15;
constexpr int ridersWindow = 16;
constexpr int placesWindow = 17;

constexpr int usualDays = 10;
constexpr int atRace = 1;  // `Status` of a trainer

// What a camp costs besides the place
constexpr int perRider = 750;
constexpr int perCamp = 2250;
constexpr int staffThere = 3;

CampPlace placeOf(const StageItem& item) {
    CampPlace place{item.CodigoStage, item.NombreStage, "txt" + item.NombreStage, item.Tipo, {}};
    for (const int skill : {item.Atributo1, item.Atributo2, item.Atributo3}) {
        if (skill >= 1 && skill <= static_cast<int>(trainedSkills.size())) {
            place.skills.append(trainedSkills[skill - 1].word);
        }
    }
    return place;
}

}  // namespace

TrainingCampScreen::TrainingCampScreen() {
    daySlider_.setQuietly(usualDays);
    daySlider_.onChange([this] { CalculateCampCost(); });
}

// The camp

void TrainingCampScreen::OpenTrainingCamp() {
    manager->ChangeWindow(campWindow);
    LoadTrainingCamp();
}

void TrainingCampScreen::Close(int window) {
    campStaffRenew_.close();
    ManagerScreen::Close(window);
    CalculateCampCost();
}

void TrainingCampScreen::LoadTrainingCamp() {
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
    manager->screen<StaffScreen>().LoadStaff();
    selectedCampRiderList.clear();
    selectedCampTrainer = campInProgress.Entrenador;
    trainingCamp = isRunning() ? data.GetStageData(manager->db(), campInProgress.CodigoStage) : StageItem();
    CalculateCampCost();
}

CampPlace TrainingCampScreen::place() const { return placeOf(trainingCamp); }

QList<RiderRow> TrainingCampScreen::riders() const {
    const QList<int> codes = isRunning() ? decodeList(campInProgress.Ciclistas) : selectedCampRiderList;
    QList<RiderRow> riders;
    for (const int code : codes) {
        for (const RiderItem& rider : manager->squadList) {
            if (rider.RiderCode == code) riders.append(RiderRow::of(*manager, rider));
        }
    }
    return riders;
}

QList<StaffMember> TrainingCampScreen::trainers() const {
    return StaffMember::all(*manager, manager->trainerList);
}

double TrainingCampScreen::progress() const {
    const int planned = campInProgress.DiaFin - campInProgress.DiaInicio;
    return planned > 0 ? static_cast<double>(planned - daysLeft()) / planned : 0;
}

// Place and coach

void TrainingCampScreen::OpenTrainingCampDestination() {
    if (!isRunning()) manager->ChangeWindow(placesWindow);
}

void TrainingCampScreen::LoadSelectedCamp(int campNumber) {
    trainingCamp = manager->sqLite->GetStageData(manager->db(), campNumber);
    CalculateCampCost();
    if (manager->currentWindow == placesWindow) Close(placesWindow);
}

void TrainingCampScreen::SelectTrainerForCamp(int code) {
    const QList<StaffMember> all = trainers();
    const bool isThere = std::any_of(all.begin(), all.end(), [&](const StaffMember& trainer) {
        return trainer.code == code && trainer.status != atRace;
    });
    if (isRunning() || !isThere) return;
    selectedCampTrainer = selectedCampTrainer == code ? 0 : code;
    emit changed();
}

// Riders

void TrainingCampScreen::OpenTrainingCampSquad() {
    if (isRunning()) return;
    manager->ChangeWindow(ridersWindow);
    LoadCampRiderList();
}

void TrainingCampScreen::LoadCampRiderList() {
    QList<RiderRow> rows;
    for (const RiderItem& rider : manager->squadList) {
        if (rider.Status.Status != 0) continue;
        RiderRow row = RiderRow::of(*manager, rider);
        row.isTicked = selectedCampRiderList.contains(rider.RiderCode);
        rows.append(row);
    }
    squad_.set(rows);
    emit changed();
}

void TrainingCampScreen::SelectCampRider(int index) {
    const int code = squad_.at(index).code;
    if (!selectedCampRiderList.removeOne(code)) selectedCampRiderList.append(code);
    LoadCampRiderList();
}

void TrainingCampScreen::AcceptRidersForCamp() { Close(ridersWindow); }

// Days and cost

void TrainingCampScreen::CalculateCampCost() {
    const int people = chosenCount() + staffThere;
    campCost = days() * trainingCamp.CosteUnitario * people + chosenCount() * perRider + perCamp;
    emit changed();
}

QString TrainingCampScreen::cost() const {
    return selectedCampRiderList.isEmpty() ? "---" : manager->salaries.FormatMoney(campCost);
}

bool TrainingCampScreen::isComplete() const {
    return selectedCampTrainer != 0 && trainingCamp.CodigoStage != 0 && !selectedCampRiderList.isEmpty();
}

bool TrainingCampScreen::endsInSeason() const { return manager->day[0] + days() <= manager->lastDay(); }

void TrainingCampScreen::StartTrainingCamp() {
    if (isRunning() || !endsInSeason()) return;
    if (!isComplete()) {
        Log::write("Not all ready for camp");
        return;
    }
    const QList<StaffMember> all = trainers();
    const auto trainer = std::find_if(
        all.begin(), all.end(), [&](const StaffMember& each) { return each.code == selectedCampTrainer; });
    if (trainer == all.end()) return;
    if (days() > trainer->days) return RenewTrainerCamp(*trainer);

    SQLiteControl& data = *manager->sqLite;
    const bool isStarted =
        data.StartTrainingCamp(manager->db(), selectedCampRiderList, trainingCamp.CodigoStage,
                               static_cast<float>(days()), selectedCampTrainer, campCost, manager->day[0]);
    if (!isStarted) return manager->tellFailure();
    manager->squadList = data.GetRiderData(manager->db(), manager->UserData.TeamCode, false);
    manager->LoadFinancesHome(true);
    LoadTrainingCamp();
}

// A coach whose contract ends before the camp

int TrainingCampScreen::renewalCost() const { return StaffScreen::renewalCost(member_); }

void TrainingCampScreen::RenewTrainerCamp(const StaffMember& trainer) {
    member_ = trainer;
    emit asked();
    campStaffRenew_.open();
}

void TrainingCampScreen::RenewCampStaffToken() {
    if (campStaffRenew_.isOpen()) renew(member_, 1);
}

void TrainingCampScreen::RenewCampStaffAd() {
    if (!campStaffRenew_.isOpen()) return;
    manager->uAds->RenewCampStaffAd([this, trainer = member_] { renew(trainer, 0); });
}

void TrainingCampScreen::renew(const StaffMember& trainer, int tokens) {
    const int cost = StaffScreen::renewalCost(trainer);
    if (!manager->screen<StaffScreen>().renew(StaffKind::trainer, trainer.code, cost, tokens)) return;
    campStaffRenew_.close();
    StartTrainingCamp();
}

// A day less

void TrainingCampScreen::CampAccelToken() {
    constexpr int price = 1;
    if (manager->hasTokens(price)) speedUp(price);
}

void TrainingCampScreen::CampAccelAd() {
    if (daysLeft() <= 1) return;
    manager->SuperLock();
    manager->uAds->AccelerteCampAd([this] { speedUp(0); });
}

void TrainingCampScreen::speedUp(int tokens) {
    if (daysLeft() <= 1) return;  // the day's change has to end the camp
    manager->SuperLock();
    const auto shortening = [&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            shortenCamp(connection, campInProgress.CodigoStage, campInProgress.Entrenador, daysLeft() - 1);
            addTokens(connection, -tokens);
        });
    };
    if (!succeeded(failureOf(shortening), "AccelerateCamp: ")) manager->tellFailure();
    manager->LoadFinancesHome(true);
    LoadTrainingCamp();
}

#include "moc_training_camp_screen.cpp"
