/*
 * Feeds damaged worlds and messages to both ends of sharing: the game that downloads a world and
 * the league service that receives one. Each seed makes one world, which goes through download()
 * and then upload(). Both wait with waitFor(), which runs the game's frames and measures the
 * processor's time. A world may be taken or refused, but a taken one must open, a refused one must
 * leave the player's own untouched, and nothing may hang. The player's world in slot 4 is shared
 * by all seeds.
 */
#include "editor_case.h"

#include "hostile_files.h"
#include "league_answer.h"
#include "league_service.h"
#include "open_database.h"
#include "preferences.h"
#include "processor_timer.h"
#include "quick_folder.h"
#include "saved_careers.h"
#include "stand_in_service.h"

#include <QJsonDocument>
#include <QTest>
#include <QThread>

#include <random>

namespace {

constexpr int longestHang = 2000;  // ms of the processor's time

/// Every third text gets some wrong bytes.
QByteArray hurt(QByteArray text, int seed) {
    // The generator depends on the seed alone, so a failing seed can be repeated exactly.
    std::mt19937 chance(seed);
    if (seed % 3) return text;
    for (int i = 0; i < 5; ++i) text[static_cast<int>(chance() % text.size())] = static_cast<char>(chance());
    // About half of the damaged texts are also cut, to a length from 0 up to one byte less than
    // before. The text must not be empty, since its size is the divisor.
    return chance() % 2 ? text : text.left(static_cast<int>(chance() % text.size()));
}

/// A service that means harm, and one that is meant harm to.
class HostileWorlds : public testing::Test {
protected:
    HostileWorlds() {
        player.engine.preferences().set("AddressHost", stranger.host());
        stranger.answers["/ConnPNX.txt"] = {stranger.host().toUtf8()};
        player.begin(4);
        player.save();
    }
    QByteArray hostileWorld(int seed) const {
        saves.copyTo(folder.filePath("small"));
        makeHostile(folder.filePath("small/Custom3.DB"), seed);
        // Idle connections are let go before the bytes are read, so that none of them still has
        // the file open.
        OpenDatabase::closeIdle();
        return bytesOf(folder.filePath("small/Custom3.DB"));
    }
    // A single frame may take 500 ms and the whole wait 2000 ms. The loop gives up only at 20000
    // ms, so that a slow case is reported as slow and a stuck one still ends.
    void waitFor(const std::function<bool()>& isDone) {
        const ProcessorTimer time;
        while (!isDone() && time.elapsed() < 10 * longestHang) {
            const ProcessorTimer frame;
            QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
            player.engine.runFrame();
            EXPECT_LT(frame.elapsed(), longestHang / 4) << "the game stood still";
            QThread::msleep(1);  // what others work on meanwhile takes none of the game's time
        }
        EXPECT_TRUE(isDone());
        EXPECT_LT(time.elapsed(), longestHang);
    }

    void download(int seed, const QByteArray& world) {
        const QString path = "/PNX/PNX-Online/Main.svc/";
        const SharedWorld entry{.ID = 7, .BDName = "Hills", .DBDescripcion = "Many hills", .Creador = "Eva"};
        stranger.answers[path + "DBforDownload21"] = {
            hurt(LeagueAnswer::list("Bases", {AnswerRecord::of(entry)}), seed)};
        // Seeds divisible by 7 send the world with status 500. Seed 7 has an intact list but a
        // failing file, seed 21 a damaged list as well.
        stranger.answers[path + "GetFileInBiteArray21"] = {world, seed % 7 ? 200 : 500};
        const QByteArray old = bytesOf(player.file("Custom4.DB"));
        const QString row = player.world(4).Description;

        DBSystemControl& sharing = player.sharing();
        player.editor->SelectDBType(4);
        sharing.OpenDataBaseSelector();
        waitFor([&] { return sharing.listState != DBSystemControl::Loading; });
        // The damaged list may offer no world at all, and then there is nothing to download.
        if (sharing.world().id == 0) return;
        sharing.DownloadDB(sharing.world().id);
        player.editor->agree();
        // Either outcome ends the wait. Success isn't demanded for a seed, only that the game
        // comes to a decision.
        waitFor([&] { return sharing.createdPanel()->isOpen() || player.editor->failurePanel()->isOpen(); });
        if (sharing.createdPanel()->isOpen()) {
            ++taken;
            player.edit(4);
            EXPECT_EQ(player.window(), EditorControl::TeamsWindow) << "what was taken can be opened";
        } else {
            EXPECT_EQ(bytesOf(player.file("Custom4.DB")), old);
            EXPECT_EQ(player.world(4).Description, row);
        }
        // A new editor clears away the open panels before the next seed.
        player.open();
    }

    void upload(int seed, const QByteArray& world) {
        const QJsonObject body{{"DBName", "Hills"},
                               {"DBDescription", "Many hills"},
                               {"Owner", "Eva"},
                               {"UserID", QString::number(seed % 5)},
                               {"DBID", QString::number(seed % 4)},
                               {"file", QString::fromLatin1(world.toBase64())}};
        bool isAnswered = false;
        league.answer({.isPost = true,
                       .target = "/PNX/PNX-Online/Main.svc/UD?data=",
                       .body = hurt(QJsonDocument(body).toJson(QJsonDocument::Compact), seed)},
                      [&](const HttpAnswer&) { isAnswered = true; });
        // The kind of answer doesn't matter, only that one comes. The wait also keeps isAnswered
        // alive while the service may still set it.
        waitFor([&] { return isAnswered; });
        EXPECT_LE(league.league().tables.number("SELECT COUNT(*) FROM Databases"), 1);
    }

    LogCapture log;
    // Stands before the service and the player because both are given its path; being destroyed in
    // reverse order, they are gone before the folder is.
    QTemporaryDir folder{quickFolder()};
    SavedCareers saves;
    StandInService stranger;
    LeagueService league{{.folder = folder.path(), .worlds = PACKAGE_FOLDER, .port = 0}};
    EditorPlayer player{folder.path()};
    int taken = 0;
};

/// Others, or more of them: DOSSARD_HOSTILE_WORLDS=1-1000 build/bin/test_editor
/// --gtest_filter='HostileWorlds.*'
TEST_F(HostileWorlds, ChangeNothingAndHoldNobodyUp) {
    // Both ends are included. A value without a dash gives 0 as the last seed, so no world is
    // tried and the check for taken worlds fails.
    const QString wanted = qEnvironmentVariable("DOSSARD_HOSTILE_WORLDS", "1-25");
    const int last = wanted.section('-', 1).toInt();
    int tried = 0;
    for (int seed = wanted.section('-', 0, 0).toInt(); seed <= last; ++seed, ++tried) {
        SCOPED_TRACE("world " + std::to_string(seed));
        const QByteArray world = hostileWorld(seed);
        download(seed, world);
        upload(seed, world);
    }
    // At least one world must be taken and at least one not, otherwise the damage was too heavy or
    // too light to test both paths. A range therefore needs two seeds or more.
    EXPECT_GT(taken, 0) << "harmless damage doesn't matter";
    EXPECT_LT(taken, tried);
    RecordProperty("taken", taken);
}

}  // namespace
