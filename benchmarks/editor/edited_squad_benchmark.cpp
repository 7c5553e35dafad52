// How long a player waits for a full squad in the editor of game worlds, with its faces.

#include "editor_control.h"
#include "game_window.h"
#include "localization_manager.h"
#include "log.h"
#include "processor_timer.h"
#include "rider_creation.h"
#include "sqlite_control.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QQuickItem>
#include <QTemporaryDir>
#include <QTimer>

#include <benchmark/benchmark.h>

namespace {

// An editor with a new world open and its chosen team filled up to squadLimit, ready for the squad
// to be loaded.
class EditorAtWork {
public:
    EditorAtWork() {
        editor = engine.create<EditorControl>();
        window.GameWindow::show("EditorView", editor);
        window.show();
        editor->EditMenNew();
        engine.advance(1);
        const int team = editor->teams()->teamDataList[editor->teams()->team().team].Code;
        const QList<RiderItem> riders = database->GetRiderData(editor->db(), team, false);
        inTransaction(editor->db(), [&](Connection& world) {
            // Copies begin 20 places before the end of the list: with 25 riders the first is
            // riders[5]. So the team needs at least 20 riders, and at most 20 can be added.
            for (qsizetype i = riders.size(); i < squadLimit; ++i) insertRider(world, riders[i - 20], 0);
        });
        // Lets the events of the start run now, so that they don't fall into the measured time.
        wait(1500);
    }
    static void wait(int time) {
        QEventLoop loop;
        QTimer::singleShot(time, &loop, &QEventLoop::quit);
        loop.exec();
    }

    // The order matters: the engine needs the folder's path, and the window needs the engine.
    LogCapture log;
    QTemporaryDir saves;
    Engine engine{saves.path(), QCoreApplication::applicationDirPath() + "/../package"};
    LocalizationManager* words = engine.create<LocalizationManager>();
    SQLiteControl* database = engine.create<SQLiteControl>();
    EditorControl* editor = nullptr;
    GameWindow window{engine};
};

/// Whether a face below `item` is still on its way.
bool isLoading(const QQuickItem& item) {
    constexpr int loading = 2;  // Image.Loading
    // What is hidden is skipped with all that lies below it.
    if (!item.isVisible()) return false;
    if (item.inherits("QQuickImageBase") && item.property("status").toInt() == loading) return true;
    const QList<QQuickItem*> children = item.childItems();
    return std::any_of(children.begin(), children.end(),
                       [](const QQuickItem* child) { return isLoading(*child); });
}

void openEditedSquad(benchmark::State& state) {
    for (auto _ : state) {
        EditorAtWork work;
        const ProcessorTimer timer;  // of all threads: they paint the faces
        work.editor->teams()->LoadTeamToEdit(false);
        // Has the window drawn at once; the picture itself isn't needed.
        work.window.grabWindow();
        while (isLoading(*work.window.contentItem())) {
            // Sleeps until something happens, since a busy loop would add to the processor time.
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        }
        state.SetIterationTime(timer.elapsed() / 1000);
        state.counters["riders"] = static_cast<double>(work.editor->teams()->currentSquad.size());
    }
}
BENCHMARK(openEditedSquad)->Iterations(7)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
