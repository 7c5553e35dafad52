#pragma once

#include "engine.h"

#include <QStringList>

/// What happened, in order, as the components of a test wrote it down.
struct Diary {
    QStringList lines;

    void add(const QString& line) { lines.append(line); }
    /// All since the last look, in one line.
    std::string read() { return std::exchange(lines, {}).join(' ').toStdString(); }
};

/// Writes down each of its hooks, as "a.start".
class Witness : public Component {
    Q_OBJECT
public:
    Diary* diary = nullptr;
    QString name;

    void wake() override { note("wake"); }
    void start() override { note("start"); }
    void enabled() override { note("enabled"); }
    void disabled() override { note("disabled"); }
    void physicsStep() override { note("physics"); }
    void frame() override { note("frame"); }
    void lateFrame() override { note("late"); }

    void note(const QString& event) { diary->add(name + '.' + event); }
};

inline Witness* makeWitness(Engine& engine, Diary& diary, const QString& name) {
    return engine.create<Witness>([&](Witness& made) {
        made.diary = &diary;
        made.name = name;
    });
}
