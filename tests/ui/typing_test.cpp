#include "controls.h"
#include "panel.h"
#include "shown_page.h"

namespace {

class TypingTest : public ShownPageTest {
protected:
    TypingTest() { window.resize(844, 390); }

    bool isTyping() const {
        return window.activeFocusItem() &&
               window.activeFocusItem()->flags().testFlag(QQuickItem::ItemAcceptsInputMethod);
    }
    void compose(const QString& text) {
        QInputMethodEvent event(text, {});
        QCoreApplication::sendEvent(window.focusObject(), &event);
    }
    void write(const QString& text) {
        QInputMethodEvent event;
        event.setCommitString(text);
        QCoreApplication::sendEvent(window.focusObject(), &event);
    }
};

/// Phones' keyboards compose nearly every word, and commit it with the space or the tap that follows.
TEST_F(TypingTest, AWordThatIsStillComposedCountsAsTyped) {
    auto& name = give<TextValue>("name");
    name.onChange([&] { name.set(name.text().toUpper()); });
    auto& story = give<TextValue>("story");
    show(R"(property string line
        TextInputBox { objectName: "name"; longest: 6; control: screen.name }
        TextInputBox { objectName: "plain"; x: 400; text: line; onTyped: text => line = text }
        TextAreaBox { objectName: "story"; y: 100; width: 300; height: 100; control: screen.story })");
    const auto plain = [&] { return page->property("line").toString(); };
    const std::pair<const char*, std::function<QString()>> fields[] = {
        {"name", [&] { return name.text().toLower(); }},
        {"plain", plain},
        {"story", [&] { return story.text(); }},
    };
    for (const auto& [field, text] : fields) {
        SCOPED_TRACE(field);
        press(field);
        const auto shown = [&] { return window.activeFocusItem()->property("text").toString().toLower(); };
        compose("a");
        compose("an");
        EXPECT_EQ(text(), "an");
        rest(20);
        compose("ana");
        EXPECT_EQ(text(), "ana");
        write("ana ");
        EXPECT_EQ(shown(), "ana ");
        compose("b");
        EXPECT_EQ(text(), "ana b");
        compose("");
        EXPECT_EQ(text(), "ana ") << "thought better of";
        compose("be");
        window.activeFocusItem()->setProperty("cursorPosition", 0);
        write("be");
        rest(20);
        EXPECT_EQ(text(), shown());
    }
    press("name");
    write("123456789");
    EXPECT_EQ(name.text().size(), 6);
}

/// A phone's keyboard goes as soon as nothing to type into has the focus.
class PhoneTypingTest : public TypingTest {
protected:
    PhoneTypingTest() {
        QObject::connect(&window, &QQuickWindow::activeFocusItemChanged, &window,
                         [this] { window.edges()->coverByKeyboard(isTyping() ? 200 : 0); });
    }
    bool hasKeyboard() { return window.edges()->hasKeyboard(); }
};

TEST_F(PhoneTypingTest, ATapBesideAFieldEndsTheTypingAndTheNextOneBeginsItAgain) {
    auto& name = give<TextValue>("name");
    auto& story = give<TextValue>("story");
    show(R"(function ask() { name.forceActiveFocus() }
        ScrollArea {
            anchors.fill: parent
            CheckedInput { id: name; objectName: "name"; width: 300; label: "Name"; control: screen.name }
            TextAreaBox { objectName: "story"; width: 300; height: 80; control: screen.story }
            Item { objectName: "beside"; width: 100; height: 50 }
            GameText { objectName: "text"; text: "Name" }
            ValueSlider { objectName: "slider" }
        })");
    for (const char* beside : {"beside", "text", "slider"}) {
        for (const char* field : {"name", "story"}) {
            SCOPED_TRACE(testing::Message() << beside << " " << field);
            tap(field);
            window.activeFocusItem()->setProperty("cursorPosition", 0);
            QString(beside) == "text" ? compose("a") : write("a");
            ASSERT_TRUE(hasKeyboard());
            rest(400);  // until the page has moved
            tap(beside);
            EXPECT_FALSE(hasKeyboard());
            rest(400);
        }
    }
    EXPECT_EQ(name.text() + story.text(), "aaaaaa");
    tap("story");
    key(Qt::Key_Return);
    EXPECT_TRUE(story.text().contains('\n')) << "there, Enter begins a line";
    QMetaObject::invokeMethod(page.get(), "ask");
    EXPECT_TRUE(isTyping()) << "a form leads to what is wrong";
}

TEST_F(PhoneTypingTest, ASwipeThatBeginsOnAFieldScrollsAndBringsNoKeyboard) {
    give<TextValue>("story");
    show(R"(ScrollArea {
            objectName: "page"; anchors.fill: parent
            Item { width: 1; height: 100 }
            TextInputBox { objectName: "name" }
            TextAreaBox { objectName: "story"; width: 300; height: 80; control: screen.story }
            Item { width: 1; height: 900 }
        })");
    for (const char* field : {"name", "story"}) {
        SCOPED_TRACE(field);
        QQuickItem* scrolled = part("objectName", "page");
        swipe(at(field), {0, -60});
        EXPECT_GT(scrolled->property("contentY").toDouble(), 0);
        EXPECT_FALSE(hasKeyboard());
        EXPECT_TRUE(eventually([&] { return !scrolled->property("moving").toBool(); }));
        scrolled->setProperty("contentY", 0);
    }
}

/// The page comes down again as soon as the button has the focus.
TEST_F(PhoneTypingTest, AButtonAboveTheKeyboardIsPressedWhereItStood) {
    show(
        R"(ActionButton { objectName: "go"; anchors { bottom: name.top; bottomMargin: 20 } text: "Go"; onClicked: tell("go") }
        TextInputBox { id: name; objectName: "name"; anchors.bottom: parent.bottom })");
    tap("name");
    rest(500);
    const QPoint button = at("go");
    fingers.press(button);
    rest(500);
    EXPECT_GT((at("go") - button).manhattanLength(), 80);
    fingers.release();
    EXPECT_EQ(told(), "go");
}

/// "Done" is Enter; on a desktop's keyboard, that may go on.
TEST_F(PhoneTypingTest, DoneLeadsToTheNextFieldOrPutsTheKeyboardAwayAndNeverPressesAnything) {
    Component& owner = *engine.create<Component>();
    auto& names = give<Panel>("names", owner);
    show(R"(above: GameDialog {
        panel: screen.names; accept: "Save"; decline: "Cancel"; onAccepted: tell("saved")
        details: Column {
            CheckedInput { objectName: "first"; focus: true; label: "First"; onEntered: tell("entered") }
            CheckedInput { objectName: "second"; label: "Second"; onEntered: tell("entered") }
            TextInputBox { objectName: "search"; icon: "search"; onSearched: tell("found") }
        }
    })");
    names.open();
    rest(600);
    const auto isIn = [&](const char* field) {
        return part("objectName", field)->isAncestorOf(window.activeFocusItem());
    };
    EXPECT_TRUE(isIn("first"));
    key(Qt::Key_Return);
    EXPECT_TRUE(isIn("second"));
    part("objectName", "search")->forceActiveFocus();
    key(Qt::Key_Enter);
    EXPECT_EQ(told(), "found");
    EXPECT_FALSE(hasKeyboard());
    key(Qt::Key_Return);  // twice, while the keyboard goes
    EXPECT_EQ(told(), "found");
    part("objectName", "second")->forceActiveFocus();
    engine.advance(1);
    QObject::disconnect(&window, &QQuickWindow::activeFocusItemChanged, &window, nullptr);
    window.edges()->coverByKeyboard(0);
    key(Qt::Key_Return);
    EXPECT_EQ(told(), "found entered");
}

/// On phones people close the keyboard so.
TEST_F(PhoneTypingTest, ATapBesideAFormTakesNothingFromIt) {
    Component& owner = *engine.create<Component>();
    auto& form = give<Panel>("form", owner);
    auto& search = give<Panel>("search", owner);
    show(R"(above: [
        GameDialog { panel: screen.form; accept: "Save"; decline: "Cancel"; details: TextInputBox { objectName: "name" } },
        PanelView { panel: screen.search; Item { TextInputBox { objectName: "search"; anchors.centerIn: parent; icon: "search" } } }
    ])");
    for (Panel* panel : {&form, &search}) {
        panel->open();
        rest(600);
        tap(panel == &form ? "name" : "search");
        EXPECT_TRUE(hasKeyboard());
        for (int i = 0; i < 2; ++i) {
            EXPECT_TRUE(panel->isOpen());
            fingers.press(QPoint(20, 60));
            fingers.release();
            EXPECT_FALSE(hasKeyboard());
        }
        EXPECT_EQ(panel->isOpen(), panel == &form);
        panel->close();
        rest(600);
    }
}

}  // namespace
