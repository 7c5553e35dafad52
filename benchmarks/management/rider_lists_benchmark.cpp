// How long players wait for a list of riders, and for each frame while it scrolls. Drawn without a graphics
// chip.

#include "begun_career.h"
#include "form_copy_screen.h"
#include "game_window.h"
#include "localization_manager.h"
#include "log.h"
#include "portfolio_screen.h"
#include "processor_time.h"
#include "rider_card_screen.h"
#include "sqlite_control.h"
#include "squad_screen.h"
#include "team_squad_screen.h"
#include "transfer_market_screen.h"
#include "youth_scouting_screen.h"
#include "youth_squad_screen.h"

#include <QEventLoop>
#include <QQuickItem>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

namespace {

/// A career late in its 20th season: full squads, and all who have retired since the first.
class OldCareer {
public:
    // Fills the career in the database first and shows the window last, so that the pages are made
    // with the full tables.
    OldCareer() {
        constexpr int retired = 3000;
        const int team = career->UserData.TeamCode;
        QList<RiderItem> models = career->sqLite->GetRiderData(career->db(), -1, false);
        for (RiderItem& rider : models) rider.Scouted = 1;
        const auto add = [&](Connection& connection, int number, int code, int type) {
            for (int i = 0; i < number; ++i) {
                // Starts again at the first model when more riders are wanted than there are
                // models: with 500 models, rider 500 is a copy of model 0. There must be at least
                // one model.
                RiderItem rider = models[i % models.size()];
                rider.TeamCode = code;
                insertRider(connection, rider, type);
            }
        };
        // One transaction for all the rows, which spares the disk a commit for each of thousands
        // of inserts.
        inTransaction(career->db(), [&](Connection& connection) {
            add(connection, retired, TeamCodes::retired, 0);
            // Only fills the squad up to the limit; if it is already full, the number is 0 or less
            // and the loop adds nobody.
            add(connection, squadLimit - static_cast<int>(career->squadList.size()), team, 0);
            add(connection, squadLimit, team, 1);
            // Past holds the seasons 1 to 19, and joined with Rider it gives 19 rows for each
            // rider, 57,000 for the 3000 retired alone. It has to follow the inserts, or the added
            // riders would have no past.
            connection.run(
                "WITH RECURSIVE Past (Season) AS (SELECT 1 UNION ALL SELECT Season + 1 FROM Past WHERE "
                "Season < 19)"
                " INSERT INTO RiderHistorico (RiderCode, Season, CarrerasDisputadas, VictoriasEtapa,"
                " VictoriasCarrera, Puntos, Team) SELECT RiderCode, Season, 30, 1, 1, 90, 'ABC' FROM Rider, "
                "Past");
        });
        career.goTo(1, 6);
        window.GameWindow::show("ManagerView", career.manager());
        window.show();
        wait(1500);
    }

    void wait(int time) {
        // Events and timers go on during the wait, which a plain sleep would hold up.
        QEventLoop loop;
        QTimer::singleShot(time, &loop, &QEventLoop::quit);
        loop.exec();
    }
    // Grabbing the window draws it at once and returns when the picture is there, so a time taken
    // afterwards includes the drawing.
    void paint() { window.grabWindow(); }

    void openSquad() { career->screen<SquadScreen>().OpenSquad(); }
    void openYouths() { career->screen<YouthSquadScreen>().OpenSubSquad(); }
    void openRider() { career->screen<RiderCardScreen>().OpenRider(career->squadList[0].RiderCode); }
    void openMarket() { career->screen<TransferMarketScreen>().OpenMarketPlace(); }
    void openShortlist() { career->screen<PortfolioScreen>().OpenPortfolio(); }
    void openOtherTeam() { career->screen<TeamSquadScreen>().OpenOtherSquad(3); }
    void openScouting() { career->screen<YouthScoutingScreen>().OpenScoutTween(); }
    void openCopying() { career->screen<FormCopyScreen>().OpenAssignForm(); }

    // Made from top to bottom: the engine needs the folder's path, and the career and the window
    // need the engine. They are destroyed the other way round.
    LogCapture log;
    QTemporaryDir saves;
    Engine engine{saves.path(), QCoreApplication::applicationDirPath() + "/../package"};
    LocalizationManager* words = engine.create<LocalizationManager>();
    Career career{engine};
    GameWindow window{engine};
};

/// The first opening in a session; the page is made then.
void open(benchmark::State& state, void (OldCareer::*screen)()) {
    for (auto _ : state) {
        // A new career, engine and window for each run, so that no page is left from the run
        // before. Making them takes far longer than the opening but stays outside the two clock
        // readings.
        OldCareer old;
        // The copying is opened from a rider's card, which is shown and painted before the clock
        // starts.
        if (screen == &OldCareer::openCopying) {
            old.openRider();
            old.paint();
        }
        const double before = processorTime();
        (old.*screen)();
        old.paint();
        state.SetIterationTime(processorTime() - before);
    }
}

// Searches depth first and skips hidden branches whole, so a list of that name on a hidden page
// isn't taken for the one on screen. Gives null if none is visible.
QQuickItem* visibleList(QQuickItem* item) {
    if (!item->isVisible()) return nullptr;
    if (item->objectName() == "listView") return item;
    for (QQuickItem* child : item->childItems()) {
        if (QQuickItem* found = visibleList(child)) return found;
    }
    return nullptr;
}

/// Frame after frame of a fast scroll through the squad.
void scrollSquad(benchmark::State& state) {
    OldCareer old;
    old.openSquad();
    // The page gets half a second to show its list, which the lines below need.
    old.wait(500);
    QQuickItem* list = visibleList(old.window.contentItem());
    // The furthest place to scroll to: with 1500 of content in a height of 500 it is 1000.
    const double end = list->property("contentHeight").toDouble() - list->height();
    double slowest = 0;
    double place = 0;
    for (auto _ : state) {
        // Moves on by 40 and starts again at 0 rather than pass the end: with an end of 1000, 960
        // leads to 1000 and 1000 to 0.
        place = place + 40 > end ? 0 : place + 40;
        const double before = processorTime();
        list->setProperty("contentY", place);
        old.paint();
        // This thread's time in ms, for the counter only; the benchmark's own times come from the
        // library's clocks.
        slowest = std::max(slowest, (processorTime() - before) * 1000);
    }
    state.counters["slowest_ms"] = slowest;
}

void fewRuns(benchmark::internal::Benchmark* benchmark) {
    // Few runs, since each builds a whole career. Manual time is required because `open` reports
    // its own.
    benchmark->Iterations(5)->UseManualTime()->Unit(benchmark::kMillisecond);
}
BENCHMARK_CAPTURE(open, squad, &OldCareer::openSquad)->Apply(fewRuns);
BENCHMARK_CAPTURE(open, youths, &OldCareer::openYouths)->Apply(fewRuns);
BENCHMARK_CAPTURE(open, rider, &OldCareer::openRider)->Apply(fewRuns);
BENCHMARK_CAPTURE(open, market, &OldCareer::openMarket)->Apply(fewRuns);
BENCHMARK_CAPTURE(open, shortlist, &OldCareer::openShortlist)->Apply(fewRuns);
BENCHMARK_CAPTURE(open, otherTeam, &OldCareer::openOtherTeam)->Apply(fewRuns);
BENCHMARK_CAPTURE(open, scouting, &OldCareer::openScouting)->Apply(fewRuns);
BENCHMARK_CAPTURE(open, copying, &OldCareer::openCopying)->Apply(fewRuns);
BENCHMARK(scrollSquad)->Iterations(300)->Unit(benchmark::kMillisecond);

}  // namespace
