#include "race_client.h"

#include "avatar_maker.h"
#include "engine.h"
#include "loading_canvas.h"
#include "online_scenes.h"
#include "podium_scene.h"
#include "preferences.h"
#include "rider_readers.h"
#include "runner_records.h"
#include "sqlite_control.h"

#include <QScopeGuard>

namespace {

constexpr int mostPlayers = 10;

const char* boolText(bool value) { return value ? "True" : "False"; }

}  // namespace

void RaceClient::wake() {
    Log::write("Estamos en OTRO OS. Apaga panel");
    loadingCanvas_ = engine().find<LoadingCanvas>(LoadingCanvas::objectName);
    token = engine().find<OnlineToken>(OnlineToken::objectName);
    sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName);
    mainPath = engine().preferences().text("Path");
}

void RaceClient::start() {
    after(0.6, &RaceClient::uncover);
    if (!token || !sqLite) return Log::write("Client not ready");
    Log::write("Starting Race client");
    GetDataFromLobby();
}

void RaceClient::uncover() {
    Log::write("Escena race client Cargada, desactivando panel de transicion");
    if (loadingCanvas_) loadingCanvas_->panel()->close();
}

// Before the race

void RaceClient::GetDataFromLobby() {
    Log::write(QString("Race Found in %1:%2").arg(token->IP).arg(token->Port));
    const QString& db = sqLite->paths[0];
    const FullRaceItem race = sqLite->GetRace(db, token->RaceCode);
    const StageBasicItem basic = sqLite->GetStageBasicData(db, token->RaceCode, token->StageCode);
    stageData_ = sqLite->GetStageProfile(db, token->RaceCode, token->StageCode);
    race_.user = token->PlayerCode;
    race_.clan = token->ClanCode;
    if (race.RaceCode == 0 || stageData_.isEmpty()) {
        Log::write("Cant retrieve local data");
    } else {
        race_.length = static_cast<double>(basic.Length);
        graph_.DrawProfile(stageData_);
        stage_ = {.country = race.Country,
                  .name = race.Name,
                  .stage = token->StageCode,
                  .type = StageType::of(race.StageProfiles, token->StageCode),
                  .length = static_cast<int>(std::lround(basic.Length)),
                  .start = stageData_.first().Name,
                  .finish = stageData_.last().Name};
        race_.isTrial = stage_.type == StageType::timeTrial;
    }
    dressComputerTeams();
    emit changed();
    if (myPlayer) return;
    Log::write("Connect");
    const LeagueSeat seat{.Code = token->Code,
                          .UserCode = token->PlayerCode,
                          .RaceCode = token->RaceCode,
                          .StageCode = token->StageCode,
                          .IP = token->IP,
                          .Port = token->Port,
                          .Pass = token->Pass};
    constexpr double patience = 3;  // s
    after(patience, &RaceClient::missHost);
    link_ = std::make_unique<RaceLink>(seat, *this);
    myPlayer = &link_->player();
}

void RaceClient::InitializeFromServer() {
    Log::write("Initializing From Server");
    every(1, 0.3, &RaceClient::Loop);
    every(0.5, 5, &RaceClient::CheckPlayers);
}

void RaceClient::ConnectionChanged(bool isConnected) {
    isConnected_ = isConnected;
    missHost();
    refresh();
}

/// Who was sent away, or has the result, misses nobody.
void RaceClient::missHost() {
    isLost_ = !isConnected_ && !kickPanel_.isOpen() && !resultPanel_.isOpen();
    emit changed();
}

void RaceClient::Loop() {
    const PublishedRace& race = myPlayer->race();
    const int status = std::clamp<int>(race.raceStatus, PublishedRace::waiting, PublishedRace::finished);
    const bool isNew = status != std::exchange(raceStatus, status);
    if (isNew || timeLeft != race.CountDown) {
        timeLeft = std::max(0, race.CountDown);
        emit changed();
    }
    if (raceStatus == PublishedRace::running && RidersOk && PlayersOK && PlayerReady) Redraw();
}

// Who takes part

Task RaceClient::ask(LeagueQuery query, LeagueAnswer* answer) {
    query.add("RaceCode", token->RaceCode)
        .add("StageCode", token->StageCode)
        .add("Port", token->Port)
        .add("Pass", token->Pass);
    co_await askLeague(engine().web(), query.at(mainPath), answer);
}

/// Goes on until it is known who rides: a single answer could get lost.
void RaceClient::CheckPlayers() {
    if (raceStatus >= PublishedRace::running && RidersOk && PlayersOK) {
        Log::write("Recogiendo datos para comenzar partida...");
        return cancel(&RaceClient::CheckPlayers);
    }
    if (!isAsking_) run(loadPlayers());
}

Task RaceClient::loadPlayers() {
    isAsking_ = true;
    const auto end = qScopeGuard([this] { isAsking_ = false; });
    if (!PlayersOK || race_.players().size() < mostPlayers) {
        LeagueAnswer answer;
        co_await ask(LeagueQuery("GetBasicPlayers"), &answer);
        const auto players = answer.list<LeaguePlayer>("players");
        if (players && !players->isEmpty()) takePlayers(*players);
    }
    if (PlayersOK && !RidersOk && myPlayer->race().raceStatus >= PublishedRace::running) {
        LeagueAnswer answer;
        co_await ask(LeagueQuery("GetRaceRiders"), &answer);
        const auto riders = answer.list<LeagueRider>("riders");
        if (!riders) {
            Log::write("Server error: quit");
        } else if (riders->isEmpty()) {
            Log::write("No riders: Error, quit");
        } else {
            takeRiders(*riders);
        }
    }
    co_await loadKits();
}

void RaceClient::takePlayers(const QList<LeaguePlayer>& players) {
    Log::write("Retrieved basic players");
    race_.setPlayers(players.mid(0, mostPlayers));
    PlayersOK = true;
    showPlayers();
}

void RaceClient::takeRiders(const QList<LeagueRider>& riders) {
    Log::write(QString(" Got %1 riders!").arg(riders.size()));
    race_.setRiders(riders, token->ClanName);
    RidersOk = true;
    if (!PlayersOK) return;
    AvatarMaker1 avatar;
    avatar.sqLite = sqLite;
    Connection connection(sqLite->paths[0]);
    avatar.sexAvatar = isWomens(connection);
    myTeamRiders_.clear();
    for (const RaceRider& rider : race_.riders()) {
        if (!rider.isPlayer) continue;
        myTeamRiders_.append(rider.RiderCode);
        const RiderItem own = findRider(connection, rider.LocalRiderCode);
        if (own.RiderCode != 0) portraits_.insert(rider.RiderCode, avatar.TakeGeneralShot(own));
    }
    PlayerReady = true;
    ordersShown_ = !race_.isTrial;
    if (race_.isTrial) side_ = Standings;  // there are no groups to be listed
    emit sideChanged();
    emit started();
    OnRiderSelected(1);
    if (!result_.Clas.isEmpty()) PopulateResult();
    emit changed();
}

/// Computer teams wear what they wear in the career.
void RaceClient::dressComputerTeams() {
    for (int team = 1; team <= lastComputerTeam; ++team) {
        const TeamItem kit = sqLite->GetClubData(sqLite->paths[0], team);
        kits_.insert(team,
                     {.UserCode = team, .Maillot = kit.Maillot, .M1 = kit.M1, .M2 = kit.M2, .C1 = kit.C1});
    }
}

Task RaceClient::loadKits() {
    for (const LeaguePlayer& player : QList(race_.players())) {
        if (kits_.contains(player.UserCode)) continue;
        LeagueAnswer answer;
        const LeagueQuery query = LeagueQuery("otherUserBasicData").add("userCode", player.UserCode);
        co_await askLeague(engine().web(), query.at(mainPath), &answer);
        if (const auto user = answer.record<LeagueUser>()) takeKit(*user);
    }
}

void RaceClient::takeKit(const LeagueUser& user) {
    kits_.insert(user.UserCode, user);
    showPlayers();
}

const LeagueUser* RaceClient::kitOf(int team) const {
    const auto found = kits_.constFind(team);
    return found == kits_.constEnd() ? nullptr : &*found;
}

void RaceClient::showPlayers() {
    QList<RacePlayerRow> rows;
    for (const LeaguePlayer& player : race_.players()) {
        const LeagueUser* kit = kitOf(player.UserCode);
        rows.append({.code = player.UserCode,
                     .player = player.PlayerName,
                     .team = player.TeamName,
                     .abb = player.Abb,
                     .clan = player.Clan > 0 ? player.ClanName : QString(),
                     .jersey = LeagueUserRow{.user = kit ? *kit : LeagueUser()}.jersey(),
                     .isOwn = player.UserCode == race_.user,
                     .isMate = player.Clan > 0 && player.Clan == race_.clan,
                     .isOnline = player.Online});
    }
    rows.resize(mostPlayers);
    players_.set(rows);
    emit changed();
}

// The end

void RaceClient::ClasReceived(const QByteArray& Clas, const QByteArray& Players, int PointCode,
                              int MountainCode) {
    Log::write("CLAS: " + QString::fromLatin1(Clas));
    Log::write("PLAYER: " + QString::fromLatin1(Players));
    Log::write(QString("Points: %1").arg(PointCode));
    Log::write(QString("MountainPoints: %1").arg(MountainCode));
    result_.Clas = Clas;
    result_.Players = Players;
    result_.PointCode = PointCode;
    result_.MountainCode = MountainCode;
    raceStatus = PublishedRace::finished;
    PopulateResult();
    exitPanel_.close();
    infoPanel_.close();
    resultPanel_.open();
    emit changed();
}

void RaceClient::PopulateResult() { result_.fill(race_, portraits_); }

void RaceClient::KickMe(int reason) {
    kickReason_ = std::clamp<int>(reason, RaceKick::noSuchRace, RaceKick::cancelled);
    kickPanel_.open();
    emit changed();
}

void RaceClient::ExitFromRace() { leaveFor(&RaceClient::LoadLobby); }

void RaceClient::GoToPodium() {
    if (result_.hasPodium()) leaveFor(&RaceClient::LoadPodium);
}

void RaceClient::leaveFor(void (RaceClient::*scene)()) {
    if (std::exchange(isLeaving_, true)) return;
    if (loadingCanvas_) {
        const bool isOpen = loadingCanvas_->panel()->isOpen();
        Log::write(QString("En raciclient exitfromrace transition abierto? ") + boolText(isOpen));
        if (!isOpen) Log::write("Activando transition en raceclient !!!!");
        loadingCanvas_->tell({});
        loadingCanvas_->panel()->open();
    }
    PlayerReady = false;
    if (link_) link_->leave();
    after(loadingCanvas_ ? 0.5 : 0, scene);
}

void RaceClient::LoadLobby() {
    if (token) token->destroy();
    engine().loadScene(lobbyScene);
}

void RaceClient::LoadPodium() {
    const QList<StageResultLine>& places = result_.riderRows()->list();
    auto* podium = engine().create<Podium>();
    podium->cod1 = places[0].riderCode;
    podium->cod2 = places[1].riderCode;
    podium->cod3 = places[2].riderCode;
    podium->race = stage_;
    podium->ready = true;
    if (token) token->destroy();
    engine().loadScene(podiumScene);
}

#include "moc_race_client.cpp"
