/*
 * Takes the choice of a career to the form for a team of the player's own and leaves it empty or
 * filled. The samples beyond the form start from the filled one and open the countries, the kit,
 * the color picker or the rider's fields.
 */
#include "sample_custom_team.h"

#include "custom_team.h"
#include "engine.h"
#include "game_selection.h"
#include "sqlite_control.h"

namespace {

GameSelection* emptyForm(Engine& engine) {
    engine.create<SQLiteControl>();
    auto* screen = engine.create<GameSelection>();
    screen->NewGame(1);
    screen->SelectBD(2);
    screen->DBSelected(0);
    return screen;
}

GameSelection* filledForm(Engine& engine) {
    GameSelection* screen = emptyForm(engine);
    // emptyForm() has to leave the screen with a custom team, since the pointer is followed at
    // once.
    CustomTeam& team = *screen->customTeam;
    team.teamName()->input()->type("sierra norte");
    team.abb()->type("sno");
    team.managerName()->input()->type("irene");
    team.managerSurname()->input()->type("ibarra");
    team.countries()->SwitchCountry(15);
    // Follows SwitchCountry(), so that it is country 15 that gets selected.
    team.SelectCountry();
    KitDesign& kit = *team.kit();
    kit.maillot1 = 0xff0a7d5a;
    kit.maillot2 = 0xffffd105;
    kit.culote1 = 0xff10231f;
    kit.culote2 = 0xffffd105;
    kit.turnJersey(6);
    kit.turnShorts(3);
    return screen;
}

}  // namespace

QObject* sampleEmptyTeam(Engine& engine) { return emptyForm(engine); }

QObject* sampleNamedTeam(Engine& engine) { return filledForm(engine); }

QObject* sampleCountries(Engine& engine) {
    GameSelection* screen = filledForm(engine);
    screen->customTeam->ShowCountryList();
    return screen;
}

QObject* sampleKit(Engine& engine) {
    GameSelection* screen = filledForm(engine);
    screen->customTeam->TeamOutfit();
    return screen;
}

QObject* sampleColorChart(Engine& engine) {
    GameSelection* screen = filledForm(engine);
    screen->customTeam->TeamOutfit();
    // The picker is opened on the kit, so TeamOutfit() has to come first.
    screen->customTeam->kit()->ShowPickerMaillot(KitDesign::Jersey2);
    return screen;
}

QObject* sampleOwnRider(Engine& engine) {
    GameSelection* screen = filledForm(engine);
    CustomTeam& team = *screen->customTeam;
    // The kit is accepted first; the rider's fields are filled in after that.
    team.AceptarEquipacion();
    team.riderName()->input()->type("mikel");
    team.riderSurname()->input()->type("olano");
    team.SeleccionarEspecialidad(4);
    return screen;
}
