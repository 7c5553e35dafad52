/*
 * Sets up a league service and two players, each with a folder of his own, for tests of sharing
 * worlds. A file in the common folder says where the service is, and a preference leads each
 * player to it. The helpers work a player's sharing controls and wait for answers by advancing his
 * engine.
 */
#pragma once

#include "editor_case.h"
#include "league_file.h"
#include "league_service.h"
#include "patience.h"
#include "preferences.h"
#include "quick_folder.h"
#include "web.h"

#include <QDir>

/// Two players and the league's service, as they meet on one machine.
class Sharing : public testing::Test {
protected:
    Sharing() { Web::trust(service.file().authority); }

    /// `isOpen`: the league has told the game's machine where it is.
    void enter(EditorPlayer& player, bool isOpen = true) const {
        // The preference is set in either case: without the file the player knows where to look
        // but finds nothing.
        const QString file = folder.filePath("league.json");
        player.engine.preferences().set(LeagueFile::preference, file);
        if (isOpen) service.file().write(file);
    }
    /// The games on this machine find another league now, or the same at another place.
    void move(const LeagueFile& league) const { league.write(folder.filePath("league.json")); }
    // Only this player's engine moves on. A wait that runs out fails the test but doesn't end it.
    static void wait(EditorPlayer& player, const std::function<bool()>& isDone) {
        EXPECT_TRUE(eventually([&] {
            player.engine.advance(0.05);
            return isDone();
        }));
    }
    // An `id` of 0 shares a new world, another replaces the world with that number. `owner` is
    // used only if the player is asked for his name.
    static void share(EditorPlayer& player, int slot, const QString& owner, const QString& name, int id) {
        DBSystemControl& sharing = player.sharing();
        sharing.TryUploadingDB(slot);
        wait(player, [&] { return !sharing.askingPanel()->isOpen(); });
        if (sharing.ownerPanel()->isOpen()) {
            sharing.ownerName()->type(owner);
            sharing.SetOwnerName();
        }
        sharing.worldName()->type(name);
        sharing.worldText()->type("Many [hills] & \"more\"");
        sharing.AceptarNombreYDef();
        EXPECT_TRUE(sharing.myDbsPanel()->isOpen());
        sharing.ReplaceDB(id);
        wait(player, [&] { return sharing.uploadedPanel()->isOpen(); });
    }
    static void list(EditorPlayer& player) {
        player.sharing().OpenDataBaseSelector();
        wait(player, [&] { return player.sharing().listState != DBSystemControl::Loading; });
    }

    QString make(const QString& name) const {
        QDir(folder.path()).mkdir(name);
        return folder.filePath(name);
    }

    LogCapture log;
    // Stands before the service and the players, because make() needs it while they are
    // initialised.
    QTemporaryDir folder{quickFolder()};
    LeagueService service{{.folder = make("league"), .worlds = PACKAGE_FOLDER, .port = 0}};
    EditorPlayer ana{make("ana")};
    EditorPlayer bea{make("bea")};
};
