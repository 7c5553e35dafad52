// How long headquarters' home page takes to open on a new day. Drawn without a graphics chip.

#include "begun_career.h"
#include "game_window.h"
#include "localization_manager.h"
#include "log.h"
#include "processor_time.h"

#include <QTemporaryDir>
#include <QTest>

#include <benchmark/benchmark.h>

namespace {

void opensHeadquarters(benchmark::State& state) {
    const LogCapture log;
    const QTemporaryDir saves;
    Engine engine{saves.path(), QCoreApplication::applicationDirPath() + "/../package"};
    engine.create<LocalizationManager>();
    const HubCareer career(engine);
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", career.hub());
    window.show();
    // What the first showing sets going gets 1.5 s to settle before the measuring begins.
    QTest::qWait(1500);
    for (auto _ : state) {
        const double before = processorTime();
        // Each run prepares the manager anew, shows the page again and grabs a picture, which
        // forces the drawing to happen before the clock is read.
        career->LoadAndPrepareManager();
        window.GameWindow::show("ManagerView", career.hub());
        window.grabWindow();
        state.SetIterationTime(processorTime() - before);
    }
}

}  // namespace

// SetIterationTime takes seconds and counts only with UseManualTime; the unit just changes how
// they are printed.
BENCHMARK(opensHeadquarters)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(10);
