// Rides a season of the computer teams in the quick simulator, each stage many times, and reports who wins,
// how fast and by how much: race_report [--women] [RUNS]. For whoever balances riders and roads.

#include "begun_career.h"
#include "computer_entries.h"
#include "daily_upkeep.h"
#include "entry_decisions.h"
#include "played_seasons.h"
#include "quick_stage.h"
#include "race_roles.h"
#include "random.h"
#include "sqlite_control.h"

#include <QGuiApplication>
#include <QTemporaryDir>

#include <cstdio>
#include <ctime>
#include <map>

namespace {

constexpr int nobody = 0;  // the player's team: computer teams are among themselves
constexpr int days = 72;
constexpr int youngAge = 25;  // riders below it are in the list of the young

constexpr std::array specialities = {"",         "time trial", "grand tours", "stage races", "climber",
                                     "sprinter", "cobbles",    "classics",    "attacker",    "rouleur"};

struct Winners {
    int runs = 0;
    std::map<int, int> wins;  // by speciality

    void add(int speciality) {
        ++runs;
        ++wins[speciality];
    }
    void print() const {
        const char* before = "";
        for (const auto& [speciality, count] : wins) {
            if (100 * count < runs) continue;
            std::printf("%s %s %d %%", before, specialities[speciality], 100 * count / runs);
            before = ",";
        }
        std::printf("\n");
    }
};

/// What the stages of a type are like.
struct Stages {
    Winners winners;
    double speed = 0;     // km/h, summed
    double gaps[3] = {};  // s of the 10th, the 50th and the last, summed

    void add(const QuickStage& stage, const QList<RaceRiderItem>& finished) {
        const int best = finished.first().TotalTime;
        winners.add(finished.first().Spec);
        speed += 3600 * stage.length / best;
        const qsizetype places[] = {9, 49, finished.size() - 1};
        for (int i = 0; i < 3; ++i) gaps[i] += finished[places[i]].TotalTime - best;
    }
};

/// What the races of a length are like.
struct Races {
    Winners winners;
    double youngest = 0;  // place of the best young rider, summed
};

class Season {
public:
    /// The riders have got older and better, or have been replaced, `after` so many seasons without races.
    Season(Engine& engine, bool women, int after, int runs) : career_(engine, women), runs_(runs) {
        for (int season = 0; season < after; ++season) playSeason(*career_->sqLite, career_->UserData.gameID);
        Connection connection(career_->db());
        connection.run("UPDATE Team SET Player = 0");
        Statement riders = connection.query("SELECT RiderCode, Age, Spec FROM Rider");
        while (riders.next()) riders_[riders.integer(0)] = {riders.integer(1), riders.integer(2)};
    }

    void ride() {
        const QList<FullRaceItem> races = career_->sqLite->GetRaces(career_->db());
        for (int day = 1; day <= days; ++day) {
            for (const FullRaceItem& race : races) {
                if (race.StartDate <= day && day <= race.EndDate) ride(race, day);
            }
            prepareDay(day + 1);
        }
    }

    void print() const {
        constexpr std::array types = {"",     "medium mountains", "high mountains", "cobbles",
                                      "flat", "time trial"};
        std::printf("%d stages, %d runs each, %.1f ms a stage\n", ridden_, runs_,
                    1000 * processorTime_ / (ridden_ * runs_));
        for (const auto& [type, stages] : stages_) {
            const int runs = stages.winners.runs;
            std::printf("%-17s%.1f km/h, 10th %+.0f s, 50th %+.0f s, last %+.0f s:", types[type],
                        stages.speed / runs, stages.gaps[0] / runs, stages.gaps[1] / runs,
                        stages.gaps[2] / runs);
            stages.winners.print();
        }
        for (const auto& [length, races] : races_) {
            std::printf("races of %-2d stages best young rider %.0f.:", length,
                        races.youngest / races.winners.runs);
            races.winners.print();
        }
    }

private:
    struct Rider {
        int age = 0;
        int speciality = 0;
    };
    using Times = std::map<int, int>;  // s, by rider

    /// The computer teams' part of the night.
    void prepareDay(int day) {
        const int season = career_->season();
        inTransaction(career_->db(), [&](Connection& connection) {
            countDownRiders(connection);
            decideEntries(connection, nobody, day, season);
            connection.run(nextStageOrdersSql(nobody));
            RegisterTeams(connection, day, season, nobody);
        });
    }

    void ride(const FullRaceItem& race, int day) {
        const int number = day - race.StartDate + 1;
        std::vector<Times>& times = times_[race.RaceCode];
        times.resize(runs_);
        ++ridden_;
        for (Times& total : times) {
            const std::clock_t start = std::clock();
            QuickStage stage = loadQuickStage(*career_->sqLite, race.RaceCode, number, nobody, day);
            const QList<RaceRiderItem> finished =
                stage.isTimeTrial() ? rideTimeTrial(stage) : rideRoadStage(stage);
            processorTime_ += static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
            stages_[stage.type].add(stage, finished);
            for (const RaceRiderItem& rider : finished) total[rider.RiderCode] += rider.TotalTime;
            if (number == race.Stages && race.Stages > 1) addRace(race.Stages, total);
        }
    }

    void addRace(int length, const Times& total) {
        std::vector<std::pair<int, int>> order;
        for (const auto& [rider, time] : total) order.emplace_back(time, rider);
        std::sort(order.begin(), order.end());
        const auto young = std::find_if(order.begin(), order.end(), [&](const auto& place) {
            return riders_.at(place.second).age < youngAge;
        });
        races_[length].winners.add(riders_.at(order.front().second).speciality);
        races_[length].youngest += static_cast<double>(young - order.begin() + 1);
    }

    Career career_;
    const int runs_;
    std::map<int, Rider> riders_;
    std::map<int, std::vector<Times>> times_;  // by race, for each run
    std::map<int, Stages> stages_;             // by type
    std::map<int, Races> races_;               // by the number of stages
    int ridden_ = 0;
    double processorTime_ = 0;
};

}  // namespace

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication app(argc, argv);
    QStringList arguments = QCoreApplication::arguments().mid(1);
    const bool women = arguments.removeAll("--women") > 0;
    const auto option = arguments.indexOf("--after");
    const int after = option < 0 ? 0 : arguments.value(option + 1).toInt();
    if (option >= 0) arguments.remove(option, std::min<qsizetype>(2, arguments.size() - option));
    const int runs = arguments.isEmpty() ? 20 : std::max(1, arguments.first().toInt());
    const QTemporaryDir saves;
    Engine engine(saves.path(), QCoreApplication::applicationDirPath() + "/../package");
    SeededRandom random(7);
    const RandomScope scope(random);
    Season season(engine, women, after, runs);
    season.ride();
    season.print();
    return 0;
}
