#include "game_window.h"
#include "race_case.h"

#include <QFile>
#include <QTest>

#include <ctime>

using OnlineRaceCost = RaceCase;

namespace {

/// Of this process, in kB.
qint64 memory() {
    QFile file("/proc/self/statm");
    if (!file.open(QIODevice::ReadOnly)) return 0;
    return file.readAll().split(' ').value(1).toLongLong() * 4;
}

double cpuSeconds() { return static_cast<double>(std::clock()) / CLOCKS_PER_SEC; }

}  // namespace

/// With all 224 riders in sight and painted by the processor. Runs by hand, since other work disturbs it:
/// test_online --gtest_also_run_disabled_tests --gtest_filter='OnlineRaceCost*'
TEST_F(OnlineRaceCost, DISABLED_StaysLowThroughTheRace) {
    QList<PublishedRace> texts;
    while (!host.isOver()) {
        host.second();
        texts.append(host.state());
    }
    texts.removeLast();
    GameWindow window(engine);
    window.GameWindow::show("OnlineRaceView", client);
    window.show();
    ASSERT_TRUE(QTest::qWaitForWindowExposed(&window));
    PracticeHost::tell(*player, texts[0]);
    host.admit(*player, user);
    for (int i = 0; i < PracticeHost::users; ++i) client->takeKit(PracticeHost::kitOf(user + i));
    client->takePlayers(host.players());
    client->takeRiders(host.riders());

    int frames = 0;
    QObject::connect(
        &window, &QQuickWindow::afterRendering, &window, [&] { ++frames; }, Qt::DirectConnection);
    window.play();
    const auto look = [&](int from, int seconds) {
        for (int i = 0; i < seconds; ++i) {
            PracticeHost::tell(*player, texts[from + i]);
            QTest::qWait(1000);
        }
    };
    look(60, 3);  // kits are painted meanwhile
    const double before = cpuSeconds();
    frames = 0;
    look(63, 4);
    const double cost = 1000 * (cpuSeconds() - before) / std::max(1, frames);
    const auto watch = [&] {
        for (int i = 0; i < texts.size(); i += 5) {
            PracticeHost::tell(*player, texts[i]);
            QTest::qWait(40);
        }
    };
    watch();  // what is painted once stays
    const qint64 memoryBefore = memory();
    watch();
    const qint64 grown = memory() - memoryBefore;
    std::printf("%.1f ms of processor time a frame, %d frames; %lld kB more after the race\n", cost, frames,
                static_cast<long long>(grown));
    EXPECT_LT(cost, 8);
    EXPECT_LT(grown, 20'000);
}
