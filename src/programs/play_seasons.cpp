// Plays a career from season to season, as a sensible player would, without a window:
//
//     play_seasons --seasons 50 --seed 7 [--women | --world FILE] [--team 40] [--hub] [--newcomer]
//                  [--saves FOLDER]
//
// A career that is in the folder goes on. It prints what becomes of the world, for whoever balances it, and
// ends with 1 if something didn't hold that has to hold in every career.

#include "career_checks.h"
#include "hub_player.h"
#include "localization_manager.h"
#include "log.h"
#include "newcomer.h"
#include "package_folder.h"
#include "player_habits.h"
#include "processor_timer.h"
#include "random.h"
#include "season_report.h"
#include "sqlite_control.h"

#include <QCommandLineParser>
#include <QDir>
#include <QFile>
#include <QGuiApplication>
#include <QTemporaryDir>

#include <cstdio>

namespace {

class PlayedCareer {
public:
    PlayedCareer(std::unique_ptr<CareerPlayer> player, bool isNewcomers)
        : player_(std::move(player)), isNewcomers_(isNewcomers) {}

    int season() const { return desk().season(); }

    void playSeason() {
        SeasonReport::Times times;
        const int season = desk().season();
        while (desk().season() == season) {
            const LogCapture log;  // of one day: it would fill the memory
            const double time = playDay() + endDay();
            tell(log.errors());
            times.season += time;
            times.slowestDay = std::max(times.slowestDay, time);
        }
        report_.addCost(desk(), times);
    }
    /// Whether everything held.
    bool conclude() const {
        report_.print();
        return failures_ == 0;
    }

private:
    const Desk& desk() const { return player_->desk(); }

    /// Gives the time that the game took for it, as the next one does.
    double playDay() {
        const ProcessorTimer timer;
        player_->playDay();
        const double time = timer.elapsed();
        tell(checks_.inTheEvening(desk()));
        if (desk().dayOfSeason() == desk().lastDay()) {
            report_.addWorld(desk());
            if (isNewcomers_ && desk().season() == 1) tell(missedByNewcomer(desk()));
        }
        return time;
    }
    double endDay() {
        const ProcessorTimer timer;
        player_->goOn();
        const double time = timer.elapsed();
        tell(checks_.inTheMorning(desk()));
        return time;
    }
    void tell(const QStringList& failures) {
        for (const QString& failure : failures) {
            std::printf("Season %d, day %d: %s\n", desk().season(), desk().dayOfSeason(),
                        qPrintable(failure));
            ++failures_;
        }
    }

    const std::unique_ptr<CareerPlayer> player_;
    const bool isNewcomers_;
    CareerChecks checks_;
    SeasonReport report_;
    int failures_ = 0;
};

/// Takes a game world as it takes those that players share. Gives its place.
int takeWorld(Engine& engine, const QString& path) {
    constexpr int place = 3;
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw Failure(path + ": " + file.errorString());
    engine.create<SQLiteControl>()->takeSharedWorld({place, 1, "World", "Its maker"}, file.readAll());
    return place;
}

std::unique_ptr<CareerPlayer> playerFor(Engine& engine, const QCommandLineParser& options) {
    const int world = options.isSet("world")   ? takeWorld(engine, options.value("world"))
                      : options.isSet("women") ? 1
                                               : 0;
    const int team = options.value("team").toInt();
    const bool isNew = options.isSet("newcomer");
    if (options.isSet("hub")) {
        if (isNew) return std::make_unique<HubNewcomer>(engine, world, team);
        return std::make_unique<HubPlayer>(engine, world, team);
    }
    const Career career(engine, world, team);
    if (isNew) return std::make_unique<Newcomer>(engine, career);
    return std::make_unique<SensiblePlayer>(engine, career);
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication app(argc, argv);
    QCommandLineParser options;
    options.addHelpOption();
    options.addOptions({{"seasons", "How many seasons to play.", "number", "1"},
                        {"seed", "Another one gives another career.", "number", "7"},
                        {"women", "Plays in the women's world."},
                        {"world", "Plays in the game world of this file.", "file"},
                        {"team", "With this team, by its code.", "code", "0"},
                        {"hub", "Leads the club from headquarters."},
                        {"newcomer", "Somebody who does what the screens suggest, and knows no rule."},
                        {"saves", "Keeps the saved game in this folder.", "folder"}});
    options.process(app);

    const QTemporaryDir temporary;
    const QString saves = options.isSet("saves") ? options.value("saves") : temporary.path();
    QDir().mkpath(saves);
    SeededRandom random(options.value("seed").toULongLong());
    const RandomScope scope(random);
    Engine engine(saves, packageFolder());
    engine.create<LocalizationManager>();
    std::optional<PlayedCareer> career;
    try {
        {
            const LogCapture quiet;
            career.emplace(playerFor(engine, options), options.isSet("newcomer"));
        }
        const int seasons = options.value("seasons").toInt();
        while (career->season() <= seasons) career->playSeason();
    } catch (const std::exception& error) {
        std::printf("The career has come to a standstill: %s\n", error.what());
        if (career) career->conclude();
        return 1;
    }
    return career->conclude() ? 0 : 1;
}
