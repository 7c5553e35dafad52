/*
 * Leads the first scene from wake to the loading of scene 1. A start with language and consent on
 * record goes on by a timer, and the handlers of the two panels call handOver too, each only if
 * the other panel is closed. From there the way is the same: the cover opens, LoadNextScene
 * follows when it has had time to close, and a task waits until the databases are copied.
 */
#include "initialization.h"

#include "engine.h"
#include "languages.h"
#include "localization_controller.h"
#include "preferences.h"

namespace {

constexpr double firstLook = 0.2;  // s: the first picture is seen before it changes
constexpr double coverTime = 0.5;  // s until the cover has closed

}  // namespace

void Initialization::wake() {
    Preferences& preferences = engine().preferences();
    loadingCanvas = engine().create<LoadingCanvas>();
    if (!preferences.has("PrivacyPolicy")) PrivacyPolicyPanel.open();
    if (!preferences.has("LANG")) askForLanguage();
    if (preferences.has("LANG") && preferences.has("PrivacyPolicy")) {
        lang = preferences.integer("LANG");
        languageSelected = true;
        // "LANG" is the choice of the first start. What the settings have changed since is in "Lang", which
        // means something only once a language was shown.
        const bool wasShown = preferences.has("SLanguageL");
        // With "LANG" 2 and "Lang" 4, this gives 4 if "SLanguageL" is there and 2 if not; without
        // "Lang" it is 2 either way.
        localizationControl->ChangeLang(wasShown ? preferences.integer("Lang", lang) : lang);
        after(firstLook, &Initialization::Skip);
    }
    checkInstallation();
}

void Initialization::askForLanguage() {
    lang = Languages::ofDevice(lang);
    engine().preferences().set("LANG", lang);
    langPopUp.open();
}

void Initialization::checkInstallation() {
    Preferences& preferences = engine().preferences();
    if (!preferences.has("Install")) {
        preferences.set("Install", 0);
    } else if (preferences.integer("Install") == 0) {
        // The start that writes the 0 takes the branch above, so this message can come from the
        // next start at the earliest.
        Log::write("Main.DB not correctly installed");
    }
    if (!preferences.has("Logged")) {
        Log::write("No login data.. Creating");
        preferences.set("Logged", 0);
        preferences.set("Mail", QString());
        preferences.set("ID", QString());
    }
}

QVariantList Initialization::languages() const {
    QVariantList names;
    for (const Language& language : Languages::all()) names.append(language.name);
    return names;
}

void Initialization::FirstLanguageSelect(int chosen) {
    // Set before the signal, since whoever hears langChanged reads the field.
    lang = chosen;
    emit langChanged();
    localizationControl->ChangeLang(lang);
    engine().preferences().set("LANG", lang);
    Log::write("Selected Language : " + QString::number(lang));
    langPopUp.close();
    if (!PrivacyPolicyPanel.isOpen()) handOver();
}

void Initialization::AceptLegals() {
    engine().preferences().set("PrivacyPolicy", 1);
    PrivacyPolicyPanel.close();
    if (!langPopUp.isOpen()) handOver();
}

void Initialization::BackToLanguages() {
    lang = engine().preferences().integer("LANG", lang);
    emit langChanged();
    langPopUp.open();
}

void Initialization::Skip() { handOver(); }

void Initialization::handOver() {
    loadingCanvas->panel()->open();
    after(coverTime, &Initialization::LoadNextScene);
}

void Initialization::LoadNextScene() { run(waitForDatabases()); }

Task Initialization::waitForDatabases() {
    if (update && !update->BasesCopiadas) Log::write("BasesCopiadas: False");
    while (update && !update->BasesCopiadas) {
        loadingCanvas->tell("txtPreparing", update->progress());
        // Gives the frame back on each round, so the progress just told can be drawn; without it
        // the loop would block the game.
        co_await nextFrame();
    }
    // The canvas outlives this scene, so its text is cleared here; the cover itself stays open.
    loadingCanvas->tell({});
    engine().loadScene(1);
}

#include "moc_initialization.cpp"
