// Races on their host, with the league's real service but without a network.

#include "league_races.h"
#include "log.h"
#include "online_race.h"
#include "service/busy_tables.h"
#include "service/league_case.h"
#include "stage_type.h"

namespace {

// Drives an OnlineRace by hand, second by second. Its requests go straight to the service in the
// same thread, and the counters below decide which of them get lost. No event loop is needed, so
// thousands of seconds pass quickly.
class RiddenRaces : public LeagueCase {
protected:
    void SetUp() override {
        LeagueCase::SetUp();
        user_ = newUser("u1");
        // Which stage comes first depends on the zone, and a time trial has no orders.
        const QList<LeagueRace> races = startHost();
        race_ = *std::ranges::find_if(races, [](const LeagueRace& race) {
            return race.Extra == 1 &&
                   StageType::of(race.StageProfiles, race.StageCode) != StageType::timeTrial;
        });
        // The riders are known only after he has joined, so they are read after it.
        join(race_, user_);
        for (const LeagueRider& rider : ridersOf(service_->league(), hosted())) {
            if (rider.TeamCode == user_) own_.append(rider.RiderCode);
        }
    }
    // Read anew at each call, so it shows what the service holds and not what the race believes.
    HostedRace hosted() { return findHostedRace(service_->league(), race_.Code); }
    QString result() {
        return service_->league()
            .tables.rows("SELECT Clasificacion FROM Races WHERE Code = ?", race_.Code)[0]
            .text(0);
    }
    QString file() const { return folder_.filePath(QString("%1.race").arg(race_.Code)); }

    // The functions look at the members when they are called. A test can therefore change the
    // clock or lose requests while the race is already under way. The fixture has to outlive the
    // race.
    RaceSurroundings surroundings() {
        return {.mainPath = "",
                .folder = folder_.path(),
                .now = [this] { return now_ / 1000 + ahead_; },
                .closesAfter = raceClosesAfter(service_->league().clock),
                .fetch =
                    [this](const QString& address) {
                        const auto request = std::make_shared<WebRequest>();
                        // The answer is there on return, so a race never sees a request that is
                        // still open.
                        request->done = true;
                        // Lost on the way out: the service does nothing and asked_ doesn't list
                        // it.
                        if (lost_ > 0) {
                            --lost_;
                            request->error = "lost";
                        } else {
                            const HttpAnswer answer = send(address);
                            request->body = answer.body;
                            if (answer.status != 200) request->error = QString::number(answer.status);
                            asked_.append(address.section('?', 0, 0));
                        }
                        // Lost on the way back: the service has done its work and asked_ lists it,
                        // but the race learns only of an error. It can't tell this from the case
                        // above.
                        if (deaf_ > 0) {
                            --deaf_;
                            request->error = "lost";
                        }
                        return request;
                    },
                .dismiss = [](Player&) {}};
    }
    void run(OnlineRace& race, int seconds) {
        // The league's clock goes first, then the race has its second and publishes it. A closed
        // race ends the loop early, so a large number of seconds means "until it is closed".
        for (; seconds > 0 && !race.isClosed(); --seconds) {
            pass(1);
            race.second();
            race.publish();
        }
    }
    /// Until the service has the result
    QString resultOf(OnlineRace& race) {
        // Ends after 5000 seconds at the latest and then gives an empty text, which the tests take
        // as a failure.
        for (int i = 0; i < 5000 && result().isEmpty(); ++i) run(race, 1);
        return result();
    }
    /// To the start and so many seconds on.
    void runFromStart(OnlineRace& race, int seconds) {
        // One second early, so the first second that is run reaches the start.
        now_ = hosted().start * 1000 - 1000;
        run(race, seconds);
    }

    LogCapture quiet_;
    int user_ = 0;
    QList<int> own_;  // his riders
    LeagueRace race_;
    int ahead_ = 0;  // s, the host's clock
    int lost_ = 0;   // so many of the next requests don't reach the service
    int deaf_ = 0;   // so many of its next answers don't come back
    QStringList asked_;
};

TEST_P(RiddenRaces, GoOnWhereTheyWereWhenTheirHostIsKilled) {
    auto race = std::make_unique<OnlineRace>(race_, surroundings());
    runFromStart(*race, 100);
    // Two orders at different times, so that the journal has something that changes the race.
    // Without them a restart that forgot the orders could still give the same result.
    race->PreparePull(user_, own_[0], 90);
    run(*race, 100);
    race->PrepareAttack(user_, own_[1]);
    run(*race, 100);
    const QString atThatMoment = folder_.filePath("kept");
    // The race goes on writing its own file and removes it in the end; the copy keeps the state
    // after 300 seconds.
    ASSERT_TRUE(QFile::copy(file(), atThatMoment));
    const QString first = resultOf(*race);
    ASSERT_FALSE(first.isEmpty());

    // The same again from the file
    service_->league().tables.run("UPDATE Races SET Clasificacion = '', Status = ? WHERE Code = ?",
                                  int{riddenRace}, race_.Code);
    const auto kept = RaceFile::read(atThatMoment);
    ASSERT_TRUE(kept);
    EXPECT_EQ(kept->users, QString::number(user_));
    EXPECT_GE(kept->journal.size(), 2);
    race = std::make_unique<OnlineRace>(*kept, surroundings());
    // Equal only if the seed and the orders come back from the file and each order counts at its
    // old second.
    EXPECT_EQ(resultOf(*race), first);
    run(*race, 10'000);
    EXPECT_TRUE(race->isClosed());
    EXPECT_FALSE(QFile::exists(file())) << "nothing is left to be kept";
}

TEST_P(RiddenRaces, PostTheirResultUntilTheServiceHasTakenIt) {
    OnlineRace race(race_, surroundings());
    runFromStart(race, 30);
    asked_.clear();
    lost_ = 20;
    // Twenty requests vanish before the service hears of them. The list shows what arrived: each
    // step once and in this order, as a step is asked for only after the one before it was
    // answered.
    run(race, 10'000);
    EXPECT_EQ(asked_, QStringList({"InsertarClasificacion", "CalculoMejoras", "BloqueoCiclistasCarrera",
                                   "CerrarCarrera", "CalculoHitos", "MeteMorralla", "CerrarCarreraTotal"}));
    EXPECT_FALSE(result().isEmpty());
}

TEST_P(RiddenRaces, CountOnceWhateverFailsWhenTheirResultIsPosted) {
    OnlineRace race(race_, surroundings());
    runFromStart(race, 30);
    asked_.clear();
    {
        // The tables are busy only within this block; its end frees them.
        const BusyTables busy(folder_);
        // Two requests are enough to see that the same step is repeated and the next one isn't
        // tried before it has worked.
        for (int second = 0; second < 5000 && asked_.size() < 2; ++second) run(race, 1);
        EXPECT_EQ(asked_, QStringList({"InsertarClasificacion", "InsertarClasificacion"}))
            << "what the service couldn't store is sent again";
    }
    EXPECT_EQ(result(), "");
    // Now the service stores what it gets but three of its answers are lost, so steps it has
    // already done come again. The user must still have one race and not several.
    deaf_ = 3;
    run(race, 10'000);
    EXPECT_TRUE(race.isClosed());
    EXPECT_FALSE(result().isEmpty());
    const LeagueUser user =
        *read("otherUserBasicData?userCode=" + QString::number(user_)).record<LeagueUser>();
    EXPECT_EQ(user.Races, 1);
}

TEST_P(RiddenRaces, AreCancelledIfTheyCantBeRidden) {
    // Joining has cost him 25 of his 100 tokens.
    EXPECT_EQ(tokensOf(user_), 75);
    OnlineRace race(race_, surroundings());
    // The first five requests fail, so the race can't get what it needs to be ridden.
    lost_ = 5;
    runFromStart(race, 200);
    EXPECT_TRUE(race.isClosed());
    EXPECT_EQ(hosted().state, closedRace);
    EXPECT_EQ(tokensOf(user_), 100) << "he gets back what he has paid";
}

TEST_P(RiddenRaces, StartLateIfTheirHostWasAway) {
    const struct {
        int late;  // s
        bool isRidden;
    } cases[] = {{600, true}, {5000, false}};
    // Both cases use the same race: ten minutes late it is still ridden, 5000 seconds late it
    // isn't any more.
    for (const auto& [late, isRidden] : cases) {
        now_ = (hosted().start + late) * 1000;
        // The host asks again after the clock was moved, so the race it is told of fits the new
        // time.
        const QList<LeagueRace> told = startHost();
        const auto known = std::ranges::find(told, race_.Code, &LeagueRace::Code);
        ASSERT_NE(known, told.end()) << late;
        ahead_ = 9 * 3600;  // it may also live in another zone than the service
        OnlineRace race(*known, surroundings());
        run(race, 30);
        EXPECT_EQ(hosted().state == riddenRace, isRidden) << late;
    }
}

// The service counts. A host's clock may be wrong, or be set while it waits.
TEST_P(RiddenRaces, StartOnTimeWhateverTheirHostsClockSays) {
    // The host's clock is wrong by the first number when the race is made and by the second after
    // 1000 seconds. The pairs cover a steady error, one that appears, one that vanishes, and a
    // jump from nine hours ahead to one hour behind.
    const struct {
        int ahead, later;  // s
    } cases[] = {{0, 0}, {480, 480}, {-480, -480}, {0, 480}, {480, 0}, {32'400, -3600}};
    for (const auto& [ahead, later] : cases) {
        now_ = hosted().start * 1000 - 3'600'000;
        ahead_ = ahead;
        // Fits now_, which was set to 3600 seconds before the start.
        race_.TimeLeft = 3600;
        OnlineRace race(race_, surroundings());
        // Made anew in each case, so that it doesn't hold the words of the case before.
        const LogCapture said;
        run(race, 1000);
        ahead_ = later;
        race.setTimeLeft(2600);
        // 1000 and 2599 seconds make 3599, one short of the start; the single second after it has
        // to bring the preparation.
        run(race, 2599);
        EXPECT_FALSE(said.contains("Prepare race")) << ahead << later;
        run(race, 1);
        EXPECT_TRUE(said.contains("Prepare race")) << ahead << later;
    }
}

TEST_P(RiddenRaces, KeepWhatIsWholeOfADamagedFile) {
    QFile file(folder_.filePath("x.race"));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    // The race comes first, then a line with the seed 5 and the users, then the journal. A number
    // alone, here 12, is the second that was reached. The last line has no line end: it was cut
    // off while being written, so neither its order nor its 13 may count.
    file.write("{\"Code\":7,\"RaceCode\":45}\n1777895400 5 101-102\n3 order 0 101 1001 0\n12\n13 order 0 10");
    file.close();
    const auto race = RaceFile::read(file.fileName());
    ASSERT_TRUE(race);
    EXPECT_EQ(race->race.RaceCode, 45);
    EXPECT_EQ(race->seed, 5U);
    EXPECT_EQ(race->journal, QStringList("3 order 0 101 1001 0"));
    EXPECT_EQ(race->seconds, 12);
    // Opening it for writing again empties it, and a file without even a race can't be read as
    // one.
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.close();
    EXPECT_FALSE(RaceFile::read(file.fileName()));
}

INSTANTIATE_TEST_SUITE_P(On, RiddenRaces, testing::Values(Tables::sqlite), leagueTables);

}  // namespace
