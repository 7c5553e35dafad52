/*
 * Checks how sponsors are offered, signed and shown on the five places of the kit. SwitchSponsor
 * opens the offers for a free place, and signing one with a token or a video brings the player
 * back to window 11, where the sponsor fills its place. Places count from 1 in calls but from 0 in
 * the lists that are read back. Offers are drawn by chance and then stored, so the tests that
 * depend on gifts put their own random source in place before the draw.
 */
#include "full_disk.h"
#include "money_case.h"
#include "phone_screen.h"
#include "sponsor_offers_screen.h"
#include "sponsors_screen.h"

namespace {

class SponsorsTest : public MoneyCase {
protected:
    SponsorsScreen& sponsors() { return career->screen<SponsorsScreen>(); }
    SponsorOffersScreen& offers() { return career->screen<SponsorOffersScreen>(); }

    void SetUp() override {
        // Three tokens are enough for a signing, which costs one, and still show whether a second
        // one was taken.
        setTokens(3);
        sponsors().OpenSponsors();
    }
    // Opens a place and returns the codes of its offers in the order shown. The caller has to go
    // back before opening the next place.
    QList<int> offered(int place) {
        sponsors().SwitchSponsor(place);
        QList<int> codes;
        for (const SponsorDeal& offer : offers().offers()) codes.append(offer.code);
        return codes;
    }
};

TEST_F(SponsorsTest, SigningFillsThePlaceAndPaysAtOnce) {
    SeededRandom chance(1);  // no offer comes with tokens
    const RandomScope scope(chance);
    EXPECT_EQ(sponsors().chosen(), -1);
    const QList<int> codes = offered(3);
    ASSERT_EQ(codes.size(), 3);
    career->Back();
    EXPECT_EQ(career->currentWindow, 11);
    EXPECT_EQ(offered(3), codes) << "the same offers on every visit";

    run("UPDATE Sponsors SET AportacionInicial = 10, AportacionDiaria = 100, TiempoContrato = 30");
    career->clubItem.Level = 50;
    // The terms were changed in the table after the offers had been read, so they are read again
    // before one is signed.
    offers().FillSponsorsToContract(3);
    const int balance = career->balance();
    // A day at level 50 is worth 2,500,000 ÷ 72 ÷ 2 = 17,361. The signing pays 10 % of that for 30
    // days, 52,083, while the daily 100 % shows up as today's sponsor income and not in the
    // balance.
    offers().ContractSponsorToken(codes[1]);
    // 10 % and half the level of 2.5 M ÷ 72, for 30 days; every day 100 %
    EXPECT_EQ(career->balance(), balance + 52'083);
    EXPECT_EQ(today(Account::sponsors), 17'361);
    EXPECT_EQ(career->currentTokens, 2);
    EXPECT_EQ(career->currentWindow, 11);
    EXPECT_EQ(sponsors().codes(), QList({0, 0, codes[1], 0, 0}));
    EXPECT_EQ(sponsors().daysLeft()[2], 30);
    // The picture's path lists the codes of the five places in order, with 0 for an empty one.
    EXPECT_TRUE(sponsors().mannequin()->front().endsWith(QString("/0-0-%1-0-0").arg(codes[1])));
    EXPECT_EQ(sponsors().contract().name, offers().offers()[1].name);

    // The place is taken by now, so another offer for it must not cost a token.
    offers().ContractSponsorToken(codes[0]);  // a second tap
    EXPECT_EQ(career->currentTokens, 2);
    sponsors().SwitchSponsor(3);
    EXPECT_EQ(career->currentWindow, 11) << "a place that is taken shows its contract";
}

/// What a day brings is told with "new sponsors" as long as there can be some.
TEST_F(SponsorsTest, PlacesAreFreeUntilAllFiveAreTaken) {
    for (const auto& [taken, isFree] : {std::pair{4, true}, {5, false}}) {
        run(QString("UPDATE Sponsors SET Seleccionado = 0; UPDATE Sponsors SET Seleccionado = 1 WHERE "
                    "SponsorCode IN"
                    " (SELECT SponsorCode FROM Sponsors LIMIT %1)")
                .arg(taken));
        // The flag is worked out while the finances load, so the change in the table shows only
        // after this call.
        career->LoadFinancesHome(true);
        EXPECT_EQ(career->hasFreeKitPlace, isFree) << taken;
    }
}

TEST_F(SponsorsTest, OffersThatCannotBeStoredAreNotMade) {
    const FullDisk disk;
    // Offers must stay the same on later visits, so a draw that can't be stored yields an empty
    // list and opens the failure panel.
    EXPECT_EQ(offered(3), QList<int>());
    EXPECT_TRUE(career->failurePanel()->isOpen());
}

TEST_F(SponsorsTest, APressAnywhereOnAnOfferMarksIt) {
    offered(3);
    engine.advance(1);  // the money has just changed
    PhoneScreen phone(engine, "ManagerView", career.manager());
    const QList<QQuickItem*> cards = phone.shown("SponsorOfferCard");
    ASSERT_EQ(cards.size(), 3);
    for (const QQuickItem* card : {cards[1], cards[2]}) {
        phone.tap(card);
        EXPECT_TRUE(card->property("marked").toBool());
    }
    // Marking the third card has taken the mark from the second.
    EXPECT_FALSE(cards[1]->property("marked").toBool());
}

TEST_F(SponsorsTest, TheButtonOfAnOfferSignsIt) {
    const QList<int> codes = offered(3);
    engine.advance(1);
    PhoneScreen phone(engine, "ManagerView", career.manager());
    phone.press("Sign");
    // The sponsor signed is the last of the three offers, and place 3 is index 2.
    EXPECT_EQ(sponsors().codes()[2], codes.last());
}

TEST_F(SponsorsTest, TheBestRiderWearsThem) {
    RiderItem& best = career->squadList[3];
    // A rating of 99 is meant to put this rider ahead of the squad. He is changed in memory, and
    // FillSponsors then picks the wearer anew.
    best.Average = 99;
    best.Face = "102826350584245325335338837";
    best.Age = 27;
    sponsors().FillSponsors();
    EXPECT_EQ(sponsors().wearer(), QString("102826350584245325335338837/%1/27").arg(career->sex));
}

TEST_F(SponsorsTest, AVideoSignsWithoutTokens) {
    setTokens(0);
    const int code = offered(1)[0];
    // Without a token this must change nothing.
    offers().ContractSponsorToken(code);
    EXPECT_EQ(sponsors().codes()[0], 0);
    offers().ContractSponsorAd(code);
    // The place stays empty until the video has run, which the five seconds below allow for.
    EXPECT_EQ(sponsors().codes()[0], 0);
    engine.advance(5);
    EXPECT_EQ(sponsors().codes()[0], code);
    EXPECT_EQ(career->currentWindow, 11);
}

TEST_F(SponsorsTest, AnOfferMayBringTokens) {
    const auto gifts = [&] {
        QList<int> tokens;
        for (const SponsorDeal& offer : offers().offers()) tokens.append(offer.gift);
        return tokens;
    };
    // The offers of both places are drawn before the script takes over, so that choosing the
    // sponsors uses up none of its three numbers.
    for (const int place : {2, 4}) career->sqLite->GetSponsors(career->db(), place);
    run("UPDATE Sponsors SET ApareceComoPatrocinador = 5 WHERE ApareceComoPatrocinador = 0");  // no more
                                                                                               // draws
    // A chance below 25 %, the number of tokens, and the offer that brings them
    ScriptedRandom chance({24, 7, 1});
    const RandomScope scope(chance);
    const QList<int> codes = offered(2);
    EXPECT_EQ(gifts(), QList({0, 7, 0}));
    EXPECT_TRUE(log.contains("This Sponsor has tokens"));
    career->Back();
    // Place 4 gets no gift after place 2 has one, and the gift is still with the same offer when
    // place 2 is opened again.
    offered(4);
    EXPECT_EQ(gifts(), QList({0, 0, 0}));
    career->Back();
    offered(2);
    EXPECT_EQ(gifts(), QList({0, 7, 0}));
    offers().ContractSponsorToken(codes[1]);
    EXPECT_EQ(career->currentTokens, 3 - 1 + 7);
}

/// Amounts that are 0 percent aren't shown; a stage win is worth half.
TEST_F(SponsorsTest, TermsFollowLevelPlaceAndDays) {
    const SponsorItem sponsor = {.TiempoContrato = 30,
                                 .AportacionInicial = 10,
                                 .PrimaEtapa = 10,
                                 .PrimaCarrera = 10,
                                 .TipoPatrocinador = 1};
    const SponsorDeal deal = SponsorDeal::of(sponsor, 50, career->salaries);
    // 166 k fits 8 M a season for place 1: 8,000,000 ÷ 72 × half the level × 10 % × 30 days =
    // 166,666, cut to thousands. The stage win is half of it, 83,333.
    EXPECT_EQ(deal.signing, "166 k");
    EXPECT_EQ(deal.stage, "83 k");
    EXPECT_EQ(deal.race, "166 k");
    EXPECT_EQ(deal.daily, "");
    EXPECT_EQ(deal.tour, "");
}

}  // namespace
