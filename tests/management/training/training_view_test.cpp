/*
 * Plays the pages for staff, training and camps in a real window, by pressing buttons that are
 * found by their spoken names. Before each press, both the engine's time and real time pass, so
 * that pages and panels can finish moving. The screens are asked afterwards whether the presses
 * had their effect; one test sends real keys instead, to see where the focus goes.
 */
#include "club_case.h"
#include "game_window.h"
#include "patience.h"
#include "staff_screen.h"
#include "training_camp_screen.h"
#include "training_screen.h"

#include <QQuickItem>

namespace {

/// The pages in the real window, by the names on their buttons.
class TrainingViewTest : public ClubCase {
protected:
    TrainingViewTest() {
        window.GameWindow::show("ManagerView", career.manager());
        window.show();
        EXPECT_TRUE(isShown(window));
    }
    /// The topmost button of this name that is shown.
    static QQuickItem* button(const QString& name, QQuickItem* item) {
        // An item that is hidden or disabled takes all its children with it, so the search ends
        // here.
        if (!item->isVisible() || !item->isEnabled()) return nullptr;
        QQuickItem* found = item->property("spoken").toString() == name ? item : nullptr;
        for (QQuickItem* child : item->childItems()) {
            // A later child replaces an earlier one, and a child its parent. When a panel has a
            // button of the same name as the page, as with \"Renew\", the second press therefore
            // finds the one in the panel.
            if (QQuickItem* above = button(name, child)) found = above;
        }
        return found;
    }
    void press(const QStringList& names) {
        for (const QString& name : names) {
            engine.advance(1);
            rest(500);  // pages and panels have come and gone
            QQuickItem* found = button(name, window.contentItem());
            // Ends the test at once, as the presses that follow would land on the wrong page.
            if (!found) throw Failure("Nothing is called " + name);
            QMetaObject::invokeMethod(found, "press");
        }
    }

    GameWindow window{engine};
};

TEST_F(TrainingViewTest, ACoachComesStaysAndGoes) {
    auto& staff = career->screen<StaffScreen>();
    staff.OpenStaffPanel();
    press({"Hire a coach", "Hire for 10 days"});
    ASSERT_EQ(staff.trainers().size(), 1);
    press({"Renew", "Renew"});
    // 10 days from the contract and 15 from the renewal.
    EXPECT_EQ(staff.trainers()[0].days, 25);
    press({"Dismiss", "Dismiss"});
    EXPECT_TRUE(staff.trainers().isEmpty());
}

/// Once its place is chosen, everything is ready to pay for it.
TEST_F(TrainingViewTest, KeysStartNoCampUnasked) {
    employCoach(30);
    TrainingCampScreen& camp = planCamp();
    // Takes the place away again, so that the button to choose one is there.
    camp.LoadSelectedCamp(0);
    rest(600);
    QQuickItem* place = button("Choose a place", window.contentItem());
    ASSERT_TRUE(place);
    QTest::keyClick(&window, Qt::Key_Tab);
    // Wherever the Tab key has led, the focus is now on this button, and Return presses it.
    place->forceActiveFocus();
    rest(100);
    QTest::keyClick(&window, Qt::Key_Return);
    rest(600);
    camp.LoadSelectedCamp(5);
    rest(600);
    // The camp must be ready to start, or the last check would pass just because the button was
    // dead.
    ASSERT_TRUE(button("Start the camp", window.contentItem())->property("usable").toBool());
    QTest::keyClick(&window, Qt::Key_Return);
    EXPECT_FALSE(camp.property("isRunning").toBool());
}

TEST_F(TrainingViewTest, ARiderTrainsAndIsCollected) {
    auto& training = career->screen<TrainingScreen>();
    training.OpenTraining();
    training.SwitchRiderToTrain(0);
    press({"Cobbles", "Abilities", "Close", "Start training", "Finish now", "Collect", "Continue"});
    EXPECT_EQ(training.trainedToday(), 1);
    EXPECT_EQ(milestone(38), 1);
}

TEST_F(TrainingViewTest, ACampIsPlannedStartedAndShortened) {
    run(QString("INSERT INTO Trainer VALUES (57, 'Ane', 'Ruiz', 40, 1, 80, 1, 0, 0, 0, 0, %1, 20, 500, 1)")
            .arg(team));
    auto& camp = career->screen<TrainingCampScreen>();
    camp.OpenTrainingCamp();
    press({"Choose a place", "Kasseiveld", "Add riders"});
    camp.SelectCampRider(0);
    press({"Confirm", "Ruiz", "Start the camp", "A day less"});
    // The camp takes ten days, and one has been taken off.
    EXPECT_EQ(camp.daysLeft(), 9);
    EXPECT_EQ(camp.campInProgress.CodigoStage, 2);
}

}  // namespace
