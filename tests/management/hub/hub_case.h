#pragma once

#include "begun_career.h"
#include "localization_manager.h"
#include "log.h"
#include "management_scene.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

/// A career that has just begun at headquarters.
class HubCase : public testing::Test {
protected:
    // Also on the way to a race, when the club's own scene is gone
    void run(const QString& sql) { Connection(data().paths[0]).run(sql); }
    SqlValue value(const QString& sql) { return Connection(data().paths[0]).value(sql); }
    int storedPhase() { return data().GetDay(1)[1]; }
    SQLiteControl& data() { return *engine.find<SQLiteControl>(SQLiteControl::objectName); }

    LogCapture log;
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    LocalizationManager* words = engine.create<LocalizationManager>();
    HubCareer hub{engine};
};
