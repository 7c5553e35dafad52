/*
 * Changes the club's name, its kit and the day in either front end, starts the game again in the
 * same folder and compares what is there. The fixture can tear down and rebuild the engine and the
 * career in the middle of a test, while the folder with the saved games stays. The comparison
 * covers the fields in memory, the list of saved games and every row of the career's tables.
 */
#include "begun_career.h"
#include "club_kit_screen.h"
#include "club_screen.h"
#include "day_phase.h"
#include "hub_club.h"
#include "localization_manager.h"
#include "log.h"
#include "open_database.h"
#include "quick_folder.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

// One overload for each front end, so the typed test can call rename() without knowing which it
// has. Names are typed in small letters on purpose, since the test expects "Vela Norte" and "VNO".
// Only the form at headquarters asks for the manager's name as well.
void rename(const Career& career) {
    auto& club = career->screen<ClubScreen>();
    club.OpenClub();
    club.OpenEditClub();
    club.nameInput()->type("vela norte");
    club.abbInput()->type("vno");
    club.SaveClubDataToken();
}

void rename(const HubCareer& career) {
    auto& club = career->screen<Club>();
    club.OpenClub();
    club.ManagerName();
    club.teamNameField()->input()->type("vela norte");
    club.abbField()->type("vno");
    club.managerNameField()->input()->type("marta");
    club.managerSurnameField()->input()->type("vidal");
    club.GuardarDatosNuevos();
}

/// What a player changes in one of the two front ends is there when the game has started anew.
template <class Lead>
class KeptChanges : public testing::Test {
protected:
    KeptChanges() { start(); }
    // The career goes before the engine it was built on, and idle databases are closed before the
    // new engine opens the same folder. The next start therefore reads from the disk and not
    // through a connection left from the last one. In the constructor both are still empty and the
    // resets do nothing.
    void start() {
        lead.reset();
        engine.reset();
        OpenDatabase::closeIdle();
        engine = std::make_unique<Engine>(saves.path(), PACKAGE_FOLDER);
        engine->create<LocalizationManager>();
        lead.emplace(*engine);
        engine->advance(1);
    }
    // Calls the career's arrow operator by name to reach the object behind it, which both front
    // ends can hand out as a Desk.
    Desk& desk() { return *lead->operator->(); }

    /// Everything in the career's tables, a line for each row.
    QStringList career() {
        // The table names are collected first, and the rows are read afterwards with a query for
        // each table. A row of a table T with the values 5, NULL and "x" becomes "T|5||x", so a
        // difference shows which table it is in.
        Connection connection(desk().db());
        QStringList names;
        for (Statement tables = connection.query("SELECT name FROM sqlite_master WHERE type = 'table'");
             tables.next();) {
            names.append(tables.text(0));
        }
        QStringList lines;
        for (const QString& name : names) {
            for (Statement rows = connection.query("SELECT * FROM " + name); rows.next();) {
                QStringList values = {name};
                for (int i = 0; i < rows.columns(); ++i)
                    values.append(rows.isNull(i) ? "" : rows.value(i).toText());
                lines.append(values.join('|'));
            }
        }
        return lines;
    }

    const LogCapture log;
    const QTemporaryDir saves{quickFolder()};
    std::unique_ptr<Engine> engine;
    std::optional<Lead> lead;
};
using Leads = testing::Types<Career, HubCareer>;
TYPED_TEST_SUITE(KeptChanges, Leads);

TYPED_TEST(KeptChanges, AreThereAfterTheNextStart) {
    constexpr bool isHub = std::is_same_v<TypeParam, HubCareer>;
    // Gives the club tokens for the kit, which is saved with them. The reload makes them known to
    // the running career.
    Connection(this->desk().db()).run("UPDATE Finanzas SET Temporada = 9 WHERE Indice = 17");
    this->desk().LoadFinancesHome(true);
    rename(*this->lead);
    auto& tailor = this->desk().template screen<ClubKitScreen>();
    tailor.OpenOutfitPopUp();
    tailor.kit()->maillot1 = "#1A2B3C";
    tailor.kit()->turnJersey(8);
    tailor.SaveOutfitTokens();
    this->lead->goTo(5, DayPhase::racesOver);

    // Has to be read before start(), which destroys the career it comes from.
    const QStringList before = this->career();
    this->start();
    EXPECT_EQ(this->desk().clubName(), "Vela Norte");
    EXPECT_EQ(this->desk().clubItem.Abb, "VNO");
    EXPECT_EQ(this->desk().clubColor(), "1A2B3C");
    EXPECT_EQ(this->desk().clubItem.Maillot, 8);
    // The desk has no field for the manager's name, so there the name the career began with has to
    // survive.
    EXPECT_EQ(this->desk().UserData.ManagerSurname, isHub ? "Vidal" : "Ibarra");
    EXPECT_EQ(this->desk().dayOfSeason(), 5);
    // The list of saved games has its own copy of names and colour, which has to follow the
    // changes too.
    const GameDataItem listed = this->desk().sqLite->GetUserBasicData()[0];
    EXPECT_EQ(listed.TeamName + ' ' + listed.MaillotC1 + ' ' + listed.ManagerName,
              isHub ? "Vela Norte 1A2B3C Marta" : "Vela Norte 1A2B3C Ana Maria");

    const QStringList after = this->career();
    // Stops at different sizes, since the loop below uses the same index for both lists. Comparing
    // line by line then names the row that differs.
    ASSERT_EQ(after.size(), before.size());
    for (int i = 0; i < after.size(); ++i) EXPECT_EQ(after[i], before[i]);
}

}  // namespace
