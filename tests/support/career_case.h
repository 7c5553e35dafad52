#pragma once

#include "begun_career.h"
#include "localization_manager.h"
#include "log.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

/// A career that has just begun, for tests of the management scene.
class CareerCase : public testing::Test {
protected:
    void run(const QString& sql) { Connection(career->db()).run(sql); }
    SqlValue value(const QString& sql) { return Connection(career->db()).value(sql); }
    int balance() { return value("SELECT Temporada FROM Finanzas WHERE Indice = 16").toInt(); }
    /// Does something while the database has lost a table, so that storing it fails half-way.
    template <class Work>
    void without(const QString& table, Work&& work) {
        run("ALTER TABLE " + table + " RENAME TO Lost");
        work();
        run("ALTER TABLE Lost RENAME TO " + table);
    }

    /// Loads the scene on this day of the season and in this phase.
    void go(int day, int phase) {
        career->sqLite->BackToDay(career->UserData.gameID, day, phase);
        career->ReloadManager();
        engine.advance(1);
    }
    int storedPhase() { return career->sqLite->GetDay(career->UserData.gameID)[1]; }

    /// Gives races their teams, without which they aren't ridden.
    void enterTeams(const QString& races) {
        run("INSERT INTO RaceRegister (RaceCode, TeamCode, Season, Category, Status)"
            " SELECT RaceCode, 1, 1, Category, 1 FROM Races WHERE " +
            races);
    }

    LogCapture log;
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    LocalizationManager* words = engine.create<LocalizationManager>();
    Career career{engine};
};
