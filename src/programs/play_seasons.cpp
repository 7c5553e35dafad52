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
#include "quick_folder.h"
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

/// Whoever stays with a club goes on winning: most seasons bring a stage or a race, also when the riders of
/// the beginning are gone.
class LateSeasons {
public:
    void add(int season, bool hasWon) {
        if (season < first) return;
        ++seasons_;
        won_ += hasWon;
    }
    QStringList missed() const {
        constexpr int tooFewToTell = 3;
        if (seasons_ < tooFewToTell || 3 * won_ >= 2 * seasons_) return {};
        return {
            QString("Of %1 seasons from the %2th on, %3 brought a win").arg(seasons_).arg(first).arg(won_)};
    }

private:
    static constexpr int first = 7;
    int seasons_ = 0;
    int won_ = 0;
};

/// With a chance of its own.
class PlayedCareer {
public:
    PlayedCareer(const QCommandLineParser& options, const QString& saves, std::uint64_t seed)
        : random_(seed), engine_(saves, packageFolder()), isNewcomers_(options.isSet("newcomer")) {
        engine_.create<LocalizationManager>();
        const LogCapture quiet;
        player_ = playerFor(engine_, options);
    }

    void play(int seasons) {
        try {
            while (desk().season() <= seasons) playSeason();
        } catch (const std::exception& error) {
            std::printf("The career has come to a standstill: %s\n", error.what());
            ++failures_;
        }
        tell(lateSeasons_.missed());
        report_.print();
    }
    /// Plays until the club wins something, at most through its first season.
    void playToFirstWin() {
        while (!hasWon_ && desk().season() == 1) {
            const LogCapture log;
            playDay();
            endDay();
        }
    }
    bool hasHeld() const { return failures_ == 0; }
    /// Whether the club won something in its first season.
    bool hasWon() const { return hasWon_; }

private:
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
    const Desk& desk() const { return player_->desk(); }

    /// Gives the time that the game took for it, as the next one does.
    double playDay() {
        const ProcessorTimer timer;
        player_->playDay();
        const double time = timer.elapsed();
        tell(checks_.inTheEvening(desk()));
        if (desk().season() == 1) hasWon_ |= hasClubWon(desk());
        if (desk().dayOfSeason() == desk().lastDay()) {
            report_.addWorld(desk());
            lateSeasons_.add(desk().season(), hasClubWon(desk()));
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

    SeededRandom random_;
    const RandomScope scope_{random_};
    Engine engine_;
    std::unique_ptr<CareerPlayer> player_;
    const bool isNewcomers_;
    bool hasWon_ = false;
    CareerChecks checks_;
    LateSeasons lateSeasons_;
    SeasonReport report_;
    int failures_ = 0;
};

/// Whether most newcomers with this club win something in their first season, of whom the first one has
/// played already. With the weakest club, one or the other has no luck.
bool doMostWin(const QCommandLineParser& options, bool hasFirstWon) {
    constexpr int newcomers = 5;
    int winners = hasFirstWon;
    for (int other = 1; other < newcomers && 2 * winners < newcomers; ++other) {
        const QTemporaryDir saves(quickFolder());
        PlayedCareer career(options, saves.path(), options.value("seed").toULongLong() + other);
        career.playToFirstWin();
        if (!career.hasHeld()) return false;
        winners += career.hasWon();
    }
    if (2 * winners > newcomers) return true;
    std::printf("Of %d newcomers, %d have won something\n", newcomers, winners);
    return false;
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

    const QTemporaryDir temporary(quickFolder());
    const QString saves = options.isSet("saves") ? options.value("saves") : temporary.path();
    QDir().mkpath(saves);
    try {
        bool holds = false;
        bool hasWon = false;
        {
            PlayedCareer career(options, saves, options.value("seed").toULongLong());
            career.play(options.value("seasons").toInt());
            holds = career.hasHeld();
            hasWon = career.hasWon();
        }
        if (options.isSet("newcomer")) holds &= doMostWin(options, hasWon);
        return holds ? 0 : 1;
    } catch (const std::exception& error) {
        std::printf("The career has come to a standstill: %s\n", error.what());
        return 1;
    }
}
