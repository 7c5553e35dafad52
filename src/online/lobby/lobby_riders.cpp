/*
 * Lets the player choose a line-up from his career's team and takes it into an online race.
 * Choices are made in `riderListGrid_`; closing the list copies the chosen rows to `riderGrid_`
 * and remembers their codes for that career. Joining takes two requests, one for the race and one
 * to register the riders, and only if both succeed does enter() leave an OnlineToken and load the
 * race scene. ReConnect goes straight to enter() with the seat the player already has.
 */
#include "lobby_riders.h"

#include "engine.h"
#include "lobby_control.h"
#include "lobby_races.h"
#include "online_scenes.h"
#include "race_day.h"
#include "rider_rating.h"
#include "skills.h"
#include "sqlite_control.h"

namespace {

constexpr int mostOffered = 30;

constexpr Refusal joinRaceRefusals[] = {
    {"NF", "race Full or not found", "txtRaceFull"},
    {"M-1", "DATA ERROR", "txtSignInAgain"},
    {"NT", "User Has not enough tokens", "txtNeedTokens"},
    {"E-6", "Too many players from this address", "txtTooManyPlayers"},
    {"RE", "Register Error", "txtRidersRefused"},
};

/// The values of riders as the service takes them, a list for each. They stand between "!", so no name has
/// one.
struct RiderValue {
    const char* key;
    int LeagueRider::*value;
};
// The fields sent as plain numbers. registerRiders walks this table, so a further one needs only
// an entry here.
constexpr RiderValue ratings[] = {
    {"Mult0", &LeagueRider::Mult0},       {"Mult1", &LeagueRider::Mult1},
    {"Mult2", &LeagueRider::Mult2},       {"Mult3", &LeagueRider::Mult3},
    {"Mult4", &LeagueRider::Mult4},       {"Mult5", &LeagueRider::Mult5},
    {"Sprint", &LeagueRider::Sprint},     {"Mountain", &LeagueRider::Mountain},
    {"Launcher", &LeagueRider::Launcher}, {"Explosiveness", &LeagueRider::Explosiveness},
    {"Average", &LeagueRider::Average},   {"Spec", &LeagueRider::Spec},
};

// Keeps the order of `riders`, so the n-th entry of every list belongs to the same rider. Values
// 71, 64 and 80 become "71!64!80".
template <class Value>
QString listOf(const QList<OnlineRiderRow>& riders, Value&& value) {
    QStringList values;
    for (const OnlineRiderRow& row : riders) values.append(value(row));
    return values.join('!');
}

/// Its own name: clubs and riders have the same codes in many careers.
QString careerIn(const QString& db) {
    return db + ' ' + Connection(db).value("SELECT GameID FROM GameData").toText();
}

}  // namespace

// Compares what a row shows, with the rider's code, rather than every value of the rider.
bool OnlineRiderRow::operator==(const OnlineRiderRow& other) const {
    const auto shown = [](const OnlineRiderRow& row) {
        return std::tuple(row.rider.LocalRiderCode, row.name(), row.country(), row.speciality(),
                          row.average(), row.picture, row.skills, row.isChosen);
    };
    return shown(*this) == shown(other);
}

// Who rides

void LobbyRiders::GetLocalTeamData() {
    SQLiteControl& data = *lobby->sqLite;
    const QString& db = data.paths[0];
    // The remembered line-up counts only for the first filling. Later the marks come from the rows
    // themselves, so reading the team again keeps a choice that is not yet stored.
    const bool isNew = riderListGrid_.size() == 0;
    QSet<int> chosen = isNew ? OnlineMemory::of(engine()).lineUps.value(careerIn(db)) : QSet<int>();
    for (const OnlineRiderRow& row : riderListGrid_.list()) {
        if (row.isChosen) chosen.insert(row.rider.LocalRiderCode);
    }
    AvatarMaker1 avatar;
    avatar.sqLite = &data;
    {
        // The connection ends with this scope, before the riders are read through the path.
        Connection connection(db);
        avatar.sexAvatar = isWomens(connection);
    }
    QList<OnlineRiderRow> rows;
    // A remembered rider who has left the team, or is beyond the first `mostOffered`, gets no row
    // and so drops out of the choice.
    for (const RiderItem& rider : data.GetRiderData(db, lobby->link->localTeam, false).mid(0, mostOffered)) {
        OnlineRiderRow& row = rows.emplaceBack();
        row = {ratedForLeague(rider), avatar.TakeGeneralShot(rider)};
        row.isChosen = chosen.contains(rider.RiderCode);
        // Stage types start at 1 and the list at 0: the skill for type 1 is at index 0.
        for (int type = 1; type <= stageTypes; ++type)
            row.skills.append(static_cast<int>(rider.Stats.*decisiveSkill(type).value));
    }
    riderListGrid_.set(rows);
    // With the list open the player is still choosing, so `riderGrid_` and the memory wait until
    // he closes it.
    if (!riderListPanel_.isOpen()) CloseRiderList();
}

QString LobbyRiders::skill() const {
    const int type = lobby->races->race().type;
    // Without a race in large the type is 0, which has no decisive skill and gives an empty word.
    return type >= 1 && type <= stageTypes ? decisiveSkill(type).word : "";
}

int LobbyRiders::totalSelected() const {
    const QList<OnlineRiderRow>& rows = riderListGrid_.list();
    return static_cast<int>(
        std::count_if(rows.begin(), rows.end(), [](const OnlineRiderRow& row) { return row.isChosen; }));
}

void LobbyRiders::OnRiderSelected(int index) {
    if (index < 0 || index >= riderListGrid_.size()) return;
    OnlineRiderRow row = riderListGrid_.at(index);
    // A full line-up stops only additions; a chosen rider can still be taken out.
    if (!row.isChosen && areFull()) return;
    row.isChosen = !row.isChosen;
    riderListGrid_.put(index, row);
    emit changed();
}

// Serves GetLocalTeamData too, to bring `riderGrid_` and the memory into line when the list is not
// open.
void LobbyRiders::CloseRiderList() {
    QList<OnlineRiderRow> chosen;
    // A reference into the memory itself, with an entry made if the career has none, so the
    // changes below need no storing.
    QSet<int>& lineUp = OnlineMemory::of(engine()).lineUps[careerIn(lobby->sqLite->paths[0])];
    lineUp.clear();
    for (const OnlineRiderRow& row : riderListGrid_.list()) {
        if (!row.isChosen) continue;
        chosen.append(row);
        lineUp.insert(row.rider.LocalRiderCode);
    }
    riderGrid_.set(chosen);
    riderListPanel_.close();
    emit changed();
}

// Into a race

void LobbyRiders::JoinRace() {
    const LeagueRace* race = lobby->races->shownRace();
    // The open `joining_` panel also serves as the lock against a second press during a join.
    if (!race || joining_.isOpen() || lobby->races->race().isLate) return;
    // With too few riders the press leads to the list instead, and he has to press again
    // afterwards.
    if (!areEnough()) return OpenRiderList();
    if (race->Code == 0 || race->RaceCode == 0 || race->StageCode == 0) return Log::write("Incomplete data");
    lobby->sqLite->EjecutarScalar(
        lobby->sqLite->paths[0],
        QString("Update UserData set OnlineTokens = OnlineTokens - %1 where UserCode = %2")
            .arg(LeagueRules::joinPrice)
            .arg(lobby->userData.UserCode));
    joining_.open();
    // Passes the code and not the pointer, as a refresh may replace the list during the wait.
    run(JoinRaceNow(race->Code));
}

bool LobbyRiders::isJoinRefused(const LeagueAnswer& answer) {
    // Written anew on each call, so the word of an earlier attempt does not linger. An empty
    // answer counts as a refusal too.
    refusal_ = answer.text().isEmpty() ? silenceOf(engine()) : "";
    for (const Refusal& refusal : joinRaceRefusals) {
        if (!answer.is(refusal.code)) continue;
        Log::write(refusal.log);
        refusal_ = refusal.word;
    }
    return !refusal_.isEmpty();
}

Task LobbyRiders::JoinRaceNow(int code) {
    const LeagueQuery query = LeagueQuery("ConnectPlayer")
                                  .add("PlayerCode", lobby->userData.UserCode)
                                  .add("Clan", lobby->userData.Clan)
                                  .add("Code", code);
    LeagueAnswer answer;
    co_await ask(query, &answer);
    const auto race = answer.record<LeagueRace>();
    bool areRegistered = false;
    // isJoinRefused stands first because it also sets `refusal_`, which is needed below even if no
    // race came back.
    if (!isJoinRefused(answer) && race) {
        Log::write(QString("Race Found in %1:%2").arg(race->IP).arg(race->Port));
        co_await registerRiders(*race, &areRegistered);
    }
    joining_.close();
    if (areRegistered) {
        enter(*race);
    } else {
        // The answer may be neither a known refusal nor a success, and the panel still needs a
        // text.
        if (refusal_.isEmpty()) refusal_ = silenceOf(engine());
        refused_.open();
    }
    emit changed();
}

// Takes the race by value, so the coroutine has its own through the wait. `areRegistered` points
// into the caller, which waits for the end.
Task LobbyRiders::registerRiders(LeagueRace race, bool* areRegistered) {
    const QList<OnlineRiderRow> riders = selectedList();
    Log::write(QString("Register %1 riders").arg(riders.size()));
    const auto plain = [](QString name) { return name.remove('!'); };
    // Sent once for each rider as his team: three riders of player 52 give "52!52!52".
    const QString player = QString::number(lobby->userData.UserCode);
    LeagueQuery query("RegisterRiders");
    query
        .add("LocalRiderCodes",
             listOf(riders, [](const auto& row) { return QString::number(row.rider.LocalRiderCode); }))
        .add("Names", listOf(riders, [&](const auto& row) { return plain(row.rider.Name); }))
        .add("Surnames", listOf(riders, [&](const auto& row) { return plain(row.rider.Surname); }))
        .add("TeamCodes", listOf(riders, [&](const auto&) { return player; }));
    for (const auto& [key, value] : ratings) {
        query.add(key, listOf(riders, [&](const auto& row) { return QString::number(row.rider.*value); }));
    }
    query.add("Country", listOf(riders, [](const auto& row) { return QString::number(row.country()); }))
        .add("RaceCode", race.RaceCode)
        .add("StageCode", race.StageCode)
        .add("ServerCode", race.Code);
    LeagueAnswer answer;
    // Silence and known refusals fail, and so does any other answer than "REG".
    co_await ask(query, &answer);
    *areRegistered = !isJoinRefused(answer) && answer.is("REG");
}

void LobbyRiders::ReConnect() {
    if (lobby->races->isInRace()) enter(lobby->races->myRace);
}

// Takes a LeagueRace after joining or the player's LeagueSeat when he returns; both have the
// fields read here.
template <class Race>
void LobbyRiders::enter(const Race& race) {
    // The older token goes first, so that a search by name finds the one for this race.
    if (auto* older = engine().find<OnlineToken>(OnlineToken::objectName)) older->destroy();
    engine().create<OnlineToken>([&](OnlineToken& token) {
        token.IP = race.IP;
        token.Port = race.Port;
        token.Pass = race.Pass;
        token.Code = race.Code;
        token.RaceCode = race.RaceCode;
        token.StageCode = race.StageCode;
        token.Division = race.Extra;
        token.PlayerCode = lobby->userData.UserCode;
        token.ClanCode = lobby->userData.Clan;
        token.ClanName = lobby->userData.ClanName;
    });
    lobby->cover();
    // A second call within the half second starts the wait again instead of loading the scene
    // twice.
    cancel(&LobbyRiders::loadRace);
    after(0.5, &LobbyRiders::loadRace);
}

void LobbyRiders::loadRace() { engine().loadScene(onlineRaceScene); }

#include "moc_lobby_riders.cpp"
