#include "sample_authoring.h"

#include "circuit_editor.h"
#include "circuitificator.h"
#include "godness.h"
#include "random.h"
#include "rider_import.h"
#include "skills.h"
#include "sql_connection.h"

#include <QFile>

namespace {

/// A tool with a stage of the men's world.
template <class Tool>
Tool* toolFor(Engine& engine) {
    auto* tool = engine.create<Tool>(
        [&](Tool& made) { made.sqLite.paths[0] = "URI=file:" + engine.packageFolder() + "/Default.DB"; });
    tool->CheckRace("45");
    tool->CheckStage("8");
    return tool;
}

CircuitEditor* laidCircuit(Engine& engine) {
    auto* editor = toolFor<CircuitEditor>(engine);
    editor->LoadRace();
    for (const int tile : {1, 2, 4, 1, 7, 1, 5, 18, 18, 1, 3, 6, 1, 12, 9}) {
        editor->PreInstantiate(tile);
        editor->InstantiateTemp();
    }
    return editor;
}

RiderImport* readSheet(Engine& engine, bool isFaulty) {
    const QString sheet = engine.saveFolder() + "/riders.tsv",
                  target = engine.saveFolder() + '/' + Godness::importWorld;
    QStringList columns = {"Name", "Surname", "Age", "TeamCode", "Country"};
    for (const Skill& skill : skills) columns << skill.column << QString(skill.column) + "Pot";
    QFile::copy(engine.packageFolder() + "/Default.DB", target);
    Connection world("URI=file:" + target);
    Statement riders = world.query("SELECT " + columns.join(", ") +
                                   " FROM Rider INNER JOIN RiderStats USING (RiderCode) LIMIT 40");
    QFile file(sheet);
    file.open(QFile::WriteOnly);
    for (QStringList cells = columns; file.write(cells.join('\t').toUtf8() + '\n') && riders.next();) {
        for (int i = 0; i < cells.size(); ++i) cells[i] = riders.value(i).toText();
    }
    file.close();
    if (!isFaulty) world.run("DELETE FROM Rider");
    auto* import = engine.create<RiderImport>([&](RiderImport& made) { made.world = target; });
    import->read(sheet);
    return import;
}

}  // namespace

QObject* sampleStageChoice(Engine& engine) { return toolFor<CircuitEditor>(engine); }

QObject* sampleCircuit(Engine& engine) {
    CircuitEditor* editor = laidCircuit(engine);
    editor->PreInstantiate(6);
    editor->ElegirVallasIZQ(1);
    editor->ElegirPublicoIZQ(4);
    editor->ElegirVallasDER(2);
    editor->ElegirEnvironmentDER(3);
    return editor;
}

QObject* sampleCircuitEdit(Engine& engine) {
    CircuitEditor* editor = laidCircuit(engine);
    editor->EditarCarretera();
    editor->SeleccionarTramo(5);
    editor->ElegirVehiculosDER(2);
    editor->ElegirPublicoIZQ(2);
    return editor;
}

QObject* sampleSavedCircuit(Engine& engine) {
    CircuitEditor* editor = laidCircuit(engine);
    const QString copy = engine.saveFolder() + "/World.DB";
    QFile::copy(engine.packageFolder() + "/Default.DB", copy);
    editor->sqLite.paths[0] = "URI=file:" + copy;
    editor->GuardarCircuito();
    editor->noticePanel.close();
    editor->CargarEscenario();
    return editor;
}

QObject* sampleRoutePreview(Engine& engine) {
    auto* preview = toolFor<Circuitificator>(engine);
    preview->LoadRace();
    SeededRandom chance(3);
    const RandomScope scope(chance);
    for (const int tile : {1, 4, 5, 1, 80}) {
        preview->PreInstantiate(tile);
        preview->InstantiateTemp();
    }
    preview->PreInstantiate(85);
    return preview;
}

std::function<QObject*(Engine&)> sampleRiderImport(SheetState state) {
    return [state](Engine& engine) {
        RiderImport* import = readSheet(engine, state == SheetState::faulty);
        if (state == SheetState::comesIn) {
            import->isBusy = true;
            import->canAdd = false;
            import->report.clear();
        }
        return import;
    };
}
