/*
 * Plays both a race host and its players against the league service, from the timetable through
 * seats, payment and riders to results and refunds. Cases mostly take races from startHost, seat
 * users with connect or join, move the clock with pass and then send a runner's requests, which
 * name the race through runners. Short codes such as "NF" or "RE" are refusals; fuller answers are
 * read into records. Order counts: a seat comes before riders, the start before closing, and
 * results before closing if the tokens are to stay spent. The two worlds take turns in the
 * timetable, so races[0] and races[2] are ten minutes apart in one world.
 */
#include "league_case.h"
#include "league_races.h"

#include <QSet>
#include <QSqlDatabase>
#include <QSqlError>
#include <QSqlQuery>

#include <set>

namespace {

/// What a race runner reads of its riders and teams.
struct RunnersRider {
    int Codigo = 0;
    int Equipo = 0;
    // Starts at -1, so a value that was not filled in matches neither the 1 expected of computer
    // riders nor the 0 expected of a player's.
    int isBot = -1;
    int Contrareloj = 0;
    int Especialidad = 0;
    QString Forma;

    // Pairs the names used in the answer with the members that take their values. The spelling has
    // to be the service's own, and a new member needs an entry here as well.
    static constexpr auto fields() {
        using It = RunnersRider;
        return std::tuple{RecordField{"Codigo", &It::Codigo},
                          RecordField{"Equipo", &It::Equipo},
                          RecordField{"isBot", &It::isBot},
                          RecordField{"Contrareloj", &It::Contrareloj},
                          RecordField{"Especialidad", &It::Especialidad},
                          RecordField{"Forma", &It::Forma}};
    }
};

// A team's plan for the race, in which riders are named by their codes. The rewards case compares
// them with the codes that GetCyclists gave out.
struct Strategy {
    int CodigoEquipo = 0;
    int DisputarEtapa = 0;
    int LanzarSprint3 = 0;

    static constexpr auto fields() {
        using It = Strategy;
        return std::tuple{RecordField{"CodigoEquipo", &It::CodigoEquipo},
                          RecordField{"DisputarEtapa", &It::DisputarEtapa},
                          RecordField{"LanzarSprint3", &It::LanzarSprint3}};
    }
};

// One rider of the podium. Nombre1 holds the team's name, as the comparison with "Team ana" shows,
// and Cara is checked by its length alone.
struct Winner {
    int Codigo = 0;
    QString Cara;
    QString Nombre1;

    static constexpr auto fields() {
        using It = Winner;
        return std::tuple{RecordField{"Codigo", &It::Codigo}, RecordField{"Cara", &It::Cara},
                          RecordField{"Nombre1", &It::Nombre1}};
    }
};

/// The values by which a runner names its race.
QString runners(const LeagueRace& race, const char* raceKey = "Carrera") {
    // The race's Extra travels as Division and its Code as Grupo. The third key differs between
    // requests: "Carrera" for results and closing, "Codigo" for GetCyclists, "CodigoCarrera" for
    // bonuses, plans and race information.
    return QString("Division=%1&Grupo=%2&%3=%4&Etapa=%5")
        .arg(race.Extra)
        .arg(race.Code)
        .arg(raceKey)
        .arg(race.RaceCode)
        .arg(race.StageCode);
}

}  // namespace

class LeagueRaces : public LeagueCase {
protected:
    // The user is both the player named in the request and the one who sends it. A case in which
    // the two differ has to write the request out itself. Success gives a race record with a Pass;
    // it holds a seat but takes no tokens yet.
    QString connect(const LeagueRace& race, int user) {
        return ask(QString("ConnectPlayer?PlayerCode=%1&Clan=-1&Code=%2").arg(user).arg(race.Code), user);
    }
    // Tells of a seat once it is paid for; a seat that is merely held gives "NF", as does a race
    // that was closed.
    QString seatOf(int user) { return ask(QString("ObtainRegisteredRaceData?UserCode=%1").arg(user), user); }
};
ON_BOTH_TABLES(LeagueRaces);

TEST_P(LeagueRaces, StartEveryTenMinutesInBothWorlds) {
    // The clock begins at 12:01, so the first start, 12:10, is 540 s away. Two hours at ten-minute
    // steps are 12 starts, and two worlds make 24 races.
    const QList<LeagueRace> races = startHost();
    ASSERT_EQ(races.size(), 24) << "two hours of two worlds";
    QSet<std::pair<int, int>> stages;
    // The set drops duplicates, so it is as large as the list only if no pair of race and stage
    // occurs twice.
    for (const LeagueRace& race : races) stages.insert({race.RaceCode, race.StageCode});
    EXPECT_EQ(stages.size(), races.size()) << "the host tells its races apart by race and stage";
    EXPECT_EQ(races[0].ExecutionHour, 12);
    EXPECT_EQ(races[0].ExecutionMinute, 10);
    EXPECT_EQ(races[2].ExecutionMinute, 20);
    // Asking again must neither add races nor number them anew, for players hold seats by a race's
    // Code.
    EXPECT_EQ(startHost().size(), races.size());
    EXPECT_EQ(startHost()[5].Code, races[5].Code);
    // It is 12:11 now. The 12:10 pair has begun but was not closed, and one more start has come
    // into the two hours, which makes 24 + 2.
    pass(600);
    EXPECT_EQ(startHost().size(), races.size() + 2) << "those that aren't closed stay";

    const int ana = newUser("ana");
    const auto listed = read("GetNextRaces?UserCode=101&Debug=0", ana).list<LeagueRace>("races");
    ASSERT_TRUE(listed);
    EXPECT_EQ(listed->first().Code, races[2].Code) << "12:10 is too near";
    EXPECT_EQ(listed->first().Pass, "") << "only who rides needs it";
    // From 12:11 to 12:20 it is 540 s.
    EXPECT_EQ(listed->first().TimeLeft, 540);
    // Changing her world moves her from races[2] to its neighbour races[3], which starts at the
    // same time in the other world.
    give(ana, "DBSex", 1);
    EXPECT_EQ(read("GetNextRaces?UserCode=101&Debug=0").list<LeagueRace>("races")->first().Code,
              races[3].Code);
}

TEST_P(LeagueRaces, CostWhoRidesAndNobodyElse) {
    const QList<LeagueRace> races = startHost();
    const LeagueRace& race = races[0];
    const int ana = newUser("ana");
    const int bea = newUser("bea");
    give(bea, "DBSex", 1);
    // A player has to be somebody, and has to ask for himself: user 0 is refused here, and below
    // Bea is when she names Ana.
    EXPECT_EQ(connect(race, 0), R"("M-1")");
    EXPECT_EQ(ask(QString("ConnectPlayer?PlayerCode=%1&Clan=-1&Code=%2").arg(ana).arg(race.Code), bea),
              R"("M-1")");
    EXPECT_EQ(connect(race, bea), R"("NF")") << "a race of the other world";
    EXPECT_EQ(ask(ridersFor(race, ana), ana), R"("RE")") << "without a seat";

    // The player's Pass is hers for this race and differs from the host's. Both open the list of
    // riders further down.
    const auto found = LeagueAnswer(connect(race, ana).toUtf8()).record<LeagueRace>();
    ASSERT_TRUE(found);
    EXPECT_FALSE(found->Pass.isEmpty());
    EXPECT_NE(found->Pass, "aB3dE6gH") << "only the host knows it";
    EXPECT_EQ(found->IP, "localhost");
    EXPECT_EQ(seatOf(ana), R"("NF")") << "not paid yet";

    // Each of these spoils one thing in a good request: a rider named twice, a Country list one
    // entry shorter than the others, a team code that isn't her 101.
    QString twice = ridersFor(race, ana);
    twice.replace("500!501", "500!500");
    QString unequal = ridersFor(race, ana);
    unequal.replace("&Country=61!", "&Country=");
    QString foreign = ridersFor(race, ana);
    foreign.replace("TeamCodes=101", "TeamCodes=102");
    // Besides those, the list tries 4 and 9 where 8 is accepted, a value of 110 where 100 passes
    // below, a race in which she has no seat, and a request with nearly everything left out.
    for (const QString& wrong :
         {ridersFor(race, ana, 4), ridersFor(race, ana, 9), ridersFor(race, ana, 8, 110), twice, unequal,
          foreign, ridersFor(races[2], ana), QString("RegisterRiders?LocalRiderCodes=1")}) {
        EXPECT_EQ(ask(wrong, ana), R"("RE")") << wrong.toStdString();
    }
    // Eight refusals have cost nothing. This must stand before the first good request, which takes
    // 25.
    EXPECT_EQ(tokensOf(ana), 100);
    // A game may send its riders again if the answer was lost. The second time gets the same "REG"
    // but takes no further tokens: 100 - 25 = 75 both times.
    for (int times = 0; times < 2; ++times) {
        EXPECT_EQ(ask(ridersFor(race, ana), ana), R"("REG")");
        EXPECT_EQ(tokensOf(ana), 75);
    }
    EXPECT_EQ(connect(races[2], ana), R"("M-1")") << "in two races at once";
    const auto seat = LeagueAnswer(seatOf(ana).toUtf8()).record<LeagueSeat>();
    ASSERT_TRUE(seat);
    EXPECT_EQ(seat->Code, race.Code);
    EXPECT_EQ(seatOf(bea), R"("NF")");

    // The address ends in an empty Pass, to which the lines below append. Names of players are
    // given without one, a wrong one gives "E-24", and riders without one give "E-25".
    const QString players = QString("GetBasicPlayers?RaceCode=%1&StageCode=%2&Port=%3&Pass=")
                                .arg(race.RaceCode)
                                .arg(race.StageCode)
                                .arg(race.Port);
    EXPECT_EQ(read(players).list<LeaguePlayer>("players")->value(0).PlayerName, "ana");
    EXPECT_EQ(ask(players + "wrong"), R"("E-24")");
    const QString riders = QString(players).replace("GetBasicPlayers", "GetRaceRiders");
    EXPECT_EQ(ask(riders), R"("E-25")");
    for (const QString& pass : {QString("aB3dE6gH"), found->Pass}) {
        // 18 computer teams of 8 riders and Ana's 8 make 152.
        EXPECT_EQ(read(riders + pass).list<LeagueRider>("riders")->size(), 18 * 8 + 8);
    }
    // She may send riders anew until the race begins. The value 100 is accepted, yet what the host
    // reads of her last rider stays below 90.
    EXPECT_EQ(ask(ridersFor(race, ana, 8, 100), ana), R"("REG")") << "whatever a career says of its riders";
    EXPECT_LT(read(riders + "aB3dE6gH").list<LeagueRider>("riders")->last().Mult0, 90)
        << "they ride as others do";
}

TEST_P(LeagueRaces, HaveTenSeatsWhichAreKeptForAMinute) {
    const LeagueRace race = startHost()[0];
    QList<int> users;
    for (int i = 0; i < 11; ++i) users.append(newUser("u" + QString::number(i)));
    // Nine have paid and the tenth just holds a seat, which is enough to keep the eleventh out.
    for (int i = 0; i < 9; ++i) join(race, users[i]);
    EXPECT_NE(connect(race, users[9]), R"("NF")");
    EXPECT_EQ(connect(race, users[10]), R"("NF")") << "full";
    // One second past the minute, the unpaid seat is free for the next who asks. Its former holder
    // can't register riders any more and has lost no tokens.
    pass(61);
    EXPECT_NE(connect(race, users[10]), R"("NF")");
    EXPECT_EQ(ask(ridersFor(race, users[9]), users[9]), R"("RE")") << "too late";
    EXPECT_EQ(tokensOf(users[9]), 100);

    const int poor = newUser("poor");
    // A race costs 25, so 24 are one too few. The lack shows when she connects, before a seat is
    // taken.
    give(poor, "OnlineTokens", 24);
    const LeagueRace next = startHost()[2];
    EXPECT_EQ(connect(next, poor), R"("NT")");
    // This leaves 59 s. She has enough tokens now, so "NF" comes from the time alone; with 60 s
    // left a seat can still be had, as a later case shows.
    pass(next.TimeLeft - 59);
    give(poor, "OnlineTokens", 25);
    EXPECT_EQ(connect(next, poor), R"("NF")") << "about to start";
}

TEST_P(LeagueRaces, AreRiddenAndRewarded) {
    const LeagueRace race = startHost()[0];
    const int ana = newUser("ana");
    join(race, ana);
    const QString close = "CerrarCarrera?" + runners(race);
    const QString result = "InsertarClasificacion?" + runners(race) + "&Clasificacion=";
    EXPECT_EQ(ask(close), R"("NF")") << "it hasn't begun";
    // Moves the clock to the very start, from which the runner gets its riders.
    pass(race.TimeLeft);

    const auto riders = read("GetCyclists?" + runners(race, "Codigo")).list<RunnersRider>("d");
    ASSERT_TRUE(riders);
    // Computer teams come first, 18 * 8 = 144 riders, so hers have the indices 144 to 151. The
    // checks with at(144) and at(147) rest on this order.
    ASSERT_EQ(riders->size(), 18 * 8 + 8);
    QMap<int, QSet<int>> specialities;
    for (const RunnersRider& rider : *riders) {
        // Team numbers up to 18 and rider codes up to 540 belong to the computer; Ana's team is
        // 101. The two ranges must not meet, or results would be credited to the wrong side.
        EXPECT_EQ(rider.isBot, rider.Equipo <= 18 ? 1 : 0);
        EXPECT_EQ(rider.Codigo <= 540, rider.Equipo <= 18);
        EXPECT_EQ(rider.Forma.count('!'), 13);
        specialities[rider.Equipo].insert(rider.Especialidad);
    }
    EXPECT_EQ(riders->last().Contrareloj, 63) << "her rating; only the first is a time trialist";
    EXPECT_EQ(riders->at(144).Contrareloj, 78);
    EXPECT_GE(specialities[1].size(), 7) << "the tactics look for all kinds";
    // The same request that could be repeated before the start is refused once the riders were
    // handed out.
    EXPECT_EQ(ask(ridersFor(race, ana), ana), R"("RE")") << "the race has its riders";

    const auto bonuses =
        read("ObtenerMultiplicadorGeneralEquipos?TipoCarrera=1&" + runners(race, "CodigoCarrera"));
    // One piece for each of the 18 computer teams and, at the end, one for Ana's.
    EXPECT_EQ(bonuses.pieces().size(), 19);
    EXPECT_EQ(bonuses.pieces().last(), (QStringList{"101", "1", "1", "0", "0", "1"}));
    const auto plans =
        read("ObtenerTodasEstrategiasDeCarrera?" + runners(race, "CodigoCarrera")).list<Strategy>("d");
    ASSERT_EQ(plans->size(), 19);
    EXPECT_EQ(plans->last().DisputarEtapa, riders->at(144).Codigo) << "her first rider is her best";
    EXPECT_EQ(plans->last().LanzarSprint3, riders->at(147).Codigo);
    EXPECT_TRUE(ask("ObtenerInformacionCarreraCompleta?" + runners(race, "CodigoCarrera"))
                    .startsWith(R"({"d":"[{\"KM\":0,)"));

    // First, third and a rider who gave up; one of another race doesn't count, nor one who comes again.
    const QString places =
        QString(
            "1001-14400-5-30!9999-14401-0-0!%1-14402-0-25!1002-14403-0-22!1003-10014400-0-0!1001-14500-0-0")
            .arg(riders->at(0).Codigo);
    // Sent twice, as a host may do when it got no answer. The last field of an entry is its
    // points: 1001 brings 30 and 1002 brings 22, while the 25 go to a computer rider and the
    // second entry for 1001 is passed over.
    for (int times = 0; times < 2; ++times) ask(result + places);
    // A later, different result must not count either. If it did, 1004 would add a point and the
    // sum would be 53.
    ask("InsertarClasificacion?" + runners(race) + "&Clasificacion=1004-1-1-1");
    const auto winner = read("otherUserBasicData?userCode=101").record<LeagueUser>();
    EXPECT_EQ(winner->Points, 30 + 22);
    EXPECT_EQ(winner->WeeklyPoints, 52);
    EXPECT_EQ(winner->Races, 1);
    EXPECT_EQ(winner->RacesWon, 1);

    EXPECT_NE(seatOf(ana), R"("NF")");
    // With results in, closing frees the seat and gives nothing back, so she stays at 75 however
    // often it is sent.
    for (int times = 0; times < 2; ++times) ask(close);
    EXPECT_EQ(seatOf(ana), R"("NF")");
    EXPECT_EQ(tokensOf(ana), 75);

    ask("CerrarCarreraTotal?" + runners(race));
    const auto podium =
        read(QString("ObtenerPodio?Cod1=1001&Cod2=%1&Cod3=1002").arg(riders->at(0).Codigo)).list<Winner>("d");
    ASSERT_EQ(podium->size(), 3);
    EXPECT_EQ(podium->at(0).Nombre1, "Team ana");
    for (const Winner& rider : *podium) EXPECT_EQ(rider.Cara.size(), 27) << rider.Codigo;
    // Four hours later the race is long over and the tidying has run, but the podium can still be
    // asked for by the riders' codes.
    pass(4 * 3600);
    tidyRaces(service_->league());
    EXPECT_EQ(read("ObtenerPodio?Cod1=1001&Cod2=1&Cod3=1002").list<Winner>("d")->value(0).Nombre1, "Team ana")
        << "also for who looks at it late";
}

TEST_P(LeagueRaces, GiveTheTokensBackIfNothingComesOfThem) {
    const QList<LeagueRace> races = startHost();
    const int ana = newUser("ana");
    const int bea = newUser("bea");
    join(races[0], ana);
    join(races[2], bea);
    pass(races[0].TimeLeft);
    // Closed without results, the race pays 25 back, from 75 to 100. The second request must not
    // pay again, or she would have 125.
    for (int times = 0; times < 2; ++times) ask("CerrarCarrera?" + runners(races[0]));
    EXPECT_EQ(tokensOf(ana), 100);
    // races[2] starts 600 s after races[0], so this is two hours and a second after its start.
    // Nobody closed it, and tidyRaces gives the tokens back in the host's place.
    pass(600 + 7201);
    tidyRaces(service_->league());
    EXPECT_EQ(tokensOf(bea), 100);
    EXPECT_EQ(seatOf(bea), R"("NF")");

    // Back from a faster clock
    const LeagueRace late = startHost().last();
    // The last race of the list is of the other world, so Bea has to change hers before she may
    // join.
    give(bea, "DBSex", 1);
    join(late, bea);
    // A day earlier, the race she paid for lies far beyond the two hours that are on offer.
    // Tidying drops it and pays her back, and the timetable is again its usual 24.
    pass(-86'400);
    tidyRaces(service_->league());
    EXPECT_EQ(tokensOf(bea), 100);
    EXPECT_EQ(startHost().size(), 24);
}

TEST_P(LeagueRaces, BeginSoLateThatPlayersCanStillJoin) {
    pass(7 * 60 + 1);  // it is 12:08:01
    // The 12:10 race would be 119 s away. The list begins with 12:20 instead, and 12:08:01 + 719 s
    // is 12:20:00.
    EXPECT_EQ(startHost()[0].TimeLeft, 719) << "not at 12:10";
}

/// Only who has paid gets something back.
TEST_P(LeagueRaces, PayNobodyWhoOnlyHeldASeat) {
    const LeagueRace race = startHost()[0];
    const int ana = newUser("ana");
    const int bea = newUser("bea");
    // Ana pays and stands at 75; Bea, who comes with 60 s left, has taken a seat without paying.
    // After closing without results both must have 100. A refund for each seat would leave Bea
    // with 125.
    join(race, ana);
    pass(race.TimeLeft - 60);
    ASSERT_NE(connect(race, bea), R"("NF")") << "at the last moment";
    pass(60);
    ask("CerrarCarrera?" + runners(race));
    EXPECT_EQ(tokensOf(ana), 100);
    EXPECT_EQ(tokensOf(bea), 100);
    EXPECT_EQ(seatOf(ana), R"("NF")");
}

/// While the clock was an hour ahead, races were ridden that aren't due yet.
TEST_P(LeagueRaces, OpenAgainWhenTheClockIsSetBack) {
    // It is 13:01 now and early[0] starts at 13:10. Ana's race is ridden and closed, whereas Bea
    // merely holds a seat for 13:20.
    pass(3600);
    const QList<LeagueRace> early = startHost();
    const int ana = newUser("ana");
    join(early[0], ana);
    const int bea = newUser("bea");
    connect(early[2], bea);
    pass(early[0].TimeLeft);
    ask("InsertarClasificacion?" + runners(early[0]) +
        "&Clasificacion=1001-14400-5-30!1002-14403-0-22!1003-14404-0-20");
    ask("CerrarCarrera?" + runners(early[0]));
    // Back to 12:10. The race of 13:10 is already closed but lies ahead again, and Bea's seat
    // would seem to have more than an hour to run.
    pass(-3600);
    tidyRaces(service_->league());
    EXPECT_EQ(service_->league().tables.number("SELECT COUNT(*) FROM Seats"), 0)
        << "nobody holds one for an hour";
    std::set<int> minutes;
    // Both worlds start at the same minutes, so the set keeps one value for a pair.
    for (const LeagueRace& race : startHost()) minutes.insert(race.TimeLeft / 60);
    EXPECT_GE(minutes.size(), 12);
    // Without gaps, 12 starts span 10 * 11 = 110 minutes. If the race ridden early were left out
    // of the middle, the span would be ten minutes more than the count allows.
    EXPECT_EQ(*minutes.rbegin() - *minutes.begin(), 10 * (std::ssize(minutes) - 1)) << "every ten minutes";
    EXPECT_EQ(read("ObtenerPodio?Cod1=1001&Cod2=1002&Cod3=1003").list<Winner>("d")->size(), 3);
}

/// Its host rides a race when its own clock says so.
TEST_P(LeagueRaces, StayOneATimeWhateverTheHostsClockSays) {
    const QList<LeagueRace> races = startHost();
    const int ana = newUser("ana");
    join(races[0], ana);
    // Hides the pass method of the fixture within this case, which is why the clock is moved with
    // this->pass below.
    const QString pass = LeagueAnswer(seatOf(ana).toUtf8()).record<LeagueSeat>()->Pass;
    for (const int ahead : {300, 7200}) {  // s
        // Puts the service's clock 300 s, then two hours, before the start, while the host already
        // asks for the riders. With 540 s left, these are steps of +240 and -6660.
        this->pass(races[0].TimeLeft - ahead);
        read("GetCyclists?" + runners(races[0], "Codigo"));
        tidyRaces(service_->league());
        // Has the timetable filled up after the tidying. The race is still due by the service's
        // clock, and must not be entered a second time beside the one that runs.
        startHost();
        EXPECT_EQ(service_->league().tables.number(
                      "SELECT COUNT(*) FROM Races WHERE RaceCode = ? AND StageCode = ? AND Status < 2",
                      races[0].RaceCode, races[0].StageCode),
                  1)
            << ahead;
        const auto riders = read(QString("GetRaceRiders?RaceCode=%1&StageCode=%2&Port=%3&Pass=%4")
                                     .arg(races[0].RaceCode)
                                     .arg(races[0].StageCode)
                                     .arg(races[0].Port)
                                     .arg(pass))
                                .list<LeagueRider>("riders");
        EXPECT_TRUE(riders) << "who comes back gets his riders";
        EXPECT_EQ(LeagueAnswer(seatOf(ana).toUtf8()).record<LeagueSeat>()->TimeLeft, 0) << "it runs";
        // Undoes the step above, so the second round also begins from 12:01 and not from where the
        // first ended.
        this->pass(ahead - races[0].TimeLeft);
    }
}

/// Three hosts that began in the same second, the first of which falls silent and comes back.
TEST_P(LeagueRaces, HaveOneHostWhoeverWantsThem) {
    // The code of each host under its Pass. The three share a MachineName, so the Pass is what
    // tells them apart.
    std::map<QString, int> machines;
    const auto racesOf = [&](const QString& pass) {
        int& machine = machines[pass];
        // A new entry in the map is 0, which means the host hasn't started yet. Its code is then
        // kept through the reference, and later calls go straight to GenerateRaces.
        if (machine == 0) {
            const QString started = "StartMachine?MachineName=MA-12:1:0&Pass=" + pass;
            machine = read(started).record<RaceMachine>()->Code;
            EXPECT_EQ(read(started).record<RaceMachine>()->Code, machine) << "it may start again";
        }
        return read(QString("GenerateRaces?Code=%1&Port=%2&Pass=%3&Every=20")
                        .arg(machine)
                        .arg(7000 + machine)
                        .arg(pass))
            .list<LeagueRace>("races")
            .value_or(QList<LeagueRace>());
    };
    const LeagueRace race = racesOf("first").at(0);
    const int ana = newUser("ana");
    join(race, ana);
    // Asks after 0, 10 and so on up to 50 s of silence. The first host is not heard in the loop,
    // yet the others get no races.
    for (int silence = 0; silence < 60; silence += 10) {
        EXPECT_TRUE(racesOf("second").isEmpty() && racesOf("third").isEmpty()) << silence;
        pass(10);
    }
    // 61 s after the first host's last request its place is free. The second asks first and takes
    // over the 24 races; the third and the returning first get none.
    pass(1);
    EXPECT_EQ(racesOf("second").size(), 24);
    EXPECT_EQ(racesOf("third").size(), 0);
    EXPECT_EQ(racesOf("first").size(), 0);
    // Ana's seat has moved with the race: it now names the second host's port, 7000 and its code.
    EXPECT_EQ(LeagueAnswer(seatOf(ana).toUtf8()).record<LeagueSeat>()->Port, 7000 + machines["second"]);

    pass(race.TimeLeft);
    const auto by = [&](const char* host) { return "&ServerID=" + QString::number(machines[host]); };
    // Neither the old host nor a request without ServerID may touch the race. Had one of them
    // closed it, there would be no results and Ana would be back at 100, not at 75.
    EXPECT_EQ(ask("GetCyclists?" + runners(race, "Codigo") + by("first")), R"("NF")");
    EXPECT_EQ(ask("CerrarCarrera?" + runners(race) + by("first")), R"("NF")");
    EXPECT_EQ(ask("CerrarCarrera?" + runners(race)), R"("NF")") << "older hosts had none of these";
    EXPECT_EQ(tokensOf(ana), 75);
    EXPECT_TRUE(read("GetCyclists?" + runners(race, "Codigo") + by("second")).list<RunnersRider>("d"));
}

/// Players may lead a team of the same world.
TEST_P(LeagueRaces, HaveNoComputerTeamWithAPlayersNameOrLetters) {
    const LeagueRace race = startHost()[0];
    const LeagueWorld& world = service_->league().worlds.men;
    const int ana = newUser("ana");
    const QString name = world.team(3).Name, letters = world.team(7).Abb;
    // The name is sent in capitals and the letters come from another team, so two computer teams
    // clash with hers, and one of them differs from her in case alone.
    askAs(ana, QString("EditBasicData?userName=Anabel&teamName=%1&abb=%2").arg(name.toUpper(), letters));
    join(race, ana);
    const auto riders = read(QString("GetRaceRiders?RaceCode=%1&StageCode=%2&Port=%3&Pass=aB3dE6gH")
                                 .arg(race.RaceCode)
                                 .arg(race.StageCode)
                                 .arg(race.Port))
                            .list<LeagueRider>("riders");
    ASSERT_TRUE(riders);
    std::set<QString> names, abbreviations;
    for (const LeagueRider& rider : *riders) {
        // Lower case makes "ABC" and "Abc" one entry. 18 computer teams and hers give 19 names
        // only if none of them clash.
        names.insert(rider.TeamName.toLower());
        abbreviations.insert(rider.TeamAbb);
    }
    EXPECT_EQ(names.size(), 19);
    EXPECT_EQ(abbreviations.size(), 19);
    EXPECT_EQ(riders->first().TeamName, world.team(1).Name) << "the others keep theirs";
}

/// Both have no points, and who came first in the league was last in the race.
TEST_P(LeagueRaces, PartWhoIsLevelOnPoints) {
    const LeagueRace race = startHost()[0];
    const int ana = newUser("ana"), bea = newUser("bea");
    newUser("eva");
    join(race, ana);
    join(race, bea);
    // Riders can be fetched from the start on. Hers are at 144 to 151 and Bea's at 152 to 159,
    // after those of the computer.
    pass(race.TimeLeft);
    QStringList places;
    const auto riders = read("GetCyclists?" + runners(race, "Codigo")).list<RunnersRider>("d");
    ASSERT_TRUE(riders);
    for (const RunnersRider& rider : *riders) places.append(QString::number(rider.Codigo) + "-14400-0-0");
    // Brings the last eight to the front of the last sixteen. Times and points are the same for
    // everyone, so the order of the entries is what decides.
    std::rotate(places.begin() + 144, places.begin() + 152, places.end());  // Bea's before Ana's
    ask("InsertarClasificacion?" + runners(race) + "&Clasificacion=" + places.join('!'));
    QStringList ranked;
    const auto best = read("GetServerTop10").list<LeagueUser>("teams");
    ASSERT_TRUE(best);
    for (const LeagueUser& user : *best) ranked += user.UserName;
    // Eva has no points either, but has ridden nothing, and so comes after both.
    EXPECT_EQ(ranked, QStringList({"bea", "ana", "eva"}));
    EXPECT_EQ(ask(QString("PositionAndTotalUsers?UserCode=%1").arg(ana)), R"("2,3")");
}

TEST_P(LeagueRaces, GoOnWithTheTablesOfAnOlderLeague) {
    const int ana = newUser("ana");
    // Reaches the tables through the connections registered with Qt and takes away what the older
    // ones lacked. The index goes first, since one that uses a column can keep it from being
    // dropped.
    for (const QString& connection : QSqlDatabase::connectionNames()) {
        for (const char* sql : {"DROP INDEX UsersByRank", "ALTER TABLE Users DROP COLUMN LastPlace"})
            EXPECT_EQ(QSqlQuery(sql, QSqlDatabase::database(connection)).lastError().text(), "") << sql;
    }
    // Starting on such tables has to bring back what the ranking needs; the request below would
    // fail to list Ana otherwise.
    restart();
    EXPECT_EQ(read("GetServerTop10").list<LeagueUser>("teams")->value(0).UserCode, ana);
}
