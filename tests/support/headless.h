#pragma once

#include <QGuiApplication>
#include <QStandardPaths>
#include <QTemporaryDir>

/// Runs the work of a test or benchmark program: with Qt, without a display, and with nothing of the
/// user's own in reach. They live in UTC, but for those who try another zone: ZONE=Asia/Tokyo ./test league
template <class Work>
int runHeadless(int argc, char** argv, Work work) {
    const QTemporaryDir session;
    qputenv("XDG_RUNTIME_DIR", session.path().toLocal8Bit());
    qputenv("TZ", qEnvironmentVariableIsSet("ZONE") ? qgetenv("ZONE") : "UTC");
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    QStandardPaths::setTestModeEnabled(true);
    const QGuiApplication app(argc, argv);
    return work();
}
