/*
 * Sets the preferences that decide what a start screen shows, and then creates that screen. The
 * order matters, as a screen may read them while it is made.
 */
#include "sample_start.h"

#include "calificar_juego.h"
#include "engine.h"
#include "game_selection.h"
#include "initialization.h"
#include "languages.h"
#include "links.h"
#include "localization_controller.h"
#include "preferences.h"

namespace {

/// The index of the language that the screen is drawn in.
int drawnLanguage(Engine& engine) {
    const QString tag = engine.preferences().text("SLanguageL");
    // The search has no end of its own, so the preference must hold the tag of a known language.
    int index = 0;
    while (Languages::at(index).tag != tag) ++index;
    return index;
}

Initialization* firstStart(Engine& engine) {
    // The language is stored before the controller is created, and the controller exists before
    // the screen that points to it.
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
    // Unlike in sampleLanguageChoice, `LANG` is set too, before the screen is made.
    engine.preferences().set("LANG", drawnLanguage(engine));
    return firstStart(engine);
}

QObject* sampleSettings(Engine& engine) {
    engine.preferences().set("Lang", drawnLanguage(engine));
    engine.preferences().set("AutoMerch", 1);
    engine.preferences().set(Links::sisterGame, QString("https://store.example/dossard"));
    // Created after the three preferences above were set.
    auto* careers = engine.create<GameSelection>();
    careers->Ajustes();
    return careers;
}

QObject* sampleRatePrompt(Engine& engine) {
    auto* prompt = engine.create<CalificarJuego>();
    prompt->OpenCalificar();
    return prompt;
}
