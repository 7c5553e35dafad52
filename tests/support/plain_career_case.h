#pragma once

#include "database_files.h"
#include "engine.h"
#include "log.h"
#include "plain_career.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

/// A career that has just begun, for tests of what happens without a screen.
class PlainCareerCase : public testing::Test {
protected:
    void run(const QString& sql) { Connection(career.db()).run(sql); }
    SqlValue value(const QString& sql) { return Connection(career.db()).value(sql); }

    LogCapture log;
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    PlainCareer career{engine};
};
