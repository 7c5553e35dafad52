/*
 * Taps controls of the desk in a phone window twice in quick succession and compares the money and
 * tokens after the second tap with those after the first. A test calls begin, which creates the
 * window, then opens a page and calls tapTwice, which leaves the books after the first tap in
 * paid. Three tests aim at buttons whose second tap could hit something else, and the last one
 * wanders through the rooms at random.
 */
#include "phone_screen.h"
#include "random.h"
#include "season_end.h"
#include "training/club_case.h"
#include "training_screen.h"

namespace {

/// Who taps twice, as shaking hands do, gets and pays what one tap does.
class DoubleTapTest : public ClubCase {
protected:
    DoubleTapTest() {
        // Both have to be plentiful, or the second tap would be refused for lack of money and
        // prove nothing.
        run("UPDATE Finanzas SET Temporada = iif(Indice = 16, 9000000, 300) WHERE Indice IN (16, 17);"
            "UPDATE Rider SET Scouted = 1; UPDATE DailyPrize SET Day = 72");
        run(QString(
                "INSERT INTO Trainer VALUES (57, 'Ane', 'Ruiz', 40, 1, 80, 1, 0, 0, 0, 0, %1, 20, 500, 1)")
                .arg(team));
    }
    /// On this evening.
    void begin(int day) {
        go(day, 6);
        phone = std::make_unique<PhoneScreen>(engine, "ManagerView", career.manager());
        phone->window().beginToSettle();
    }
    std::pair<int, int> books() { return {balance(), tokens()}; }
    // The door is the name of a method; the screen that has it is looked up and the method called
    // by that name.
    void open(const char* door) { QMetaObject::invokeMethod(career->screenWith(door), door); }
    /// What can be pressed, once the page takes presses.
    QList<QQuickItem*> controls() {
        // Advances the game's clock and lets real time pass as well, at least once, until the
        // window has settled. Controls are known by their spoken text, so those without one are
        // left out.
        do {
            engine.advance(0.5);
            rest(50);
        } while (phone->window().isSettling());
        return phone->shown([](const QQuickItem& item) {
            return item.property("usable").toBool() && !item.property("spoken").toString().isEmpty();
        });
    }
    /// Taps a control, and once more before anybody could see what that did.
    void tapTwice(const QQuickItem* control) {
        phone->tap(control);
        rest(10);
        // Read between the taps, so that it holds what one tap costs. The second tap names no
        // control, since the page may have changed under the finger.
        paid = books();
        phone->tapAgain();
    }
    void tapTwice(const QString& name) {
        const auto isNamed = [&](const QQuickItem* item) { return item->property("spoken") == name; };
        QList<QQuickItem*> named;
        const auto isThere = [&] {
            named = controls();
            named.removeIf(std::not_fn(isNamed));
            return !named.isEmpty();
        };
        // The page may still be on its way, so the search is repeated; if several controls share
        // the name, the last one is taken.
        ASSERT_TRUE(eventually(isThere));
        tapTwice(named.last());
    }

    std::unique_ptr<PhoneScreen> phone;
    std::pair<int, int> paid;  // by the first tap
};

TEST_F(DoubleTapTest, WhoStartsATrainingDoesNotPayForItsEnd) {
    begin(10);
    auto& training = career->screen<TrainingScreen>();
    training.OpenTraining();
    training.SwitchRiderToTrain(0);
    tapTwice("Start training");
    // Still running means that the second tap did not hit the button that ends a training for
    // tokens.
    EXPECT_TRUE(training.property("isRunning").toBool());
    EXPECT_EQ(books(), paid);
}

TEST_F(DoubleTapTest, ACampThatBeginsLosesNoDay) {
    begin(10);
    auto& camp = planCamp();
    const int days = camp.days();
    tapTwice("Start the camp");
    EXPECT_EQ(camp.daysLeft(), days);
    EXPECT_EQ(books(), paid);
}

TEST_F(DoubleTapTest, NoSeasonBeginsBeforeItsLastPageWasSeen) {
    begin(72);
    career->screen<SeasonEnd>().AskSeason();
    tapTwice("Continue");
    // Gives a wrongly accepted second tap time to take effect before the page is checked.
    engine.advance(3);
    EXPECT_TRUE(career->screen<SeasonEnd>().question()->isOpen());
    EXPECT_EQ(career->season(), 1);
}

/// From room to room, whatever can be pressed there.
TEST_F(DoubleTapTest, NothingIsPaidTwice) {
    constexpr std::array doors = {"OpenTraining", "OpenTrainingCamp", "OpenStaffPanel", "OpenSponsors",
                                  "OpenMerch",    "OpenFleets",       "OpenMaterial",   "OpenScoutTween",
                                  "OpenSubSquad", "OpenMarketPlace",  "OpenSquad",      "OpenClub"};
    constexpr int tapsInARoom = 7;
    begin(10);
    // A fixed seed makes the walk the same on each run, so a failure can be repeated with the path
    // in pressed.
    SeededRandom chance(5);
    const RandomScope scope(chance);
    for (const char* door : doors) {
        QStringList pressed{door};
        open(door);
        for (int i = 0; i < tapsInARoom; ++i) {
            // A tap may have led back home, where the walk would leave its room, so the door is
            // opened again.
            if (career->currentWindow == 0) open(door);
            const QList<QQuickItem*> offered = controls();
            if (offered.isEmpty()) continue;
            const QQuickItem* control = Random::source().oneOf(offered);
            pressed.append(control->property("spoken").toString());
            tapTwice(control);
            ASSERT_EQ(books(), paid) << pressed.join(" > ").toStdString();
        }
        // Goes back page by page, with a limit so that a page that won't close can't hang the
        // test.
        for (int i = 0; i < 9 && career->currentWindow != 0; ++i) phone->press(Qt::Key_Escape);
    }
}

}  // namespace
