/*
 * Measures how long a page with a hundred rows takes to appear, and how long its frames take while
 * it scrolls. One window and one component serve a whole benchmark run: opening makes a page from
 * the component, hands it to the window's root and draws a frame, and closing takes it back and
 * deletes it. The scrolling needs an open page, since it moves the list inside it by setting its
 * position before each frame.
 */
#include "game_window.h"
#include "localization_manager.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QTest>

#include <benchmark/benchmark.h>

namespace {

/// A hundred riders in the game's richest rows, with faces.
constexpr auto page = R"(
import QtQuick
import Dossard
Page {
    title: "Squad"
    tokens: "14"
    money: "3.42 M"
    Card {
        anchors.fill: parent
        padding: 4
        SortableList {
            anchors.fill: parent
            rows: Array.from({length: 100}, (_, index) => ({
                name: "Rider " + index, country: index + 1, speciality: index % 9 + 1, age: 20 + index % 15, value: index,
                face: "image://assets/UI/Sponsors/H/pb_" + (index % 80 + 1)
            }))
            columns: [
                ListColumn { width: 44 },
                ListColumn { width: 24 },
                ListColumn { key: 0; title: "Rider" },
                ListColumn { key: 1; title: "Age"; width: 48; isNumber: true },
                ListColumn { title: "Speciality"; width: 156; least: 24 },
                ListColumn { key: 2; title: "Morale"; width: 116; least: 80 },
                ListColumn { key: 3; title: "Condition"; width: 116; least: 80 },
                ListColumn { key: 4; title: "Form"; width: 116; least: 80 },
                ListColumn { key: 5; title: "Average"; width: 76; least: 64; isNumber: true },
                ListColumn { title: "Potential"; width: 156; least: 96 }
            ]
            delegate: ListRow {
                id: row
                required property var modelData
                Portrait { source: row.modelData.face }
                Flag { country: row.modelData.country }
                RiderName { surname: row.modelData.name; firstName: "Ana" }
                NumberText { text: row.modelData.age }
                SpecialityCell { speciality: row.modelData.speciality }
                Gauge { value: row.modelData.value }
                Gauge { value: row.modelData.value }
                Gauge { value: row.modelData.value }
                NumberText { text: row.modelData.value; font.pixelSize: 18 }
                PotentialGauge { value: row.modelData.value; potential: 90 }
            }
        }
    }
}
)";

class ListWindow {
public:
    ListWindow() {
        engine.create<LocalizationManager>();
        // The address is the base against which relative names in the page are resolved; the text
        // itself comes from `page`.
        component.setData(page, QUrl("qrc:/Dossard/"));
        window.show();
        // Waits here so that the window's own appearance doesn't fall into the first timed frame.
        // DoNotOptimize merely uses up the answer.
        benchmark::DoNotOptimize(QTest::qWaitForWindowExposed(&window));
    }
    void open() {
        // The caller owns what create() returns, so `view` keeps the page alive until close().
        view.reset(qobject_cast<QQuickItem*>(component.create()));
        window.rootObject()->setProperty("view", QVariant::fromValue(view.get()));
        drawFrame();
    }
    void close() {
        // The root lets go first, so that it doesn't hold a page that is being deleted.
        window.rootObject()->setProperty("view", QVariant::fromValue<QQuickItem*>(nullptr));
        view.reset();
    }
    /// Makes what is new, lays it out and paints it.
    void drawFrame() {
        QEvent update(QEvent::UpdateRequest);
        // Sent and not posted: the call returns after the window has handled the event, so the
        // work is done within the measured time.
        QCoreApplication::sendEvent(&window, &update);
    }

    // The order matters: members are destroyed from the last to the first, so the page goes before
    // the component, the window and the engine they depend on.
    Engine engine;
    GameWindow window{engine};
    QQmlComponent component{window.engine()};
    std::unique_ptr<QQuickItem> view;
};

/// From the press to the first picture of the list.
void listOpening(benchmark::State& state) {
    ListWindow list;
    for (auto _ : state) {
        list.open();
        state.PauseTiming();
        // Each run needs a closed page to start from, but the closing itself isn't measured.
        list.close();
        state.ResumeTiming();
    }
}
// The first time its parts are still to be loaded.
BENCHMARK(listOpening)->Name("listFirstOpening")->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK(listOpening)->Unit(benchmark::kMillisecond);

/// A frame of a fast scroll, 90 units on. `worst` is the slowest of all, in ms.
void listScrolling(benchmark::State& state) {
    ListWindow list;
    list.open();
    auto* rows = list.view->findChild<QQuickItem*>("listView");
    double place = 0;
    qint64 worst = 0;
    for (auto _ : state) {
        QElapsedTimer frame;
        frame.start();
        // Steps 90, 180 and so on to 4050, the first place beyond 4000, and then jumps back to 0.
        place = place > 4000 ? 0 : place + 90;
        rows->setProperty("contentY", place);
        QCoreApplication::processEvents();  // pictures arrive
        list.drawFrame();
        // The library reports a mean, in which a single slow frame would be lost, so the longest
        // is kept apart, in ns until the end.
        worst = std::max(worst, frame.nsecsElapsed());
    }
    state.counters["worst"] = static_cast<double>(worst) / 1e6;
    list.close();
}
BENCHMARK(listScrolling)->Unit(benchmark::kMillisecond);

}  // namespace
