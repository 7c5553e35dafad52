/*
 * Checks how merchandise is produced and priced: the proposed size and cost of a run, the money it
 * takes, the last day on which one may begin, and the price slider. The tests write sales, costs
 * and stock into the Merchandising table, open an article through the screen, and then read the
 * screen, the career's books or the table. A chosen price stays on the slider until UpdatePrice
 * stores it or dropPrice gives it up.
 */
#include "merch_screen.h"
#include "money_case.h"
#include "phone_screen.h"

namespace {

class MerchTest : public MoneyCase {
protected:
    MerchScreen& shop() { return career->screen<MerchScreen>(); }

    /// Opens an article that costs 50 a piece, takes 5 days, and sold this many yesterday.
    void open(int article, int sold) {
        // There is no WHERE, so all articles get the same figures. They are written before the
        // screen opens, so that its proposal is worked out from them.
        run(QString("UPDATE Merchandising SET CosteUnidad = 50, TiempoProduccion = 5, Ventas1 = %1")
                .arg(sold));
        shop().OpenMerch();
        shop().OpenMerchProduction(article);
    }
};

TEST_F(MerchTest, LargeRunsAreCheaperAPiece) {
    open(0, 48);
    // The proposal covers the production time at yesterday's pace: 48 sold × 5 days = 240 pieces.
    EXPECT_EQ(shop().productionSlider()->value(), 240);
    EXPECT_EQ(shop().cost(), "11,044") << "before the slider has moved";
    shop().productionSlider()->drag(1000);
    // A piece costs 33.35 in a run of 1000 but about 46 in a run of 240, both below the 50 in the
    // table.
    EXPECT_EQ(shop().cost(), "33,350");
    shop().productionSlider()->drag(240);
    EXPECT_EQ(shop().cost(), "11,044");
    EXPECT_EQ(shop().unitCost(), "46");

    open(0, 0);
    EXPECT_EQ(shop().productionSlider()->value(), 200) << "40 for each day";
}

TEST_F(MerchTest, ARunCostsWhatTheScreenSaysAndOnlyOnce) {
    go(10, 6);
    open(3, 48);
    const int balance = career->balance();
    shop().priceSlider()->drag(17);
    shop().ProduceMerch();
    // The second call stands for a double tap. It must neither charge again nor restart the run
    // that is going on.
    shop().ProduceMerch();
    EXPECT_EQ(shop().priceSlider()->value(), 17) << "a price that was chosen can still be set";
    EXPECT_TRUE(shop().property("isPriceNew").toBool());
    EXPECT_EQ(career->balance(), balance - 11'044);
    EXPECT_EQ(season(Account::merchandiseProduction), -11'044);
    EXPECT_TRUE(shop().isProducing());
    EXPECT_EQ(shop().producing(), 240);
    EXPECT_EQ(shop().daysLeft(), 5);
    const QAbstractListModel& shelves = *shop().articles();
    // The role reads 0 for the article whose run has just begun and -1 for its neighbour, which
    // has none.
    EXPECT_EQ(shelves.data(shelves.index(3), Qt::UserRole + 4).toDouble(), 0);
    EXPECT_EQ(shelves.data(shelves.index(4), Qt::UserRole + 4).toDouble(), -1);
}

/// What is ready on the last day is sold that evening.
TEST_F(MerchTest, NoRunIsPaidThatEndsAfterTheSeason) {
    // A run takes 5 days, so one begun on day 67 is ready on day 72, the last of the season. From
    // day 68 it would be ready on day 73, so it is refused and costs nothing.
    for (const int day : {68, 67}) {
        go(day, 6);
        open(0, 48);
        const int balance = career->balance();
        shop().ProduceMerch();
        EXPECT_EQ(shop().isProducing(), day == 67) << day;
        EXPECT_EQ(career->balance() < balance, day == 67) << day;
    }
}

/// People want 16 to 30 jerseys a day.
TEST_F(MerchTest, ARunIsProposedThatWillBeSold) {
    const struct {
        int day, stock, pieces;
    } cases[] = {{10, 0, 200}, {65, 0, 69}, {65, 115 + 60, 9}, {65, 900, 1}};
    // With an average demand of 23, a run begun on day 65 is ready on day 70 and can sell for
    // three days: 3 × 23 = 69. Of 175 in stock, 5 × 23 = 115 go during production and 60 remain,
    // which leaves 9 to make. A stock of 900 would need none, but the proposal stays at 1. Day 10
    // is far from the end, so it gets the usual 40 × 5.
    for (const auto& [day, stock, pieces] : cases) {
        go(day, 6);
        run(QString("UPDATE Merchandising SET Stock = %1").arg(stock));
        open(0, 0);
        EXPECT_EQ(shop().productionSlider()->value(), pieces) << day << ", " << stock;
    }
}

TEST_F(MerchTest, TheLastBarOfTheSalesIsYesterday) {
    go(10, 6);
    open(3, 48);
    PhoneScreen phone(engine, "ManagerView", career.manager());
    const QList<QQuickItem*> bars =
        phone.shown([](const QQuickItem& item) { return item.property("daysAgo").isValid(); });
    ASSERT_EQ(bars.size(), 5);
    EXPECT_EQ(bars.last()->property("sold"), 48);
    EXPECT_EQ(bars.last()->property("day"), 9);
}

/// What comes up while the price is dragged must not move it.
TEST_F(MerchTest, ThePriceFollowsTheFinger) {
    open(2, 20);
    PhoneScreen phone(engine, "ManagerView", career.manager());
    const QQuickItem* slider = phone.shown("ValueSlider").value(0);
    ASSERT_TRUE(slider);
    const double start = shop().priceSlider()->value();
    // Measured afresh on each call, because the right edge must be the same before and during the
    // drag. If the slider shrank, the same finger position would mean another price.
    const auto end = [&] { return Finger::place(slider).right(); };
    const double right = end();
    const QPoint knob = Finger::place(phone.shown("SliderKnob")[0]).center().toPoint();
    QTest::mousePress(&phone.window(), Qt::LeftButton, {}, knob);
    for (const int step : {5, 10, 15}) QTest::mouseMove(&phone.window(), knob - QPoint(step, 0));
    rest(50);
    EXPECT_LT(shop().priceSlider()->value(), start);
    EXPECT_EQ(end(), right);
    // Back at the point of the press the price is the old one again, so nothing is left to store.
    QTest::mouseMove(&phone.window(), knob);
    QTest::mouseRelease(&phone.window(), Qt::LeftButton, {}, knob);
    EXPECT_EQ(shop().priceSlider()->value(), start);
    EXPECT_FALSE(shop().property("isPriceNew").toBool()) << "it is the price that holds";
}

TEST_F(MerchTest, APriceHoldsOnceItIsSetAndStaysWithinReason) {
    open(0, 20);
    EXPECT_EQ(shop().priceSlider()->value(), 70);
    EXPECT_FALSE(shop().property("isPriceNew").toBool());
    shop().priceSlider()->drag(500);
    EXPECT_TRUE(shop().property("isPriceNew").toBool());
    const auto stored = [&] {
        return value("SELECT Precio FROM Merchandising WHERE CodigoProducto = 0").toInt();
    };
    EXPECT_EQ(stored(), 70);
    // The slider has already cut 500 down to its upper end, 2 × 70 = 140, and this call writes
    // that to the table.
    shop().UpdatePrice();
    EXPECT_EQ(stored(), 140) << "twice the fair price";
    EXPECT_FALSE(shop().property("isPriceNew").toBool());

    shop().priceSlider()->drag(30);
    career->Back();
    EXPECT_TRUE(shop().unsavedPanel()->isOpen());
    EXPECT_EQ(shop().chosen(), 0) << "until the player agrees";
    shop().dropPrice();
    EXPECT_EQ(career->currentWindow, 13);
    shop().UpdatePrice();  // of an article that isn't shown any more
    EXPECT_EQ(stored(), 140);
}

}  // namespace
