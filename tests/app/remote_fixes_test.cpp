/*
 * Drives SuperPatcher from a typed code to the repaired career, against a local service whose
 * answers the tests choose. The fixture puts a small career on disk, opens the panel, and send()
 * then queues an answer, submits a code and moves the engine on by a second. After that a test
 * reads the result on the patcher, the career's name and clock, the copies beside the save and the
 * calls that reached the scene. An address file names the host of the patches, so either of the
 * two hosts can be made to fail separately.
 */
#include "engine.h"
#include "finger.h"
#include "localization_manager.h"
#include "preferences.h"
#include "reapunteitor.h"
#include "repairable_scene.h"
#include "small_world.h"
#include "sqlite_control.h"
#include "stand_in_service.h"
#include "super_patcher.h"

#include <QDir>

#include <gtest/gtest.h>

namespace {

using Certificate = StandInService::Certificate;

const QString patchPath = "/PNX/PNX-Online/Main.svc/GetPatch";

// Counts or notes what the patcher asks of the scene instead of doing it. `cover` is null unless a
// test lends a panel, and career 1 is the row that SetUp() changes and day() reads.
struct Scene : RepairableScene {
    Panel* cover = nullptr;
    int reloads = 0;
    int seasonStep = 0;

    int gameID() const override { return 1; }
    Panel* transitionPanel() override { return cover; }
    void ReloadThisSameStatus() override { ++reloads; }
    void RemoteRecoverActualizacionesTemporada(int step) override { seasonStep = step; }
};

/// A career on day 40, phase 3, whose player has opened the panel. `service` can send a patch.
class RemoteFixes : public testing::Test {
protected:
    void SetUp() override {
        // Day 40 and phase 3 are the values that expectUntouched() looks for, so both places have
        // to change together.
        Connection(world.catalogue).run("UPDATE GameData SET Day = 40, Status = 3 WHERE Code = 1");
        auto* database = engine.create<SQLiteControl>();
        database->paths[0] = world.db;
        begin(service.host(), service.host());
    }

    /// The file on `addressHost` says that the patches are on `serviceHost`.
    void begin(const QString& addressHost, const QString& serviceHost) {
        // A later call makes another patcher and points `patcher` to it, so a test can begin again
        // with other hosts and read the results of the newest one.
        service.answers["/ConnPNX.txt"] = {serviceHost.toUtf8() + "\n"};
        engine.preferences().set("AddressHost", addressHost);
        patcher = engine.create<SuperPatcher>([this](SuperPatcher& made) { made.manager = &scene; });
        patcher->OpenFixPanel();
        engine.advance(1);
    }

    // When this returns, the simulated second is over and the result can be read. A test that
    // needs the state while the request is under way has to call SendCode() itself.
    void send(const QByteArray& answer, const QString& code = "fix-7") {
        service.answers[patchPath] = {answer};
        patcher->userCode.set(code);
        patcher->SendCode();
        engine.advance(1);
    }
    // The body is JSON packed into a JSON string, hence the escaped quotes. `sql` goes in
    // unchanged, so the scripts write a single quote as u0027: u0027Anau0027 arrives in the
    // database as 'Ana'.
    static QByteArray patch(const QByteArray& sql, const QByteArray& additional = "NO", int value = 0) {
        return R"("{\"Code\":7,\"UserCode\":\"FIX-7\",\"FixSQL\":\")" + sql + R"(\",\"Additional\":\")" +
               additional + R"(\",\"AdditionalValue\":)" + QByteArray::number(value) + R"(,\"New\":1}")";
    }

    QString manager() const { return world.text("SELECT Name FROM UserData"); }
    std::array<int, 3> day() const {
        return engine.find<SQLiteControl>(SQLiteControl::objectName)->GetDay(1);
    }
    QStringList copies() const {
        return QDir(world.folder).entryList({"Slot1.DB.before-fix-*"}, QDir::Files);
    }

    // Copies are left out here, because a script that fails may still have caused one. Tests that
    // expect none check copies() themselves.
    void expectUntouched() const {
        EXPECT_EQ(manager(), "Eva");
        EXPECT_EQ(day(), (std::array{40, 3, 1}));
        EXPECT_EQ(scene.reloads, 0);
        EXPECT_EQ(scene.seasonStep, 0);
    }

    LogCapture log;
    SmallWorld world;
    // Declared after `world` because it takes that folder, and therefore also destroyed before it.
    Engine engine{world.folder, PACKAGE_FOLDER};
    StandInService service;
    Scene scene;
    SuperPatcher* patcher = nullptr;
};

TEST_F(RemoteFixes, ScriptIsAppliedAndTheSceneLoadsAgainAtOk) {
    send(patch("UPDATE UserData SET Name = u0027Anau0027"), "a&b=ñ");
    EXPECT_EQ(manager(), "Ana");
    // Once decoded, the code reads in upper case, the ñ included.
    EXPECT_EQ(QUrl::fromPercentEncoding(service.asked.last().query(QUrl::FullyEncoded).toUtf8()),
              "UserCode=A&B=Ñ");
    // Unescaped, the & would begin another parameter and the service would see the code A alone.
    EXPECT_TRUE(service.asked.last().query(QUrl::FullyEncoded).contains("A%26B%3D"));
    EXPECT_EQ(patcher->MyPatch.Code, 7);
    EXPECT_EQ(patcher->fixResult, SuperPatcher::Fixed);
    EXPECT_FALSE(patcher->closeProgressBar);
    EXPECT_TRUE(patcher->OkFixButton);
    // An assertion that ends the test, since the next check opens the first copy in the list.
    ASSERT_EQ(copies().size(), 1);
    EXPECT_EQ(Connection("URI=file:" + world.folder + '/' + copies()[0])
                  .value("SELECT Name FROM UserData")
                  .toText(),
              "Eva")
        << "the copy is the save as it was";

    // With a transition panel the reload is delayed: closing the result opens the cover at once
    // while the count is still 0, and 0.4 seconds later the count is 1.
    Panel cover(*patcher);
    scene.cover = &cover;
    patcher->CloseBugResolution();
    EXPECT_TRUE(cover.isOpen());
    EXPECT_EQ(scene.reloads, 0);
    engine.advance(0.4);
    EXPECT_EQ(scene.reloads, 1);
}

TEST_F(RemoteFixes, ScriptThatFailsKeepsWhatItDidAndTheCopyHoldsTheRest) {
    // The second statement names a table that doesn't exist. The first one stays in force, as
    // nothing is rolled back, and the third isn't reached: had the DELETE run, there would be no
    // name left to read.
    send(patch("UPDATE UserData SET Name = u0027Anau0027; UPDATE Nowhere SET A = 1; DELETE FROM UserData"));
    EXPECT_EQ(patcher->fixResult, SuperPatcher::Failed);
    EXPECT_EQ(manager(), "Ana");
    EXPECT_EQ(copies().size(), 1);

    // After a failure this closes the panel and leaves the scene alone, whereas a repaired career
    // is loaded again.
    patcher->CloseBugResolution();
    EXPECT_FALSE(patcher->fixPanel.isOpen());
    EXPECT_EQ(scene.reloads, 0);
}

/// The game would stand still, or the player would believe that his career is repaired.
TEST_F(RemoteFixes, ScriptThatDoesNotEndOrIsNotStoredFails) {
    // The first query counts upwards without a limit, the second wants a value of 900,000,000
    // bytes, and the third opens a transaction that it doesn't commit. The last is the subtle one:
    // its UPDATE succeeds, yet the name would be lost with the connection, so it has to count as
    // failed.
    for (const QString sql :
         {"WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n) SELECT max(i) FROM n",
          "UPDATE UserData SET Name = zeroblob(900000000)",
          "BEGIN; UPDATE UserData SET Name = u0027Anau0027"}) {
        send(patch(sql.toUtf8()));
        EXPECT_EQ(patcher->fixResult, SuperPatcher::Failed) << qPrintable(sql);
    }
    expectUntouched();
}

TEST_F(RemoteFixes, AnswerWithoutEndIsNone) {
    // The padding is an SQL comment, so the script itself would be valid; it is the two million
    // bytes that make the answer unacceptable. The state stays Waiting, not Failed, and no copy is
    // made because no script was run.
    send(patch("SELECT 1; --" + QByteArray(2'000'000, 'x')));
    EXPECT_EQ(patcher->fixResult, SuperPatcher::Waiting);
    EXPECT_TRUE(copies().isEmpty());
}

TEST_F(RemoteFixes, ScriptReachesNoOtherFile) {
    const QString other = world.folder + "/other.DB";
    // Both statements would create the file at %1, one as an attached database and one as a
    // compacted copy. The test therefore checks the disk as well as the result.
    for (const QString sql :
         {"ATTACH u0027%1u0027 AS other; CREATE TABLE other.A (B)", "VACUUM INTO u0027%1u0027"}) {
        send(patch(sql.arg(other).toUtf8()));
        EXPECT_EQ(patcher->fixResult, SuperPatcher::Failed) << qPrintable(sql);
        EXPECT_FALSE(QFile::exists(other)) << qPrintable(sql);
    }
    expectUntouched();
}

TEST_F(RemoteFixes, PatchWithoutAScriptIsNone) {
    // Unlike an unreadable answer, this one is a complete patch with nothing in it to do. The
    // player gets a definite NoPatch and an OK button.
    send(patch({}));
    EXPECT_EQ(patcher->fixResult, SuperPatcher::NoPatch);
    EXPECT_TRUE(patcher->OkFixButton);
    EXPECT_TRUE(copies().isEmpty());
    expectUntouched();
}

TEST_F(RemoteFixes, AnswerThatIsNoPatchChangesNothing) {
    // None of these can be read as a patch; the last breaks off in the middle of its fields. The
    // progress bar has to go away all the same, and no OK button may appear, because there is no
    // result to confirm.
    for (const QByteArray answer :
         {"", "\"\"", "\"NU\"", "<html></html>", R"("{\"Additional\":\"NO\",\"FixSQL\")"}) {
        send(answer);
        EXPECT_EQ(patcher->fixResult, SuperPatcher::Waiting) << answer.data();
        EXPECT_FALSE(patcher->closeProgressBar) << answer.data();
        EXPECT_FALSE(patcher->OkFixButton) << answer.data();
    }
    expectUntouched();
}

TEST_F(RemoteFixes, ServiceThatCannotBeReachedOrTrustedChangesNothing) {
    StandInService stranger(Certificate::strange);
    const QString nobody = "localhost:1";
    // The two hosts fail in turn: first the one with the address file, then the one that the file
    // names. The third column is what the error log must mention.
    const struct {
        QString addressHost;
        QString serviceHost;
        QString log;
    } cases[] = {
        {stranger.host(), service.host(), "certificate"},
        {service.host(), stranger.host(), "certificate"},
        {nobody, service.host(), "refused"},
        {service.host(), nobody, "refused"},
        {"", service.host(), ""},
    };
    for (const auto& [addressHost, serviceHost, reason] : cases) {
        // Hides the fixture's log on purpose. With one log for all rows, the "certificate" of the
        // first row would also satisfy the second. It exists before begin(), so that errors from
        // fetching the address are caught too.
        const LogCapture log;
        begin(addressHost, serviceHost);
        send(patch("DELETE FROM UserData"));
        EXPECT_EQ(patcher->fixResult, SuperPatcher::Waiting);
        EXPECT_FALSE(patcher->OkFixButton);
        EXPECT_TRUE(log.errors().join('\n').contains(reason)) << qPrintable(log.errors().join('\n'));
    }
    // The connection has to end at the certificate, before a request with the player's code is
    // sent.
    EXPECT_TRUE(stranger.asked.isEmpty());
    expectUntouched();
}

TEST_F(RemoteFixes, TheNextCodeIsAskedWithTheConnectionOfThatMoment) {
    // The address file can't be fetched at first, so the first code gets no result. Afterwards the
    // preference alone is changed, without a new begin(): the same patcher has to look up the
    // address again when the next code is sent.
    begin("localhost:1", service.host());
    send(patch({}));
    EXPECT_EQ(patcher->fixResult, SuperPatcher::Waiting);
    engine.preferences().set("AddressHost", service.host());  // the connection is back
    send(patch({}), "fix-8");
    EXPECT_EQ(patcher->fixResult, SuperPatcher::NoPatch);

    patcher->userCode.set("fix-9");
    // Time doesn't move after this call, so the request is still open. The NoPatch of fix-8 has to
    // be gone already, or it would pass for the answer to fix-9.
    patcher->SendCode();
    EXPECT_EQ(patcher->fixResult, SuperPatcher::Waiting) << "nothing is known of this one yet";
    patcher->CloseFixPanel();
    patcher->OpenFixPanel();
    EXPECT_TRUE(patcher->closeProgressBar);
    EXPECT_EQ(patcher->userCode.text(), "fix-9") << "whose answer is on its way";
}

/// Neither the button that was pressed nor anything else moves when the result comes.
TEST_F(RemoteFixes, ThePanelStandsStillAndIsReadyForTypingEachTimeItOpens) {
    engine.create<LocalizationManager>();
    GameWindow window(engine);
    window.show("FixPanelView", patcher);
    window.QWindow::show();
    ASSERT_TRUE(isShown(window));
    patcher->CloseFixPanel();
    rest(300);
    patcher->OpenFixPanel();
    Finger finger(window);
    // QQuickTextInput is the class behind Qt Quick's TextInput, recognised by name through the
    // meta-object.
    const auto isField = [](const QQuickItem* item) { return item && item->inherits("QQuickTextInput"); };
    // The second round opens the panel after a result was shown, so whatever that result left
    // behind must not keep the field from getting the focus.
    for (const char* code : {"fix-1", "fix-2"}) {
        rest(300);
        EXPECT_TRUE(isField(window.activeFocusItem())) << code;
        patcher->userCode.set(code);
        service.answers[patchPath] = {patch({})};
        const QList<QQuickItem*> before = finger.shown("ActionButton");
        ASSERT_FALSE(before.isEmpty());
        // Taken before the tap and compared after the result, because text that appears above the
        // button could push it away.
        const QRectF place = Finger::place(before[0]);
        finger.tap(before[0]);
        engine.advance(1);
        ASSERT_EQ(patcher->fixResult, SuperPatcher::NoPatch);
        EXPECT_EQ(Finger::place(finger.shown("ActionButton")[0]), place);
        patcher->CloseFixPanel();
        rest(300);
        patcher->OpenFixPanel();
    }
}

TEST_F(RemoteFixes, ResultIsShownToAPlayerWhoClosedThePanel) {
    // The panel is closed while the answer is still on its way, and the patcher has to open it
    // again by itself.
    service.answers[patchPath] = {patch("UPDATE UserData SET Name = u0027Anau0027")};
    patcher->userCode.set("fix-7");
    patcher->SendCode();
    patcher->CloseFixPanel();
    engine.advance(1);
    EXPECT_TRUE(patcher->fixPanel.isOpen());
    EXPECT_EQ(patcher->fixResult, SuperPatcher::Fixed);
}

TEST_F(RemoteFixes, SeasonChangeRunsAgain) {
    // The patch has no script, yet a copy is made, because the clock changes: the day goes from 40
    // to 1 while phase 3 stays.
    send(patch({}, "RESETSEASON2"));
    EXPECT_EQ(day(), (std::array{1, 3, 1}));
    EXPECT_EQ(scene.seasonStep, 5);
    EXPECT_EQ(copies().size(), 1);
}

TEST_F(RemoteFixes, ClockGoesBackToADayAndPhaseThatExist) {
    // The text is a day, a hyphen and a phase. Day 0, day 73 and phase 9 are refused, as are a
    // missing or negative phase, letters, and a day too large for an int; 30-6 below is accepted
    // as day 30, phase 6.
    for (const QByteArray wrong : {"0-6", "73-1", "30-9", "30", "30--1", "x-y", "99999999999-1"}) {
        send(patch({}, wrong, 9999));
        EXPECT_EQ(patcher->fixResult, SuperPatcher::Failed) << wrong.data();
    }
    expectUntouched();

    send(patch({}, "30-6", 9999));
    EXPECT_EQ(day(), (std::array{30, 6, 1}));
    // This reload comes without CloseBugResolution(), unlike the one after a script.
    EXPECT_EQ(scene.reloads, 1);
}

TEST_F(RemoteFixes, NothingIsAskedWithoutACode) {
    // Counted first, since opening the panel in SetUp() may already have asked the service for
    // something.
    const auto asked = service.asked.size();
    send(patch("DELETE FROM UserData"), "");
    EXPECT_EQ(service.asked.size(), asked);
    EXPECT_FALSE(patcher->fixResultPanel);
}

TEST_F(RemoteFixes, RidersGetBackIntoTheirRaceByAStatementForSupport) {
    // Riders are separated by an exclamation mark and begin with their code, so stage 1 yields 7
    // and 8. Stage 2 lacks rider 7, which would show if the wrong row were read. In the statement,
    // 3 comes from remainingDays and 12 from the race.
    world.add("RaceStageResults", {{"Race", 12}, {"Stage", 1}, {"Result", "7-1-900-0-0!8-1-905-0-0"}});
    world.add("RaceStageResults", {{"Race", 12}, {"Stage", 2}, {"Result", "8-1-800-0-0"}});
    auto* helper = engine.create<Reapunteitor>([&](Reapunteitor& made) {
        made.sqLite = engine.find<SQLiteControl>(SQLiteControl::objectName);
        made.race = 12;
        made.stage = 1;
        made.remainingDays = 3;
    });
    engine.advance(1.1);
    EXPECT_EQ(helper->result,
              "Update Rider Set Status=1, StatusDays=3, StatusType=12 Where RiderCode in (7,8);");
}

}  // namespace
