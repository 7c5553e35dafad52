/*
 * Checks how the club's page saves names and lists past seasons. Typed names go through the
 * fields' own clean-up and reach the Team table only by GuardarDatosNuevos, which leaves untouched
 * fields and wrong names alone. The second test also follows the windows back from another club's
 * squad.
 */
#include "hub/riders_case.h"
#include "hub_club.h"

namespace {

class HubClubTest : public RidersCase {
protected:
    Club& club() { return career->screen<Club>(); }
    QString ofTeam(const QString& column) {
        return value(QString("SELECT %1 FROM Team WHERE TeamCode = %2").arg(column).arg(team)).toText();
    }
};

}  // namespace

TEST_F(HubClubTest, NamesChangeOnlyWhereThePlayerChangedThem) {
    run(QString("UPDATE Team SET Name = 'Abc' WHERE TeamCode = %1").arg(team));
    career->UserData.TeamName = "Abc";  // shorter than a new name may be
    club().OpenClub();
    club().ManagerName();
    // Surname and abbreviation are typed in small letters too, so the stored values show what the
    // fields made of them.
    club().managerNameField()->input()->type("ana ");  // phones put a blank behind each word
    club().managerSurnameField()->input()->type("o'Neil");
    club().abbField()->type("xyz");
    ASSERT_TRUE(club().areNamesRight());
    club().GuardarDatosNuevos();
    EXPECT_EQ(ofTeam("Name"), "Abc");
    EXPECT_EQ(ofTeam("Abb"), "XYZ");
    EXPECT_EQ(ofTeam("ManagerSurname"), "O'Neil");
    EXPECT_EQ(club().managerName(), "Ana O'Neil");

    club().ManagerName();
    club().teamNameField()->input()->type("ab cd");
    EXPECT_FALSE(club().areNamesRight());
    // Saving while a name is wrong must leave the stored one as it was.
    club().GuardarDatosNuevos();
    EXPECT_EQ(ofTeam("Name"), "Abc");
    // The hyphen is dropped without a blank in its place, which joins the first two words.
    club().teamNameField()->input()->type("tour-de france");
    club().GuardarDatosNuevos();
    EXPECT_EQ(ofTeam("Name"), "Tourde France");

    club().ManagerName();
    club().managerNameField()->input()->type("x");
    club().namesPanel()->close();
    club().ManagerName();
    EXPECT_TRUE(club().areNamesRight()) << "what was typed and left is forgotten";
}

TEST_F(HubClubTest, SeasonsComeTheLatestFirst) {
    run(QString("INSERT INTO TeamHistorico (Season, CarrerasDisputadas, VictoriasEtapa, VictoriasCarrera, "
                "Puntos, TeamCode)"
                " SELECT value, 1, 1, 1, value, %1 FROM json_each('[1, 2, 3]')")
            .arg(team));
    club().OpenClub();
    QList<int> points;
    for (const SeasonRecord& season : club().seasons()) points.append(season.points);
    // The first entry is skipped, as it isn't one of the three added; their points equal their
    // season numbers and so show the order.
    EXPECT_EQ(points.mid(1), QList<int>({3, 2, 1}));
    career->ChangeWindow(0);
    career->ChangeWindow(130);
    // Team 4 stands in when the player's own is 3, so it is always another club.
    club().OpenOtherClub(team == 3 ? 4 : 3);
    EXPECT_EQ(club().seasons().size(), 1);
    club().viewOtherSquad();
    EXPECT_EQ(career->currentWindow, 93);
    // One step leads from the squad to the club, the second to the window from which it was
    // opened.
    career->Back();
    career->Back();
    EXPECT_EQ(career->currentWindow, 130);
}
