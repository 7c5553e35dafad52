/*
 * Runs the help panel, ranks the skills that make a speciality, and lets developers' builds call
 * an operation by its name. A new tab or speciality raises `turned`, on which the page reads
 * `skills` again. An instruction is only stored at first; `runInstruction` looks for it later in
 * the hub, then in a screen, then in the scene changers.
 */
#include "help_screen.h"

#include "developer_aids.h"
#include "engine.h"
#include "log.h"
#include "paso_dia.h"
#include "rating_weights.h"
#include "skills.h"

#include <QCoreApplication>

#include <algorithm>

void HelpScreen::wake() {
    repair_ = engine().create<SuperPatcher>(
        [this](SuperPatcher& patcher) { patcher.manager = &manager->screen<PasoDia>(); });
    if (hasConsole)
        debug_ = engine().create<OnScreenDebug>([this](OnScreenDebug& made) { made.manager = manager; });
}

void HelpScreen::OpenHelp(int tab) {
    SwitchSpec(1);
    OpenTab(tab);
    helpPanel_.open();
}

void HelpScreen::OpenTab(int tab) {
    tab_ = tab;
    emit turned();
}

void HelpScreen::SwitchSpec(int speciality) {
    speciality_ = speciality;
    emit turned();
}

QList<CountingSkill> HelpScreen::skills() const {
    constexpr int shown = 3;
    QList<CountingSkill> all;
    for (const Skill& skill : ::skills) {
        // The weight of a skill is the rating of a rider who has 100 in it and nothing else set.
        StatItem onlyThis{};
        onlyThis.*skill.value = 100;
        all.append({skill.word, ratingOf(onlyThis, speciality_)});
    }
    // Stable, so that skills of equal weight keep the order of the table.
    std::stable_sort(all.begin(), all.end(),
                     [](const CountingSkill& a, const CountingSkill& b) { return a.weight > b.weight; });
    // Copied before the loop changes the first entry. Weights of 40, 30 and 10 become 100, 75 and
    // 25.
    const double most = all.first().weight;
    for (CountingSkill& skill : all) skill.weight *= 100 / most;
    return all.first(shown);
}

void HelpScreen::EjecutarInstruccion(const QString& operation) {
    if (!hasConsole) return;
    Log::write("EjecutarFuncion: " + operation);
    instruction_ = operation.toLatin1();
    after(0.5, &HelpScreen::runInstruction);
    Log::write("Ejecutado");
    consolePanel_.close();
}

void HelpScreen::runInstruction() {
    if (instruction_ == "Exit") return QCoreApplication::quit();
    const auto run = [this](QObject* target) {
        const QMetaObject& meta = *target->metaObject();
        // Qt looks methods up by their signature, so the empty brackets find only those without
        // arguments; -1 means none.
        const int operation = meta.indexOfMethod(instruction_ + "()");
        return operation >= 0 && meta.method(operation).invoke(target);
    };
    if (run(manager) || (manager->has(instruction_) && run(manager->screenWith(instruction_)))) return;
    if (run(engine().create<cambioescena>()) || run(engine().create<ReloadScene>())) return;
    Log::write("There is no operation " + instruction_);
}

#include "moc_help_screen.cpp"
