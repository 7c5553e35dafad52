/*
 * Checks how coaches, mechanics and physios are hired, renewed and dismissed, by what the two
 * staff screens show and by what the database holds afterwards. Opening the hiring page offers the
 * candidates, and hiring one by its code pays him and leads to the staff page, window 7. A hire
 * that is refused stays in window 8 and costs nothing. The kinds 1, 2 and 3 belong to the tables
 * Trainer, Mechanic and Physio.
 */
#include "club_case.h"
#include "hire_staff_screen.h"
#include "staff_screen.h"

namespace {

class StaffTest : public ClubCase {
protected:
    StaffScreen& staff() { return career->screen<StaffScreen>(); }
    HireStaffScreen& hiring() { return career->screen<HireStaffScreen>(); }
    QList<StaffMember> candidates() { return hiring().property("candidates").value<QList<StaffMember>>(); }

    /// Opens the staff with one member of this kind, who earns 487 a day and stays for three more.
    void employ(const QString& table) {
        // A coach's row has one value more than the others, the team before the days, so %2 is
        // left empty for a mechanic or a physio. Both places are filled in one call. The doubled
        // quote is SQL's way to store O'Hara, a name that would break a statement put together
        // without it.
        run(QString("INSERT INTO %1 VALUES (57, 'Ane', 'O''Hara', 40, 1, 63, 1, 0, 0, 0, 0, %2 3, 487, 1)")
                .arg(table, table == "Trainer" ? QString("%1,").arg(team) : QString()));
        staff().OpenStaffPanel();
    }
    // The column is called Seasons, but for staff it counts days.
    int days(const QString& table) { return value("SELECT Seasons FROM " + table).toInt(); }
};

TEST_F(StaffTest, ThreeCandidatesComeADay) {
    const struct {
        int kind;
        const char* table;
    } kinds[] = {{1, "Trainer"}, {2, "Mechanic"}, {3, "Physio"}};
    for (const auto& [kind, table] : kinds) {
        SCOPED_TRACE(table);
        hiring().OpenHireStaff(kind);
        const QList<StaffMember> first = candidates();
        ASSERT_EQ(first.size(), 3);
        // Lowest and highest skill for each level. They don't overlap, so a higher level is always
        // the better one. The wage follows from the skill: 63 gives 357 + 10 * 13 = 487 a day, and
        // 91 gives 767.
        const std::array<std::array<int, 2>, 3> skills = {{{63, 72}, {71, 77}, {79, 91}}};
        for (int i = 0; i < 3; ++i) {
            EXPECT_EQ(first[i].level, i + 1);
            EXPECT_EQ(first[i].kind, kind);
            EXPECT_GE(first[i].skill, skills[i][0]);
            EXPECT_LE(first[i].skill, skills[i][1]);
            EXPECT_EQ(first[i].wage, 357 + 10 * (first[i].skill - 50));
            EXPECT_EQ(first[i].days, 0);
        }
        // Opening the page again must not draw others, or a player could go on until a good one
        // comes.
        hiring().OpenHireStaff(kind);
        EXPECT_EQ(candidates(), first);
    }
}

TEST_F(StaffTest, AContractIsPaidOnceWithItsWageAndItsTokens) {
    struct Case {
        void (HireStaffScreen::*hire)(int);
        int level, days, tokens;
    };
    const Case cases[] = {
        {&HireStaffScreen::NormalHire, 1, 10, 0},   {&HireStaffScreen::NormalHireToken, 2, 15, 1},
        {&HireStaffScreen::NormalHireAd, 1, 15, 0}, {&HireStaffScreen::proHire15, 3, 15, 5},
        {&HireStaffScreen::proHire20, 3, 20, 6},
    };
    for (const int kind : {1, 2, 3}) {
        for (const auto& [hire, level, days, price] : cases) {
            SCOPED_TRACE(testing::Message() << "kind " << kind << ", " << days << " days, tokens " << price);
            // Candidates are rows of these same tables. Emptying them makes room for new ones and
            // removes whoever the last round hired, who would otherwise be counted among the
            // members below.
            run("DELETE FROM Trainer; DELETE FROM Mechanic; DELETE FROM Physio");
            // Six tokens are just enough for the dearest contract, which leaves 0.
            setTokens(6);
            hiring().OpenHireStaff(kind);
            // The candidates come in the order of their levels, so level 3 is at index 2.
            const StaffMember candidate = candidates()[level - 1];
            const int money = balance();
            const int wages = season(9);
            const int hired = milestone(31);
            // What the page offers must agree with what is charged later. The wage is compared as
            // formatted text, for the whole contract and not for a day.
            const QList<HireOption> options = hiring().options(candidate.code);
            const QString wage = career->salaries.FormatMoney(days * candidate.wage);
            EXPECT_TRUE(std::ranges::any_of(options, [&](const HireOption& option) {
                return option.days == days && option.tokens == price && option.wage == wage;
            }));
            (hiring().*hire)(candidate.code);
            // A hire by video is only complete when the video has ended. For the other ways this
            // just lets time pass.
            watchVideo();
            (hiring().*hire)(candidate.code);  // the second tap, too late
            // If the late tap did start a video, it ends here, so that a second payment would show
            // in the sums below.
            watchVideo();
            EXPECT_EQ(balance(), money - days * candidate.wage);
            // Row 9 adds up the wages as a negative sum, so it falls by what has been paid.
            EXPECT_EQ(season(9), wages - days * candidate.wage);
            EXPECT_EQ(tokens(), 6 - price);
            EXPECT_EQ(milestone(31), hired + 1);
            EXPECT_EQ(career->currentWindow, 7);
            const QList<StaffMember> members = staff().trainers() + staff().mechanics() + staff().physios();
            ASSERT_EQ(members.size(), 1);
            EXPECT_EQ(members[0].code, candidate.code);
            EXPECT_EQ(members[0].days, days);
            EXPECT_EQ(members[0].status, 0);
        }
    }
    // Of all who were offered, only those hired as coaches may carry a team.
    EXPECT_EQ(value("SELECT count(*) FROM Trainer WHERE Jugador = 0 AND Equipo <> 0").toInt(), 0);
}

// Twenty days cost 6 tokens, one more than there are. Neither money nor tokens may go when one of
// the two is lacking.
TEST_F(StaffTest, WithoutEnoughTokensNobodyIsHired) {
    setTokens(5);
    hiring().OpenHireStaff(1);
    const int money = balance();
    hiring().proHire20(candidates()[2].code);
    EXPECT_EQ(balance(), money);
    EXPECT_EQ(tokens(), 5);
    EXPECT_EQ(career->currentWindow, 8);
}

TEST_F(StaffTest, ARenewalCostsFifteenDaysWage) {
    for (const QString table : {"Trainer", "Mechanic", "Physio"}) {
        SCOPED_TRACE(table.toStdString());
        employ(table);
        const int kind = table == "Trainer" ? 1 : table == "Mechanic" ? 2 : 3;
        const int money = balance();
        setTokens(1);
        staff().OpenRenewStaff(57, kind);
        // Fifteen days at 487 make 7305.
        EXPECT_EQ(staff().renewalCost(), 7305);
        staff().RenewStaffToken();
        // The second tap must neither take the token count below 0 nor add another 15 days: 3 + 15
        // = 18.
        staff().RenewStaffToken();
        EXPECT_EQ(days(table), 18);
        EXPECT_EQ(tokens(), 0);
        EXPECT_EQ(balance(), money - 7305);

        staff().OpenRenewStaff(57, kind);
        staff().RenewStaffToken();
        EXPECT_EQ(days(table), 18) << "there is no token left";
        // A video replaces the token but not the wage, so the days rise to 33 and 7305 are paid
        // once more.
        staff().RenewStaffAd();
        watchVideo();
        EXPECT_EQ(days(table), 33);
        EXPECT_EQ(tokens(), 0);
        EXPECT_EQ(balance(), money - 2 * 7305);
        EXPECT_FALSE(staff().renewPanel()->isOpen());
        EXPECT_EQ(career->currentWindow, 7);
    }
}

TEST_F(StaffTest, OnlyWhoIsThereCanBeDismissed) {
    employ("Mechanic");
    // A mechanic who is away for two days. The row is changed behind the screen's back, so
    // LoadStaff has to read it again before the screen can know.
    run("UPDATE Mechanic SET Status = 1, StatusDays = 2");
    staff().LoadStaff();
    staff().OpenFireStaff(57, 2);
    staff().FireStaff();
    EXPECT_EQ(staff().mechanics().size(), 1);

    run("UPDATE Mechanic SET Status = 0");
    staff().LoadStaff();
    const int money = balance();
    staff().OpenFireStaff(57, 2);
    staff().FireStaff();
    EXPECT_TRUE(staff().mechanics().isEmpty());
    // Dismissing costs nothing, even with days of the contract left.
    EXPECT_EQ(balance(), money);
    EXPECT_EQ(career->currentWindow, 7);
}

TEST_F(StaffTest, WhoIsNotStoredIsNotPaid) {
    hiring().OpenHireStaff(2);
    const int money = balance();
    setTokens(3);
    // The page still shows its candidates, but their rows are gone. The hire fails while it is
    // being stored, and the money and the token must both still be there afterwards.
    run("DELETE FROM Mechanic");
    hiring().NormalHireToken(candidates()[0].code);
    EXPECT_EQ(balance(), money);
    EXPECT_EQ(tokens(), 3);
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_EQ(career->currentWindow, 8);
}

}  // namespace
