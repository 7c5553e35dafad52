/*
 * Checks coroutine tasks that belong to a component: in which frame each step comes, where errors
 * go, and when local variables are cleared. Worker offers one task for each situation and writes
 * to the diary, with its late hook marking the end of each frame. The later tests wait for web
 * answers, during which the game clock may stand still while real time passes. Servers on this
 * machine answer late, not at all, or only from the game's own frames.
 */
#include "diary.h"
#include "web.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QTimer>

#include <gtest/gtest.h>

namespace {

/// Writes a line when a task's variables are cleared away.
struct Farewell {
    Diary& diary;
    // Runs when the coroutine's frame is destroyed, even if the task never got past its wait.
    ~Farewell() { diary.add("gone"); }
};

class Worker : public Component {
    Q_OBJECT
public:
    Diary* diary = nullptr;

    // Shows in the diary whether the tasks were cleared before the component was deleted.
    ~Worker() override { diary->add("deleted"); }
    void lateFrame() override { note("late"); }
    void note(const QString& event) { diary->add(event + QString::number(engine().now())); }

    Task atOnce() {
        note("once");
        // Makes this a coroutine although it waits for nothing.
        co_return;
    }
    Task waits() {
        note("a");
        co_await nextFrame();
        note("b");
        co_await endOfFrame();
        note("c");
        // Counted from 50 ms this ends at 170, so the task goes on in the next frame, at 200. The
        // wait of 0 after it still costs one frame.
        co_await seconds(0.12);
        note("d");
        co_await seconds(0);
        note("e");
    }
    Task fails() {
        co_await nextFrame();
        throw Failure("no sponsor");
    }
    Task catches() {
        try {
            // The error of the awaited task comes out here, as from a plain call. The second one
            // below is not caught and ends in the log under the component's name.
            co_await fails();
        } catch (const Failure& failure) {
            note(failure.text() + ' ');
        }
        co_await atOnce();
        co_await fails();
        note("never");
    }
    Task lasts() {
        const Farewell farewell{*diary};
        // Two tasks deep, so that clearing the outer one must clear the inner one too, which gives
        // two farewells.
        co_await waitsLong();
    }
    Task waitsLong() {
        const Farewell farewell{*diary};
        co_await seconds(9);
        note("never");
    }
    Task destroysItself() {
        const Farewell farewell{*diary};
        destroy();
        // destroy() does not cut the running step short: the task goes on to its next wait and is
        // cleared there.
        note("end");
        co_await nextFrame();
        note("never");
    }
    // Taken by value, since a reference to a temporary address would be dead after the first wait.
    Task asks(QUrl address) {
        const auto request = engine().web().get(address);
        co_await answer(request);
        note(QString("%1 %2 ").arg(request->status).arg(request->body));
    }
    Task asksInVain() {
        try {
            // The return type is spelled out because a body that only throws would be deduced as
            // void.
            co_await outside([]() -> bool { throw Failure("no line"); });
        } catch (const Failure& failure) {
            note(failure.text() + ' ');
        }
        co_await outside([]() -> bool { throw Failure("no answer"); });
        note("never");
    }
};

class Tasks : public testing::Test {
protected:
    Diary diary;
    Engine engine;
    Worker& worker = *engine.create<Worker>([this](Worker& made) { made.diary = &diary; });
};

TEST_F(Tasks, TakeTheirFirstStepInTheCallAndTheOthersInTheirFrames) {
    worker.run(worker.waits());
    EXPECT_EQ(diary.read(), "a0");
    engine.advance(0.3);
    EXPECT_EQ(diary.read(), "b50 late50 c50 late100 late150 d200 late200 e250 late250 late300");
}

TEST_F(Tasks, MayEndInTheirFirstStep) {
    worker.run(worker.atOnce());
    engine.advance(0.1);
    EXPECT_EQ(diary.read(), "once0 late50 late100");
}

TEST_F(Tasks, PassTheirErrorsToTheTaskThatAwaitsThem) {
    const LogCapture log;
    worker.run(worker.catches());
    engine.advance(0.2);
    EXPECT_EQ(diary.read(), "no sponsor 50 once50 late50 late100 late150 late200");
    EXPECT_EQ(log.errors(), QStringList("Worker, task: no sponsor"));
}

TEST_F(Tasks, AreClearedAwayBeforeTheirComponentIsDeleted) {
    worker.run(worker.lasts());
    engine.runFrame();
    diary.read();
    worker.destroy();
    engine.advance(10);
    EXPECT_EQ(diary.read(), "gone gone deleted");

    engine.defineScene(1, [](Engine&) {});
    Worker* other = engine.create<Worker>([this](Worker& made) { made.diary = &diary; });
    other->run(other->lasts());
    engine.loadScene(1);
    // The frame still runs for the old scene, hence the late line, and only then are its tasks and
    // components cleared.
    engine.runFrame();
    EXPECT_EQ(diary.read(), "late10100 gone gone deleted");
}

TEST_F(Tasks, MayEndTheirComponentThemselves) {
    worker.run(worker.destroysItself());
    engine.advance(0.2);
    EXPECT_EQ(diary.read(), "end0 gone deleted");
}

TEST_F(Tasks, GetTheErrorOfWhatTheyWaitFor) {
    const LogCapture log;
    worker.run(worker.asksInVain());
    engine.advance(0.15);
    EXPECT_EQ(diary.read(), "no line 50 late50 late100 late150");
    EXPECT_EQ(log.errors(), QStringList("Worker, task: no answer"));
}

void answerThree(QTcpSocket* client) {
    // The length given must match the five letters of the body.
    client->write("HTTP/1.1 200 OK\r\nContent-Length: 5\r\nConnection: close\r\n\r\nthree");
    client->disconnectFromHost();
}

/// Answers every request on this machine after a while of real time.
class SlowServer : public QTcpServer {
public:
    SlowServer() {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] {
            QTcpSocket* client = nextPendingConnection();
            // Real time, longer than the single frame the test advances. The client as context
            // drops the timer if the connection goes first.
            QTimer::singleShot(120, client, [client] { answerThree(client); });
        });
    }
    QUrl address() const { return QString("http://127.0.0.1:%1/").arg(serverPort()); }
};

TEST_F(Tasks, HoldTheClockWhileTheyWaitForTheWeb) {
    const SlowServer server;
    worker.run(worker.asks(server.address()));
    engine.advance(0.05);
    // The answer takes 120 ms of real time yet arrives at 50 ms of game time, so the clock waited
    // for it.
    EXPECT_EQ(diary.read(), "200 three 50 late50");
}

TEST_F(Tasks, HearOfAServerThatIsNotThere) {
    // The temporary server is gone at the end of this line, so its port refuses the connection.
    // The task then gets status 0 and an empty body, not an exception.
    const QUrl nobody = SlowServer().address();
    worker.run(worker.asks(nobody));
    engine.advance(0.05);
    EXPECT_EQ(diary.read(), "0  50 late50");
}

/// A host in the game itself: it answers when its own frames come to it.
class Host : public Component {
    Q_OBJECT
public:
    QTcpServer server;

    // Listens this early because the test asks for the address straight after create().
    void wake() override { server.listen(QHostAddress::LocalHost); }
    void frame() override {
        // Looks for clients only in its own frames, so the clock must not be held until the answer
        // comes, or both sides would wait for each other. The answer is therefore heard a frame
        // later, at 100.
        if (QTcpSocket* client = server.nextPendingConnection()) answerThree(client);
    }
    QUrl address() const { return QString("http://127.0.0.1:%1/").arg(server.serverPort()); }
};

TEST_F(Tasks, HearOfAHostInTheSameGame) {
    worker.run(worker.asks(engine.create<Host>()->address()));
    engine.advance(1);
    EXPECT_TRUE(diary.read().starts_with("late50 200 three 100 late100"));
}

TEST_F(Tasks, OfDestroyedComponentsDoNotHoldTheClock) {
    QTcpServer silent;
    ASSERT_TRUE(silent.listen(QHostAddress::LocalHost));
    worker.run(worker.asks(QString("http://127.0.0.1:%1/").arg(silent.serverPort())));
    worker.destroy();
    bool isHeld = false;  // events are heard only while the clock stands still
    // Drops the timer at the end of the test, before isHeld goes, so that a late event cannot
    // write to a dead variable.
    const QObject listener;
    QTimer::singleShot(0, &listener, [&] { isHeld = true; });
    engine.advance(1);
    EXPECT_FALSE(isHeld);
}

}  // namespace

#include "task_test.moc"
