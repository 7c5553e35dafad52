#include "controls.h"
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

}  // namespace
