/*
 * Checks when delayed and repeated calls of a component arrive, and what cancels them. The engine
 * moves in frames of 50 ms, and the component notes each call with its game time in the diary,
 * whose text is then compared. Calls belong to one component and are cancelled by method, all at
 * once, or by the end of that component. The last tests use a panel, whose fading also depends on
 * a later call.
 */
#include "diary.h"
#include "panel.h"

#include <gtest/gtest.h>

#include <optional>

namespace {

/// Calls that write down the time at which they come, in ms.
class Caller : public Component {
    Q_OBJECT
public:
    Diary* diary = nullptr;

    void first() { note("first"); }
    void second() { note("second"); }
    void again() {
        note("again");
        // A call asked for with no delay inside a running call must wait for the next frame, or
        // this would go round forever within one.
        after(0, &Caller::again);
    }
    void thrice() {
        note("thrice");
        // Cancels the repetition from within its own call, while the engine is still busy with it.
        if (++count == 3) cancel(&Caller::thrice);
    }
    void fail() { throw Failure("no bike"); }
    void end() {
        note("end");
        destroy();
    }
    void note(const QString& event) { diary->add(event + QString::number(engine().now())); }

    int count = 0;
};

class DelayedCalls : public testing::Test {
protected:
    Diary diary;
    Engine engine;
    // The diary is set in the callback because the pointer starts as null and note() uses it
    // unchecked.
    Caller& caller = *engine.create<Caller>([this](Caller& made) { made.diary = &diary; });
};

TEST_F(DelayedCalls, ComeAtTheirTimeThenInTheOrderOfTheirMaking) {
    // Made first but due last: the due time counts before the order of making. The three calls due
    // at 100 ms then keep the order in which they were made.
    caller.after(0.2, &Caller::second);
    caller.after(0.1, &Caller::first);
    caller.after(0.1, &Caller::second);
    caller.after(0.1, &Caller::first);
    engine.advance(0.05);
    EXPECT_EQ(diary.read(), "");
    engine.advance(0.15);
    EXPECT_EQ(diary.read(), "first100 second100 first100 second200");
}

TEST_F(DelayedCalls, GoOnWhileTheirComponentIsOff) {
    caller.after(0.1, &Caller::first);
    caller.setEnabled(false);
    engine.advance(0.1);
    EXPECT_EQ(diary.read(), "first100");
}

TEST_F(DelayedCalls, RepeatUntilTheyCancelThemselves) {
    // The first number is the delay to the first call, the second the gap after it: 100, then 300
    // and 500 ms. The third call cancels the rest.
    caller.every(0.1, 0.2, &Caller::thrice);
    engine.advance(2);
    EXPECT_EQ(diary.read(), "thrice100 thrice300 thrice500");
}

TEST_F(DelayedCalls, AreCancelledByTheirMethod) {
    Caller& other = *engine.create<Caller>([this](Caller& made) { made.diary = &diary; });
    caller.after(0.1, &Caller::first);
    caller.every(0.1, 0.1, &Caller::first);
    caller.after(0.1, &Caller::second);
    other.after(0.1, &Caller::first);
    // Takes away both the single and the repeated call of first(), but neither second() nor the
    // same method of the other component.
    caller.cancel(&Caller::first);
    engine.advance(0.1);
    EXPECT_EQ(diary.read(), "second100 first100");
}

TEST_F(DelayedCalls, WaitForTheNextFrameIfACallMadeThem) {
    caller.after(0, &Caller::again);
    engine.advance(0.15);
    EXPECT_EQ(diary.read(), "again50 again100 again150");
}

/// Asks for a call at once. The first one makes another within a frame.
class Hasty : public Caller {
    Q_OBJECT
public:
    void wake() override { after(0, &Hasty::first); }
    void start() override {
        note("start");
        // Only the frame at 50 ms makes another one, so the chain ends there. The newcomer asks
        // for its call at 50 but starts at 100, and the call must wait for that start.
        if (engine().now() == 50) engine().create<Hasty>([this](Hasty& made) { made.diary = diary; });
    }
};

TEST_F(DelayedCalls, ComeAfterTheStartOfTheirComponent) {
    engine.create<Hasty>([this](Hasty& made) { made.diary = &diary; });
    engine.advance(0.1);
    EXPECT_EQ(diary.read(), "start50 first50 start100 first100");
}

TEST_F(DelayedCalls, EndWithTheirComponent) {
    caller.after(0.1, &Caller::end);
    // Due in the same frame as end(), but made after it, so it is dropped along with the repeated
    // call.
    caller.after(0.1, &Caller::first);
    caller.every(0.1, 0.1, &Caller::second);
    engine.advance(1);
    EXPECT_EQ(diary.read(), "end100");
}

TEST_F(DelayedCalls, GoOnAfterAnError) {
    const LogCapture log;
    // A call that throws stays in its repetition: it fails at 50 and at 100 ms, which gives the
    // two log entries.
    caller.every(0.05, 0.05, &Caller::fail);
    caller.after(0.05, &Caller::first);
    engine.advance(0.1);
    EXPECT_EQ(diary.read(), "first50");
    EXPECT_EQ(log.errors(), QStringList(2, "Caller, delayed call: no bike"));
}

TEST_F(DelayedCalls, AClosingPanelFadesUnlessItIsOpenedAgain) {
    Panel panel(caller);
    panel.open();
    panel.close();
    EXPECT_FALSE(panel.isOpen());
    engine.advance(Panel::fadeTime - 0.05);
    EXPECT_TRUE(panel.isVisible());
    // Opening again must revoke the pending hiding, which would otherwise come one frame later.
    panel.open();
    engine.advance(1);
    EXPECT_TRUE(panel.isVisible());

    panel.close();
    // The panel's own pending call must survive this, or the panel would stay visible for good.
    caller.cancelAll();  // the screen's own calls
    engine.advance(Panel::fadeTime);
    EXPECT_FALSE(panel.isVisible());
}

TEST_F(DelayedCalls, APanelThatGoesWhileItClosesIsLeftAlone) {
    std::optional<Panel> panel(std::in_place, caller);
    panel->open();
    panel->close();
    // The new panel takes the same storage as the old one, so a call left over from the old panel
    // would reach the new one by its address.
    panel.emplace(caller);  // another one in its place
    int told = 0;
    QObject::connect(&*panel, &Panel::changed, &caller, [&] { ++told; });
    engine.advance(1);
    EXPECT_EQ(told, 0);
}

}  // namespace

#include "delayed_calls_test.moc"
