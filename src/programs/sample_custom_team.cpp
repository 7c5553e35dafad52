#include "sample_custom_team.h"

#include "custom_team.h"
#include "engine.h"
#include "sqlite_control.h"

namespace {

/// Stands in for the choice of a career: no window follows, no career is made.
class SampleCareer : public Component, public CareerMaker {
public:
    void openWindow(int) override {}
    void makeCareer(CareerSteps) override {}
};

CustomTeam* newTeam(Engine& engine) {
    auto* career = engine.create<SampleCareer>();
    career->sqLite = engine.create<SQLiteControl>();
    career->sqLite->paths[0] = "URI=file:" + engine.saveFolder() + "/Default.DB";
    auto* team = engine.create<CustomTeam>([&](CustomTeam& made) { made.career = career; });
    team->NewCustomTeam();
    return team;
}

CustomTeam* namedTeam(Engine& engine) {
    CustomTeam* team = newTeam(engine);
    team->teamName()->input()->type("sierra norte");
    team->abb()->type("sno");
    team->managerName()->input()->type("irene");
    team->managerSurname()->input()->type("ibarra");
    team->riderName()->input()->type("mikel");
    team->riderSurname()->input()->type("olano");
    team->countries()->SwitchCountry(36);
    team->SelectCountry();
    team->SeleccionarEspecialidad(4);
    KitDesign& kit = *team->kit();
    kit.maillot1 = 0xff0a7d5a;
    kit.maillot2 = 0xffffd105;
    kit.culote1 = 0xff10231f;
    kit.culote2 = 0xffffd105;
    kit.turnJersey(6);
    kit.turnShorts(3);
    return team;
}

}  // namespace

QObject* emptyTeam(Engine& engine) {
    CustomTeam* team = newTeam(engine);
    team->TeamOutfit();
    return team;
}

QObject* filledTeam(Engine& engine) { return namedTeam(engine); }

QObject* teamChoosingCountry(Engine& engine) {
    CustomTeam* team = namedTeam(engine);
    team->ShowCountryList();
    return team;
}

QObject* teamPickingColor(Engine& engine) {
    CustomTeam* team = namedTeam(engine);
    team->kit()->ShowPickerMaillot(KitDesign::jersey2);
    return team;
}
