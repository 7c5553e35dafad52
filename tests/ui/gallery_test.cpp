#include "controls.h"
#include "panel.h"
#include "shown_page.h"
#include "warning_effect.h"

#include <QDirIterator>
#include <QFile>
#include <QFont>
#include <QGlyphRun>
#include <QRegularExpression>
#include <QStyleHints>
#include <QTextLayout>

namespace {

TEST_F(ShownPageTest, AButtonTellsPressesByMouseFingerAndKeysOnlyWhileItIsUsable) {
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
    const auto isExplained = [&] {
        return hint->parentItem()->property("target").value<QQuickItem*>() != nullptr;
    };
    EXPECT_TRUE(eventually(isExplained)) << "after the finger has gone";
    EXPECT_TRUE(hint->property("effect").value<WarningEffect*>()->warning());
    QQuickItem* sell = part("objectName", "sell");
    sell->setProperty("usable", true);
    EXPECT_FALSE(isExplained()) << "the reason holds no more";
    sell->setProperty("usable", false);

    press("buy");
    QKeyEvent repeated(QEvent::KeyPress, Qt::Key_Return, {}, {}, true);
    QCoreApplication::sendEvent(&window, &repeated);
    EXPECT_EQ(told(), "buy buy buy buy") << "holding the key down doesn't buy more";

    tap("sell");
    EXPECT_TRUE(eventually(isExplained));
    tap("buy");
    EXPECT_FALSE(isExplained()) << "the next page may lie below";
}

/// Wherever a button stands among others
TEST_F(ShownPageTest, TheReasonHidesNoOtherButton) {
    show(R"(Item {
        anchors.fill: parent
        Row {
            anchors { right: parent.right; bottom: parent.bottom }
            spacing: 12
            ActionButton { text: "Release" }
            ActionButton { objectName: "renew"; text: "Renew"; usable: false; reason: "Only in the last season" }
        }
        Column {
            anchors { right: parent.right; top: parent.top }
            ActionButton { text: "Buy" }
            ActionButton { objectName: "sell"; text: "Sell"; usable: false; reason: "Only in the last season" }
            ActionButton { text: "Keep" }
        }
    })");
    const auto place = [](const QQuickItem* item) {
        return item->mapRectToScene({0, 0, item->width(), item->height()});
    };
    const QQuickItem* bubble = window.rootObject()->findChild<QQuickItem*>("hintText")->parentItem();
    for (const char* locked : {"renew", "sell"}) {
        press(locked);
        ASSERT_TRUE(eventually([&] { return bubble->isVisible(); }));
        for (const char* text : {"Release", "Renew", "Buy", "Sell", "Keep"})
            EXPECT_FALSE(place(bubble).intersects(place(part("text", text)))) << text;
    }
}

/// A player often moves on while the next page opens, before it is drawn for the first time.
TEST_F(ShownPageTest, AButtonThatCameUnderTheCursorIsLitOnlyWhileTheCursorIsThere) {
    show(R"(Item { objectName: "next"; visible: false; ActionButton { objectName: "save"; text: "Save" } })");
    const QPoint button = at("save"), elsewhere(600, 600);
    const auto isLit = [&] {
        rest(100);
        return part("objectName", "save")->property("hovered").toBool();
    };
    for (const bool isQuick : {true, false}) {
        QTest::mouseMove(&window, button);
        EXPECT_FALSE(isLit()) << "is hidden";
        part("objectName", "next")->setVisible(true);
        EXPECT_TRUE(isQuick || eventually(isLit));
        QTest::mouseMove(&window, elsewhere);
        EXPECT_FALSE(isLit());
        QTest::mouseMove(&window, button);
        EXPECT_TRUE(eventually(isLit));
        part("objectName", "next")->setVisible(false);
    }
}

TEST_F(ShownPageTest, EveryPageTellsTheSameNumberOfPoints) {
    show(R"(Column {
        SkillRow { objectName: "skill"; value: 82.6 }
        GaugeRow { objectName: "gauge"; value: 82.6 }
    })");
    for (const char* row : {"skill", "gauge"}) {
        EXPECT_TRUE(part(*part("objectName", row), "text", "82")) << row;
    }
}

TEST_F(ShownPageTest, AButtonIsAsWideAsItsTextAndItsPrice) {
    show(R"(ActionButton { objectName: "pay"; icon: "handshake"; text: "Sign"; tokens: 25 }
        above: GameDialog { isOpen: true; accept: "Sign"; decline: "Cancel"; tokens: 25 })");
    rest(50);
    for (const QQuickItem* label : page->findChildren<QQuickItem*>()) {
        if (label->property("text") != "Sign" || !label->property("truncated").isValid()) continue;
        EXPECT_FALSE(label->property("truncated").toBool());
        EXPECT_EQ(label->width(), label->implicitWidth());
    }
    const auto* button = page->findChild<QQuickItem*>("pay");
    EXPECT_GT(button->width(), 130);
    EXPECT_LT(button->width(), 200);
}

TEST_F(ShownPageTest, ADialogTakesAllInputAndGivesItBack) {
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
    rest(500);
    press("below", 0.3);  // on the dialog's ground
    key(Qt::Key_Tab);     // to "Yes"
    key(Qt::Key_Return);
    key(Qt::Key_Tab);  // round to "No", not to the button below
    key(Qt::Key_Return);
    EXPECT_FALSE(question.isOpen());
    EXPECT_EQ(told(), "below yes no");

    rest(500);
    key(Qt::Key_Return);
    EXPECT_EQ(told(), "below yes no below") << "the focus is back where it was";
}

TEST_F(ShownPageTest, TheFirstTabOnAPageLeadsToItsNextStep) {
    show(R"(Row {
        ActionButton { text: "Squad"; onClicked: tell("squad") }
        ActionButton { text: "Next day"; kind: ActionButton.Next; onClicked: tell("next") }
        ActionButton { text: "Club"; onClicked: tell("club") }
    })");
    for (int stop = 0; stop < 2; ++stop) {
        key(Qt::Key_Tab);
        key(Qt::Key_Return);
    }
    EXPECT_EQ(told(), "next club");
}

TEST_F(ShownPageTest, WhatHasJustOpenedOrClosedTakesNoPress) {
    Component& owner = *engine.create<Component>();
    auto& question = give<Panel>("question", owner);
    show(R"(
        ActionButton { objectName: "below"; anchors.fill: parent; onClicked: tell("below") }
        PanelView {
            panel: screen.question
            ActionButton { objectName: "above"; onClicked: tell("above") }
        })");
    window.beginToSettle();
    const auto settle = [&] {
        rest(50);
        engine.advance(0.45);
    };
    const auto pressTwice = [&](const QString& name) {
        press(name);
        tap(name);
        key(Qt::Key_Return);
    };
    settle();
    press("below");
    question.open();
    pressTwice("above");
    EXPECT_EQ(told(), "below");
    settle();
    press("above");
    question.close();
    pressTwice("below");
    EXPECT_EQ(told(), "below above");
    settle();
    press("below");
    tap("below");
    EXPECT_EQ(told(), "below above below") << "a double tap counts once";
}

/// A start gives way to what it costs to end it, a name to the next one in a list.
TEST_F(ShownPageTest, TheSecondTapCountsOnlyWhereEachGoesOnByOne) {
    show(R"(property bool runs: false
        property int count: 0
        ActionButton { objectName: "start"; anchors.centerIn: parent; visible: !runs; text: "Start"; onClicked: { runs = true; tell("start") } }
        ActionButton { objectName: "pay"; anchors.centerIn: parent; visible: runs; text: "End"; onClicked: tell("pay") }
        ActionButton { objectName: "more"; text: "More"; countsOnce: false; onClicked: { ++count; tell("more") } }
        ActionButton { objectName: "next"; x: 300; text: "Next " + count; onClicked: { ++count; tell("next") } })");
    window.beginToSettle();
    for (const bool isTouch : {false, true}) {
        SCOPED_TRACE(isTouch);
        engine.advance(1);
        page->setProperty("runs", false);
        page->setProperty("told", QStringList());
        const auto hit = [&](const QString& name) { isTouch ? tap(name) : press(name); };
        for (const char* name : {"start", "pay", "pay"}) hit(name);
        engine.advance(0.45);
        for (const char* name : {"pay", "more", "more", "next", "next"}) hit(name);
        EXPECT_EQ(told(), "start pay more more next");
    }
}

/// A thumb that holds the phone touches the screen, too.
TEST_F(ShownPageTest, AButtonHearsQuickTapsWhileAnotherFingerRests) {
    show(R"(ActionButton { objectName: "more"; text: "More"; countsOnce: false; onClicked: tell("more") })");
    window.beginToSettle();
    constexpr int thumb = 1;
    fingers.press({600, 500}, thumb);
    for (int i = 0; i < 3; ++i) tap("more");
    fingers.release(thumb);
    EXPECT_EQ(told(), "more more more");
    EXPECT_FALSE(part("objectName", "more")->property("hovered").toBool());
}

TEST_F(ShownPageTest, PanelsThatCloseTogetherGiveTheFocusBackToThePage) {
    show(R"(property bool opens: false
        property bool asks: false
        ActionButton { objectName: "start"; text: "Start"; onClicked: opens = true }
        above: [
            PagePanel { isOpen: opens; Page { ActionButton { objectName: "sign"; text: "Sign"; onClicked: asks = true } } },
            GameDialog { isOpen: asks; accept: "Yes"; decline: "No"; onAccepted: { opens = false; asks = false } }
        ])");
    press("start");
    rest(600);
    press("sign");
    rest(600);
    for (const Qt::Key next : {Qt::Key_Tab, Qt::Key_Return}) key(next);
    rest(600);
    key(Qt::Key_Escape);
    EXPECT_EQ(told(), "back");
}

TEST_F(ShownPageTest, ASheetThatIsTypedIntoHasTheFocusEachTimeItOpens) {
    Component& owner = *engine.create<Component>();
    auto& sheet = give<Panel>("sheet", owner);
    show(R"(above: PanelView {
        panel: screen.sheet
        Column {
            TextInputBox { focus: true; onTyped: text => tell(text) }
            ActionButton { objectName: "done"; text: "Done"; onClicked: screen.sheet.close() }
        }
    })");
    for (const Qt::Key letter : {Qt::Key_A, Qt::Key_B}) {
        sheet.open();
        rest(600);
        key(letter);
        press("done");
        rest(600);
    }
    EXPECT_EQ(told(), "a b");
}

TEST_F(ShownPageTest, ReturnGivesTheOnlyAnswerButNeverADangerousOne) {
    Component& owner = *engine.create<Component>();
    auto& note = give<Panel>("note", owner);
    auto& question = give<Panel>("question", owner);
    show(R"(above: [
        GameDialog { panel: screen.note; kind: ActionButton.Plain; accept: "Think again"; onAccepted: tell("note") },
        GameDialog { panel: screen.question; kind: ActionButton.Danger; accept: "Sell"; decline: "Keep"; onAccepted: tell("sold") }
    ])");
    for (Panel* panel : {&note, &question}) {
        panel->open();
        rest(600);
        key(Qt::Key_Return);
        panel->close();
        rest(600);
    }
    EXPECT_EQ(told(), "note");
}

TEST_F(ShownPageTest, EscapeAndThePhonesBackKeyCloseWhatIsOpenBeforeTheyGoBack) {
    show(R"(property bool asks: true
        DropDown { objectName: "drop"; labels: ["a", "b"] }
        above: GameDialog { isOpen: asks; accept: "Yes"; decline: "No"; onDeclined: { asks = false; tell("no") } })");
    key(Qt::Key_Escape);
    rest(500);
    press("drop");
    key(Qt::Key_Back);
    key(Qt::Key_Back);
    key(Qt::Key_Escape);
    EXPECT_EQ(told(), "no back back");
}

TEST_F(ShownPageTest, EscapeGoesBackFromAFieldUnlessThePlayerHasTyped) {
    auto& name = give<TextValue>("name");
    show(R"(TextInputBox { objectName: "name"; focus: true; control: screen.name })");
    press("name");
    key(Qt::Key_Escape);
    EXPECT_EQ(told(), "back");
    key(Qt::Key_A);
    EXPECT_EQ(name.text(), "a") << "the field keeps the focus";
    key(Qt::Key_Escape);
    EXPECT_EQ(told(), "back");
    key(Qt::Key_Escape);
    EXPECT_EQ(told(), "back back");
}

TEST_F(ShownPageTest, EscapeWorksInAWindowThatHasJustOpenedAndInADialogWithOneButton) {
    show(R"(property bool opens: false
        PanelView {
            isOpen: opens; modal: false; dismissible: false
            onIsOpenChanged: forceActiveFocus()
            Page { onBack: tell("inner") }
        }
        above: GameDialog { id: note; accept: "OK"; onAccepted: { isOpen = false; tell("ok") } }
        onToldChanged: if (told.length === 2) note.isOpen = true)");
    page->setProperty("opens", true);
    key(Qt::Key_Escape);
    key(Qt::Key_Back);
    key(Qt::Key_Escape);
    rest(500);
    QKeyEvent repeated(QEvent::KeyPress, Qt::Key_Escape, {}, {}, true);
    QCoreApplication::sendEvent(&window, &repeated);
    EXPECT_EQ(told(), "inner inner ok") << "holding the key down doesn't leave one screen after the other";
}

TEST_F(ShownPageTest, NoKeyReachesWhatIsCovered) {
    auto& name = give<TextValue>("name");
    name.set("Ana");
    show(R"(property bool covers: false
        TextInputBox { objectName: "name"; control: screen.name }
        ActionButton { objectName: "buy"; x: 400; text: "Buy"; onClicked: tell("buy") }
        above: InputBlocker { enabled: covers })");
    const auto cover = [&](bool on) {
        page->setProperty("covers", on);
        rest(50);  // a frame
    };
    press("buy");
    cover(true);
    for (const Qt::Key each : {Qt::Key_Return, Qt::Key_Escape, Qt::Key_Tab, Qt::Key_Return}) key(each);
    EXPECT_EQ(told(), "buy");
    cover(false);
    key(Qt::Key_Return);
    EXPECT_EQ(told(), "buy buy");

    press("name");
    page->setProperty("covers", true);
    key(Qt::Key_Backspace);
    EXPECT_EQ(name.text(), "Ana") << "not even before the cover is drawn";
    cover(true);
    QInputMethodEvent written;
    written.setCommitString("x");
    QCoreApplication::sendEvent(window.focusObject(), &written);
    EXPECT_EQ(name.text(), "Ana") << "a phone's keyboard writes to what has the focus";
}

TEST_F(ShownPageTest, ASliderFollowsTheFingerAndTellsEachValueOnce) {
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

TEST_F(ShownPageTest, ARangeIsDraggedByItsNearerEnd) {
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

TEST_F(ShownPageTest, ATextShowsWhatTheHandlerMadeOfIt) {
    auto& name = give<TextValue>("name");
    name.onChange([&] { name.set(QString(name.text()).remove('1')); });
    show(R"(TextInputBox { objectName: "name"; control: screen.name; onFinished: tell(control.text) }
            ActionButton { objectName: "save"; x: 400; text: "Save"; onClicked: tell("save") })");
    press("name");
    for (const char letter : {'a', '1', 'b'}) QTest::keyClick(&window, letter);
    press("save");
    EXPECT_EQ(told(), "ab save");
}

TEST_F(ShownPageTest, TheCursorStaysWhereThePlayerTypes) {
    struct Case {
        const char* before;
        int cursor;
        const char* typed;
        const char* after;
    };
    const Case cases[] = {
        {"Alex", 0, "xy", "Xyalex"},    // capitals are put right
        {"Alex", 2, "'v", "Alvex"},     // what isn't allowed goes
        {"Ana ma", 2, " b", "An ba "},  // of too many spaces the last letter goes
    };
    auto& name = give<TextValue>("name");
    name.onChange([&] {
        QString text = QString(name.text()).remove('\'').toLower();
        text[0] = text[0].toUpper();
        if (text.count(' ') > 1) text.chop(1);
        name.set(text);
    });
    show(R"(TextInputBox { objectName: "name"; control: screen.name })");
    press("name");
    for (const Case& each : cases) {
        name.setQuietly(each.before);
        window.activeFocusItem()->setProperty("cursorPosition", each.cursor);
        for (const char* letter = each.typed; *letter; ++letter) QTest::keyClick(&window, *letter);
        EXPECT_EQ(name.text().toStdString(), each.after);
    }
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
