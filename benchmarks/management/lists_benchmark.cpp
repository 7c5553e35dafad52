// How long a player waits for lists of riders in the twentieth season. That career is lived through first, on
// a slow disk for minutes: TMPDIR=/dev/shm ./bench --benchmark_filter=openLists

#include "begun_career.h"
#include "career_change.h"
#include "game_window.h"
#include "localization_manager.h"
#include "portfolio_screen.h"
#include "squad_screen.h"
#include "team_squad_screen.h"
#include "transfer_market_screen.h"
#include "youth_scouting_screen.h"

#include <QQuickItem>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

#include <ctime>

namespace {

/// A career that has come to season 20 without riding a race.
class LateCareer {
public:
    LateCareer() {
        const int slot = career_->UserData.gameID;
        while (career_->day[2] < 20) {
            CareerChange change(*career_->sqLite, slot, false);
            while (!change.isReady()) change.doNextStep();
            change.finish();
            career_->readDay();
        }
        // Nobody has renewed the contracts of the player's own riders.
        Connection(career_->db())
            .run(
                "UPDATE Rider SET Scouted = 2 WHERE RiderCode % 12 = 0; UPDATE Rider SET TeamCode = ?1"
                " WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode = 1000 LIMIT 28)",
                career_->UserData.TeamCode);
        career_.goTo(20, 6);
        career_->screen<YouthScoutingScreen>().GenerateYoungRiders();
        window_.GameWindow::show("ManagerView", career_.manager());
        window_.resize(1280, 720);
        window_.show();
        goHome();
    }

    void goHome() {
        career_->ChangeWindow(0);
        picture();
    }
    void picture() { window_.grabWindow(); }
    /// The list appears while the page fades in.
    QQuickItem* listToAppear() {
        QQuickItem* list = nullptr;
        while (!(list = listIn(window_.contentItem()))) QCoreApplication::processEvents();
        picture();
        return list;
    }
    Manager& manager() { return *career_.manager(); }

private:
    static QQuickItem* listIn(QQuickItem* item) {
        if (!item->isVisible() || !item->isEnabled()) return nullptr;
        if (item->objectName() == "listView") return item;
        for (QQuickItem* child : item->childItems()) {
            if (QQuickItem* list = listIn(child)) return list;
        }
        return nullptr;
    }

    QTemporaryDir saves_;
    Engine engine_{saves_.path(), QCoreApplication::applicationDirPath() + "/../package"};
    LocalizationManager* words_ = engine_.create<LocalizationManager>();
    Career career_{engine_};
    GameWindow window_{engine_};
};

/// What this thread has worked, in ms: other programs and the painting of pictures don't count.
double worked() {
    timespec time = {};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return 1e3 * static_cast<double>(time.tv_sec) + 1e-6 * static_cast<double>(time.tv_nsec);
}

/// For each list the times of its first opening, which makes the page, of a later one, and of the slowest
/// picture while it scrolls to its end, a row at a time.
void openLists(benchmark::State& state) {
    LateCareer career;
    const auto measure = [&](const std::string& name, const std::function<void()>& open) {
        const auto opened = [&] {
            career.goHome();
            const double start = worked();
            open();
            QQuickItem* list = career.listToAppear();
            return std::pair(worked() - start, list);
        };
        const auto [first, list] = opened();
        double slowest = 0;
        const double end = list->property("contentHeight").toDouble() - list->height();
        for (double y = 0; y < end; y += 50) {
            const double start = worked();
            list->setProperty("contentY", y);
            career.picture();
            slowest = std::max(slowest, worked() - start);
        }
        state.counters[name + " 1st"] = first;
        state.counters[name + " 2nd"] = opened().first;
        state.counters[name + " scroll"] = slowest;
    };
    Manager& manager = career.manager();
    for (auto _ : state) {
        measure("squad", [&] { manager.screen<SquadScreen>().OpenSquad(); });
        measure("market", [&] {
            manager.screen<TransferMarketScreen>().search.maxAge = 45;
            manager.screen<TransferMarketScreen>().OpenMarketPlace();
        });
        measure("shortlist", [&] { manager.screen<PortfolioScreen>().OpenPortfolio(); });
        measure("team", [&] { manager.screen<TeamSquadScreen>().OpenOtherSquad(3); });
        measure("youths", [&] { manager.screen<YouthScoutingScreen>().OpenScoutTween(); });
    }
}
BENCHMARK(openLists)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
