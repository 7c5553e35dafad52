/*
 * Starts one race of a men's practice league and gives its ten users made-up names and kits. The
 * caller drives it: second() moves the race on, state() takes a snapshot, and tell() packs that
 * into a binary message for a player. Orders come back as bytes through hear(), which hands them
 * to the race.
 */
#include "practice_host.h"

#include "league_answer.h"
#include "race_instance.h"

#include <QDataStream>

namespace {

struct User {
    const char *name, *team, *abb;
    int clan;
    int jersey;
    const char *color1, *color2;
};
// A user's code is his index plus PracticeLeague::firstUser: 101 is the first row, 110 the last. A
// missing row would still compile and leave null names at the end.
constexpr std::array<User, PracticeHost::users> people = {{
    {"Gil Brandão", "Alvorão Cortiças", "ALV", 12, 6, "0A8F5B", "F3D3A0"},
    {"Marta Vieira", "Rustwood Racing", "RUS", 12, 2, "B4441F", "F3E3C3"},
    {"Nonna Bici", "Squadra Limone", "LIM", 40, 6, "FFD93B", "1B6B3A"},
    {"Kasia Wilk", "Wilk Cycling", "WLK", 31, 9, "6A2C91", "FFC83D"},
    {"Tom Harrow", "Twelve Percent", "TWP", -1, 7, "24344D", "9CC9E8"},
    {"Iker Zabal", "Okapi Express", "OKA", 12, 3, "E06A1B", "1A1A1A"},
    {"Old Sprocket", "Kettlewell Wheelers", "KWH", 31, 4, "1F3C88", "F5F5F5"},
    {"Ciro Amaro", "Banda Da Serra", "SER", 12, 5, "0A6F8B", "FFFFFF"},
    {"Petra Holm", "Blue Hour", "BLU", 31, 8, "2E5BFF", "FF7AA8"},
    {"Aya Mori", "Papaya Works", "PAP", 12, 4, "FF5A4E", "FFE3B8"},
}};

QString clanName(int clan) {
    return clan == 12 ? "Last Kilometre" : clan == 31 ? "Tea And Tubulars" : clan == 40 ? "Gruppetto" : "";
}

// Writes the kind as one byte, then the values in the order given. message(2, 101) makes five
// bytes: 2, then 101 as a big-endian int. The version is fixed because reader and writer must
// agree on it.
template <class... Values>
QByteArray message(int kind, const Values&... values) {
    QByteArray bytes;
    QDataStream out(&bytes, QIODevice::WriteOnly);
    out.setVersion(QDataStream::Qt_6_4);
    out << static_cast<quint8>(kind);
    (out << ... << values);
    return bytes;
}

}  // namespace

PracticeHost::PracticeHost(const QString& packageFolder, int kind, int stage, quint64 seed)
    : league_(packageFolder, 1), chance_(seed), stage_(league_.stages(stageKinds()[kind])[stage]) {
    // riders() sends this password; the league's constructor entered the machine without one.
    league_.league().tables.run("UPDATE Machines SET Pass = 'secret'");
    runner_ = league_.makeRace(stage_, users, chance_);
    for (int i = 0; i < users; ++i) {
        // Only after makeRace(), which registers the users with empty names.
        league_.league().tables.run("UPDATE Users SET UserName = ?, TeamName = ?, Abb = ? WHERE UserCode = ?",
                                    QString(people[i].name), QString(people[i].team), QString(people[i].abb),
                                    PracticeLeague::firstUser + i);
    }
}

QList<LeaguePlayer> PracticeHost::players() const {
    QList<LeaguePlayer> players;
    for (const User& user : people) {
        players.append({.Code = 1,
                        .UserCode = PracticeLeague::firstUser + static_cast<int>(players.size()),
                        .PlayerName = user.name,
                        .TeamName = user.team,
                        .Abb = user.abb,
                        .Clan = user.clan,
                        .ClanName = clanName(user.clan)});
    }
    return players;
}

// Throws std::out_of_range for a code outside the table: 111 would be index 10, and 100 wraps to a
// huge one.
LeagueUser PracticeHost::kitOf(int user) {
    const User& one = people.at(static_cast<std::size_t>(user - PracticeLeague::firstUser));
    return {.UserCode = user,
            .UserName = one.name,
            .TeamName = one.team,
            .Abb = one.abb,
            .Maillot = one.jersey,
            .M1 = one.color1,
            .M2 = one.color2,
            .C1 = one.color2,
            .C2 = one.color1};
}

QList<LeagueRider> PracticeHost::riders() {
    const LeagueAnswer answer(league_.ask(QString("GetRaceRiders?RaceCode=%1&StageCode=%2&Port=1&Pass=secret")
                                              .arg(stage_.raceCode)
                                              .arg(stage_.stage)));
    return answer.list<LeagueRider>("riders").value_or(QList<LeagueRider>());
}

void PracticeHost::second(int times) {
    // Stops early once there is a result, so a large count simply rides to the end.
    for (int i = 0; i < times && !isOver(); ++i) runner_->second();
}

// The predicate turns down one of the ten codes, 107, as 107 % 10 is 7.
PublishedRace PracticeHost::state() const {
    return {.raceStatus = isOver() ? PublishedRace::finished : PublishedRace::running,
            .raceString = runner_->raceString(),
            .groupString = runner_->groupString(),
            .playerString = runner_->playerString([](int user) { return user % 10 != 7; }),
            .speedData = runner_->raceCurrentSpeed()};
}

void PracticeHost::hear(const QByteArray& order) {
    constexpr int firstOrder = 7;  // of the kinds of messages, which have the order of the commands
    QDataStream in(order);
    in.setVersion(QDataStream::Qt_6_4);
    quint8 kind = 0;
    UserOrder told;
    in >> kind >> told.team >> told.rider;
    // Lower kinds aren't orders and would give a negative command. Kind 7 gives command 0, kind 9
    // gives 2.
    if (in.status() != QDataStream::Ok || kind < firstOrder) return;
    // An order may end after the rider; the effort then keeps its default.
    if (!in.atEnd()) in >> told.effort;
    told.command = static_cast<UserOrder::Command>(kind - firstOrder);
    // Null in a time trial, where the order is dropped.
    if (auto* race = dynamic_cast<RaceInstance*>(runner_.get())) race->order(told);
}

void PracticeHost::admit(Player& player, int user) const {
    constexpr int connectedPlayer = 2;
    player.UserCode = user;
    player.receive(message(connectedPlayer, user));
}

void PracticeHost::tell(Player& player, const PublishedRace& race) {
    constexpr int wholeState = 0;
    // fields() gives pointers to members, and their order there is the order in the message, so
    // the receiver must read by the same list.
    const auto fields = [&](auto... field) { return message(wholeState, race.*field...); };
    player.receive(std::apply(fields, PublishedRace::fields()));
}
