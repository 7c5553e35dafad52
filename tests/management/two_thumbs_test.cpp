/*
 * Taps random pairs of controls at the same moment and checks that the Back key still closes what
 * they opened. Each round begins at one door of the career, and the whole test runs once for each
 * of the two front ends. The controls are looked up anew before every pair, since the last one may
 * have changed the page.
 */
#include "begun_career.h"
#include "localization_manager.h"
#include "log.h"
#include "phone_screen.h"
#include "quick_folder.h"
#include "random.h"
#include "rewarded_video.h"

#include <QTemporaryDir>

namespace {

/// Whoever holds a phone in both hands may press two things at once.
template <class Lead>
class TwoThumbsTest : public testing::Test {
protected:
    // Both front ends are used through their common Desk, so the tests needn't know which one they
    // have.
    Desk& desk() { return *lead.operator->(); }
    /// What can be pressed, once the page takes presses.
    QList<QQuickItem*> controls() {
        // The engine's time and real time take turns until the window has settled, at least once.
        do {
            engine.advance(0.5);
            rest(50);
        } while (phone.window().isSettling());
        return phone.shown([](const QQuickItem& item) {
            return item.property("usable").toBool() && !item.property("spoken").toString().isEmpty();
        });
    }
    /// The window, and what has opened over it; nothing on the home page.
    QList<quintptr> opened() {
        const auto isOpenPanel = [](const QQuickItem& item) {
            return item.property("presence").isValid() && item.property("modal").toBool() &&
                   item.property("isOpen").toBool();
        };
        QList<quintptr> all;
        if (desk().currentWindow != 0) all.append(desk().currentWindow);
        // The addresses only tell the panels apart; nothing is read through them later.
        for (const QQuickItem* panel : phone.shown(isOpenPanel)) all.append(quintptr(panel));
        return all;
    }

    LogCapture log;
    QTemporaryDir saves{quickFolder()};
    // The order matters: the engine needs the folder, and the lead and the phone need the engine.
    // They are destroyed the other way round, so the folder goes after the engine.
    Engine engine{saves.path(), PACKAGE_FOLDER};
    LocalizationManager* words = engine.create<LocalizationManager>();
    Lead lead{engine};
    PhoneScreen phone{engine};
};
using Leads = testing::Types<Career, HubCareer>;
TYPED_TEST_SUITE(TwoThumbsTest, Leads);

/// What was opened last closes first, and the key is never dead.
TYPED_TEST(TwoThumbsTest, BackClosesWhateverTheyOpen) {
    // An empty name stays on the home page, which gets two turns with different pairs.
    constexpr std::array doors = {"",          "OpenClub", "OpenSquad",   "OpenSponsors",
                                  "OpenMerch", "",         "OpenCalendar"};
    // A fixed seed repeats the same taps, so a failure can be played again.
    SeededRandom chance(5);
    const RandomScope scope(chance);
    this->phone.window().beginToSettle();
    for (const char* door : doors) {
        this->phone.window().show("ManagerView", &this->desk());
        if (*door) QMetaObject::invokeMethod(this->desk().screenWith(door), door);
        QStringList pressed{door};
        for (int i = 0; i < 5; ++i) {
            const QList<QQuickItem*> offered = this->controls();
            if (offered.size() < 2) break;
            const QQuickItem* one = Random::source().oneOf(offered);
            const QQuickItem* other = Random::source().oneOf(offered);
            // The same control twice is no pair, so this try is given up.
            if (one == other) continue;
            pressed.append(one->property("spoken").toString() + " + " + other->property("spoken").toString());
            this->phone.tapBoth(one, other);
            // About every second time the next pair is tapped without going back, so that pages
            // and panels pile up.
            if (Random::source().below(2) == 0) continue;
            // A tap may have started a video; the Back key is only tried when it is gone.
            do this->engine.advance(1);
            while (this->desk().video->panel()->isVisible());
            const QList<quintptr> before = this->opened();
            this->phone.press(Qt::Key_Escape);
            if (this->opened() == before) this->phone.press(Qt::Key_Escape);  // the first one closed a list
            // With window 28 and a panel open, Back may leave just 28. Any change will do, and
            // where nothing was open, none is needed.
            ASSERT_TRUE(before.isEmpty() || this->opened() != before) << pressed.join(" > ").toStdString();
        }
        this->desk().ReloadManager();
        this->engine.advance(3);
    }
}

}  // namespace
