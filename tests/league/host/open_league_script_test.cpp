// The script that keeps the league open, with its real programs

#include "league_file.h"
#include "own_port.h"
#include "patience.h"
#include "web.h"

#include <QProcess>
#include <QSslSocket>
#include <QTemporaryDir>

#include <gtest/gtest.h>

#include <csignal>

namespace {

// Members go in reverse order, so the script's process is destroyed before the folder it works in.
class OpenLeagueScript : public testing::Test {
protected:
    OpenLeagueScript() {
        script_.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        script_.start("scripts/keep_league_open.sh",
                      {QString(PACKAGE_FOLDER) + "/../bin", "--port", QString::number(port_.number()),
                       "--folder", folder_.filePath("league"), "--file", folder_.filePath("league.json")});
    }
    ~OpenLeagueScript() override {
        script_.terminate();
        // Waits without limit: the folder may only go once the script has stopped using it.
        script_.waitForFinished(-1);
    }
    /// The program's number; 0 while it doesn't run.
    int idOf(const QString& program) const {
        // Asks for the script's direct children. A line such as " 4711 /x/bin/race_host ..." is
        // trimmed and cut at the first space, which gives 4711.
        QProcess ps;
        ps.start("ps", {"--ppid", QString::number(script_.processId()), "-o", "pid=,args="});
        ps.waitForFinished(-1);
        for (const QString& line : QString::fromUtf8(ps.readAll()).split('\n')) {
            if (line.contains("/bin/" + program)) return line.trimmed().section(' ', 0, 0).toInt();
        }
        return 0;
    }
    static bool answersAt(int port) {
        QSslSocket caller;
        caller.setPeerVerifyMode(QSslSocket::VerifyNone);
        caller.connectToHostEncrypted("localhost", static_cast<quint16>(port));
        // An empty port file reads as 0, which counts as no answer.
        return port > 0 && caller.waitForEncrypted(1000);
    }
    bool isOpen() const {
        // The port is read from the file at each call, as a host that has started again may listen
        // elsewhere.
        QFile races(folder_.filePath("league-races.port"));
        return races.open(QIODevice::ReadOnly) && answersAt(races.readAll().toInt()) &&
               answersAt(port_.number());
    }

    const OwnPort port_;
    QTemporaryDir folder_;
    QProcess script_;
};

}  // namespace

TEST_F(OpenLeagueScript, StartsAgainWhateverEndsAtAnyMoment) {
    ASSERT_TRUE(eventually([&] { return isOpen(); }));
    // With 0 both die almost together; the longer pauses let the script react to the first death
    // before the second comes.
    for (const int pause : {0, 300, 700}) {  // ms between the two
        const int service = idOf("league_service");
        const int host = idOf("race_host");
        ASSERT_TRUE(service > 0 && host > 0);
        kill(host, SIGKILL);
        rest(pause);
        kill(service, SIGKILL);
        EXPECT_TRUE(eventually([&] {
            // An id of 0 also differs from the old one, so isOpen() has to confirm that both are
            // back.
            return idOf("league_service") != service && idOf("race_host") != host && isOpen();
        })) << pause;
    }
    const int service = idOf("league_service");
    const int host = idOf("race_host");
    script_.terminate();
    script_.waitForFinished(-1);
    // Signal 0 is not delivered; the call just fails once no such process exists.
    EXPECT_TRUE(eventually([&] { return kill(service, 0) != 0 && kill(host, 0) != 0; }))
        << "both end with it";
}
