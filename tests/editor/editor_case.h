/*
 * Gives tests a player who can run the editor in a real engine without a screen. Each helper
 * performs the presses of one task and then advances the engine's time, because scenes and saves
 * finish in later frames. open() loads the editor's scene, which creates a new EditorControl,
 * while the engine and SQLiteControl stay; references got from teams(), rider() or face() should
 * therefore be taken again after it.
 */
#pragma once

#include "editor_control.h"
#include "game_selection.h"
#include "hand_over.h"
#include "localization_manager.h"
#include "log.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

/// A player at the editor of game worlds, on a device of his own.
class EditorPlayer {
public:
    // The scenes must be defined and the database control created before open() loads the editor.
    // The scene keeps this object's address, so the player must not be moved.
    explicit EditorPlayer(const QString& saves) : engine(saves, PACKAGE_FOLDER) {
        engine.defineScene(careersScene, [](Engine&) {});
        engine.defineScene(editorScene, [this](Engine&) { editor = engine.create<EditorControl>(); });
        engine.create<LocalizationManager>();
        sqLite = engine.create<SQLiteControl>();
        open();
    }
    void open() {
        engine.loadScene(editorScene);
        engine.advance(1);
    }

    TeamEditor& teams() const { return *editor->teams(); }
    RiderEditor& rider() const { return *editor->rider(); }
    FaceEditor& face() const { return *editor->face(); }
    DBSystemControl& sharing() const { return *editor->sharing; }

    void begin(int slot, bool women = false) {
        editor->SelectDBType(slot);
        women ? editor->EditWomenNew() : editor->EditMenNew();
        engine.advance(1);
    }
    void edit(int slot) {
        editor->EditExistingDB(slot);
        engine.advance(1);
    }
    // Saves the team into the working copy only and ends in the squad window; the world's file
    // changes with save().
    void rename(const QString& name) {
        teams().LoadTeamToEdit(false);
        teams().BtnEditTeam();
        teams().name()->type(name);
        teams().SaveTeamData();
    }
    void save() {
        editor->SaveExit();
        engine.advance(0.2);
    }
    /// In the first slot, in the world of this place.
    void beginCareer(int world) {
        // Follows the order of the game's own windows, since each choice builds on the one before.
        // The names are typed because a career needs a manager.
        auto* choice = engine.create<GameSelection>();
        choice->NewGame(1);
        choice->SelectBD(1);
        choice->LeadFrom(1);
        choice->DBSelected(world);
        choice->teams()->PopulateTeamGrid(2);
        choice->ManagerName();
        choice->managerName()->input()->type("bea");
        choice->managerSurname()->input()->type("ruiz");
        choice->StartSelectedGame();
        engine.advance(2);
    }
    int window() const { return editor->currentWindow; }
    DBDataItem world(int slot) const {
        for (const DBDataItem& row : sqLite->GetDBBasicData()) {
            if (row.Code == slot) return row;
        }
        // A slot without a row gives a default item, so tests can read its fields without asking
        // whether it exists.
        return {};
    }
    /// How many jerseys the world's card shows.
    int kits(int slot) const {
        const QList<BaseRow> rows = baseRows(sqLite->GetDBBasicData(), engine.saveFolder());
        const auto row = std::ranges::find(rows, slot, &BaseRow::code);
        return row == rows.end() ? 0 : static_cast<int>(row->kits.size());
    }
    QString file(const QString& name) const { return engine.saveFolder() + '/' + name; }

    // Declared first because the constructor creates the other two through it.
    Engine engine;
    SQLiteControl* sqLite = nullptr;
    EditorControl* editor = nullptr;
};

// A missing or unreadable file gives the same empty result as an empty one. Comparisons with old
// content therefore mean something only if that content wasn't empty.
inline QByteArray bytesOf(const QString& path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}
