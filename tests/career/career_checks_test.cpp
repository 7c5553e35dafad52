/*
 * Checks that CareerChecks finds damage in a running career and is silent about a sound one. Its
 * two methods return a list of findings, empty if all is well. inTheEvening comes first, and
 * inTheMorning then judges what has happened since, so the tests book money or insert news between
 * the two. Assigning {} to checks makes it forget the evening before.
 */
#include "career_checks.h"
#include "career_case.h"
#include "club_costs.h"

namespace {

/// A career on day 3, whose race has been run.
class CareerChecksTest : public CareerCase {
protected:
    CareerChecksTest() {
        go(3, 6);
        // Without these results the evening would report the race of day 3, which is what one of
        // the damages below brings about.
        run("INSERT INTO RaceStageResults (Season, Category, Race, Stage, Result)"
            " SELECT 1, Category, RaceCode, 1, '1-1-9000-0-0' FROM Races WHERE StartDate = 3");
    }
    QStringList evening() { return checks.inTheEvening(*career.manager()); }

    CareerChecks checks;
};

TEST_F(CareerChecksTest, FindWhatIsBroken) {
    // Each entry breaks one rule, some only just, such as 100.1 for an ability. One finding is
    // expected each time, so a damage must not set off a second check.
    for (const char* damage : {
             "UPDATE Rider SET TeamCode = 3 WHERE TeamCode = 4",
             "UPDATE Rider SET TeamCode = 77 WHERE RiderCode = (SELECT min(RiderCode) FROM Rider)",
             "DELETE FROM RiderContract WHERE RiderCode = (SELECT min(RiderCode) FROM Rider)",
             "DELETE FROM Rider WHERE RiderCode = (SELECT min(RiderCode) FROM Rider)",
             "UPDATE RiderContract SET Salary = 0 WHERE RiderCode = (SELECT min(RiderCode) FROM Rider)",
             "UPDATE Rider SET Average = 104 WHERE RiderCode = (SELECT min(RiderCode) FROM Rider)",
             "UPDATE Sponsors SET Seleccionado = 1, ApareceComoPatrocinador = 2 WHERE SponsorCode < 28",
             "UPDATE Team SET Category = 2 WHERE TeamCode = 5",
             "UPDATE RiderStats SET Paves = 100.1 WHERE RiderCode = (SELECT min(RiderCode) FROM Rider)",
             "UPDATE Rider SET Spec = 1 WHERE Spec = 9",
             "UPDATE Finanzas SET Temporada = -1 WHERE Indice = 17",
             "UPDATE Finanzas SET Temporada = Temporada + 1 WHERE Indice = 16",
             "UPDATE Rider SET Status = 1, StatusType = 68 WHERE TeamCode = 5",
             "DELETE FROM RaceStageResults",
             "INSERT INTO RaceStageResults (Season, Category, Race, Stage, Result) VALUES (1, 1, 8, 1, '')",
             "INSERT INTO RaceRegister (TeamCode, RaceCode, Season, Category, Status, Riders)"
             " SELECT 1, RaceCode, 1, 1, 4, (SELECT min(RiderCode) FROM Rider WHERE TeamCode = 2)"
             " FROM Races WHERE StartDate = 3",
         }) {
        SCOPED_TRACE(damage);
        Connection copy("URI=file:" + saves.filePath("untouched.DB"));
        Connection(career->db()).copyTo(copy);
        checks = {};
        // The career has to pass before it is damaged; only then does the finding below come from
        // the damage.
        ASSERT_EQ(evening(), QStringList());
        run(damage);
        EXPECT_EQ(evening().size(), 1);
        Connection damaged(career->db());
        // Writes the copy back over the damaged career, so that the next entry starts from the
        // same state.
        copy.copyTo(damaged);
    }
}

TEST_F(CareerChecksTest, ACareerThatIsLeftInMidSeasonGoesOn) {
    // A second engine on the same folder knows the day only from what has been saved.
    Engine next(saves.path(), PACKAGE_FOLDER);
    next.create<LocalizationManager>();
    const Career resumed(next);
    EXPECT_EQ(resumed->day, (std::array{3, 6, 1}));
}

TEST_F(CareerChecksTest, FindMoneyThatIsBookedTooOften) {
    // Sets the state that all three mornings below are measured against, as no other evening
    // follows. Unpaid is a finding, paid once is right, and paid twice gives two findings.
    evening();
    EXPECT_FALSE(checks.inTheMorning(*career.manager()).isEmpty()) << "nobody has been paid";
    const auto pay = [&] {
        inTransaction(career->db(), [](Connection& connection) {
            PaySquads(connection);
            PayMaterialAndFleets(connection);
        });
    };
    pay();
    EXPECT_EQ(checks.inTheMorning(*career.manager()), QStringList());
    pay();
    EXPECT_EQ(checks.inTheMorning(*career.manager()).size(), 2);
}

TEST_F(CareerChecksTest, FindNewsOfAnotherDay) {
    // The news is inserted after the evening, so it counts as having come overnight. Nobody is
    // paid here, which is a finding too, so the lambda looks for the title of the news and not for
    // an empty list.
    const auto findsNewsOf = [&](int day) {
        checks = {};
        evening();
        career->sqLite->InsertarMensaje(career->db(), "msgTLesiones", "msgCLesiones", "Manager", day, 1, "");
        return checks.inTheMorning(*career.manager()).join('\n').contains("msgTLesiones");
    };
    EXPECT_FALSE(findsNewsOf(3));
    EXPECT_TRUE(findsNewsOf(2));
}

}  // namespace
