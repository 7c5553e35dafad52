#include "read_texts.h"

#include "complaints.h"
#include "covered_buttons.h"
#include "drawings.h"
#include "game_window.h"
#include "languages.h"
#include "localization_manager.h"
#include "package_folder.h"
#include "preferences.h"
#include "text_faults.h"

#include <QMap>
#include <QQmlEngine>
#include <QQuickImageProvider>
#include <QQuickItem>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QTimer>

#include <algorithm>
#include <cstdio>
#include <utility>

namespace {

struct Screen {
    const char* name;
    QSize size;
    QMarginsF edges;  ///< a notch, and the system's bar
};
const Screen screens[] = {
    {"desktop", {1280, 720}, {}}, {"phone", {844, 390}, {47, 0, 0, 23}}, {"small phone", {640, 360}, {}}};

/// Pictures take longer to paint than all else, and no text stands elsewhere for what they show.
class BlankPictures : public QQuickImageProvider {
public:
    BlankPictures() : QQuickImageProvider(Image) {}
    QImage requestImage(const QString&, QSize* size, const QSize& wanted) override {
        *size = wanted.expandedTo({1, 1});
        return {*size, QImage::Format_Mono};
    }
};

void wait(int time) {
    QEventLoop loop;
    QTimer::singleShot(time, &loop, &QEventLoop::quit);
    loop.exec();
}

struct Reading {
    QString where;  ///< language and screen
    WindowTexts texts;
};

/// Why the numbers in a text aren't written as the language writes them; empty if they are.
QString numberFault(const QString& text, const Language& language) {
    static const QRegularExpression ungrouped("(?<![\\d./-])(?!20\\d\\d(?!\\d))\\d{4,}");
    static const QRegularExpression kilometres("\\d\\s?km\\b(?!/h)",
                                               QRegularExpression::CaseInsensitiveOption);
    if (text.contains(ungrouped)) return "digits without groups";
    const QString otherSign = language.locale.decimalPoint() == "." ? "," : "[.]";
    // "97.500" is a number with groups, 12.05.2026 a date.
    if (text.contains(QRegularExpression("(?<![\\d.,])\\d+" + otherSign + "\\d{1,2}(?![\\d.,])")))
        return "another language's decimal sign";
    const auto word = [&](const char* key, const char* value) {
        return LocalizationManager::instance->GetWord(language.tag, key).replace("%1", value);
    };
    const QString percent = word("txtPercent", "\\d+").replace("\\d+", "\\d+(?:[.,]\\d+)?");
    if (text.contains(QRegularExpression("\\d\\s?%|%\\s?\\d")) && !text.contains(QRegularExpression(percent)))
        return "another language's percent";
    if (text.contains(kilometres) && !text.contains(QRegularExpression(word("txtKilometres", "\\d"))))
        return "another language's kilometres";
    return {};
}

/// Whether a text ends, where it would be cut, with something that is no word of the game.
bool endsWithName(const QString& text, const Language& language) {
    static QHash<QString, QString> books;  // by language: all its words
    QString& book = books[language.tag];
    if (book.isEmpty()) {
        const LocalizationManager& all = *LocalizationManager::instance;
        const QStringList words = all.languages[language.tag].values() + all.womens[language.tag].values();
        book = words.join(' ').toLower();
    }
    static const QRegularExpression lastWord("\\p{L}+(?=\\P{L}*$)",
                                             QRegularExpression::UseUnicodePropertiesOption);
    const QString last = lastWord.match(text).captured();
    return !last.isEmpty() && !book.contains(last.toLower());
}

/// Once nothing moves any more; what moves all the time is read as it is after a while.
WindowTexts settledTexts(QQuickWindow& window) {
    window.grabWindow();  // lays everything out
    WindowTexts before, now = textsOf(window);
    for (int look = 0; look < 8 && (look == 0 || now.faults != before.faults); ++look) {
        wait(80);
        window.grabWindow();
        before = std::exchange(now, textsOf(window));
    }
    return now;
}

/// One window shows all, or most of the time would go into loading the QML again.
std::vector<Reading> readingsOf(const Drawing& drawing, const Language& language, GameWindow& window) {
    const QTemporaryDir saves;
    Engine engine(saves.path(), packageFolder());
    engine.preferences().set("SLanguageL", language.tag);
    engine.create<LocalizationManager>();
    window.resize(screens[0].size);
    window.GameWindow::show(drawing.view, drawing.screen ? drawing.screen(engine) : nullptr);
    constexpr int opening = 300;  // ms; panels have come to their place by then
    engine.follow(opening);
    wait(opening);
    std::vector<Reading> readings;
    for (const auto& [name, size, edges] : screens) {
        window.resize(size);
        window.rootObject()->setSize(size);  // which a hidden window doesn't do
        window.edges()->cover(edges);
        WindowTexts texts = settledTexts(window);
        std::erase_if(texts.faults, [&](const TextFault& fault) {
            return fault.what == "cut off" && endsWithName(fault.text, language);
        });
        for (const QString& text : texts.all) {
            const QString fault = numberFault(text, language);
            if (!fault.isEmpty()) texts.faults.push_back({fault, text, {}});
        }
        for (const QString& button : coveredButtons(window))
            texts.faults.push_back({"something lies over this button", button, {}});
        readings.push_back({language.tag + ' ' + name, std::move(texts)});
    }
    window.GameWindow::show("InputBlocker", nullptr);  // before its controllers go
    return readings;
}

/// Their tools speak English, on a desktop, and sheets of samples show what no player sees.
const QRegularExpression forDevelopers(
    "^(Circuit|RoutePreview|Gallery|Languages|StageSheet|Graphs)(View|\\w*Page)$");

/// What the samples themselves lead to: empty places for careers, and a report without a server.
const QRegularExpression shownOnPurpose(
    "There is no file|unable to open database file|The report was not sent");

/// Each fault with the languages and screens that it was found in.
QMap<QString, QStringList> faultsOf(const Drawing& drawing) {
    QMap<QString, QStringList> found;
    std::vector<Reading> readings;
    QSet<QString> chinese, arabic;
    const QTemporaryDir saves;
    Engine idle(saves.path(), packageFolder());
    GameWindow window(idle);
    for (const char* pictures : {"assets", "framed"})
        static_cast<QQuickView&>(window).engine()->addImageProvider(pictures, new BlankPictures);
    for (const Language& language : Languages::all()) {
        const LogCapture log;
        const Complaints complaints;
        for (Reading& reading : readingsOf(drawing, language, window)) {
            if (language.tag == "CH") chinese += reading.texts.all;
            if (language.tag == "AR") arabic += reading.texts.all;
            readings.push_back(std::move(reading));
        }
        for (const QString& line : log.errors() + complaints.lines())
            if (!line.contains(shownOnPurpose)) found["log: " + line].append(language.tag);
    }
    const QSet<QString> names = chinese & arabic;
    for (const Reading& reading : readings) {
        for (const TextFault& fault : reading.texts.faults) {
            const bool isName = names.contains(fault.text) && fault.text.toLower() != fault.text.toUpper();
            if (fault.what == "cut off" && isName) continue;
            found[fault.place + ": " + fault.what + ": " + fault.text].append(reading.where);
        }
    }
    return found;
}

}  // namespace

int readTexts(const QStringList& wanted) {
    bool isClean = true;
    for (const Drawing& drawing : drawings()) {
        if (!wanted.isEmpty() && !wanted.contains(drawing.name)) continue;
        if (drawing.view.contains(forDevelopers)) continue;
        const QMap<QString, QStringList> faults = faultsOf(drawing);
        isClean = isClean && faults.isEmpty();
        for (auto fault = faults.begin(); fault != faults.end(); ++fault) {
            QStringList places = fault.value();
            places.removeDuplicates();
            const QString line = drawing.name + ": " + fault.key() + " (" + places.join(", ") + ')';
            std::printf("%s\n", qPrintable(QString(line).replace('\n', ' ')));
        }
        std::fflush(stdout);
    }
    return isClean ? 0 : 1;
}
