#include "career_case.h"
#include "complaints.h"
#include "game_window.h"
#include "patience.h"

#include <QQuickItem>

namespace {

/// The tiles below an item: what has an operation.
QList<QQuickItem*> tilesIn(QQuickItem* item) {
    if (!item->property("operation").toString().isEmpty()) return {item};
    QList<QQuickItem*> tiles;
    for (QQuickItem* child : item->childItems()) tiles += tilesIn(child);
    return tiles;
}

using RoomsTest = CareerCase;

TEST_F(RoomsTest, EveryTileThatIsOpenLeadsToARoomAndBack) {
    const Complaints complaints;
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", career.manager());
    window.show();
    ASSERT_TRUE(isShown(window));
    engine.advance(2);
    career->ChangeWindow(0);  // a new club's first way is to the makers of bikes

    const QList<QQuickItem*> tiles = tilesIn(window.contentItem());
    EXPECT_EQ(tiles.size(), 15);
    for (QQuickItem* tile : tiles) {
        const QString operation = tile->property("operation").toString();
        const bool isOpen = career->screenWith(operation);
        EXPECT_EQ(tile->property("usable").toBool(), isOpen) << operation.toStdString();
        QMetaObject::invokeMethod(tile, "press");
        engine.advance(1);
        rest(20);
        EXPECT_EQ(career->currentWindow != 0, isOpen) << operation.toStdString();
        career->Back();
        EXPECT_EQ(career->currentWindow, 0) << operation.toStdString();
        EXPECT_EQ(complaints.lines(), QStringList()) << operation.toStdString();
    }
}

}  // namespace
