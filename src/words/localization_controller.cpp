#include "localization_controller.h"

#include "engine.h"
#include "languages.h"
#include "localization_manager.h"
#include "preferences.h"

void LocalizationController::wake() {
    Preferences& preferences = engine().preferences();
    if (preferences.has("Lang")) {
        currentlang = preferences.integer("Lang");
        return;
    }
    currentlang = Languages::ofDevice(-1);
    if (currentlang >= 0) return;
    currentlang = 0;
    preferences.set("Lang", 0);
}

void LocalizationController::start() { ChangeLang(currentlang); }

void LocalizationController::ChangeLang(int lang) {
    engine().preferences().set("Lang", lang);
    currentlang = lang;
    if (!LocalizationManager::instance)
        throw Failure("No LocalizationManager is there to change the language.");
    LocalizationManager::instance->SetLang(Languages::at(lang).tag);
}

#include "moc_localization_controller.cpp"
