/*
 * Drives headquarters through a phone's screen and checks what a finger can reach, what the pages
 * show and where the way back leads. The tests prepare rows by SQL or open a page through its
 * screen object, then let engine time and real time pass before they look at the items or tap
 * them. Several guard against state that outlives its moment: a second tap, a mark on an offer, a
 * question that is fading out, or the room from which somebody went to look for staff.
 */
#include "exchange_screen.h"
#include "hitos.h"
#include "home_control.h"
#include "hub_bikes_screen.h"
#include "hub_case.h"
#include "hub_rider.h"
#include "hub_scouting.h"
#include "new_staff.h"
#include "phone_screen.h"
#include "scout_journey.h"
#include "staff.h"
#include "staff_candidates_screen.h"
#include "stage.h"

#include <QColor>
#include <QSignalSpy>

namespace {

/// Headquarters on a phone, with somebody who builds the club's bikes.
class HubViewTest : public HubCase {
protected:
    // Runs as an argument in the initializer of phone, when the engine and the hub of the base
    // class already exist. The sponsor's row and the day are therefore set before the view is
    // built on them.
    QObject* begun() {
        run("UPDATE SponsorsMaterial SET Seleccionado = 2 WHERE CodigoSponsorMaterial = 1");
        hub.goTo(20, 6);
        return hub.hub();
    }
    // The new coach is found again by the highest TrainerCode, so the update has to follow
    // makeStaff directly. Called twice, it gives the club two coaches, the first with the lower
    // code.
    void employCoach(int speciality) {
        inTransaction(hub->db(),
                      [&](Connection& connection) { makeStaff(connection, StaffKind::trainer, 60); });
        run(QString("UPDATE Trainer SET Jugador = 1, Seasons = 2, Spec = %1"
                    " WHERE TrainerCode = (SELECT max(TrainerCode) FROM Trainer)")
                .arg(speciality));
    }

    /// The places of the bike makers' offers that have the yellow button.
    QList<int> marked() {
        // Places count only the items shown that have an isLocked property, whatever its value.
        // QList{0} thus means that the first offer alone is marked, and an empty list that none
        // is.
        QList<int> places;
        const auto offers =
            phone.shown([](const QQuickItem& item) { return item.property("isLocked").isValid(); });
        for (int i = 0; i < offers.size(); ++i) {
            if (offers[i]->property("marked").toBool()) places.append(i);
        }
        return places;
    }

    // Goes depth first, an item's own text before those of its children. The order is stable
    // enough to compare whole lists, and last() is the text that comes last in the tree. Hidden
    // texts are left out.
    static QStringList textsOn(const QQuickItem& item) {
        QStringList all;
        if (item.isVisible() && item.inherits("QQuickText")) all.append(item.property("text").toString());
        for (const QQuickItem* child : item.childItems()) all += textsOn(*child);
        return all;
    }

    PhoneScreen phone{engine, "ManagerView", begun()};
};

TEST_F(HubViewTest, EachRoomAndEachIconOfTheHeadIsWideEnoughForAFinger) {
    constexpr double finger = 44;  // points
    const auto ways = phone.shown("RailEntry");
    EXPECT_EQ(ways.size(), 14);
    for (const QQuickItem* way : ways) EXPECT_GE(Finger::place(way).height(), finger);
    const auto icons = phone.shown("IconButton");
    ASSERT_EQ(icons.size(), 3) << "help, messages and settings";
    // Measures from left edge to left edge, so the gap between two icons counts as part of the
    // target. Icons at 0, 44 and 88 would pass; with the second at 40 the first pair would fail.
    for (int i = 1; i < icons.size(); ++i)
        EXPECT_GE(Finger::place(icons[i]).x() - Finger::place(icons[i - 1]).x(), finger);
}

/// The next one has come to the finger's place by the second tap.
TEST_F(HubViewTest, ADoubleTapSignsOneOfTheYouthsWhoWereFound) {
    // With the table emptied, only the youths found here can be signed, and the count at the end
    // comes from the taps alone.
    run("DELETE FROM Juvenil");
    inTransaction(hub->db(), [](Connection& connection) {
        GenerarOjeo(connection, {}, {.Categoria = 1, .Nacion = 34});
    });
    phone.window().beginToSettle();
    hub->screen<Scout>().OpenScout();
    QList<QQuickItem*> buttons;
    // The list is filled afresh on each try, because the page needs time to build its buttons and
    // the taps need the final ones.
    ASSERT_TRUE(eventually([&] {
        buttons = phone.shown([](const QQuickItem& item) { return item.property("icon") == "person_add"; });
        return buttons.size() == 3;
    }));
    engine.advance(1);  // until the page takes presses
    phone.tap(buttons[0]);
    rest(20);
    phone.tapAgain();
    // Gives the second tap time to take effect. Counting at once could miss a second signing,
    // which would make the result 2.
    rest(100);
    EXPECT_EQ(value("SELECT count(*) FROM Juvenil WHERE Contratado = 1").toInt(), 1);
}

/// Ten days before the season ends, his own page only says that it does.
TEST_F(HubViewTest, TheHomePageAsksAFreeScoutWhereToOnlyWhileHeCanLeave) {
    inTransaction(hub->db(), [](Connection& connection) { makeStaff(connection, StaffKind::scout, 60); });
    run("UPDATE Scout SET Jugador = 1, Seasons = 2");
    for (const auto& [day, text] : {std::pair(62, "Where to?"), {63, "The season ends first"}}) {
        // The day is changed only in the hub's memory, and MyUpdate then brings the home page up
        // to it. 62 is the last day on which the scout can leave, 63 the first on which he can't.
        hub->day[0] = day;
        hub->screen<HomeControl>().MyUpdate();
        const auto cards = phone.shown("WorkCard");
        ASSERT_EQ(cards.size(), 3);
        EXPECT_EQ(textsOn(*cards[0]).last(), text) << day;
        // Compares two truths, so it also fails if the lock is already there on day 62.
        EXPECT_EQ(hub->screen<Scout>().lock() == "txtSeasonEndsBefore", day == 63);
    }
}

/// Who looks at an offer and leaves finds the next ones as if nobody had been there.
TEST_F(HubViewTest, NoOfferStaysMarkedForTheNextTime) {
    auto& bikes = hub->screen<HubBikesScreen>();
    bikes.OpenMaterial();
    // The second round is the real test: the first leaves the page with an offer marked, and a
    // mark that survived would be found before the next tap.
    for (int visit = 0; visit < 2; ++visit) {
        bikes.OpenMaterialSponsor();
        engine.advance(1);
        rest(600);
        EXPECT_TRUE(marked().isEmpty()) << "the club has bikes";
        phone.tap(phone.shown("GradeSteps").first());
        EXPECT_EQ(marked(), QList{0});
        hub->Back();
        engine.advance(1);
        rest(600);
    }
}

TEST_F(HubViewTest, TheSpecialityOfACoachWhoSuitsTheCampPulses) {
    for (const int speciality : {1, 2}) employCoach(speciality);
    auto& camp = hub->screen<Stage>();
    camp.OpenStage();
    // The camp is of type 2, so it suits the second coach and not the first. The items are
    // expected in the order in which the coaches were added.
    camp.LoadSelectedCamp(value("SELECT min(CodigoStage) FROM Stage WHERE Tipo = 2").toInt());
    engine.advance(1);
    const auto specialities = phone.shown("StaffSpeciality");
    ASSERT_EQ(specialities.size(), 2);
    const auto colorOf = [](const QQuickItem* item) { return item->property("signColor").value<QColor>(); };
    const QColor still = colorOf(specialities[0]);
    // Waits for a change of colour instead of a certain colour, since a pulse may be caught at any
    // point. The first sign is read right afterwards and must still have the colour it began with.
    EXPECT_TRUE(eventually([&] { return colorOf(specialities[1]) != still; }));
    EXPECT_EQ(colorOf(specialities[0]), still);
}

/// Whoever comes first in the list then isn't on the question that fades out.
TEST_F(HubViewTest, AQuestionIsAboutTheSamePersonUntilItHasGone) {
    run("DELETE FROM Trainer WHERE Jugador = 1");
    // Two are needed: once the first has gone, the second heads the list, and a question bound to
    // the head of the list would change to him.
    for (const int speciality : {1, 2}) employCoach(speciality);
    auto& staff = hub->screen<Staff>();
    staff.OpenStaff();
    const auto dialog = [&] { return phone.shown("StaffDismissalDialog"); };
    EXPECT_TRUE(dialog().isEmpty());
    staff.OpenDespedir();
    rest(600);
    ASSERT_EQ(dialog().size(), 1);
    const QStringList asked = textsOn(*dialog()[0]);
    EXPECT_TRUE(asked.contains("Dismiss this coach?"));
    // Kept as a pointer, because the dialog may no longer count as shown after the dismissal. Its
    // texts are read without a pause, while it is still on its way out.
    const QQuickItem* question = dialog()[0];
    staff.DespedirStaff();
    EXPECT_EQ(textsOn(*question), asked);
}

TEST_F(HubViewTest, AClubWithoutCoachesIsLedFromTheCampToTheStaff) {
    run("DELETE FROM Trainer WHERE Jugador = 1");
    hub->screen<Stage>().OpenStage();
    phone.press("Staff");
    // Either page will do; the test only asks that the camp without coaches leads to where one can
    // be found.
    EXPECT_TRUE(hub->shows(hub->screen<StaffCandidatesScreen>()) || hub->shows(hub->screen<Staff>()));
}

/// Who hires somebody for a room comes back to it, and finds him there.
TEST_F(HubViewTest, WhoLooksForStaffComesBackToWhereTheyAreMissing) {
    // Hires a coach and a scout, so the same steps serve the camp and the scouting room. After
    // each hire the list gives way to the staff page, and one step back from there must lead to
    // the room that sent the player, not home.
    const auto leaveStaff = [&] {
        EXPECT_TRUE(hub->shows(hub->screen<Staff>()));
        auto& list = hub->screen<StaffCandidatesScreen>();
        for (const StaffKind kind : {StaffKind::trainer, StaffKind::scout}) {
            list.ShowStaffToHire(static_cast<int>(kind));
            list.HireStaff(list.candidates()[0].code, 1);
        }
        EXPECT_TRUE(hub->shows(hub->screen<Staff>()));
        hub->Back();
    };
    auto& camp = hub->screen<Stage>();
    camp.OpenStage();
    EXPECT_TRUE(camp.trainers().isEmpty());
    // Listens before the hire. Without the signal the camp's list would be right, but a page bound
    // to it would go on showing none.
    QSignalSpy told(&camp, &Stage::changed);
    camp.OpenCoaches();
    leaveStaff();
    EXPECT_TRUE(hub->shows(camp));
    EXPECT_EQ(camp.trainers().size(), 1);
    EXPECT_GT(told.count(), 0);
    hub->Back();
    EXPECT_EQ(hub->currentWindow, 0);

    auto& scouting = hub->screen<Scout>();
    // The round for the camp has hired a scout as well; he has to go before the room can be
    // without one.
    run("DELETE FROM Scout");
    scouting.OpenScout();
    EXPECT_FALSE(scouting.hasScout());
    hub->screen<Staff>().OpenStaff();
    leaveStaff();
    EXPECT_TRUE(hub->shows(scouting));
    EXPECT_TRUE(scouting.hasScout());
    hub->Back();
    EXPECT_EQ(hub->currentWindow, 0);

    auto& bikes = hub->screen<HubBikesScreen>();
    bikes.OpenMaterial();
    bikes.OpenMaterialInvestigation(1);
    bikes.OpenMechanicSelection(1);
    // Here the hire itself leads back, with no step through the staff page, so the window's number
    // is noted beforehand and compared.
    const int research = hub->currentWindow;
    bikes.HireMechanic();
    auto& list = hub->screen<StaffCandidatesScreen>();
    list.HireStaff(list.candidates()[0].code, 1);
    EXPECT_EQ(hub->currentWindow, research);
}

/// Who lacks tokens for an offer gets them over its page, and finds what he has marked.
TEST_F(HubViewTest, APageStaysBelowMoneyAndTokens) {
    auto& bikes = hub->screen<HubBikesScreen>();
    bikes.OpenMaterial();
    bikes.OpenMaterialSponsor();
    engine.advance(1);
    rest(600);
    phone.tap(phone.shown("GradeSteps").first());
    auto& exchange = hub->screen<ExchangeScreen>();
    exchange.OpenGetTokens();
    engine.advance(1);
    rest(600);
    EXPECT_EQ(marked(), QList{0});
    exchange.CloseGetTokens();
    engine.advance(1);
    rest(600);
    // The counterpart of leaving with Back, which clears the mark: a page that was only covered
    // keeps it, both under the exchange and after it closes.
    EXPECT_EQ(marked(), QList{0});
}

/// A press often comes twice. Whatever costs or chooses something does so once.
TEST_F(HubViewTest, ASecondTapDoesNothing) {
    // Each start value tells one press from two. Buying takes 10 from 49 and leaves 39, where two
    // would leave 29; of two prizes one remains, not none; and a second press on the same training
    // would take it back, giving 0 instead of 1.
    run("UPDATE Finanzas SET Temporada = 49 WHERE Indice = 17;"
        "UPDATE Hitos SET PremiosPorRecoger = 1 WHERE Hito IN (1, 2);"
        "UPDATE Rider SET Training = 0");
    // The rows were changed past the hub, so its finances are loaded again before a page relies on
    // them.
    hub->LoadFinancesHome(true);
    phone.window().beginToSettle();
    const int rider = hub->squadList[0].RiderCode;
    const struct {
        const char* button;
        std::function<void()> open;
        const char* count;
        int after;
    } cases[] = {
        {"Buy", [&] { hub->screen<ExchangeScreen>().OpenBuyMoney(); },
         "SELECT Temporada FROM Finanzas WHERE Indice = 17", 39},
        {"Collect", [&] { hub->screen<Hitos>().OpenHitos(); }, "SELECT sum(PremiosPorRecoger) FROM Hitos", 1},
        {"Time trial", [&] { hub->screen<Rider>().OpenRider(rider); }, "SELECT sum(Training) FROM Rider", 1},
    };
    for (const auto& [button, open, count, after] : cases) {
        SCOPED_TRACE(button);
        open();
        engine.advance(1);
        phone.press(button);
        rest(20);  // the page has changed by then
        phone.tapAgain();
        EXPECT_EQ(value(count).toInt(), after);
        engine.advance(1);
        hub->Back();
        engine.advance(1);
    }
}

}  // namespace
