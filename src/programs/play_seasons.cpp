// Plays a career from season to season, as a sensible player would, without a window:
//
//     play_seasons --seasons 50 --seed 7 [--women] [--team 40] [--saves FOLDER]
//
// It prints what becomes of the world, for whoever balances it, and ends with 1 if something didn't hold that
// has to hold in every career.

#include "career_checks.h"
#include "localization_manager.h"
#include "log.h"
#include "player_habits.h"
#include "random.h"
#include "season_report.h"

#include <QCommandLineParser>
#include <QDir>
#include <QGuiApplication>
#include <QTemporaryDir>

#include <cstdio>
#include <ctime>

namespace {

double processorTime() { return 1000.0 * static_cast<double>(std::clock()) / CLOCKS_PER_SEC; }

class PlayedCareer {
public:
    PlayedCareer(Engine& engine, bool women, int team)
        : career_(engine, women, team), player_(engine, career_) {}

    int season() const { return career_->season(); }

    void playSeason() {
        SeasonReport::Times times;
        const int season = career_->season();
        while (career_->season() == season) {
            const LogCapture log;  // of one day: it would fill the memory
            const double time = playDay() + endDay();
            tell(log.errors());
            times.season += time;
            times.slowestDay = std::max(times.slowestDay, time);
        }
        report_.addCost(*career_.manager(), times);
    }
    /// Whether everything held.
    bool conclude() const {
        report_.print();
        return failures_ == 0;
    }

private:
    /// Gives the time that the game took for it, as the next one does.
    double playDay() {
        const double begin = processorTime();
        player_.playDay();
        const double time = processorTime() - begin;
        tell(checks_.inTheEvening(*career_.manager()));
        if (career_->dayOfSeason() == career_->lastDay()) report_.addWorld(*career_.manager());
        return time;
    }
    double endDay() {
        const double begin = processorTime();
        player_.goOn();
        const double time = processorTime() - begin;
        tell(checks_.inTheMorning(*career_.manager()));
        return time;
    }
    void tell(const QStringList& failures) {
        for (const QString& failure : failures) {
            std::printf("Season %d, day %d: %s\n", career_->season(), career_->dayOfSeason(),
                        qPrintable(failure));
            ++failures_;
        }
    }

    const Career career_;
    SensiblePlayer player_;
    CareerChecks checks_;
    SeasonReport report_;
    int failures_ = 0;
};

}  // namespace

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication app(argc, argv);
    QCommandLineParser options;
    options.addHelpOption();
    options.addOptions({{"seasons", "How many seasons to play.", "number", "1"},
                        {"seed", "Another one gives another career.", "number", "7"},
                        {"women", "Plays in the women's world."},
                        {"team", "With this team, 1 to 40.", "code", "0"},
                        {"saves", "Keeps the saved game in this folder.", "folder"}});
    options.process(app);

    const QTemporaryDir temporary;
    const QString saves = options.isSet("saves") ? options.value("saves") : temporary.path();
    QDir().mkpath(saves);
    SeededRandom random(options.value("seed").toULongLong());
    const RandomScope scope(random);
    Engine engine(saves, QCoreApplication::applicationDirPath() + "/../package");
    engine.create<LocalizationManager>();
    std::optional<PlayedCareer> career;
    try {
        {
            const LogCapture quiet;
            career.emplace(engine, options.isSet("women"), options.value("team").toInt());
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
