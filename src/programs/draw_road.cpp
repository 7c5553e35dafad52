// Draws the roads of shipped stages in 3D: draw_road RACE/STAGE KM… [--women] [--level 0] [--to FOLDER]
// With --measure it stays at each place and tells how long frames take; with --travel it rides from the first
// km to the second one, and tells that and the memory on the way.

#include "begun_career.h"
#include "game_window.h"
#include "localization_manager.h"
#include "package_folder.h"
#include "picture_scene.h"
#include "preferences.h"
#include "processor_timer.h"
#include "race_kits.h"
#include "random.h"
#include "riding_field.h"
#include "sqlite_control.h"

#include <QCommandLineParser>
#include <QDir>
#include <QElapsedTimer>
#include <QFile>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QTemporaryDir>
#include <QTimer>
#include <QtPlugin>

#include <cstdio>

// Rides a simulated race over one stage in a window and either saves pictures or prints frame
// times. A timer advances the field in steps of 20 ms and hands its riders to the picture, which
// the QML item paints. Timer and painting need a running event loop, so main waits through nested
// loops and never sleeps. The window is shown and painted once before either mode begins its own
// work.
Q_IMPORT_PLUGIN(DossardPlugin)

namespace {

// The second number in statm is the resident memory in pages, counted here as 4096 bytes each:
// 50000 pages give 204.8 MB. Gives 0 where the file can't be opened.
double megabytes() {
    QFile file("/proc/self/statm");
    return file.open(QIODevice::ReadOnly) ? file.readAll().split(' ')[1].toDouble() * 4096 / 1e6 : 0;
}

// Runs an event loop meanwhile, so the riding timer and the frames go on; a plain sleep would
// freeze both.
void wait(int milliseconds) {
    QEventLoop loop;
    QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
    loop.exec();
}

/// How long the frames of a window take.
class FrameTimes {
public:
    // The first frame only starts the clock, and each later one adds the time since the frame
    // before. The slot holds this object's address, so it must not be moved.
    explicit FrameTimes(QQuickWindow& window) {
        QObject::connect(&window, &QQuickWindow::frameSwapped, &window, [this] {
            if (clock_.isValid()) times_.push_back(static_cast<double>(clock_.nsecsElapsed()) / 1e6);
            clock_.start();
        });
    }
    void forget() {
        times_.clear();
        processor_ = {};
    }
    // Sorts the times to read the ranks off: with 300 frames the usual one is at index 150 and 99
    // of 100 at index 297. The processor time since the last forget() is shared out evenly over
    // the frames.
    void tell(const RidingField& field, int level) {
        if (times_.empty()) return;
        std::sort(times_.begin(), times_.end());
        const auto count = static_cast<double>(times_.size());
        std::printf(
            "km %6.1f  level %d  frames %4zu  usual %5.1f ms  99 of 100 %5.1f  longest %5.1f  processor "
            "%5.1f  memory %.0f MB\n",
            static_cast<double>(field.km()), level, times_.size(), times_[times_.size() / 2],
            times_[times_.size() * 99 / 100], times_.back(), processor_.elapsed() / count, megabytes());
        std::fflush(stdout);
    }

private:
    QElapsedTimer clock_;
    std::vector<double> times_;  // ms
    ProcessorTimer processor_;
};

}  // namespace

int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    QCommandLineParser options;
    options.addPositionalArgument("RACE/STAGE", "a stage of the game's calendar, such as 45/8");
    options.addPositionalArgument("KM", "places on its road");
    options.addOptions({{"women", "the women's race"},
                        {"level", "of detail, from 0 (everything) on", "LEVEL"},
                        {"pace", "of the race", "PACE", "1"},
                        {"measure", "tells how long frames take at each place"},
                        {"travel", "rides from the first km to the second one"},
                        {"size", "of the window", "WxH", "1280x720"},
                        {"to", "folder for the pictures", "FOLDER", "pictures"}});
    options.addHelpOption();
    options.process(app);
    QStringList words = options.positionalArguments();
    if (words.size() < 2) options.showHelp(1);
    const QStringList stage = words.takeFirst().split('/');
    // "45/8" gives race 45 and stage 8, while "45" alone gives stage 1.
    const int race = stage.value(0).toInt(), number = stage.value(1, "1").toInt();

    // Declared before the engine, so the folder is removed only after the engine has gone.
    const QTemporaryDir saves;
    Engine engine(saves.path(), packageFolder());
    engine.preferences().set("SLanguageL", "EN");
    engine.create<LocalizationManager>();
    Career career(engine, options.isSet("women"));
    career.enter(race);
    const QList<RaceItem> route = career->sqLite->GetStageProfile(career->db(), race, number);
    PictureLook look{.route = route,
                     .country = career->sqLite->GetRace(career->db(), race).Country,
                     .women = options.isSet("women"),
                     .heroes = {"Larreta", "Skou", "Tunja", "Olano"}};
    for (const RaceTeamItem& team : career->sqLite->GetRaceTeamData(career->db(), race))
        look.kits.append(teamKit(team));
    RidingField field(route, static_cast<int>(look.kits.size()), look.women);
    SeededRandom chance(5);
    const Course course(route, chance);
    RacePicture picture(course, look);

    GameWindow window(engine);
    const QStringList size = options.value("size").split('x');
    window.resize(size.value(0).toInt(), size.value(1).toInt());
    QQmlComponent component(static_cast<QQuickView&>(window).engine());
    component.setData("import Dossard\nRoadPicture {}", QUrl("qrc:/Dossard/"));
    // Declared after the window and the picture, so the item goes before both of them.
    const std::unique_ptr<QObject> shown(
        component.createWithInitialProperties({{"picture", QVariant::fromValue(&picture)}}));
    auto* item = qobject_cast<QQuickItem*>(shown.get());
    if (!item) {
        std::printf("%s\n", qPrintable(component.errorString()));
        return 1;
    }
    item->setSize(window.size());
    item->setParentItem(window.contentItem());
    FrameTimes frames(window);

    // Only for pictures is the field put back after each step; when measuring or travelling the
    // riders move on.
    const bool staysHere = !options.isSet("travel") && !options.isSet("measure");
    const float pace = options.value("pace").toFloat();
    QElapsedTimer clock;
    qint64 ridden = 0;  // ms
    QTimer steps;
    QObject::connect(&steps, &QTimer::timeout, &window, [&] {
        // Rides the time that has passed in whole steps: at 95 ms four are ridden and 15 ms are
        // left for the next timeout. After a stall of 1000 ms the first 13 of 50 rounds ride, and
        // the others only move the count on.
        for (int step = 0; ridden + 20 <= clock.elapsed(); ridden += 20, ++step) {
            if (step > 12) continue;  // after a stall the race doesn't catch up
            const float here = field.km();
            field.step(pace);
            if (staysHere) field.jump(here);
            picture.show(field.riders(), pace);
        }
    });
    const auto jump = [&](float km) {
        field.jump(km);
        for (int step = 0; step < 8; ++step) picture.show(field.riders(), pace);
        picture.follow(field.followed(), true);
    };
    jump(words[0].toFloat());
    // Must run before the timer starts, as each timeout compares the ridden time with it.
    clock.start();
    steps.start(10);
    window.show();
    while (!item->property("isPainted").toBool()) wait(100);
    if (options.isSet("level")) picture.scene()->detail()->fix(options.value("level").toInt());
    const auto level = [&] { return picture.scene()->detail()->level(); };

    if (options.isSet("travel")) {
        constexpr float told = 10;  // km
        const float end = words.value(1).toFloat();
        // From km 12 to km 35 it tells at 22, 32 and 35, each time about the frames since the last
        // line.
        for (float next = field.km() + told; field.km() < end; next += told) {
            frames.forget();
            while (field.km() < std::min(next, end)) wait(50);
            frames.tell(field, level());
        }
        return 0;
    }
    QDir().mkpath(options.value("to"));
    for (const QString& km : words) {
        jump(km.toFloat());
        // The frames right after a jump are waited out, then forgotten, so that they don't count
        // in the 5 seconds measured.
        wait(options.isSet("measure") ? 3000 : 1500);
        frames.forget();
        if (options.isSet("measure")) {
            wait(5000);
            frames.tell(field, level());
            continue;
        }
        // Stage 45/8 at km 12 becomes road-45-8-12.png, with the km spelled as on the command
        // line.
        const QString file =
            QString("%1/road-%2-%3-%4.png").arg(options.value("to"), stage[0]).arg(number).arg(km);
        if (!window.grabWindow().save(file)) return 1;
        std::printf("%s\n", qPrintable(file));
    }
    return 0;
}
