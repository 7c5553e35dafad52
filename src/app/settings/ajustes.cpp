/*
 * Keeps the player's settings in the preferences and the switches on the screen in step with them.
 * At the start, missing values get their defaults before the music and the switches are set from
 * what is stored. Later changes are written to the preferences first, and changed() tells the
 * screen to read them again where a handler doesn't just store a switch.
 */
#include "ajustes.h"

#include "engine.h"
#include "languages.h"
#include "music.h"
#include "preferences.h"
#include "road_race_kind.h"

void Ajustes::wake() {
    // A Music that was set beforehand is kept; if none is found, playAsStored() does nothing.
    if (!Musika) Musika = engine().find<Music>(Music::objectName);
    SliderAutoMech.onChange([this] { AutoMerchOnOff(); });
    SliderAutoStaff.onChange([this] { AutoStaffOnOff(); });
}

void Ajustes::start() {
    writeMissing("Musika", 1);
    writeMissing("AutoMerch", 0);
    writeMissing("AutoStaff", 0);
    playAsStored();
    cargarDatos();
}

// Leaves a stored value alone, so the player's choices outlast the next start.
void Ajustes::writeMissing(const QString& key, int value) {
    Preferences& preferences = engine().preferences();
    if (!preferences.has(key)) preferences.set(key, value);
}

void Ajustes::playAsStored() {
    if (Musika) Musika->setMuted(!isMusicOn());
}

bool Ajustes::isMusicOn() const { return engine().preferences().integer("Musika", 1) == 1; }

void Ajustes::MusicaOnOff() {
    engine().preferences().set("Musika", isMusicOn() ? 0 : 1);
    playAsStored();
    emit changed();
}

int Ajustes::roadRace() const { return static_cast<int>(chosenRoadRace(engine().preferences())); }

void Ajustes::ChooseRoadRace(int kind) {
    chooseRoadRace(engine().preferences(), static_cast<RoadRaceKind>(kind));
    emit changed();
}

// The order matters: a language's position in this list is the number stored as "Lang".
QStringList Ajustes::languages() const {
    QStringList names;
    for (const Language& language : Languages::all()) names.append(language.name);
    return names;
}

int Ajustes::language() const { return engine().preferences().integer("Lang"); }

void Ajustes::ChangeLanguageDrop(int value) {
    Preferences& preferences = engine().preferences();
    preferences.set("Lang", value);
    // The tag is stored beside the number, but only for a number within the list; otherwise the
    // former tag stays.
    if (value >= 0 && value < languages().size()) preferences.set("SLanguageL", Languages::at(value).tag);
    cargarDatos();
}

void Ajustes::cargarDatos() {
    // Quietly: the handler of the staff switch turns over what is stored.
    SliderAutoMech.setQuietly(engine().preferences().integer("AutoMerch") == 1);
    SliderAutoStaff.setQuietly(engine().preferences().integer("AutoStaff") == 1);
    emit changed();
}

void Ajustes::AutoMerchOnOff() { engine().preferences().set("AutoMerch", SliderAutoMech.isOn() ? 1 : 0); }

// Turns over the stored value without looking at the switch, unlike AutoMerchOnOff(). It must
// therefore run once for each press; a further call would undo the choice.
void Ajustes::AutoStaffOnOff() {
    Preferences& preferences = engine().preferences();
    preferences.set("AutoStaff", preferences.integer("AutoStaff") == 1 ? 0 : 1);
}

#include "moc_ajustes.cpp"
