/*
 * Follows the scouting of young riders from the first list to a signed contract: waiting, hurrying
 * with tokens or videos, paying and starting a new search. Time has two sources here: the device
 * time, which the tests move through the field now, and the engine, which they advance to let the
 * page's timer or a video run. Progress is read from the Contratado column of Juvenil, while the
 * list on the page shows how much of a youth is revealed.
 */
#include "market_case.h"
#include "rewarded_video.h"
#include "youth_scouting_screen.h"

namespace {

class YouthScoutingTest : public MarketCase {
protected:
    YouthScoutingTest() {
        // The function reads the field at every call, so assigning to now is enough to move the
        // device time.
        engine.setDeviceTime([this] { return now; });
        scouting().OpenScoutTween();
        scouting().GenerateYoungRiders();
    }
    YouthScoutingScreen& scouting() { return career->screen<YouthScoutingScreen>(); }
    const QList<RiderRow>& rows() { return static_cast<Rows<RiderRow>*>(scouting().youths())->list(); }
    // 0 means nothing is known, 1 means signed, and 2 to 5 tell how far scouting has come. The
    // first scouting therefore goes from 0 straight to 2.
    int levelOf(int youth) {
        return value(QString("SELECT Contratado FROM Juvenil WHERE RiderCode = %1").arg(youth)).toInt();
    }
    // The code of the youth being scouted, or 0 when nobody is.
    int running() { return scouting().property("running").toInt(); }

    QDateTime now{{2026, 5, 1}, {12, 0, 0}};
};

}  // namespace

TEST_F(YouthScoutingTest, ScoutsBringTenUnknownYouths) {
    ASSERT_EQ(rows().size(), 10);
    int fromHere = 0;
    for (const RiderRow& youth : rows()) {
        fromHere += youth.country == career->clubItem.Country;
        EXPECT_EQ(youth.age + youth.speciality, 0) << "what isn't known doesn't reach the page";
        EXPECT_EQ(youth.average + youth.potential, 0);
    }
    EXPECT_GE(fromHere, 5);
    // The page shows zeros, but the values already exist in the tables, with ages from 16 to 21.
    EXPECT_EQ(value("SELECT count(*) FROM Juvenil INNER JOIN JuvenilStats USING (RiderCode)"
                    " WHERE Age BETWEEN 16 AND 21")
                  .toInt(),
              10);
}

TEST_F(YouthScoutingTest, EachScoutingTellsOneMoreThingInFourMinutes) {
    const int youth = rows()[1].code;
    const int other = rows()[2].code;
    for (const int level : {2, 3, 4, 5}) {
        scouting().StartScout(youth);
        EXPECT_EQ(running(), youth);
        scouting().StartScout(other);
        EXPECT_EQ(running(), youth) << "one at a time";
        // Four minutes are 240,000 ms. After 239,600 a refill must not finish the scouting; the
        // 400 added below complete it.
        now = now.addMSecs(239'600);
        scouting().FillScouts();
        EXPECT_LT(levelOf(youth), level);
        now = now.addMSecs(400);
        scouting().OpenScoutTween();
        EXPECT_EQ(levelOf(youth), level);
        EXPECT_EQ(running(), 0);
        const RiderRow& row = rows()[1];
        EXPECT_GT(row.age, 0);
        // What is revealed grows with the level: age at 2, speciality at 3, average at 4 and
        // potential at 5.
        EXPECT_EQ(row.speciality > 0, level >= 3);
        EXPECT_EQ(row.average > 0, level >= 4);
        EXPECT_EQ(row.potential > 0, level >= 5);
    }
    scouting().StartScout(youth);
    EXPECT_EQ(running(), 0) << "there is nothing more to learn";
}

TEST_F(YouthScoutingTest, AClockThatWasSetBackKeepsNobodyWaiting) {
    const int youth = rows()[0].code;
    scouting().StartScout(youth);
    now = now.addSecs(-3600);  // as at the end of summer, or on a journey to the west
    // With the start now an hour ahead, plain subtraction would leave over an hour to wait. The
    // scouting is finished at once instead.
    scouting().OpenScoutTween();
    EXPECT_EQ(levelOf(youth), 2);
    EXPECT_EQ(running(), 0);
}

TEST_F(YouthScoutingTest, TheClockOnThePageEndsTheScouting) {
    scouting().StartScout(rows()[0].code);
    // 190 of the 240 seconds have passed, which leaves the 50 on the timer.
    now = now.addSecs(190);
    scouting().OpenScoutTween();
    EXPECT_EQ(scouting().timer()->text(), "0:50");
    now = now.addSecs(50);
    // Neither OpenScoutTween nor FillScouts is called after this, so the page's own timer has to
    // finish the scouting.
    engine.advance(51);
    EXPECT_EQ(levelOf(rows()[0].code), 2);
}

TEST_F(YouthScoutingTest, TokensAndVideosHurryIt) {
    const int youth = rows()[0].code;
    setTokens(1);
    scouting().StartScout(youth);
    scouting().ScoutToken();
    EXPECT_EQ(levelOf(youth), 2);
    EXPECT_EQ(tokens(), 0);
    scouting().StartScout(youth);
    scouting().ScoutToken();
    EXPECT_EQ(levelOf(youth), 2) << "there is no token left";
    // The failed token attempt leaves the scouting running, so the video can still finish it and
    // bring level 3.
    scouting().ScoutAd();
    engine.advance(RewardedVideo::length + 1);
    EXPECT_EQ(levelOf(youth), 3);
}

TEST_F(YouthScoutingTest, ASignedYouthCostsTwentyTokens) {
    // Picks the youth in row 3, whom rider() then returns and BuyScoutedRider signs.
    scouting().PurchaseScout(3);
    const int youth = scouting().rider().code;
    setTokens(19);
    scouting().BuyScoutedRider();
    EXPECT_EQ(levelOf(youth), 0);

    // Enough for two, so a second purchase would show as 0 tokens left instead of 20.
    setTokens(40);
    scouting().AskToSign();
    EXPECT_TRUE(scouting().signPanel()->isOpen());
    EXPECT_EQ(tokens(), 40) << "the player has to say so first";
    // With Finanzas taken away the payment can't be booked, and then the signing must not happen
    // either.
    without("Finanzas", [&] { scouting().BuyScoutedRider(); });
    EXPECT_EQ(levelOf(youth), 0) << "nobody comes unpaid";
    scouting().BuyScoutedRider();
    scouting().BuyScoutedRider();
    EXPECT_EQ(levelOf(youth), 1);
    EXPECT_EQ(tokens(), 20) << "a second press buys no other youth";
    EXPECT_EQ(career->subSquadList.size(), 1);
    EXPECT_EQ(rows().size(), 9);
    // Signing also costs money, booked as a negative amount for the day.
    EXPECT_LT(value("SELECT Dia FROM Finanzas WHERE Indice = 8").toInt(), 0);
}

TEST_F(YouthScoutingTest, WhoStaysForOneSeasonOnlyIsToldAsSuchOnceHisAgeIsKnown) {
    // One year above the oldest age a new search brings. At level 0 the age is still hidden, so
    // the page must not give it away by its last-season notice.
    run("UPDATE Juvenil SET Age = 22");  // found in the season before
    for (const int level : {0, 2}) {
        run(QString("UPDATE Juvenil SET Contratado = %1").arg(level));
        scouting().FillScouts();
        EXPECT_EQ(scouting().isLastSeason(), level == 2);
    }
}

TEST_F(YouthScoutingTest, AFullYouthSquadTakesNobody) {
    // Exactly the price, so a lack of tokens can't be what stops the signing.
    setTokens(20);
    career->subSquadList = QList<RiderItem>(30);
    scouting().BuyScoutedRider();
    EXPECT_EQ(tokens(), 20);
}

TEST_F(YouthScoutingTest, ANewSearchAsksBeforeWorkIsLost) {
    const int youth = rows()[0].code;
    // With no scouting done there is nothing to lose, and the new list comes without a question.
    scouting().AskForYoungRiders();
    EXPECT_NE(rows()[0].code, youth) << "nothing was known of them";

    run(QString("UPDATE Juvenil SET Contratado = 1 WHERE RiderCode = %1").arg(rows()[9].code));
    const int signedYouth = rows()[9].code;
    // A running scouting counts as work. The request now just opens the panel and the scouting
    // goes on until GenerateYoungRiders is called.
    scouting().StartScout(rows()[0].code);
    scouting().AskForYoungRiders();
    EXPECT_TRUE(scouting().leavePanel()->isOpen());
    EXPECT_GT(running(), 0);
    scouting().GenerateYoungRiders();
    EXPECT_EQ(running(), 0);
    EXPECT_EQ(rows().size(), 10);
    EXPECT_EQ(levelOf(signedYouth), 1) << "who is signed stays";
}
