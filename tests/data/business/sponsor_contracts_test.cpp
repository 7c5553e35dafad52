/*
 * Takes sponsors through offer, signing, daily pay and the end of a contract, in a database that
 * gtest sets up anew with the fixture for each test. Rows go in directly or through addContracted,
 * the calls under test change them, and the assertions read back Sponsors, Mensajes and Finanzas.
 * Money has to reach two rows of Finanzas alike: 1 for the sponsors' account and 16 for the
 * balance. One call of ActualizarContratoSponsors is one day, so the number of calls decides which
 * contracts are still paid.
 */
#include "sponsor_contracts.h"

#include "log.h"
#include "milestone_counters.h"
#include "random.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class SponsorTest : public testing::Test {
protected:
    SmallWorld world;
    // Has to stay below world: members are initialised in the order they are declared, and this
    // one is built from world.
    InWorld<SponsorContracts> sponsors{world};

    SponsorTest() { InWorld<MilestoneCounters>(world).CreateTableHitos(world.db); }

    // Tests name only the fields they depend on. Designated initialisers must follow the order of
    // declaration, so moving a field can stop callers from compiling.
    struct NewSponsor {
        int code = 1;
        int place = 1;
        int rate = 50;
        int level = 80;
        int daysLeft = 3;
    };
    // Inserts a contract that is already signed (Seleccionado 1), so no signing money blurs the
    // balance.
    void addContracted(const NewSponsor& sponsor) {
        world.add("Sponsors", {{"SponsorCode", sponsor.code},
                               {"Nombre", "Bank " + QString::number(sponsor.code)},
                               {"AportacionDiaria", sponsor.rate},
                               {"ApareceComoPatrocinador", sponsor.place},
                               {"Seleccionado", 1},
                               {"Nivel", sponsor.level},
                               {"DiaFinContrato", sponsor.daysLeft}});
    }
    int account(const QString& column) const {
        return world.value("SELECT " + column + " FROM Finanzas WHERE Indice = 1");
    }
    int balance() const { return world.value("SELECT Temporada FROM Finanzas WHERE Indice = 16"); }
};

QList<int> codes(const QList<SponsorItem>& sponsors) {
    QList<int> all;
    for (const SponsorItem& sponsor : sponsors) all.append(sponsor.CodigoSponsor);
    return all;
}

}  // namespace

TEST_F(SponsorTest, ThreeOffersForAPlaceStayTheSame) {
    SeededRandom random(5);
    const RandomScope scope(random);
    for (int code = 1; code <= 20; ++code) world.add("Sponsors", {{"SponsorCode", code}});
    const QList<SponsorItem> offers = sponsors.GetSponsors(world.db, 2);
    ASSERT_EQ(offers.size(), 3);
    EXPECT_EQ(offers[0].TipoPatrocinador, 0);  // tells the screen that the offer is new
    QList<int> drawn = codes(offers);
    // The second call lists the same sponsors by code, while the first may list them as drawn, so
    // the order is levelled before comparing.
    std::sort(drawn.begin(), drawn.end());
    const QList<SponsorItem> again = sponsors.GetSponsors(world.db, 2);
    EXPECT_EQ(codes(again), drawn);
    EXPECT_EQ(again[0].TipoPatrocinador, 2);
    for (const int code : codes(sponsors.GetSponsors(world.db, 3))) EXPECT_FALSE(drawn.contains(code));
}

TEST_F(SponsorTest, WhoWasOfferedBeforeComesFirst) {
    addContracted({.code = 7});
    for (int code : {1, 3, 9, 12}) world.add("Sponsors", {{"SponsorCode", code}});
    world.run("UPDATE Sponsors SET ApareceComoPatrocinador = 1 WHERE SponsorCode IN (3, 9)");
    for (int visit = 0; visit < 3; ++visit) {
        // Sponsor 7 is under contract for place 1 and fills one of its three entries. With 3 and 9
        // the list is full, so neither 1 nor 12 is drawn, however often it is asked for.
        EXPECT_EQ(codes(sponsors.GetSponsors(world.db, 1)), (QList{3, 7, 9}));
    }
    EXPECT_EQ(world.value("SELECT count(*) FROM Sponsors WHERE ApareceComoPatrocinador = 0"), 2);
    EXPECT_EQ(sponsors.GetSponsors(world.db, 2).size(), 2);  // too few are free: nobody is tied
    EXPECT_EQ(world.value("SELECT count(*) FROM Sponsors WHERE ApareceComoPatrocinador = 0"), 2);
}

TEST_F(SponsorTest, AContractIsSignedAndPaidOnce) {
    world.add("Sponsors", {{"SponsorCode", 4}, {"TiempoContrato", 30}, {"ApareceComoPatrocinador", 2}});
    EXPECT_TRUE(sponsors.ActualizarSponsorsTokens(world.db, 4, 7, 2));
    // Stored tokens do not make a contract: until it is signed, the answer is an item with code 0.
    EXPECT_EQ(sponsors.LoadSelectedSponsor(world.db, 4).CodigoSponsor, 0);
    EXPECT_TRUE(sponsors.SignSponsorContract(world.db, 4, 50, 166666));
    // A second signing and an unknown code are both refused, and the single 166666 in each account
    // shows that neither was paid.
    EXPECT_FALSE(sponsors.SignSponsorContract(world.db, 4, 50, 166666));
    EXPECT_FALSE(sponsors.SignSponsorContract(world.db, 5, 50, 166666));
    EXPECT_EQ(account("Temporada"), 166666);
    EXPECT_EQ(balance(), 166666);
    const SponsorItem sponsor = sponsors.LoadSelectedSponsor(world.db, 4);
    // Level 50 comes from the signing call, the 30 days from TiempoContrato, and 7 and 2 from the
    // tokens stored beforehand.
    EXPECT_EQ((std::array{sponsor.Seleccionado, sponsor.Nivel, sponsor.DiaFinContrato,
                          sponsor.TipoPatrocinador, sponsor.Tokens, sponsor.TokenDePrima}),
              (std::array{1, 50, 30, 2, 7, 2}));
    EXPECT_EQ(sponsors.SponsorCount(world.db), 1);
}

TEST_F(SponsorTest, EachPlaceHasOneSponsorAndOthersHaveNone) {
    const LogCapture log;
    addContracted({.code = 1, .place = 2});
    // Place 2 belongs to sponsor 1 already, and 0 and 6 lie outside the places 1 to 5. Only
    // sponsor 5 may sign, so the balance holds one payment of 1000.
    for (const auto& [code, place] : {std::pair{2, 2}, {3, 0}, {4, 6}, {5, 5}}) {
        world.add("Sponsors",
                  {{"SponsorCode", code}, {"TiempoContrato", 30}, {"ApareceComoPatrocinador", place}});
        EXPECT_EQ(sponsors.SignSponsorContract(world.db, code, 50, 1000), code == 5) << code;
    }
    EXPECT_EQ(balance(), 1000);
    sponsors.ActualizarContratoSponsors(world.db, 8, 2);  // everybody pays
    EXPECT_GT(balance(), 1000);
}

TEST_F(SponsorTest, PaysForAsManyDaysAsSigned) {
    addContracted({.code = 1, .place = 1, .daysLeft = 1});
    addContracted({.code = 2, .place = 3, .rate = 100, .level = 50, .daysLeft = 9});
    world.add("Sponsors", {{"SponsorCode", 3}, {"ApareceComoPatrocinador", 1}});
    EXPECT_EQ(codes(sponsors.LoadContractedSponsors(world.db)), (QList{1, 2}));

    // A contract with one day left is still paid on this day and ends on the next. Money follows
    // rate times level: 50 × 80 is 0.8 of 100 × 50, which earns 55555 a day at place 1, hence
    // 44444.
    sponsors.ActualizarContratoSponsors(world.db, 8, 2);
    EXPECT_EQ(account("Temporada"), 44444 + 17361);
    EXPECT_EQ(balance(), 44444 + 17361);
    sponsors.ActualizarContratoSponsors(world.db, 9, 2);
    EXPECT_EQ(account("Temporada"), 44444 + 2 * 17361);
    EXPECT_EQ(account("Dia"), 44444 + 17361);  // the day's figure still has the one who left
    // Each group runs together Seleccionado, place, level and days: 13507 is signed, place 3,
    // level 50, with 7 of 9 days left. Sponsor 3 merely had an offer for place 1, and loses it
    // when the contract there ends.
    EXPECT_EQ(world.text("SELECT group_concat(Seleccionado || ApareceComoPatrocinador || Nivel ||"
                         " DiaFinContrato) FROM Sponsors"),
              "0000,13507,0000");
    EXPECT_EQ(world.text("SELECT group_concat(TitleStringCode || ' ' || DescriptionStringCode || ' ' ||"
                         " Sender || ' ' || Date || ' ' || valor1) FROM Mensajes"),
              "msgTFinContratoPatrocinador msgCFinContratoPatrocinador txtDirectiva 9/2 Bank 1");
}

TEST_F(SponsorTest, TheForecastIsWhatTheNextDayPays) {
    // Rate 1 and level 54 give almost exactly 600 a day, so a forecast that rounded differently
    // from the payment could be one off. The single day left also checks that the forecast drops
    // this sponsor on day 9.
    addContracted({.code = 1, .place = 1, .rate = 1, .level = 54, .daysLeft = 1});
    addContracted({.code = 2, .place = 3, .rate = 100, .level = 50, .daysLeft = 9});
    for (int day = 8; day < 11; ++day) {
        const int before = balance();
        // Dereferencing the pointer gives an lvalue to pass on, and the connection is gone at the
        // end of the statement, before the payment starts.
        const int forecast = dailySponsorMoney(*std::make_unique<Connection>(world.db));
        sponsors.ActualizarContratoSponsors(world.db, day, 2);
        EXPECT_EQ(balance() - before, forecast) << day;
    }
}

/// They were taken from the prizes for another place, perhaps a far better one.
TEST_F(SponsorTest, PromisedTokensEndWithTheOffer) {
    addContracted({.code = 1, .place = 1, .daysLeft = 0});
    for (const int code : {2, 3, 4}) {
        world.add("Sponsors", {{"SponsorCode", code},
                               {"ApareceComoPatrocinador", code == 4 ? 0 : 1},
                               {"Tokens", 20},
                               {"TokenDePrima", 2}});
    }
    sponsors.ActualizarContratoSponsors(world.db, 8, 2);
    for (const SponsorItem& offer : sponsors.GetSponsors(world.db, 5)) {
        EXPECT_EQ(offer.Tokens + offer.TokenDePrima, 0) << offer.CodigoSponsor;
    }
    EXPECT_EQ(
        world.value("SELECT sum(Tokens + TokenDePrima) FROM Sponsors WHERE ApareceComoPatrocinador = 5"), 0);
}

TEST_F(SponsorTest, ADayIsPaidWholeOrNotAtAll) {
    addContracted({.code = 1, .place = 1, .daysLeft = 0});
    addContracted({.code = 2, .place = 2});
    // Ending sponsor 1 requires a message, which now fails. Sponsor 2's pay and its countdown from
    // 3 have to be undone with it.
    world.run("DROP TABLE Mensajes");
    EXPECT_THROW(sponsors.ActualizarContratoSponsors(world.db, 8, 2), Failure);
    EXPECT_EQ(balance(), 0);
    EXPECT_EQ(world.value("SELECT DiaFinContrato FROM Sponsors WHERE SponsorCode = 2"), 3);
    EXPECT_EQ(sponsors.SponsorCount(world.db), 2);
}

TEST_F(SponsorTest, TheKitHasFivePlaces) {
    EXPECT_EQ(placeValue(2), 4000000);
    EXPECT_THROW(placeValue(0), Failure);
    EXPECT_THROW(placeValue(6), Failure);
    EXPECT_EQ(sponsorMoney(100, 50, 1, 1), 55555);
    // Rounding down comes after multiplying by the days: about 5555.5 a day makes 166666 in 30
    // days, whereas cutting each day to 5555 first would give 166650.
    EXPECT_EQ(sponsorMoney(10, 50, 1, 30), 166666);
}
