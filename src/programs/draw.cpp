// Draws screens to pictures, without a display: draw SCREEN… [--lang TAG] [--size 1280x720] [--to FOLDER]
// A SCREEN is one of drawings.cpp, or a QML file, which is shown as it is, without a build; --all 1/4 is the
// first quarter of the list. Texts that are cut off or too small to read are named; names of any length may
// be cut. What QML complains about is named too, and makes the drawing fail, as does a button that can't be
// pressed.

#include "begun_career.h"
#include "complaints.h"
#include "covered_buttons.h"
#include "drawings.h"
#include "failure.h"
#include "game_window.h"
#include "item_states.h"
#include "languages.h"
#include "localization_manager.h"
#include "package_folder.h"
#include "picture_scene.h"
#include "preferences.h"
#include "press_script.h"
#include "random.h"
#include "read_texts.h"
#include "restless_parts.h"
#include "sql_connection.h"
#include "text_faults.h"
#include "tight_places.h"
#include "unseen_focus.h"
#include "window_time.h"

#include <QCommandLineParser>
#include <QDir>
#include <QFileInfo>
#include <QGuiApplication>
#include <QPainter>
#include <QPointer>
#include <QQmlComponent>
#include <QQuickItem>
#include <QSGSimpleRectNode>
#include <QStyleHints>
#include <QTemporaryDir>
#include <QTimer>
#include <QtPlugin>

#include <algorithm>
#include <cstdio>
#include <limits>

#include <unistd.h>

Q_IMPORT_PLUGIN(DossardPlugin)

namespace {

void say(const QString& line) {
    std::printf("%s\n", qPrintable(line));
    std::fflush(stdout);
}

/// A picture below `item` that is still on its way, or that of a race; null once all are there.
const QQuickItem* loadingOf(const QQuickItem& item) {
    const QVariant isPainted = item.property("isPainted");
    if (isPainted.isValid() && !isPainted.toBool()) return &item;
    if (isLoading(item)) return &item;
    for (const QQuickItem* child : item.childItems()) {
        if (const QQuickItem* found = loadingOf(*child)) return found;
    }
    return nullptr;
}

/// Lies over a whole window.
class Veil : public QQuickItem {
public:
    Veil() {
        setFlag(ItemHasContents);
        setZ(std::numeric_limits<double>::max());
    }

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override {
        return old ? old : new QSGSimpleRectNode(boundingRect(), QColor(0, 0, 0, 1));
    }
};

/// The time of a drawing: the same code always gives the same picture.
class DrawingTime : public WindowTime {
public:
    explicit DrawingTime(Engine& engine) : WindowTime(engine) {
        engine.setDeviceTime([&engine, start = engine.now()] {
            return QDateTime({2027, 5, 5}, {12, 0}).addMSecs(engine.now() - start);
        });
    }

    /// Waits until everything is painted. Throws if something never is.
    void waitForPictures(QQuickWindow& window) {
        // Five minutes on a free machine. A race in 3D takes long without a graphics chip.
        constexpr int mostLooks = 3000;
        constexpr int usualDetail = 1;  // whatever the machine could show in time
        int looked = 0;
        QTimer looks;
        QObject::connect(&looks, &QTimer::timeout, &looks, [&] { ++looked; });
        looks.start(100);
        while (const QPointer<const QQuickItem> picture = loadingOf(*window.contentItem())) {
            if (looked > mostLooks)
                throw Failure("A picture never comes: " + picture->property("source").toString());
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
            // A race's picture is there once it was painted for some frames, while the game stands still.
            // During the flight to the riders in 3D, no panels would be seen.
            const bool isRace = picture && picture->property("isPainted").isValid();  // others may have gone
            if (!isRace) continue;
            if (auto* race = qobject_cast<PictureScene*>(picture->property("scene").value<QObject*>())) {
                race->endFlight();
                race->detail()->fix(usualDetail);
            }
            movePages();
            window.grabWindow();
        }
    }

    /// Goes on for some ms, with all that is there to be seen: on a busy machine, pictures come late.
    void goOn(QQuickWindow& window, int time) {
        for (int passed = 0; passed < time; passed += Engine::frameLength) {
            if (passed % 400 == 0) window.grabWindow();  // lays everything out
            waitForPictures(window);                     // what has arrived begins to move
            advance();
        }
        window.grabWindow();  // lays out what has come last, which may ask for more pictures
        waitForPictures(window);
    }

    /// Goes on until whatever opens is open, and paints.
    QImage settledPicture(QQuickWindow& window) {
        constexpr int opening = 2400;  // ms; after whole seconds, busy bars are empty
        goOn(window, opening);
        return freshPicture(window);
    }

private:
    /// Without a graphics chip, only what has changed is painted, piece by piece, and smooth edges tell which
    /// pieces these were. When a veil over everything goes, all is painted at once.
    static QImage freshPicture(QQuickWindow& window) {
        {
            Veil veil;
            veil.setParentItem(window.contentItem());
            veil.setSize(window.size());
            window.grabWindow();
        }
        return window.grabWindow();
    }
};

/// What lies over the edges of a phone's screen, in points.
struct Phone {
    double notch = 0;     ///< at the left; the system's bar is half as high at the bottom
    double keyboard = 0;  ///< below the last text field
};

QQuickItem* lastTextField(QQuickItem* item) {
    if (!item->isVisible()) return nullptr;
    QQuickItem* found = item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod) ? item : nullptr;
    for (QQuickItem* child : item->childItems())
        if (QQuickItem* inside = lastTextField(child)) found = inside;
    return found;
}

/// The picture of a window with what lies over its edges.
QImage pictureOn(const Phone& phone, GameWindow& window, DrawingTime& time) {
    time.waitForPictures(window);
    window.edges()->cover({phone.notch, 0, 0, phone.notch / 2});
    if (phone.keyboard > 0) {
        time.settledPicture(window);
        if (QQuickItem* field = lastTextField(window.contentItem())) field->forceActiveFocus();
        window.edges()->coverByKeyboard(phone.keyboard);
    }
    QImage picture = time.settledPicture(window);
    const auto width = static_cast<int>(phone.notch * 0.7);
    picture.setDevicePixelRatio(1.0 * picture.width() / window.width());  // it is painted on in points
    QPainter painter(&picture);
    painter.fillRect(0, window.height() / 4, width, window.height() / 2, Qt::black);
    painter.fillRect(QRectF(0, window.height() - phone.keyboard, window.width(), phone.keyboard), Qt::gray);
    return picture;
}

/// Presses what the lines of `script` name, and paints where they say so, beside `file`.
void play(const QString& script, GameWindow& window, DrawingTime& time, const QString& file) {
    QFile lines(script);
    if (!lines.open(QIODevice::ReadOnly)) throw Failure(script + ": " + lines.errorString());
    PressScript presses(window, [&] { return time.elapsed(); });
    presses.say = say;
    presses.run = [&](double seconds) {
        for (int passed = 0; passed < seconds * 1000; passed += Engine::frameLength) time.advance();
    };
    presses.paint = [&](const QString& name) {
        window.grabWindow();
        presses.run(0.1);
        const QString picture = QFileInfo(file).path() + '/' + name + ".png";
        if (!window.grabWindow().save(picture)) throw Failure(picture + " can't be written");
        say(picture);
    };
    for (const QString& line : QString::fromUtf8(lines.readAll()).split('\n')) {
        if (!line.isEmpty()) say("> " + line);
        presses.play(line);
    }
}

/// Texts that lie over each other.
QStringList overprinted(const QQuickWindow& window) {
    QStringList found;
    for (const TextFault& fault : textsOf(window).faults) {
        if (fault.what.startsWith("over ")) found.append('"' + fault.text + "\" " + fault.what);
    }
    return found;
}

/// What goes wrong on phones and tablets: texts over each other, and what pays, begins or ends something and
/// is small or has near neighbours.
QStringList faultsInHand(GameWindow& window, DrawingTime& time) {
    const struct {
        const char* name;
        QSize size;
        QMarginsF edges;
        bool isSmallest = false;  ///< has no room for all of a finger
    } screens[] = {{"small phone", {640, 360}, {}, true},
                   {"phone", {844, 390}, {47, 0, 0, 23}},
                   {"tablet", {1180, 820}, {}}};
    QStringList found;
    for (const auto& [name, size, edges, isSmallest] : screens) {
        window.resize(size);
        window.edges()->cover(edges);
        time.goOn(window, 600);
        QStringList faults = overprinted(window);
        for (const QString& button : coveredButtons(window)) faults += "something lies over " + button;
        if (!isSmallest) {
            for (const QString& place : riskyPlaces(window))
                faults += "a finger is too large for this: " + place;
        }
        for (const QString& fault : faults) found.append(QString("%1 (%2)").arg(fault, name));
    }
    return found;
}

/// What never rests, though the game stands still. Marks may beat a few times first.
QStringList partsThatNeverRest(const QQuickWindow& window, DrawingTime& time) {
    constexpr int longestBeats = 15'000;  // ms
    QStringList restless = restlessParts(window);
    for (int passed = 0; passed < longestBeats && !restless.isEmpty(); passed += Engine::frameLength) {
        time.movePages();
        restless = restlessParts(window);
    }
    return restless;
}

/// Shows the page in a QML file. Throws if that is not possible.
void showFile(GameWindow& window, const QString& path) {
    QQmlComponent component(static_cast<QQuickView&>(window).engine(),
                            QUrl::fromLocalFile(QFileInfo(path).absoluteFilePath()));
    auto* view = component.isReady() ? qobject_cast<QQuickItem*>(component.create()) : nullptr;
    if (!view) throw Failure(component.errorString());
    view->setParent(&window);
    window.rootObject()->setProperty("view", QVariant::fromValue(view));
}

/// Draws the screen of `drawing`, or the page in `drawing.view` if that is a file, then presses what the file
/// `script` names, if there is one. Throws if it can't be shown.
void draw(const Drawing& drawing, const QString& language, QSize size, const Phone& phone,
          const QString& file, const QString& script) {
    const QTemporaryDir saves;
    SeededRandom chance(1);
    const RandomScope scope(chance);
    Engine engine(saves.path(), packageFolder());
    DrawingTime time(engine);
    engine.preferences().set("SLanguageL", language);
    engine.create<LocalizationManager>();
    GameWindow window(engine);
    window.resize(size);
    if (drawing.view.endsWith(".qml")) {
        showFile(window, drawing.view);
    } else {
        window.GameWindow::show(drawing.view, drawing.screen ? drawing.screen(engine) : nullptr);
        if (!window.rootObject()->property("view").value<QQuickItem*>())
            throw Failure("There is no view " + drawing.view);
    }
    window.show();
    window.beginToSettle();
    if (!pictureOn(phone, window, time).save(file)) throw Failure(file + " can't be written");
    for (const TextFault& fault : textsOf(window).faults) say("  " + fault.what + ": " + fault.text);
    const QStringList covered = coveredButtons(window);
    if (!script.isEmpty()) play(script, window, time, file);
    if (!covered.isEmpty()) throw Failure("something lies over " + covered.join(", "));
    const bool isQuick =
        QGuiApplication::platformName() == "offscreen";  // in 3D, each picture takes a second
    if (!script.isEmpty() || !isQuick) return;
    const QStringList restless = partsThatNeverRest(window, time);
    if (!restless.isEmpty()) throw Failure("this is painted for ever: " + restless.join(", "));
    const QStringList faults = overprinted(window) + faultsInHand(window, time);
    if (!faults.isEmpty()) throw Failure(faults.join(", "));
    window.resize(size);
    window.edges()->cover({phone.notch, 0, 0, phone.notch / 2});
    time.settledPicture(window);
    const QStringList unseen = unseenFocus(window, [&] {
        // The game stands still, or a race would take away what has the focus.
        for (int passed = 0; passed < 250; passed += Engine::frameLength) time.movePages();
    });
    if (!unseen.isEmpty()) throw Failure("nobody sees that this has the focus: " + unseen.join(", "));
}

/// Draws and tells of it: whether the screen could be shown without a complaint of QML.
bool isDrawn(const Drawing& drawing, const QString& language, QSize size, const Phone& phone,
             const QString& file, const QString& script) {
    constexpr int longestDrawing = 1200;  // s; whatever a sample waits for, the program ends
    alarm(longestDrawing);
    const Complaints complaints;
    const auto failure = failureOf([&] { draw(drawing, language, size, phone, file, script); });
    const QStringList lines = complaints.lines();
    for (const QString& line : lines) say("  " + line);
    say(failure ? drawing.name + " could not be drawn: " + *failure : file);
    return !failure && lines.filter(".qml").isEmpty();
}

/// "2/4": the second quarter of all screens.
QStringList partOfAll(const QString& part) {
    const auto [number, parts] = std::pair(part.section('/', 0, 0).toInt(), part.section('/', 1).toInt());
    QStringList names;
    for (qsizetype i = 0; i < std::ssize(drawings()); ++i) {
        if (i % std::max(parts, 1) == number - 1) names.append(drawings()[i].name);
    }
    return names;
}

}  // namespace

int main(int argc, char** argv) {
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QSG_RENDER_LOOP", "basic");  // paints in the drawing's time
    QCommandLineParser options;
    options.addPositionalArgument("SCREEN", "the screens to draw");
    options.addOption({"lang", "language tag, such as ES or AR", "TAG", "EN"});
    options.addOption(
        {"size", "size of the screen in points; a phone's has 2 pixels for each", "WxH", "1280x720"});
    options.addOption({"notch", "width of a notch at the left, in points: 47", "WIDTH"});
    options.addOption({"keyboard", "height of an on-screen keyboard, in points: 200", "HEIGHT"});
    options.addOption({"all", "draws a part of all screens", "PART/PARTS"});
    options.addOption({"texts", "draws nothing, but names the texts that don't fit, in all languages"});
    options.addOption({"women", "begins careers in the women's world"});
    options.addOption({"press", "presses what this file names, such as: press Strategy", "FILE"});
    options.addOption({"to", "folder for the pictures", "FOLDER", "pictures"});
    options.addHelpOption();
    options.parse({argv, argv + argc});
    const QStringList size = options.value("size").split('x');
    if (size.value(0).toInt() < 1000 && !qEnvironmentVariableIsSet("QT_SCALE_FACTOR"))
        qputenv("QT_SCALE_FACTOR", "2");
    QGuiApplication app(argc, argv);
    QGuiApplication::styleHints()->setCursorFlashTime(0);  // it goes by the clock on the wall
    options.process(app);
    beginsWithWomen = options.isSet("women");

    if (options.isSet("texts")) return readTexts(options.positionalArguments());
    const QStringList names =
        options.isSet("all") ? partOfAll(options.value("all")) : options.positionalArguments();
    if (names.isEmpty()) {
        say("Screens that can be drawn:");
        for (const Drawing& drawing : drawings()) say("  " + drawing.name);
        return 0;
    }
    const QString language = options.value("lang");
    const std::vector<Language>& languages = Languages::all();
    if (std::none_of(languages.begin(), languages.end(),
                     [&](const Language& one) { return one.tag == language; })) {
        say("There is no language " + language);
        return 1;
    }
    const Phone phone{options.value("notch").toDouble(), options.value("keyboard").toDouble()};
    const QString women = beginsWithWomen ? "-women" : "";
    const QString otherSize = options.isSet("size") ? '-' + options.value("size") : QString();
    const QDir folder(options.value("to"));
    folder.mkpath(".");
    int missing = 0;
    for (const QString& name : names) {
        const bool isFile = name.endsWith(".qml");
        const auto found = std::find_if(drawings().begin(), drawings().end(),
                                        [&](const Drawing& drawing) { return drawing.name == name; });
        if (!isFile && found == drawings().end()) {
            say("There is no screen " + name);
            ++missing;
            continue;
        }
        const QString file =
            (isFile ? QFileInfo(name).baseName() : name) + '-' + language + women + otherSize + ".png";
        if (!isDrawn(isFile ? Drawing{name, name, {}} : *found, language,
                     {size.value(0).toInt(), size.value(1).toInt()}, phone, folder.filePath(file),
                     options.value("press")))
            ++missing;
    }
    return missing == 0 ? 0 : 1;
}
