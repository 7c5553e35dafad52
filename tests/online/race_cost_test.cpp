/*
 * Measures what a painted race costs: processor time for a frame, and memory that a second pass
 * through the race adds. The host rides to the end first and its states are kept, so that its own
 * work stays out of the figures. A warm-up goes before either measurement.
 */
#include "game_window.h"
#include "patience.h"
#include "processor_timer.h"
#include "race_case.h"

#include <QFile>

using OnlineRaceCost = RaceCase;

namespace {

/// Of this process, in kB.
qint64 memory() {
    // The second number is the resident pages, at 4 kB each: 50000 make 200000 kB. Where the file
    // can't be read, both readings are 0.
    QFile file("/proc/self/statm");
    if (!file.open(QIODevice::ReadOnly)) return 0;
    return file.readAll().split(' ').value(1).toLongLong() * 4;
}

}  // namespace

/// With all 224 riders in sight and painted by the processor. Runs by hand, since other work disturbs it:
/// test_online --gtest_also_run_disabled_tests --gtest_filter='OnlineRaceCost*'
TEST_F(OnlineRaceCost, DISABLED_StaysLowThroughTheRace) {
    QList<PublishedRace> texts;
    while (!host.isOver()) {
        host.second();
        texts.append(host.state());
    }
    // This state was taken once the race was over.
    texts.removeLast();
    GameWindow window(engine);
    window.GameWindow::show("OnlineRaceView", client);
    window.show();
    ASSERT_TRUE(isShown(window));
    PracticeHost::tell(*player, texts[0]);
    host.admit(*player, user);
    for (int i = 0; i < PracticeHost::users; ++i) client->takeKit(PracticeHost::kitOf(user + i));
    client->takePlayers(host.players());
    client->takeRiders(host.riders());

    int frames = 0;
    // Rendering may run in a thread of its own; a direct connection counts there at once, without
    // waiting in the window's queue.
    QObject::connect(
        &window, &QQuickWindow::afterRendering, &window, [&] { ++frames; }, Qt::DirectConnection);
    window.play();
    const auto look = [&](int from, int seconds) {
        for (int i = 0; i < seconds; ++i) {
            PracticeHost::tell(*player, texts[from + i]);
            rest(1000);
        }
    };
    look(60, 3);  // kits are painted meanwhile
    // Frames of the warm-up don't count. The measured part goes on at 63, right after states 60 to
    // 62.
    frames = 0;
    const ProcessorTimer timer;
    look(63, 4);
    // At least one frame is assumed, to avoid a division by zero.
    const double cost = timer.elapsed() / std::max(1, frames);
    // Shows each fifth state for 40 ms: 3000 states take about 24 s.
    const auto watch = [&] {
        for (int i = 0; i < texts.size(); i += 5) {
            PracticeHost::tell(*player, texts[i]);
            rest(40);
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
