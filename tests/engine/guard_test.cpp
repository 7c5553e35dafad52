/*
 * Checks that a Failure thrown in a method called from QML script is logged under class and method
 * name, and does not become a script error. The second call shows that the object still works
 * afterwards.
 */
#include "diary.h"

#include <QJSEngine>

#include <gtest/gtest.h>

namespace {

class Shop : public Component {
    Q_OBJECT
public:
    int sold = 0;

    Q_INVOKABLE int Buy(int code) {
        if (code < 0) throw Failure("no bike " + QString::number(code));
        return ++sold;
    }
};

TEST(Guard, AnErrorInAHandlerIsLoggedAndTheGameGoesOn) {
    const LogCapture log;
    Engine engine;
    Shop* shop = engine.create<Shop>();
    QJSEngine qml;
    qml.globalObject().setProperty("screen", qml.newQObject(shop));
    EXPECT_FALSE(qml.evaluate("screen.Buy(-1)").isError());
    EXPECT_EQ(log.errors(), QStringList("Shop.Buy: no bike -1"));
    EXPECT_EQ(qml.evaluate("screen.Buy(1)").toInt(), 1);
}

}  // namespace

#include "guard_test.moc"
