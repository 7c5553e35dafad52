#include "live_race.h"

#include "database_files.h"
#include "engine.h"
#include "face_pictures.h"
#include "hand_over.h"
#include "loading_canvas.h"
#include "log.h"
#include "pictures.h"
#include "point_type.h"
#include "ridden_stage.h"
#include "sqlite_control.h"
#include "stage_results.h"
#include "stage_start.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr double coverTime = 0.5;  // s until the cover is closed, or open

}  // namespace

const QString& LiveRace::db() const { return sqLite->paths[0]; }

QString LiveRace::portrait(const QString& face, int age) const {
    const auto own = std::ranges::find(morning.teamList, true, &RaceTeamItem::isPlayer);
    if (own == morning.teamList.end()) return {};
    return riderFace(face, age, morning.women ? 1 : 0,
                     {own->Maillot, Pictures::color(own->M1), Pictures::color(own->M2)});
}

// Getting ready. Each step takes a moment, and shows on the screen before the next one begins.

void LiveRace::start() {
    loadingCanvas_ = engine().find<LoadingCanvas>(LoadingCanvas::objectName);
    connect(&PlayerPresence::shared(), &PlayerPresence::changed, this, [this] {
        if (PlayerPresence::shared().isAway()) pause();  // whoever comes back finds it waiting
    });
    for (const Panel* panel : {&raceInfo_, &helpPanel_, &exitPanel_, &clasPanel_})
        connect(panel, &Panel::changed, this, &LiveRace::covered);
    after(0.4, &LiveRace::SceneLoaded);
    after(coverTime, &LiveRace::DelayedStart);
    raceInfo_.open();
    prepare(BuildingRoad, [this] { readStage(); });
    emit stageRead();
    if (preparation_ != Unready && isStored()) {  // the day only has to go on
        isWritten_ = true;
        ExitSim();
    }
}

bool LiveRace::isStored() const {
    Connection connection(db());
    return isStageStored(connection, sqLite->GetSeason(UserData.gameID), morning.fullRace.RaceCode,
                         morning.stage);
}

void LiveRace::prepare(Preparation next, const std::function<void()>& work) {
    if (preparation_ == Unready || isLeaving_) return;
    const auto failure = failureOf(work);
    if (failure) Log::error("The stage can't be ridden: " + *failure);
    preparation_ = failure ? Unready : next;
    emit prepared();
}

void LiveRace::readStage() {
    const RiddenStage ridden = riddenStage(engine());
    UserData = ridden.user;
    sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName);
    if (!sqLite) throw Failure("There is no career");
    morning = readMorning(*sqLite, ridden.race, ridden.stage, UserData.TeamCode,
                          sqLite->GetDay(UserData.gameID)[0], sqLite->GetSeason(UserData.gameID));
    const QList<SpecialPoint>& points = morning.specialPoints;
    if (morning.stageData.isEmpty() || points.isEmpty()) throw Failure("It has no road");
    const StageBasicItem& basic = morning.stageBasic;
    QList<RaceItem> road = morning.stageData;
    if (!climbCountsAtFinish()) road.last().Type = PointType::finish;
    stageGraph_.DrawProfile(road);
    race_ = {.country = morning.fullRace.Country,
             .name = morning.fullRace.Name,
             .stage = morning.stage,
             .isOneDay = morning.fullRace.Stages == 1,
             .day = morning.day,
             .type = morning.type,
             .length = static_cast<int>(std::lround(basic.Length)),
             .start = points.first().Name,
             .finish = points.last().Name};
    for (const RaceTeamItem& team : morning.teamList) {
        teams_.append({team.Country, team.Abb, team.Level, team.isPlayer});
    }
}

/// Until the first riders are in.
int LiveRace::minutesToWatch() const {
    constexpr std::array speeds = {36, 35, 32, 38, 40};  // km/h, by type of stage
    constexpr int usual = 10;                            // times a real race
    if (watchedSpeed() == 0 || race_.type < 0 || race_.type >= std::ssize(speeds)) return 0;
    return static_cast<int>(std::lround(60.0 * race_.length / (speeds[race_.type] * usual * watchedSpeed())));
}

void LiveRace::GenerateCircuit() {
    chance_.emplace(Random::source().bits());
    course_ = std::make_unique<Course>(morning.stageData, *chance_);
}

void LiveRace::SceneLoaded() {
    if (loadingCanvas_) loadingCanvas_->panel()->close();
}

void LiveRace::DelayedStart() {
    prepare(LiningUp, [this] { GenerateCircuit(); });
    after(0.2, &LiveRace::DelayedLineUp);
}

void LiveRace::DelayedLineUp() {
    prepare(Ready, [this] { LoadAndPrepareRaceData(); });
    if (preparation_ != Ready) return;
    withCareer([this](Connection& career) { waitAtStart(career, morning.fullRace.RaceCode, morning.stage); });
}

void LiveRace::withCareer(const std::function<void(Connection&)>& work) const {
    attempt([&] { inTransaction(db(), work); });
}

void LiveRace::CloseRaceInfoPanel() {
    if (preparation_ != Ready || !raceInfo_.isOpen()) return;
    raceInfo_.close();
    withCareer(goesOnLater() ? beginAtStart : leaveStart);
    startStage();
}

bool LiveRace::isCovered() const {
    return raceInfo_.isOpen() || helpPanel_.isOpen() || exitPanel_.isOpen() || clasPanel_.isOpen();
}

// The panels at the left

void LiveRace::showSide(Side side) {
    if (side == side_) return;
    side_ = side;
    emit sideChanged();
}

void LiveRace::ShowClas() {
    if (side_ == Standings) return showSide(NoSide);
    if (!hasStandings() || raceInfo_.isOpen() || clasPanel_.isOpen()) return;
    SwitchGlobalClas(RaceList::General);
    showSide(Standings);
}

void LiveRace::SwitchGlobalClas(int type) {
    if (type == currentGlobalClas_) return;
    currentGlobalClas_ = type;
    standings_.set(standingLines(static_cast<RaceList::Type>(type), morning.globalClas, clock(),
                                 marksClimber(), showsWholeTimes()));
    emit standingsChanged();
}

void LiveRace::OpenStats() {
    if (side_ == Stats) return showSide(NoSide);
    atribs_ = false;
    PopulateStats();
    emit statsChanged();
    showSide(Stats);
}

void LiveRace::SwitchAtribStats() {
    atribs_ = !atribs_;
    emit statsChanged();
}

// The result

bool LiveRace::storeStage() {
    if (sqLite->StoreFinishedStage(db(), UserData.gameID, finishedStage()) == StageStorage::failed)
        return false;
    withCareer(leaveStart);
    return true;
}

void LiveRace::WriteClas() {
    if (isWritten_) return;
    isWritten_ = storeStage();
    hasFailed_ = !isWritten_;
    if (isWritten_) exitPanel_.close();  // there is nothing to lose any more
    MineFinished();
    if (isWritten_) {
        QHash<int, QString> faces;
        for (const RiderItem& rider :
             sqLite->GetRaceRiders(db(), UserData.TeamCode, morning.fullRace.RaceCode, false)) {
            faces.insert(rider.RiderCode, portrait(rider.Face, rider.Age));
        }
        result_.portraitOf = [faces](int rider) { return faces.value(rider); };
        result_.clock = clock();
        result_.read(morning.fullRace, morning.stage,
                     resultsWithNames(*sqLite, morning.fullRace.RaceCode, UserData.gameID),
                     UserData.TeamCode);
        RellenarDatos(listAfter(morning.stage, morning.fullRace.Stages));
        winners_ = podiumOf(*sqLite, result_.lines());
    }
    emit resultChanged();
}

void LiveRace::LeaveWinners() {
    winners_.clear();
    emit resultChanged();
}

void LiveRace::RellenarDatos(int tipo) {
    if (isWritten_) result_.show(tipo);
}

// The ways out

void LiveRace::PopUpExit() {
    if (isWritten_) return ExitSim();  // there is nothing to lose
    exitPanel_.open();
}

void LiveRace::CancelPopUp() {
    Log::write("DOnT exit");
    exitPanel_.close();
}

void LiveRace::ForceExitSim() {
    if (isLeaving_ || isWritten_) return;
    if (sqLite) withCareer(leaveStart);
    leave();
}

void LiveRace::ExitSim() {
    if (isLeaving_ || !isWritten_) return;
    sqLite->EndRacePhase(UserData.gameID, morning.fullRace.Category);
    leave();
}

void LiveRace::leave() {
    isLeaving_ = true;
    cancel(&LiveRace::SceneLoaded);
    if (loadingCanvas_) loadingCanvas_->panel()->open();
    after(coverTime, &LiveRace::ReallyExitSim);
}

void LiveRace::ReallyExitSim() { engine().loadScene(managementScene); }

#include "moc_live_race.cpp"
