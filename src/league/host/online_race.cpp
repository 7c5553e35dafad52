/*
 * Takes one race of the league from its countdown to its closing. `second` drives it through
 * `RaceStatus`: waiting for the start, preparing a runner, running it, finished. In between,
 * `publish` writes the journal and sends the state to the players. What a restarted host needs to
 * go on is in `ridden_` and goes through `file_`. Players are plain pointers, in `doubtful_` while
 * `check` looks at them and in `playerList_` once they are let in, so `forget` has to be called
 * before a player is destroyed.
 */
#include "online_race.h"

#include "contrarreloj_instance.h"
#include "guard.h"
#include "league_answer.h"
#include "log.h"
#include "race_instance.h"
#include "random.h"
#include "stage_type.h"

#include <QRandomGenerator>

namespace {

constexpr int attemptsToLoad = 5;
constexpr int loadAgainAfter = 20;  // s
constexpr int postAgainAfter = 30;  // s

bool isTrial(const LeagueRace& race) {
    return StageType::of(race.StageProfiles, race.StageCode) == StageType::timeTrial;
}

/// The users whose riders are at the start, joined with "-".
QString usersIn(const QByteArray& raceString) {
    // The map names each user once and in ascending order: riders of the users 41, 40 and 41 give
    // "40-41".
    QMap<int, QString> users;
    for (const QByteArray& rider : raceString.split('!')) {
        const int team = rider.split('-').value(1).toInt();
        if (team > lastComputerTeam) users[team] = QString::number(team);
    }
    return QStringList(users.values()).join('-');
}

QString fileOf(int race, const QString& folder) { return QString("%1/%2.race").arg(folder).arg(race); }

}  // namespace

// The service tells how many seconds are left. They are turned into a moment on the league's
// clock, so that the countdown doesn't depend on how often `second` runs.
OnlineRace::OnlineRace(const LeagueRace& race, const RaceSurroundings& surroundings)
    : surroundings_(surroundings),
      ridden_{.race = race, .start = surroundings.now() + race.TimeLeft},
      file_(fileOf(race.Code, surroundings.folder)) {
    Log::write(QString("Starting Race instance for %1, Stage %2").arg(RaceCode()).arg(StageCode()));
}

// Takes up a race from its file. Its start, seed and journal replace what the other constructor
// has set, and the status skips `CountDown`, which would draw another seed. `load` and `begin`
// then bring the race back.
OnlineRace::OnlineRace(const RiddenRace& ridden, const RaceSurroundings& surroundings)
    : OnlineRace(ridden.race, surroundings) {
    ridden_ = ridden;
    RaceStatus = PublishedRace::preparing;
    hasBegun_ = true;
}

OnlineRace::~OnlineRace() {
    // The players live on for a moment after the race, so their pointers to it are cleared first.
    for (Player* player : connected()) {
        player->myRace = nullptr;
        surroundings_.dismiss(*player);
    }
    for (const auto& [ticket, player] : doubtful_) surroundings_.dismiss(*player);
}

// The race

void OnlineRace::second() {
    tasks_.second();
    if (RaceStatus == PublishedRace::waiting) return CountDown();
    // There is no runner before the first `load`, between two attempts, and after a cancellation.
    // In the last case nothing is left to do here but the tasks above, which finish `close`.
    if (!runner_) {
        if (RaceStatus == PublishedRace::preparing && --pause_ <= 0) load();
        return;
    }
    runner_->second();
    if (RaceStatus == PublishedRace::preparing) {
        if (runner_->loaded()) return begin();
        if (!runner_->failed()) return;
        // The failed runner is dropped whole, so that `load` builds a new one after 20 s. After
        // the fifth failure `cancel` sets the status to finished, and the pause no longer matters.
        runner_.reset();
        pause_ = loadAgainAfter;
        if (attempts_ >= attemptsToLoad) cancel();
    } else if (RaceStatus == PublishedRace::running && runner_->hasResult()) {
        finish();
    } else if (runner_->closed()) {
        // The file stays until the runner is closed and not just until there is a result: a host
        // that is killed in between takes the race up again.
        file_.remove();
        isClosed_ = true;
    }
}

/// Each answer was on its way for a moment, so the earliest start is right, unless a clock has been set.
void OnlineRace::setTimeLeft(int seconds) {
    constexpr int longestWay = 5;  // s
    const qint64 start = surroundings_.now() + seconds;
    // With a start at 1000, an answer that gives 999 is taken and one that gives 1003 is ignored
    // as late. 1010 is more than 5 s off, so a clock must have been set, and it is taken.
    const bool isBetter = start < ridden_.start || start > ridden_.start + longestWay;
    if (RaceStatus == PublishedRace::waiting && isBetter) ridden_.start = start;
}

void OnlineRace::CountDown() {
    const qint64 late = surroundings_.now() - ridden_.start;
    if (late < 0) return;
    if (late > surroundings_.closesAfter / 2) return cancel();  // this host was away for too long
    RaceStatus = PublishedRace::preparing;
    for (const char* step : {"Prepare race", "Close inscriptions", "Get Data", "Sync Players"}) {
        Log::write(step);
    }
    // Drawn once for a race: each attempt of `load` uses it again, and `begin` writes it to the
    // file for a host that takes the race up.
    ridden_.seed = QRandomGenerator::system()->generate64();
}

void OnlineRace::load() {
    ++attempts_;
    // The same seed gives the same race, but only to a new runner.
    chance_ = std::make_unique<SeededRandom>(ridden_.seed);
    const LeagueRace& race = ridden_.race;
    const QString name =
        QString("%1-%2-%3-%4").arg(race.Extra).arg(race.Code).arg(race.RaceCode).arg(race.StageCode);
    const RunnerAccess access{.mainPath = surroundings_.mainPath,
                              .altPath = surroundings_.mainPath,
                              .fetch = [this](const QString& address) { return fetch(address); }};
    if (isTrial(race)) {
        runner_ = std::make_unique<ContrarrelojInstance>(name, access, *chance_);
    } else {
        runner_ = std::make_unique<RaceInstance>(name, access, *chance_);
    }
    // Has to come after the assignment, because questions go through `fetch`, which looks at
    // `runner_`. `second` then watches for the outcome.
    runner_->GetRaceCyclists();
}

/// Starts the race, or brings it back to where it was.
void OnlineRace::begin() {
    // A race from a file brings its users along; a new one takes them from the riders at the
    // start. `check` later admits by this list.
    if (ridden_.users.isEmpty()) ridden_.users = usersIn(runner_->raceString());
    runner_->CreateUsers(ridden_.users);
    runner_->changeServerSpeed(runner_->startSpeed());
    runner_->StartRace();
    RaceStatus = PublishedRace::running;
    hasBegun_ = true;
    guarded([] { return QString("Keeping a race"); }, [&] { file_.begin(ridden_); });
    runner_->takeUp(ridden_.journal, ridden_.seconds);
    // Registered after `takeUp`, so that players aren't told of special winners while that call
    // goes through what was ridden before. For a time trial the cast gives null and nothing is
    // registered.
    if (auto* race = dynamic_cast<RaceInstance*>(runner_.get())) {
        race->onSpecialWinner([this](int rider, int point) {
            for (Player* player : connected()) player->RpcSendSpecialWinner(rider, point);
        });
    }
}

void OnlineRace::finish() {
    // `publish` stops keeping the race once the status changes, so its last journal is written
    // here. The status has to change before `sendResult`, which sends it along.
    keep();
    RaceStatus = PublishedRace::finished;
    for (Player* player : connected()) sendResult(*player);
}

/// Who has paid for the race gets his tokens back, since it has no result.
void OnlineRace::cancel() {
    Log::error(QString("Race %1-%2 is cancelled.").arg(RaceCode()).arg(StageCode()));
    RaceStatus = PublishedRace::finished;
    for (Player* player : connected()) sendAway(*player, RaceKick::cancelled);
    // The race stays in the host's list until `close` has its answer or has given up, and sets
    // `isClosed_`.
    tasks_.run(close());
}

Task OnlineRace::close() {
    const LeagueRace& race = ridden_.race;
    const QString address = QString("%1CerrarCarrera?Division=%2&Grupo=%3&Carrera=%4&Etapa=%5&ServerID=%6")
                                .arg(surroundings_.mainPath)
                                .arg(race.Extra)
                                .arg(race.Code)
                                .arg(race.RaceCode)
                                .arg(race.StageCode)
                                .arg(race.ServerID);
    co_await post(address, std::make_shared<WebRequest>());
    file_.remove();
    isClosed_ = true;
}

/// Each tells whose the race is: it may have got another host. The runner's questions are asked once. What it
/// tells the service after the race is sent until it has arrived.
std::shared_ptr<WebRequest> OnlineRace::fetch(const QString& address) {
    const QString signedOne = address + "&ServerID=" + QString::number(ridden_.race.ServerID);
    if (!runner_->hasResult()) return surroundings_.fetch(signedOne);
    // The runner gets this record at once, but it becomes `done` when `post` copies an answer into
    // it. Failed attempts in between stay hidden from the runner.
    auto taken = std::make_shared<WebRequest>();
    tasks_.run(post(signedOne, taken));
    return taken;
}

/// Gives up when the service has closed the race anyway.
Task OnlineRace::post(QString address, std::shared_ptr<WebRequest> taken) {
    for (;;) {
        const std::shared_ptr<WebRequest> request = surroundings_.fetch(address);
        co_await answer(request);
        // After the deadline a failed answer is handed on as well, or whoever waits for `taken`
        // would wait forever.
        if (request->succeeded() || surroundings_.now() > ridden_.start + surroundings_.closesAfter) {
            *taken = *request;
            co_return;
        }
        co_await ::seconds(postAgainAfter);
    }
}

void OnlineRace::keep() {
    guarded([] { return QString("Keeping a race"); },
            [&] { file_.write(runner_->journal(), runner_->seconds()); });
}

PublishedRace OnlineRace::state() const {
    PublishedRace state{.raceStatus = RaceStatus};
    if (RaceStatus == PublishedRace::waiting) {
        // The start may have passed without `second` having run since; players then get 0 and no
        // negative number.
        state.CountDown = static_cast<int>(std::max<qint64>(0, ridden_.start - surroundings_.now()));
    }
    // A cancelled race is finished without a runner, and its players get the bare status. The
    // comparison relies on the order of the states.
    if (runner_ && RaceStatus >= PublishedRace::running) {
        state.raceString = runner_->raceString();
        state.groupString = runner_->groupString();
        state.playerString = runner_->playerString([this](int user) { return isConnected(user); });
        state.speedData = runner_->raceCurrentSpeed();
    }
    return state;
}

void OnlineRace::publish() {
    // Comes before the return below: a race without connected players has to be kept too.
    if (RaceStatus == PublishedRace::running) keep();
    const std::vector<Player*> players = connected();
    if (players.empty()) return;
    const PublishedRace now = state();
    for (Player* player : players) player->publish(now);
}

// Its players

void OnlineRace::admit(Player& player) {
    // `check` waits over several frames, in which the player may vanish. So it gets a ticket and
    // not a pointer; `forget` removes the ticket, and no number is given twice.
    doubtful_[++tickets_] = &player;
    tasks_.run(check(tickets_));
}

Task OnlineRace::check(int ticket) {
    const int user = doubtful_.at(ticket)->UserCode;
    // Before the start `users` can be empty. Splitting it then gives one empty string, which
    // matches no user's number.
    bool isRegistered = ridden_.users.split('-').contains(QString::number(user));
    // Once the race runs, its users are settled, and the service isn't asked about others.
    if (!isRegistered && RaceStatus <= PublishedRace::preparing) {
        const LeagueRace& race = ridden_.race;
        const auto request =
            surroundings_.fetch(QString("%1GetBasicPlayers?RaceCode=%2&StageCode=%3&Port=%4&Pass=%5")
                                    .arg(surroundings_.mainPath)
                                    .arg(race.RaceCode)
                                    .arg(race.StageCode)
                                    .arg(race.Port)
                                    .arg(race.Pass));
        co_await answer(request);
        if (!request->succeeded()) {
            // He may have hung up during the wait; then there is nothing to extract. A silent
            // service says nothing about his registration, so he gets no reason for a kick.
            const auto doubtful = doubtful_.extract(ticket);
            if (!doubtful.empty()) surroundings_.dismiss(*doubtful.mapped());  // his game tries again
            co_return;
        }
        const QList<LeaguePlayer> players =
            LeagueAnswer(request->body).list<LeaguePlayer>("players").value_or(QList<LeaguePlayer>());
        isRegistered = std::ranges::find(players, user, &LeaguePlayer::UserCode) != players.end();
    }
    // His last connection may be dead without anybody having noticed it.
    constexpr int patience = 20;  // s
    // The rounds 0 to 20 wait a second each if his other connection still holds the place; round
    // 21 sends him away. If `forget` removes the ticket meanwhile, the loop ends by itself.
    for (int waited = 0; doubtful_.contains(ticket); ++waited) {
        // Looked up anew in each round, since a reference from before the wait could point to a
        // destroyed player.
        Player& player = *doubtful_.at(ticket);
        if (isRegistered && AddPlayer(user, player)) {
            doubtful_.erase(ticket);
            player.myRace = this;
            player.RpcConnectedPlayer(user);
            player.publish(state());
            // `finish` sent the result to those who were connected then; who comes later gets it
            // here.
            if (RaceStatus == PublishedRace::finished && runner_) sendResult(player);
        } else if (!isRegistered || waited > patience) {
            doubtful_.erase(ticket);
            sendAway(player, isRegistered ? RaceKick::connectedElsewhere : RaceKick::notRegistered);
        } else {
            co_await ::seconds(1);
        }
    }
}

/// A user has one connection. A second one takes its place only if it comes from the same address.
bool OnlineRace::AddPlayer(int Code, Player& player) {
    auto known = std::ranges::find(playerList_, Code, &PlayerBasic::Code);
    if (known == playerList_.end()) known = playerList_.insert(known, {.Code = Code});
    if (Player* other = known->player) {
        if (other->address != player.address) return false;
        // Cleared first: the old connection lasts a moment longer, but no longer belongs to this
        // race.
        other->myRace = nullptr;
        sendAway(*other, RaceKick::connectedElsewhere);
    }
    known->player = &player;
    return true;
}

void OnlineRace::forget(const Player& player) {
    std::erase_if(doubtful_, [&](const auto& doubtful) { return doubtful.second == &player; });
    for (PlayerBasic& known : playerList_) {
        // Compared by pointer and not by user: when a replaced connection ends, its successor
        // keeps the place. The entry itself stays, so the user can come back.
        if (known.player == &player) known.player = nullptr;
    }
}

std::vector<Player*> OnlineRace::connected() const {
    std::vector<Player*> players;
    for (const PlayerBasic& known : playerList_) {
        if (known.player) players.push_back(known.player);
    }
    return players;
}

bool OnlineRace::isConnected(int user) const {
    const auto known = std::ranges::find(playerList_, user, &PlayerBasic::Code);
    return known != playerList_.end() && known->player;
}

void OnlineRace::sendAway(Player& player, RaceKick::Reason reason) const {
    player.RpcKick(reason);
    surroundings_.dismiss(player);
}

/// First the state, or players would fall back to the one before.
void OnlineRace::sendResult(Player& player) const {
    player.publish(state());
    // Needs a runner with a result. `finish` is called when there is one, and `check` tests for
    // the runner, which a cancelled race lacks.
    const OnlineEndData end = runner_->endData();
    player.RpcSendEndData(end.ClasString, end.PlayerString, end.PointCode, end.MountCode);
}

// Their orders

void OnlineRace::order(const UserOrder& order) {
    // The cast also gives null if there is no runner yet, so orders before loading are dropped, as
    // are those in a time trial.
    if (auto* race = dynamic_cast<RaceInstance*>(runner_.get())) race->order(order);
}

// A user's code is also the number of his team, as in `usersIn`, and goes into the order as such.
void OnlineRace::PrepareAttack(int PlayerCode, int RiderCode) {
    order({.command = UserOrder::attack, .team = PlayerCode, .rider = RiderCode});
}
void OnlineRace::PrepareAnswer(int PlayerCode, int RiderCode) {
    order({.command = UserOrder::answer, .team = PlayerCode, .rider = RiderCode});
}
void OnlineRace::PrepareAb(int PlayerCode, int RiderCode) {
    order({.command = UserOrder::echelon, .team = PlayerCode, .rider = RiderCode});
}
void OnlineRace::PreparePull(int PlayerCode, int RiderCode, int Effort) {
    order({.command = UserOrder::pull, .team = PlayerCode, .rider = RiderCode, .effort = Effort});
}
void OnlineRace::PrepareCancelPull(int PlayerCode, int RiderCode) {
    order({.command = UserOrder::cancel, .team = PlayerCode, .rider = RiderCode});
}
// Here `effort` carries the limit, in `PreparePull` the effort of the pull; the command tells them
// apart.
void OnlineRace::ChangeMaxEffort(int PlayerCode, int RiderCode, int MaxEffort) {
    order({.command = UserOrder::limitEffort, .team = PlayerCode, .rider = RiderCode, .effort = MaxEffort});
}
