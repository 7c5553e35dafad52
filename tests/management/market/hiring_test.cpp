/*
 * Takes a rider of another team from the shortlist into contract talks, makes offers and checks
 * the result on the screen, in the database and in the club's balance. The tests go through
 * talk(), which opens the screens in the order a player would, then change the offer and call
 * MakeOffer(). CloseHirePopUp() afterwards ends the talks or leads back to them. Role, day,
 * satisfaction and money are read when talks open or an offer is made, so most tests prepare the
 * rows before that.
 */
#include "hiring_screen.h"
#include "market_case.h"
#include "phone_screen.h"
#include "portfolio_screen.h"

namespace {

class HiringTest : public MarketCase {
protected:
    // The base class has already set up the star. The balance is written to the table directly, so
    // the finances are loaded again for the career to see it.
    HiringTest() {
        run("UPDATE Finanzas SET Temporada = 5000000 WHERE Indice = 16");
        career->LoadFinancesHome(true);
    }
    /// Opens talks with the star from the shortlist.
    HiringScreen& talk() {
        // Scouted = 2 is what puts him on the shortlist, and row 0 is his as long as nobody else
        // is on it. Other columns stay as the test left them, so talk() can be called again after
        // a change.
        changeStar("Scouted = 2");
        shortlist().OpenPortfolio();
        shortlist().OpenRiderFromPortfolio(0);
        hiring().OpenHireRider();
        return hiring();
    }
    HiringScreen& hiring() { return career->screen<HiringScreen>(); }
    PortfolioScreen& shortlist() { return career->screen<PortfolioScreen>(); }
    ContractTalk::Answer answer() { return hiring().property("answer").value<ContractTalk::Answer>(); }
    int fee() { return hiring().property("clause").toInt(); }
    /// Gives a squad, this season's or the next one's, 30 riders.
    void fillNextSquad() {
        // The riders come from teams 5 and 6, so the star in team 3 gets no future contract of his
        // own from this.
        run(QString("INSERT INTO RiderFutureContract (RiderCode, Role, Seasons, StartSeason, Salary, Bonuses,"
                    " Objetivo1, Objetivo2, Objetivo3, NewTeam) SELECT RiderCode, 1, 1, 2, 0, 0, 0, 0, 0, %1"
                    " FROM Rider WHERE TeamCode BETWEEN 5 AND 6 LIMIT 30")
                .arg(team));
    }
    void fillSquad() {
        run(QString("UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN"
                    " (SELECT RiderCode FROM Rider WHERE TeamCode = 1000 LIMIT 30)")
                .arg(team));
    }
};

}  // namespace

/// At 72 a time trialist asks for 105,000. As a sprinter he would take half of it, and the slider ends at
/// 2.05 × 52,500.
TEST_F(HiringTest, TheFirstOfferCountsAsItStands) {
    struct Case {
        int role;
        double salary;
        double total;
    };
    // The first offer is 1.2 × 105,000 = 126,000, cut to 107,625 where the slider ends.
    // Satisfaction is still measured against 105,000: 1.2 × 0.85 + 0.17 = 1.19, and 1.025 × 0.85 +
    // 0.17 = 1.041.
    for (const Case& each : {Case{1, 126000, 1.19}, {4, 107625, 1.041}}) {
        changeContract(QString("Role = %1").arg(each.role));
        const HiringScreen& offer = talk();
        EXPECT_NEAR(hiring().salarySlider()->value(), each.salary, 0.1);
        EXPECT_EQ(offer.newOffer.Salary, each.salary);
        EXPECT_NEAR(offer.totalSatisfaction, each.total, 0.001);
        EXPECT_LT(offer.desiredSalary(), 0) << "he doesn't tell what he hopes for";
    }
}

TEST_F(HiringTest, AfterANewRoleTheSalaryIsWhatTheSliderShows) {
    HiringScreen& offer = talk();
    // The argument is one less than the stored role, so 3 gives role 4. The slider's range depends
    // on the role, which is why the offered salary has to be taken from it again.
    offer.ChangeRole(3);
    EXPECT_EQ(offer.newOffer.Salary, offer.salarySlider()->value());
    EXPECT_EQ(offer.newOffer.Role, 4);
}

TEST_F(HiringTest, HisTeamIsPaidForTheRestOfTheContract) {
    struct Case {
        int day;
        int salary;
        int seasons;
        int team;
        int now;
        int later;
    };
    // Joining now costs salary / 72, in whole numbers, for each day left, plus the full seasons
    // after this one: 10,000 × 62 + 720,000 = 1,340,000, and 1388 × 22 = 30,536. Joining next
    // season costs just those later seasons. For team 1000 there is no fee.
    const Case cases[] = {
        {10, 720000, 2, 3, 1340000, 720000},
        {50, 100000, 1, 3, 30536, 0},
        {10, 720000, 2, 1000, 0, 0},
    };
    for (const Case& each : cases) {
        career->day[0] = each.day;
        changeStar(QString("TeamCode = %1").arg(each.team));
        changeContract(QString("Salary = %1, Seasons = %2").arg(each.salary).arg(each.seasons));
        talk();
        EXPECT_EQ(fee(), each.now);
        hiring().ChangeTransferType(HiringScreen::JoinNextSeason);
        EXPECT_EQ(fee(), each.later);
    }
}

TEST_F(HiringTest, AFeeThatTheClubCannotPayIsToldBeforeTheOffer) {
    HiringScreen& offer = talk();
    // The list is built once, after talk() has set the fee. A balance equal to the fee ends at 0,
    // which is not yet debt; one less is.
    for (const auto& [money, isDebt] : {std::pair{fee() - 1, true}, {fee(), false}, {-5, true}}) {
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 16").arg(money));
        career->LoadFinancesHome(true);
        EXPECT_EQ(offer.leadsIntoDebt(), isDebt) << money;
    }
    // The balance is still -5 here, so this also shows that an offer without a fee gives no notice
    // even to a club in debt.
    changeStar("TeamCode = 1000");
    EXPECT_FALSE(talk().leadsIntoDebt()) << "nobody is paid for him";
}

TEST_F(HiringTest, APhoneShowsAllThatIsPromisedAtOnce) {
    run("UPDATE Finanzas SET Temporada = 100 WHERE Indice = 16");
    career->LoadFinancesHome(true);
    const HiringScreen& offer = talk();
    ASSERT_TRUE(offer.leadsIntoDebt()) << "the notice about it takes room";
    for (const char* language : {"EN", "DE", "EL", "RU", "AR"}) {
        SCOPED_TRACE(language);
        words->SetLang(language);
        PhoneScreen phone(engine, "ManagerView", career.manager());
        const auto offers = phone.shown("TalkOfferButton");
        // The counts are asserted first because offers[0] needs an element, and the loops below
        // would pass on empty lists.
        ASSERT_EQ(offers.size(), 1);
        const double end = Finger::place(offers[0]).top();
        const auto races = phone.shown("ToggleSwitch");
        ASSERT_EQ(races.size(), 3);
        for (const QQuickItem* race : races) EXPECT_LE(Finger::place(race).bottom(), end);
        const auto sums = phone.shown("ValueSlider");
        ASSERT_EQ(sums.size(), 2);
        for (const QQuickItem* sum : sums) EXPECT_LE(Finger::place(sum).bottom(), end);
    }
}

TEST_F(HiringTest, WhoJoinsNowRidesForTheTeamAtOnce) {
    HiringScreen& offer = talk();
    // The argument counts from 0, so 2 means three seasons. The fee and the wages are read before
    // MakeOffer() because both change with the signing.
    offer.ChangeHireSeasons(2);
    const int paid = balance() - fee();
    const int wages = value("SELECT Dia FROM Finanzas WHERE Indice = 7").toInt();
    offer.MakeOffer();
    EXPECT_EQ(answer(), ContractTalk::Accepted);
    EXPECT_EQ(ofStar("TeamCode"), team);
    EXPECT_EQ(ofStar("Satisfaction"), 100);
    EXPECT_EQ(ofStar("Seasons", "RiderContract"), 3);
    EXPECT_EQ(ofStar("Salary", "RiderContract"), 126000);
    EXPECT_EQ(balance(), paid);
    // Costs are stored as negative numbers. The daily wage is a whole-number division by 73,
    // 126,000 / 73 = 1726, unlike the fee, which fits a division by 72.
    EXPECT_EQ(value("SELECT Dia FROM Finanzas WHERE Indice = 7").toInt(), wages - 126000 / 73);
    // The squad held in memory has to gain him too, not just the table.
    EXPECT_TRUE(std::any_of(career->squadList.begin(), career->squadList.end(),
                            [&](const RiderItem& rider) { return rider.RiderCode == star; }));

    EXPECT_TRUE(log.contains("This Years squad NOT Full"));
    EXPECT_TRUE(log.contains("NewOffer 126000 3 1 "));

    offer.CloseHirePopUp(true);
    EXPECT_EQ(career->currentWindow, 29);
    EXPECT_EQ(rowOfStar(shortlist()), -1);
    offer.CloseHirePopUp(true);
    EXPECT_EQ(career->currentWindow, 29) << "a second press does nothing";
}

TEST_F(HiringTest, WhoJoinsLaterStaysWhereHeIs) {
    changeStar("Status = 1");
    HiringScreen& offer = talk();
    EXPECT_EQ(offer.property("transferType").toInt(), HiringScreen::JoinNextSeason) << "he is racing";
    EXPECT_TRUE(log.contains("He is in race"));
    offer.ChangeTransferType(HiringScreen::JoinNow);
    EXPECT_EQ(offer.property("transferType").toInt(), HiringScreen::JoinNextSeason);
    // His contract has two seasons at 720,000. He rides out the present one with his team, so one
    // season is left to pay for.
    const int paid = balance() - 720000;
    offer.MakeOffer();
    EXPECT_EQ(ofStar("TeamCode"), starsTeam);
    EXPECT_EQ(ofStar("StartSeason", "RiderFutureContract"), 2);
    EXPECT_EQ(ofStar("NewTeam", "RiderFutureContract"), team);
    EXPECT_EQ(balance(), paid);
    offer.CloseHirePopUp(true);
    EXPECT_EQ(rowOfStar(shortlist()), -1);
    card().FillOtherRider(star);
    EXPECT_FALSE(card().canTalk()) << "he has signed";
}

/// 73,500 for a man of 105,000: 0.7 × 0.85 + 0.15 + 0.02 = 0.765, which costs 10 + 0.235 × 50 = 21.75.
TEST_F(HiringTest, ALowOfferCostsHisPatience) {
    changeStar("Satisfaction = 40");
    HiringScreen& offer = talk();
    offer.salarySlider()->drag(73500);
    offer.MakeOffer();
    EXPECT_EQ(answer(), ContractTalk::TooLow);
    // 40 - 21.75 = 18.25, stored as 18.
    EXPECT_EQ(ofStar("Satisfaction"), 18);
    const int salary = offer.newOffer.Salary;
    offer.CloseHirePopUp(false);
    EXPECT_EQ(career->currentWindow, 31);
    EXPECT_EQ(offer.newOffer.Salary, salary) << "the offer stays on the table";
    // The same offer costs more than the 18 that are left, and satisfaction stops at 0 instead of
    // going below it.
    offer.MakeOffer();
    EXPECT_EQ(ofStar("Satisfaction"), 0);
    offer.CloseHirePopUp(false);

    // talk() doesn't touch Satisfaction, so he is still at 0 and the talks open locked.
    // MakeOffer() must then leave him where he is.
    EXPECT_EQ(talk().lock(), "txtTalksOver");
    offer.MakeOffer();
    EXPECT_EQ(ofStar("TeamCode"), starsTeam);
}

TEST_F(HiringTest, FullSquadsTakeNobody) {
    fillNextSquad();
    HiringScreen& offer = talk();
    // This asks for two seasons. The second would need a place in next season's squad, which is
    // full, so the offer stays at one.
    offer.ChangeHireSeasons(1);
    EXPECT_EQ(offer.newOffer.Seasons, 1) << "there is no room for him next season";
    EXPECT_EQ(offer.property("transferType").toInt(), HiringScreen::JoinNow);

    // The old talks are left first; otherwise the check that no talks are shown could be looking
    // at them.
    career->Back();
    fillSquad();
    talk();
    EXPECT_FALSE(career->shows(offer)) << "nothing could come of it";
    EXPECT_EQ(card().property("notice"), "txtSquadFull");
}

TEST_F(HiringTest, MoneyAndContractChangeOnlyTogether) {
    HiringScreen& offer = talk();
    const int before = balance();
    // The money can't be booked while Finanzas is missing, so the rider and his contract must keep
    // their old values as well. The failure is told in place of his answer.
    without("Finanzas", [&] { offer.MakeOffer(); });
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_FALSE(offer.answerPanel()->isOpen());
    EXPECT_EQ(ofStar("TeamCode"), starsTeam);
    EXPECT_EQ(ofStar("Salary", "RiderContract"), 720000);
    EXPECT_EQ(balance(), before);
}
