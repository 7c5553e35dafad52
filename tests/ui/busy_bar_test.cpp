#include "shown_page.h"

namespace {

using BusyBarTest = ShownPageTest;

/// A night's work moves it in every frame.
TEST_F(BusyBarTest, KeepsUpWithWorkThatNeverPauses) {
    show("BusyBar { objectName: 'bar'; width: 300; progress: 0 }");
    QQuickItem* bar = part("objectName", "bar");
    const QQuickItem* light = bar->childItems().first();
    for (int percent = 0; percent <= 90; percent += 2) {
        bar->setProperty("progress", percent / 100.0);
        rest(5);
    }
    EXPECT_GT(light->width(), 240);
}

}  // namespace
