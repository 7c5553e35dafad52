#include "controls.h"
#include "game_window.h"
#include "panel.h"
#include "rows.h"

#include <QDirIterator>
#include <QFile>
#include <QFont>
#include <QGlyphRun>
#include <QQmlComponent>
#include <QQmlContext>
#include <QQmlEngine>
#include <QQmlPropertyMap>
#include <QQuickItem>
#include <QRegularExpression>
#include <QTest>
#include <QTextLayout>

#include <gtest/gtest.h>

/// A row of the lists below.
struct NumberRow {
    Q_GADGET
    Q_PROPERTY(int number MEMBER number)
public:
    int number = 0;
    bool operator==(const NumberRow&) const = default;
};

namespace {

/// A page in the real window, pressed by mouse, finger and keys. Its `tell(…)` notes what the parts say;
/// `screen` stands for a controller.
class KitTest : public testing::Test {
protected:
    void show(const QByteArray& body) {
        window.engine()->rootContext()->setContextProperty("screen", &screen);
        QQmlComponent component(window.engine());
        component.setData(
            "import QtQuick\nimport Dossard\nPage { property var told: []\n"
            "function tell(what) { told = told.concat([what]) }\nonBack: tell('back')\n" +
                body + "}",
            QUrl("qrc:/Dossard/"));
        page.reset(qobject_cast<QQuickItem*>(component.create()));
        ASSERT_TRUE(page) << qPrintable(component.errorString());
        window.rootObject()->setProperty("view", QVariant::fromValue(page.get()));
        window.show();
        ASSERT_TRUE(QTest::qWaitForWindowExposed(&window));
    }
    void TearDown() override {
        window.rootObject()->setProperty("view", QVariant::fromValue<QQuickItem*>(nullptr));
    }

    /// Makes what a controller would have as `screen.name`.
    template <class T, class... Fields>
    T& give(const QString& name, Fields&&... fields) {
        auto* value = new T(std::forward<Fields>(fields)...);
        value->setParent(&screen);
        screen.insert(name, QVariant::fromValue<QObject*>(value));
        return *value;
    }

    std::string told() const { return page->property("told").toStringList().join(' ').toStdString(); }

    /// The place in the window at a share of the named item's width.
    QPoint at(const QString& name, double share = 0.5) const {
        const auto* item = page->findChild<QQuickItem*>(name);
        EXPECT_TRUE(item) << qPrintable(name);
        return item ? item->mapToScene({item->width() * share, item->height() / 2}).toPoint() : QPoint();
    }
    void press(const QString& name, double share = 0.5) {
        QTest::mouseClick(&window, Qt::LeftButton, {}, at(name, share));
    }
    void tap(const QString& name) {
        QTest::touchEvent(&window, finger.get()).press(0, at(name), &window);
        QTest::touchEvent(&window, finger.get()).release(0, at(name), &window);
    }
    void key(Qt::Key key) { QTest::keyClick(&window, key); }

    Engine engine;
    GameWindow window{engine};
    QQmlPropertyMap screen;
    std::unique_ptr<QQuickItem> page;
    std::unique_ptr<QPointingDevice> finger{QTest::createTouchDevice()};
};

TEST_F(KitTest, AButtonTellsPressesByMouseFingerAndKeysOnlyWhileItIsUsable) {
    show(R"(Row {
        ActionButton { objectName: "buy"; text: "Buy"; onClicked: tell("buy") }
        ActionButton { objectName: "sell"; text: "Sell"; usable: false; reason: "Sold"; onClicked: tell("sell") }
    })");
    press("buy");
    tap("buy");
    key(Qt::Key_Return);
    key(Qt::Key_Right);
    key(Qt::Key_Return);
    press("sell");
    tap("sell");
    EXPECT_EQ(told(), "buy buy buy");
    const auto* hint = window.rootObject()->findChild<QQuickItem*>("hintText");
    EXPECT_EQ(hint->property("text").toString(), "Sold") << "a tap shows why it did nothing";

    press("buy");
    QKeyEvent repeated(QEvent::KeyPress, Qt::Key_Return, {}, {}, true);
    QCoreApplication::sendEvent(&window, &repeated);
    EXPECT_EQ(told(), "buy buy buy buy") << "holding the key down doesn't buy more";
}

TEST_F(KitTest, ADialogTakesAllInputAndGivesItBack) {
    Component& owner = *engine.create<Component>();
    auto& question = give<Panel>("question", owner);
    show(R"(
        ActionButton { objectName: "below"; anchors.centerIn: parent; width: 900; height: 500; onClicked: tell("below") }
        above: GameDialog {
            panel: screen.question; title: "Sure?"; accept: "Yes"; decline: "No"
            onAccepted: tell("yes")
            onDeclined: tell("no")
        })");
    press("below");
    question.open();
    QTest::qWait(500);
    press("below", 0.3);  // on the dialog's ground
    key(Qt::Key_Tab);     // to "No"
    key(Qt::Key_Tab);     // to "Yes"
    key(Qt::Key_Return);
    key(Qt::Key_Tab);  // round to "No", not to the button below
    key(Qt::Key_Return);
    EXPECT_FALSE(question.isOpen());
    press("below", 0.1);  // the second tap of a double tap
    EXPECT_EQ(told(), "below yes no");

    QTest::qWait(500);
    key(Qt::Key_Return);
    EXPECT_EQ(told(), "below yes no below") << "the focus is back where it was";
}

TEST_F(KitTest, EscapeAndThePhonesBackKeyCloseWhatIsOpenBeforeTheyGoBack) {
    show(R"(property bool asks: true
        DropDown { objectName: "drop"; labels: ["a", "b"] }
        above: GameDialog { isOpen: asks; accept: "Yes"; decline: "No"; onDeclined: { asks = false; tell("no") } })");
    key(Qt::Key_Escape);
    QTest::qWait(500);
    press("drop");
    key(Qt::Key_Back);
    key(Qt::Key_Back);
    key(Qt::Key_Escape);
    EXPECT_EQ(told(), "no back back");
}

TEST_F(KitTest, ASliderFollowsTheFingerAndTellsEachValueOnce) {
    auto& volume = give<SliderValue>("volume", 0, 10, 5);
    std::vector<double> values;
    volume.onChange([&] { values.push_back(volume.value()); });
    show(R"(ValueSlider { objectName: "volume"; width: 400; control: screen.volume })");

    QTest::mousePress(&window, Qt::LeftButton, {}, at("volume", 0.1));
    for (const double share : {0.2, 0.45, 0.5, 0.55, 0.9, 0.99})
        QTest::mouseMove(&window, at("volume", share));
    QTest::mouseRelease(&window, Qt::LeftButton, {}, at("volume", 0.99));
    key(Qt::Key_Left);
    EXPECT_EQ(values, (std::vector<double>{5, 10, 5}));

    volume.setUsable(false);
    press("volume", 0);
    key(Qt::Key_Left);
    EXPECT_EQ(volume.value(), 5);
}

TEST_F(KitTest, ARangeIsDraggedByItsNearerEnd) {
    auto& youngest = give<SliderValue>("youngest", 18, 40, 1);
    auto& oldest = give<SliderValue>("oldest", 18, 40, 1);
    oldest.set(40);
    show(R"(RangeSlider { objectName: "age"; width: 464; low: screen.youngest; high: screen.oldest })");
    press("age", 0.25);
    press("age", 0.75);
    key(Qt::Key_Left);
    EXPECT_EQ(youngest.value(), 23);
    EXPECT_EQ(oldest.value(), 34);
}

TEST_F(KitTest, ATextShowsWhatTheHandlerMadeOfIt) {
    auto& name = give<TextValue>("name");
    name.onChange([&] { name.set(QString(name.text()).remove('1')); });
    show(R"(TextInputBox { objectName: "name"; control: screen.name; onFinished: tell(control.text) }
            ActionButton { objectName: "save"; x: 400; text: "Save"; onClicked: tell("save") })");
    press("name");
    for (const char letter : {'a', '1', 'b'}) QTest::keyClick(&window, letter);
    press("save");
    EXPECT_EQ(told(), "ab save");
}

TEST_F(KitTest, AListKeepsItsPlaceWhenItsRowsChange) {
    auto& rows = give<Rows<NumberRow>>("rows");
    QList<NumberRow> numbers;
    for (int i = 0; i < 100; ++i) numbers.append(NumberRow{i});
    rows.set(numbers);
    show(R"(SortableList {
        objectName: "list"; anchors.fill: parent
        rows: screen.rows
        columns: [ListColumn { key: "number"; title: "Number" }, ListColumn { title: "Nothing" }]
        delegate: ListRow { required property int number; NumberText { text: number } }
        onSortAsked: key => tell(key)
        onPicked: index => tell(index)
    })");
    auto* view = qobject_cast<QQuickItem*>(page->findChild<QObject*>("listView"));
    ASSERT_TRUE(view);
    const QPoint head = page->findChild<QQuickItem*>("list")->mapToScene({60, 18}).toPoint();
    QTest::mouseClick(&window, Qt::LeftButton, {}, head);
    QTest::mouseClick(&window, Qt::LeftButton, {}, head + QPoint(700, 0));  // can't be sorted by
    EXPECT_EQ(told(), "number");

    view->setProperty("contentY", 2000);
    for (NumberRow& row : numbers) row.number += 1000;
    numbers.removeLast();
    rows.set(numbers);
    QTest::qWait(50);
    EXPECT_EQ(view->property("contentY").toInt(), 2000);
    press("list");
    EXPECT_EQ(told(), "number 45");
    key(Qt::Key_Down);
    key(Qt::Key_Return);
    EXPECT_EQ(told(), "number 45 46");
}

/// The icon font turns a name into one sign. A name that it doesn't know would stand there in letters.
TEST(Icon, EveryNameInTheScreensHasASign) {
    const QRegularExpression names(R"re((?:\bicon: |\bIcon \{[^}]*\bname: )"([a-z0-9_]+)")re");
    int found = 0;
    for (QDirIterator files(":/Dossard", {"*.qml"}, QDir::Files, QDirIterator::Subdirectories);
         files.hasNext();) {
        QFile file(files.next());
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        auto matches = names.globalMatch(QString::fromUtf8(file.readAll()));
        while (matches.hasNext()) {
            const QString name = matches.next().captured(1);
            QTextLayout layout(name, QFont("Material Icons"));
            layout.beginLayout();
            layout.createLine();
            layout.endLayout();
            EXPECT_EQ(layout.glyphRuns().value(0).glyphIndexes().size(), 1)
                << qPrintable(file.fileName() + ": " + name);
            ++found;
        }
    }
    EXPECT_GT(found, 10);
}

}  // namespace

#include "kit_test.moc"
