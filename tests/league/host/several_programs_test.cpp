// Services and race hosts as whoever opens a league runs them: programs of their own, which are killed.

#include "host/race_link.h"
#include "league_certificate.h"
#include "league_file.h"
#include "log.h"
#include "patience.h"
#include "service/league_case.h"
#include "service_addresses.h"
#include "web.h"

#include <QProcess>

#include <pwd.h>
#include <sys/prctl.h>
#include <unistd.h>

namespace {

/// One of the league's programs. It ends with the test.
class Program {
public:
    Program(const QString& name, const QStringList& arguments, uid_t user = getuid()) {
        process_.setProcessChannelMode(QProcess::MergedChannels);
        // Runs in the child, between fork and exec. The user has to change first, because Linux
        // forgets the death signal when a process changes its user. With that signal the program
        // dies even if the test itself crashes and no destructor runs. If the user can't be
        // changed, the child ends rather than run with too many rights.
        process_.setChildProcessModifier([user] {
            if (user != getuid() && setuid(user) != 0) _exit(1);
            prctl(PR_SET_PDEATHSIG, SIGKILL);
        });
        process_.start(QString(PACKAGE_FOLDER) + "/../bin/" + name, arguments);
        process_.waitForStarted(-1);
    }
    ~Program() { kill(); }

    void kill() {
        process_.kill();
        process_.waitForFinished(-1);
    }
    bool hasEnded() const { return process_.state() == QProcess::NotRunning; }
    bool says(const QString& words) {
        // Reading takes the output away from the process, so it is collected. Words are found even
        // if they came earlier or in two pieces.
        said_ += QString::fromUtf8(process_.readAll());
        return said_.contains(words);
    }
    std::string said() {
        says("");
        return said_.toStdString();
    }

private:
    QProcess process_;
    QString said_;
};

// Only notes the welcome; a race itself isn't watched here.
struct Nobody : RaceListener {
    void InitializeFromServer() override { isWelcome = true; }
    void SpecialReceived(int, int) override {}
    void ClasReceived(const QByteArray&, const QByteArray&, int, int) override {}
    void KickMe(int) override {}
    void ConnectionChanged(bool) override {}

    bool isWelcome = false;
};

/// A minute of this league passes in a second.
class SeveralPrograms : public LeagueCase {
protected:
    void SetUp() override {
        if (GetParam() == Tables::postgres) postgres_ = std::make_unique<PostgresServer>();
        // Others may read the league's file, but not its keys.
        chmod(folder_.path().toLocal8Bit(), 0755);
        serviceProgram_ = startService();
        // The league's file is read only after the service says that it is open; before that it
        // may not be there yet.
        ASSERT_TRUE(eventually([&] { return serviceProgram_->says("open at"); })) << serviceProgram_->said();
        const LeagueFile file = LeagueFile::read(league());
        Web::trust(file.authority);
        mainPath_ = ServiceAddresses::servicePath(file.host.toUtf8());
    }

    QString league() const { return folder_.filePath("league.json"); }
    // The arguments are the same at each call: a second call while the first program runs competes
    // for the same tables, and one after its death opens the same league again. Port 0 lets the
    // system choose a free one.
    std::unique_ptr<Program> startService() {
        QStringList arguments = {"--port", "0",      "--folder", folder_.filePath("league"),
                                 "--file", league(), "--clock",  clock_};
        if (postgres_) arguments += {"--tables", "postgresql:///postgres"};
        return std::make_unique<Program>("league_service", arguments);
    }
    // Each name is a folder of its own, so two hosts share nothing but the league.
    std::unique_ptr<Program> startHost(const QString& name, uid_t user = getuid()) {
        return std::make_unique<Program>(
            "race_host", QStringList{league(), "--folder", folder_.filePath(name), "--clock", clock_}, user);
    }

    LeagueAnswer call(const QString& request) {
        const auto sent = web_.get(QUrl(mainPath_ + request));
        EXPECT_TRUE(eventually([&] { return sent->done; }));
        return LeagueAnswer(sent->body);
    }
    QList<LeagueRace> races() {
        // An answer that can't be read counts as no races, so a test that waits for an empty list
        // should also look at something else.
        return call("GetNextRaces?UserCode=0").list<LeagueRace>("races").value_or(QList<LeagueRace>());
    }
    LeagueSeat seat() {
        // 101 is the user registered in the test. Without a seat this gives an empty one, whose
        // Code is 0.
        return call("ObtainRegisteredRaceData?UserCode=101").record<LeagueSeat>().value_or(LeagueSeat());
    }

    // One text for all programs, fixed when the test begins: they count from the same moment,
    // sixty times as fast as the real clock, and so agree on the time.
    const QString clock_ = QDateTime::currentDateTime().toString(Qt::ISODate) + ",60";
    std::unique_ptr<Program> serviceProgram_;
    Web web_;
    QString mainPath_;
    LogCapture quiet_;
};
ON_BOTH_TABLES(SeveralPrograms);

}  // namespace

TEST_P(SeveralPrograms, HostNoRacesWithoutTheLeaguesKeys) {
    // Root reads any file whatever its mode, so as root the host is started as another user.
    // Otherwise the mode of the keys is taken away, which stops their owner too.
    const passwd* other = getuid() == 0 ? getpwnam("nobody") : nullptr;
    const QString keys = LeagueFile::read(league()).keys;
    if (!other) chmod(keys.toLocal8Bit(), 0);
    mkdir(folder_.filePath("races").toLocal8Bit(), 0777);
    // The mode given to mkdir is cut by the umask, 0777 to 0755 with 022, and the other user
    // couldn't write there. chmod isn't cut.
    chmod(folder_.filePath("races").toLocal8Bit(), 0777);
    const auto host = startHost("races", other ? other->pw_uid : getuid());
    // Waits for either outcome, so a host that wrongly opens races fails the test at once and not
    // after the whole patience.
    EXPECT_TRUE(eventually([&] { return host->hasEnded() || !races().isEmpty(); }));
    EXPECT_TRUE(host->hasEnded());
    EXPECT_TRUE(host->says(keys)) << "it tells what it needs: " << host->said();
    EXPECT_TRUE(races().isEmpty()) << "somebody would pay for one";
}

/// The other machine had a league of its own before, at the usual place.
TEST_P(SeveralPrograms, HostRacesWithTheKeysBesideTheLeaguesFile) {
    const QDir copies(folder_.filePath("copies"));
    copies.mkpath(".");
    LeagueFile file = LeagueFile::read(league());
    ASSERT_TRUE(QFile::copy(file.keys, copies.filePath("keys.pem")));
    // The file now names the keys of another league, which exist and can be read. The right ones
    // lie beside the file, and the host has to prefer those.
    file.keys = leagueCertificate(folder_.filePath("own"), {"localhost"}).keys;
    file.write(copies.filePath("league.json"));
    Program host("race_host", {copies.filePath("league.json"), "--clock", clock_});
    // With the wrong keys it would end; races show that the service has accepted it.
    EXPECT_TRUE(eventually([&] { return host.hasEnded() || !races().isEmpty(); }));
    EXPECT_FALSE(host.hasEnded()) << host.said();
}

TEST_P(SeveralPrograms, TakeOverTheRacesOfAHostThatIsGone) {
    // At sixty times the speed this is about 28 real seconds.
    constexpr int enoughTime = 1700;  // s until the start: two hosts go before it
    auto first = startHost("first");
    // The second host starts only when there are races, so those are held by the first.
    ASSERT_TRUE(eventually([&] { return !races().isEmpty(); })) << first->said();
    const auto second = startHost("second");
    ASSERT_TRUE(eventually([&] { return second->says("Server Started"); })) << second->said();

    ASSERT_TRUE(
        call("RegisterTeam?Mail=a&Pass=a&type=1&userName=Ana&teamName=Team&abb=ANA").record<LeagueUser>());
    const QList<LeagueRace> open = races();
    const auto race = std::ranges::find_if(open, [](auto& it) { return it.TimeLeft > enoughTime; });
    ASSERT_NE(race, open.end());
    ASSERT_TRUE(
        call(QString("ConnectPlayer?PlayerCode=101&Clan=-1&Code=%1").arg(race->Code)).record<LeagueRace>());
    ASSERT_TRUE(call(ridersFor(*race, 101)).is("REG"));
    const LeagueSeat paid = seat();

    first->kill();
    // The new port tells that the race has moved. Its code must stay the same, as she has paid for
    // this one.
    ASSERT_TRUE(eventually([&] { return seat().Port != paid.Port; })) << second->said();
    EXPECT_EQ(seat().Code, paid.Code);
    Nobody ana;
    RaceLink link(seat(), ana);
    EXPECT_TRUE(eventually([&] { return ana.isWelcome; })) << second->said();

    // Now no host is left to take the race. It must vanish from the list, and the 100 shows that
    // her tokens have come back.
    second->kill();
    EXPECT_TRUE(eventually([&] { return races().isEmpty(); })) << "nobody can ride there";
    EXPECT_TRUE(eventually([&] { return call("GetTokens?UserCode=101").is("100"); }));
    EXPECT_EQ(seat().Code, 0) << "she can join another one";
}

TEST_P(SeveralPrograms, HaveOneServiceOnTheSameTables) {
    // Runs beside the fixture's service, which holds the tables; it has to end and say why.
    const auto other = startService();
    ASSERT_TRUE(eventually([&] { return other->hasEnded() || other->says("open at"); }));
    EXPECT_TRUE(other->hasEnded() && other->says("Another league service")) << other->said();
    for (int times = 0; times < 3; ++times) {
        // Waits until the process is gone, so the new service doesn't meet a living one. It is
        // killed without a chance to tidy up, so whatever marks the tables as taken must not
        // outlast it, three times in a row.
        serviceProgram_->kill();
        serviceProgram_ = startService();
        EXPECT_TRUE(
            eventually([&] { return serviceProgram_->hasEnded() || serviceProgram_->says("open at"); }));
        EXPECT_FALSE(serviceProgram_->hasEnded()) << serviceProgram_->said();
    }
}

/// Players would look for it where its operator has opened the way.
TEST_P(SeveralPrograms, OpenNoLeagueAtAnotherPortThanTheOneTold) {
    // 99999 is beyond the highest port, 65535, and the other isn't a number. Neither may lead to a
    // port chosen by the system, as 0 would.
    for (const QString port : {"99999", "https"}) {
        // Has its own folder and file, so that it can't end merely because the fixture's league is
        // open.
        Program wrong("league_service", {"--port", port, "--folder", folder_.filePath("other"), "--file",
                                         folder_.filePath("other.json")});
        ASSERT_TRUE(eventually([&] { return wrong.hasEnded() || wrong.says("open at"); }));
        EXPECT_TRUE(wrong.hasEnded() && wrong.says(port)) << wrong.said();
    }
}
