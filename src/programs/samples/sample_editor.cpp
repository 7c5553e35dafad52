/*
 * Opens the editor of game worlds and brings it into a state given by name. sampleEditor() returns
 * a function that prepares the preferences and the custom worlds 3 and 4, then creates the editor,
 * and last runs the steps kept for that name in `states`. The steps are nested: a face is reached
 * through a rider, a rider through a squad, a squad through the teams of world 3. The shared
 * worlds are made up here and put straight into the lists.
 */
#include "sample_editor.h"

#include "editor_control.h"
#include "preferences.h"
#include "sqlite_control.h"

#include <map>
#include <set>

namespace {

EditorControl* worlds(Engine& engine) {
    auto* database = engine.create<SQLiteControl>();
    database->CreateCustomTemp(0);
    database->CopyTemptoCustom(3);
    // The temporary database is made again between the copies, so world 3 comes from base 0 and
    // world 4 from base 1.
    database->CreateCustomTemp(1);
    database->CopyTemptoCustom(4);
    database->BorrarTemporal();
    database->InsertNewDB(
        4, "Golden Nineties", "Nadia K.", "Custom4.DB",
        "Wool jerseys, steel bikes and the great duels: 40 teams as our parents cheered for them.");
    return engine.create<EditorControl>();
}

void openTeams(EditorControl& editor) {
    editor.EditExistingDB(3);
    editor.engine().advance(1);
}

void openSquad(EditorControl& editor) {
    openTeams(editor);
    editor.teams()->choose(12);
    editor.teams()->LoadTeamToEdit(false);
}

void openRider(EditorControl& editor) {
    openSquad(editor);
    // Index 5 is the sixth rider, so team 12 needs a squad of six or more, loaded by openSquad().
    editor.rider()->EditRider(editor.teams()->currentSquad[5].RiderCode);
}

void openFace(EditorControl& editor, int part) {
    openRider(editor);
    editor.face()->EditRiderAppearance();
    editor.face()->choosePart(part);
}

void list(EditorControl& editor) {
    editor.ActivateTitle(EditorControl::SharedWindow);
    DBSystemControl& sharing = *editor.sharing;
    sharing.listState = DBSystemControl::Listed;
    for (int i = 0; i < 72; ++i) {
        // With i from 0 to 71 the numbers fall but stay positive: 1200 - 15 * 71 is 135, 260 - 2 *
        // 71 is 118, and 20415 / 72 is 283. The long name comes at i = 0, 3, 6 and so on.
        sharing.DBList.append(
            {412 + i, i % 3 ? "Villages of the Jura" : "Landstraßen Mitteleuropas mit Nachwuchs",
             "Every team is a village, every rider somebody's cousin. Small budgets, big hills.",
             i % 2 ? "Nadia K." : "Radsportfreunde Hückeswagen", "30/11/2026", 1200 - 15 * i, 260 - 2 * i,
             20415 / (i + 1), 0, i % 5 == 1});
    }
    // Called last, when all 72 rows are in the list.
    sharing.Prev80();
}

void name(EditorControl& editor) {
    editor.sharing->NameDB();
    editor.sharing->worldName()->type("Barrio Peloton");
    editor.sharing->worldText()->type("Hills");
    editor.sharing->AceptarNombreYDef();
}

void place(EditorControl& editor) {
    DBSystemControl& sharing = *editor.sharing;
    // The list holds one world with the very name that is typed below; the state "same-name" goes
    // on from there.
    sharing.myDbs = {{455, "Barrio Peloton", "The clubs of our streets against the big ones.", "Irene Ibarra",
                      "20/11/2026", 14, 4, 61, 0, 0}};
    sharing.worldName()->type("Barrio Peloton");
    sharing.worldText()->type("The clubs of our streets");
    sharing.AceptarNombreYDef();
}

const std::map<std::string, std::function<void(EditorControl&)>> states = {
    {"worlds", [](EditorControl&) {}},
    {"delete", [](EditorControl& editor) { editor.DeleteDB(3); }},
    {"unfinished", [](EditorControl&) {}},
    {"unsaved", [](EditorControl& editor) { editor.unfinishedPanel()->close(); }},
    {"left-out",
     [](EditorControl& editor) {
         // The panel is already open here, because the preference marks world 3 as unsaved before
         // the editor is created.
         editor.unfinishedPanel()->close();
         editor.sharing->TryUploadingDB(3);
     }},
    {"rate", [](EditorControl& editor) { editor.sharing->OpenRate(4); }},
    {"owner", [](EditorControl& editor) { editor.sharing->TryUploadingDB(3); }},
    {"name", name},
    {"place", place},
    {"same-name",
     [](EditorControl& editor) {
         place(editor);
         editor.sharing->ReplaceDB(0);
     }},
    {"kind", [](EditorControl& editor) { editor.SelectDBType(4); }},
    {"shared", list},
    {"teams", openTeams},
    {"squad", openSquad},
    {"team",
     [](EditorControl& editor) {
         openSquad(editor);
         editor.teams()->BtnEditTeam();
     }},
    {"kit",
     [](EditorControl& editor) {
         openSquad(editor);
         editor.teams()->BtnEditEquipacion();
     }},
    {"color",
     [](EditorControl& editor) {
         openSquad(editor);
         editor.teams()->BtnEditEquipacion();
         editor.teams()->kit()->ShowPickerMaillot(KitDesign::Jersey1);
     }},
    {"rider", openRider},
    {"skill",
     [](EditorControl& editor) {
         openRider(editor);
         editor.rider()->EditAtribute(5);
     }},
    {"face", [](EditorControl& editor) { openFace(editor, 3); }},
    {"beard", [](EditorControl& editor) { openFace(editor, 4); }},
    {"nose", [](EditorControl& editor) { openFace(editor, 20); }},
};

}  // namespace

std::function<QObject*(Engine&)> sampleEditor(const char* state) {
    // Only the pointer is captured, so the text must live as long as the function, as a literal
    // does. An unknown name makes at() throw std::out_of_range when the function is called, not
    // before.
    return [state](Engine& engine) {
        const std::set<std::string> withChanges = {"unfinished", "unsaved", "left-out"};
        // Set before the editor is created: "unfinished" has no steps of its own, so this
        // preference alone makes it differ from "worlds".
        if (withChanges.contains(state)) engine.preferences().set(unsavedWorld, 3);
        EditorControl* editor = worlds(engine);
        states.at(state)(*editor);
        return editor;
    };
}
