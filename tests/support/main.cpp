// The start of every test program: no display, and nothing of the user's own in reach.

#include <QStandardPaths>
#include <QTemporaryDir>

#include <gtest/gtest.h>

#ifdef QT_QUICK_LIB
#include <QGuiApplication>
using Application = QGuiApplication;
#else
#include <QCoreApplication>
using Application = QCoreApplication;  // starts in half the time
#endif

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    const QTemporaryDir session;
    qputenv("XDG_RUNTIME_DIR", session.path().toLocal8Bit());
    QStandardPaths::setTestModeEnabled(true);
    const Application app(argc, argv);
    return RUN_ALL_TESTS();
}
