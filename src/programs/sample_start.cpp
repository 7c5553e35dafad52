#include "sample_start.h"

#include "engine.h"
#include "initialization.h"
#include "languages.h"
#include "localization_controller.h"
#include "preferences.h"

namespace {

/// The index of the language that the screen is drawn in.
int drawnLanguage(Engine& engine) {
    const QString tag = engine.preferences().text("SLanguageL");
    int index = 0;
    while (Languages::at(index).tag != tag) ++index;
    return index;
}

Initialization* firstStart(Engine& engine) {
    engine.preferences().set("Lang", drawnLanguage(engine));
    auto* language = engine.create<LocalizationController>();
    return engine.create<Initialization>([&](Initialization& made) { made.localizationControl = language; });
}

}  // namespace

QObject* sampleLanguageChoice(Engine& engine) {
    Initialization* start = firstStart(engine);
    start->lang = drawnLanguage(engine);
    return start;
}

QObject* samplePrivacyPage(Engine& engine) {
    engine.preferences().set("LANG", drawnLanguage(engine));
    return firstStart(engine);
}
