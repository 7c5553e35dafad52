/*
 * Drives the world editor as a player would, with presses, typed text and dragged sliders, then
 * checks the windows, the panels and the database files left behind. Changes collect in the
 * working copy CustomTemp.DB; a successful save turns them into the file of the slot, such as
 * Custom3.DB, and the copy is gone. The tests begin or edit a world, change something, and then
 * save, leave, delete or start again. A second EditorPlayer on the same folder stands for the next
 * start of the game. The tests of the fixture share nothing on disk, since each gets a temporary
 * folder of its own.
 */
#include "database_copy.h"
#include "editor_case.h"
#include "full_disk.h"
#include "held_file.h"
#include "open_database.h"

#include "interface_language.h"
#include "preferences.h"
#include "quick_folder.h"
#include "value_limits.h"

#include <QDir>

namespace {

// The order of the members matters: the player works in the folder, so it is declared after it and
// destroyed before the folder is removed. The log comes first and therefore outlives both.
class Editing : public testing::Test {
protected:
    /// Without saving it.
    void changeStoredWorld() {
        // The save in between is what makes this a stored world with unsaved changes: Custom3.DB
        // holds the old team name, CustomTemp.DB the name "Changed". Without it there would only
        // be a new world that was never stored.
        player.begin(3);
        player.save();
        player.edit(3);
        player.rename("Changed");
    }

    LogCapture log;
    QTemporaryDir saves{quickFolder()};
    EditorPlayer player{saves.path()};
};

// Goes once through the team, kit, rider and face windows, saves, and reads the values back with
// SQLiteControl, so that what is compared comes from the database and not from the editor's
// fields.
TEST_F(Editing, KeepsEveryChangeToATeamAndARider) {
    player.begin(3);
    ASSERT_EQ(player.window(), EditorControl::TeamsWindow);
    player.teams().choose(4);
    player.teams().LoadTeamToEdit(false);
    const int team = player.teams().currentFullTeam.TeamCode;
    player.teams().BtnEditTeam();
    player.teams().name()->type("Barrio & Co.");
    player.teams().abb()->type("BAR");
    player.teams().BtnCountrySelect();
    player.teams().countries()->SwitchCountry(3);
    // The country is read back from the list instead of being written here as a number, because
    // SwitchCountry(3) names a step or place in the list and not necessarily the code that is
    // stored.
    const int country = player.teams().countries()->country();
    player.teams().SelectCountry();
    player.teams().BtnEditEquipacion();
    player.teams().kit()->turnJersey(7);
    // The colour has its alpha byte in front. Only the other three bytes are stored, as capital
    // hex digits: 0xff12ab34 becomes "12AB34" below.
    player.teams().kit()->maillot1 = 0xff12ab34;
    player.teams().AceptarCambiosEquipacion();
    player.teams().SaveTeamData();
    ASSERT_EQ(player.window(), EditorControl::SquadWindow);

    player.teams().ReorderSquad(RiderSort::Average);
    // A reference to the editor's own list, so it shows the order after ReorderSquad. The view's
    // riderAt(0) has to name the same rider as the list, or a press on a row would open somebody
    // else.
    const QList<RiderItem>& squad = player.teams().currentSquad;
    EXPECT_TRUE(std::ranges::is_sorted(squad, std::greater(), &RiderItem::Average));
    EXPECT_EQ(player.teams().riderAt(0), squad[0].RiderCode);

    const qsizetype riders = player.teams().currentSquad.size();
    // The code is kept rather than the index, since the squad may be reordered or get shorter
    // before the rider is looked up again.
    const int code = player.teams().currentSquad[2].RiderCode;
    RiderEditor& rider = player.rider();
    rider.EditRider(code);
    // Typed names are tidied: "jean-luc m" is stored as "Jeanluc M", without the hyphen and with
    // capitals, while the apostrophe in "o'neill" stays and gives "O'neill".
    rider.riderName()->input()->type("jean-luc m");
    rider.riderSurname()->input()->type("o'neill");
    rider.SpecUpdate(5);
    rider.UpdateRole(4);
    rider.UpdateSeasons(5);
    rider.changeTrait(6, 4);  // rain
    rider.ageSlider()->drag(21);
    rider.EditAtribute(5);  // sprint
    // The potential caps the attribute, but dragging the attribute higher lifts the potential
    // along. From 40, a drag to 93 gives a potential of 93, and a drag back to 30 returns it to
    // the 40 that was chosen. The last drag leaves 93 as the value to be stored.
    rider.potSlider()->drag(40);
    EXPECT_LE(rider.atribSlider()->value(), 40) << "nobody is better than he can become";
    rider.atribSlider()->drag(93);
    EXPECT_EQ(rider.potSlider()->value(), 93);
    rider.atribSlider()->drag(30);
    EXPECT_EQ(rider.potSlider()->value(), 40) << "it only made room";
    rider.atribSlider()->drag(93);
    rider.CloseEditAtribute();
    player.face().EditRiderAppearance();
    player.face().choosePart(FaceEditor::beard);
    player.face().UpdateRiderFace(5);
    // Taken before SaveRiderFace, while the face editor still holds the face, to be compared with
    // the stored one at the end. The face only reaches the database with the SaveRider that
    // follows.
    const QString face = player.face().modifiedFace();
    player.face().SaveRiderFace();
    rider.SaveRider();
    rider.DeleteRider(player.teams().currentSquad[0].RiderCode);
    rider.ConfirmDeleteRider();
    EXPECT_EQ(player.teams().currentSquad.size(), riders - 1);
    // Until the save the changes exist in the working copy alone, and the list still counts slot 3
    // as free.
    EXPECT_FALSE(bytesOf(player.file("CustomTemp.DB")).isEmpty());
    EXPECT_EQ(player.world(3).Available, 0) << "it isn't saved yet";
    player.editor->Back();
    EXPECT_EQ(player.teams().team().name, "Barrio & Co.") << "the player finds the team where he left it";
    player.save();

    EXPECT_FALSE(QFile::exists(player.file("CustomTemp.DB")));
    EXPECT_EQ(player.world(3).User, playerOwner);
    EXPECT_EQ(player.kits(3), 3);
    // The world is opened again so that db() is a copy made from the stored file. The values read
    // from here on have survived the save.
    player.edit(3);
    const TeamItem stored = player.sqLite->GetClubData(player.editor->db(), team);
    EXPECT_EQ(stored.Name, "Barrio & Co.");
    EXPECT_EQ(stored.Abb, "BAR");
    EXPECT_EQ(stored.Country, country);
    EXPECT_EQ(stored.Maillot, 7);
    EXPECT_EQ(stored.M1, "12AB34");
    const RiderItem changed = player.sqLite->GetOneRiderData(player.editor->db(), code, false);
    EXPECT_EQ(changed.Name, "Jeanluc M");
    EXPECT_EQ(changed.Surname, "O'neill");
    EXPECT_EQ(changed.Spec, 5);
    EXPECT_EQ(changed.Contract.Role, 4);
    EXPECT_EQ(changed.Contract.Seasons, 5);
    EXPECT_EQ(changed.Stats.Lluvia, 4);
    EXPECT_EQ(changed.Age, 21);
    EXPECT_EQ(changed.Stats.Sprint, 93);
    EXPECT_EQ(changed.Face, face);
    EXPECT_EQ(log.errors(), QStringList());
}

// A face accepted in the face window belongs to the rider being edited, not yet to the world.
// Leaving the rider without SaveRider has to ask first, and agreeing has to drop the face.
TEST_F(Editing, WhoeverCancelsARiderKeepsHisFace) {
    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    // A copy, not a reference, because the squad is loaded again below and the old face is needed
    // for the comparison.
    const RiderItem stored = player.teams().currentSquad[2];
    player.rider().EditRider(stored.RiderCode);
    player.face().EditRiderAppearance();
    player.face().choosePart(8);
    // Takes the next digit and wraps round, so the new value differs from the old one whatever it
    // was: 4 becomes 5 and 9 becomes 0.
    player.face().UpdateRiderFace((stored.Face[8].digitValue() + 1) % 10);
    player.face().SaveRiderFace();
    EXPECT_NE(player.rider().currentRider.Face, stored.Face);
    player.editor->Back();
    EXPECT_TRUE(player.editor->leavingPanel()->isOpen()) << "he has a new face";
    player.editor->agree();
    player.teams().LoadTeamToEdit(true);
    EXPECT_EQ(player.teams().currentSquad[2].Face, stored.Face);
}

TEST_F(Editing, EveryTeamGetsThreeLettersForShort) {
    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    // A null in stored means that the save is refused. The order counts: the second case stores
    // "BAR", and the two refused ones after it must leave exactly that in place. An empty short
    // name is filled from the team's name, skipping the blank, so "El Paso" gives "ELP".
    const struct {
        const char *name, *typed, *stored;
    } cases[] = {{"El Paso", "", "ELP"},
                 {"Barrio", "bar", "BAR"},
                 {"Barrio", "ab", nullptr},
                 {"Barrio", "a b", nullptr}};
    for (const auto& [name, typed, stored] : cases) {
        player.teams().BtnEditTeam();
        player.teams().name()->type(name);
        player.teams().abb()->type(typed);
        player.teams().SaveTeamData();
        // The squad window appears only after an accepted save. A refused one stays in the team
        // window, from which the next round simply starts again.
        EXPECT_EQ(player.window() == EditorControl::SquadWindow, stored != nullptr) << typed;
        EXPECT_EQ(player.teams().teamAbb(), stored ? stored : "BAR");
    }
}

TEST_F(Editing, ACareerKeepsTheRolesOfItsWorldAndDealsTheFormsForItselfAlone) {
    player.begin(3);
    // Written straight into the working copy the editor has open, so it must come before the save
    // that carries it into Custom3.DB.
    Connection(player.editor->db())
        .run("UPDATE RiderContract SET Role = 4; UPDATE Rider SET Tiredness = '9!9!9!9!9!9!9!9!9!9!9!9!9!9'");
    player.save();
    player.beginCareer(3);
    // The lowest and the highest role stand side by side, so "44" proves that all the roles are 4.
    // The greatest Tiredness as text does the same for the zeros, since any higher digit would
    // sort after them.
    const QString all =
        "SELECT min(Role) || max(Role) || ' ' || max(Tiredness) FROM RiderContract INNER JOIN Rider USING "
        "(RiderCode) WHERE TeamCode < 100";
    const auto told = [&](const QString& file) {
        return Connection("URI=file:" + player.file(file)).value(all).toText();
    };
    EXPECT_EQ(told("Slot1.DB"), "44 0!0!0!0!0!0!0!0!0!0!0!0!0!0");
    EXPECT_EQ(told("Custom3.DB"), "44 9!9!9!9!9!9!9!9!9!9!9!9!9!9");
}

/// The best of a kind lead, no role has more riders than contracts allow, and what the author chose stays.
TEST_F(Editing, RidersWhomNobodyOpenedHaveRolesThatSuitThem) {
    // Counts the groups of one team and one role that are too large: more than 3 riders in roles
    // 2, 3 and 4, more than 5 in role 5, more than 8 in role 6. AND binds tighter than OR, so each
    // limit applies to its own roles. Zero means that no team exceeds one.
    const QString crowded =
        "SELECT count(*) FROM (SELECT count(*) AS Riders, Role FROM Rider INNER JOIN RiderContract USING "
        "(RiderCode)"
        " WHERE TeamCode <= 42 GROUP BY TeamCode, Role) WHERE Role IN (2, 3, 4) AND Riders > 3 OR Role = 5 "
        "AND"
        " Riders > 5 OR Role = 6 AND Riders > 8";
    // SQLite takes a bare column beside max() from the row that holds the maximum, so Role is that
    // of the team's best sprinter. The outer query counts the teams where it isn't 4.
    const QString idle =  // sprinters that are the best of their team and no sprinters in it
        "SELECT count(*) FROM (SELECT Role, max(Average) FROM Rider INNER JOIN RiderContract USING "
        "(RiderCode)"
        " WHERE TeamCode <= 42 AND Spec = 5 GROUP BY TeamCode) WHERE Role <> 4";
    const auto count = [&](const QString& file, const QString& sql) {
        return Connection("URI=file:" + player.file(file)).value(sql).toInt();
    };
    player.begin(3);
    EXPECT_EQ(count("CustomTemp.DB", crowded), 0);
    EXPECT_EQ(count("CustomTemp.DB", idle), 0);
    player.save();

    // A world of an earlier version, in which the author has changed one rider
    copyDatabase(player.sqLite->packageFolder + "/Default.DB", player.file("Custom3.DB"));
    // Proves that the packaged world starts out crowded. Otherwise the zero found in the career
    // later would say nothing about the roles having been dealt.
    ASSERT_GT(count("Custom3.DB", crowded), 0);
    // Ascending order with LIMIT 1 picks the weakest of team 1. Sprinters are left out so that his
    // fixed role 2 can't upset the count of idle sprinters.
    const int star =
        count("Custom3.DB",
              "SELECT RiderCode FROM Rider WHERE TeamCode = 1 AND Spec <> 5 ORDER BY Average LIMIT 1");
    const QString role = "SELECT Role FROM RiderContract WHERE RiderCode = " + QString::number(star);
    // The numbered parameter ?1 lets the one bound code serve both statements.
    Connection("URI=file:" + player.file("Custom3.DB"))
        .run(
            "UPDATE Rider SET Name = 'Star' WHERE RiderCode = ?1; UPDATE RiderContract SET Role = 2 WHERE"
            " RiderCode = ?1",
            star);
    // The career gets suitable roles although the world's file has none, yet the rider the author
    // changed keeps role 2.
    player.beginCareer(3);
    EXPECT_EQ(count("Slot1.DB", crowded), 0);
    EXPECT_EQ(count("Slot1.DB", idle), 0);
    EXPECT_EQ(count("Slot1.DB", role), 2);
}

/// Somebody else's world never becomes the player's own, nor is it replaced unasked.
TEST_F(Editing, AListThatCantBeReadIsNoEmptyOne) {
    // Puts a world of another owner into slot 3, with the packaged database as its content. The
    // owner's name tells later whether a save has taken the world over.
    player.sqLite->takeSharedWorld({3, 1, "Hills", "Eva", {}, "Many hills"},
                                   bytesOf(player.file("Default.DB")));
    player.open();
    player.edit(3);
    player.rename("Changed");
    {
        // The wait is shared by all connections, so it is shortened only for this block, to let
        // the held list fail after 50 ms, and put back before the block ends. Idle connections are
        // closed before the file is held, so that the list has to be opened anew.
        const auto wait = std::exchange(OpenDatabase::longestWait, std::chrono::milliseconds(50));
        OpenDatabase::closeIdle();
        const HeldFile held(player.file("Main.DB"));
        player.open();
        EXPECT_TRUE(player.editor->failurePanel()->isOpen());
        // The unsaved changes can be taken up again even though the list can't be read. Saving
        // them now must not treat slot 3 as free, which would make the world the player's own.
        player.editor->continueUnfinished();
        player.engine.advance(1);
        player.save();
        OpenDatabase::longestWait = wait;
    }
    EXPECT_EQ(player.world(3).User, "Eva");
    // With the file released the same changes are saved, without being typed again. The owner
    // remains and the world is marked as changed.
    player.save();
    EXPECT_EQ(player.world(3).User, "Eva");
    EXPECT_EQ(player.world(3).IsChanged, 1);
}

/// The version before kept them as a new world.
TEST_F(Editing, ChangesOfAWorldThatWasDeletedBeforeTheUpdateAreGoneToo) {
    changeStoredWorld();
    QFile::remove(player.file("Custom3.DB"));
    // Sets the note about unsaved changes to the negative slot number, the form that the older
    // version left behind. As the file of slot 3 is missing, the next start has to drop the
    // changes without asking.
    player.engine.preferences().set(unsavedWorld, -3);
    EditorPlayer next(saves.path());
    EXPECT_FALSE(next.editor->unfinishedPanel()->isOpen());
    EXPECT_FALSE(QFile::exists(next.file("CustomTemp.DB")));
}

/// The version before took a world for gone if it couldn't read the list.
TEST_F(Editing, ChangesOfAWorldThatIsStillThereOutliveTheUpdate) {
    changeStoredWorld();
    player.engine.preferences().set(unsavedWorld, -3);
    // The first start asks for the deletion of world 3 while the question about the unfinished
    // changes is still open. The second start has to show that question again, so the changes were
    // not lost with it.
    for (int starts = 0; starts < 2; ++starts) {
        EditorPlayer next(saves.path());
        EXPECT_TRUE(next.editor->unfinishedPanel()->isOpen());
        next.editor->DeleteDB(3);
        next.editor->ConfirmarBorradoCustom();
    }
}

TEST_F(Editing, AWomensWorldOpensAsOne) {
    // The flag is checked twice, for the world just begun and after it was read back from its
    // file, since the second time nothing but the stored world can tell.
    player.begin(4, true);
    EXPECT_TRUE(player.editor->isWomens());
    player.save();
    player.edit(4);
    EXPECT_TRUE(player.editor->isWomens());
    EXPECT_EQ(player.teams().avatars.sexAvatar, 1);
    EXPECT_TRUE(InterfaceLanguage::shared().speaksOfWomen());
    player.editor->Back();
    EXPECT_FALSE(InterfaceLanguage::shared().speaksOfWomen()) << "the list has worlds of both";
    // DeleteDB only asks. The panel needs to know already now whether the world is a women's one,
    // so that its text fits.
    player.editor->DeleteDB(4);
    EXPECT_TRUE(player.editor->isDoomedWomens());
}

TEST_F(Editing, AStoredNameIsRightAsItIs) {
    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    const int code = player.teams().currentSquad[0].RiderCode;
    // Bypasses the editor's input rules to get a surname with small letters and an apostrophe; the
    // doubled quote is SQL for a single one. A stored name like this must neither block saving nor
    // be rewritten when only the first name changes.
    Connection(player.editor->db())
        .run("UPDATE Rider SET Surname = 'van der D''Arc' WHERE RiderCode = ?", code);
    player.teams().LoadTeamToEdit(true);
    RiderEditor& rider = player.rider();
    rider.EditRider(code);
    EXPECT_TRUE(rider.canSave());
    // One letter is too short for a name, so SaveRider has to leave the window open. Two are
    // enough.
    rider.riderName()->input()->type("x");
    EXPECT_FALSE(rider.canSave());
    rider.SaveRider();
    EXPECT_EQ(player.window(), EditorControl::RiderWindow);
    rider.riderName()->input()->type("xi");
    rider.SaveRider();
    EXPECT_EQ(player.sqLite->GetOneRiderData(player.editor->db(), code, false).Surname, "van der D'Arc");
    rider.EditRider(code);
    // The rules for typed text still apply to a surname once it is typed: "de" becomes "De" here,
    // while the stored "van der" stayed as it was.
    rider.riderSurname()->input()->type("Van de Velden");
    EXPECT_EQ(rider.riderSurname()->input()->text(), "Van De Velden") << "such riders are in the worlds";
}

TEST_F(Editing, ATeamKeepsTwentyRiders) {
    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    // The size and the last rider are read anew in each round, because every confirmed deletion
    // shortens the squad.
    while (player.teams().currentSquad.size() > RiderEditor::leastSquad) {
        player.rider().DeleteRider(player.teams().currentSquad.last().RiderCode);
        EXPECT_TRUE(player.rider().deletePanel()->isOpen());
        player.rider().ConfirmDeleteRider();
    }
    player.rider().DeleteRider(player.teams().currentSquad.last().RiderCode);
    EXPECT_TRUE(player.rider().tooFewPanel()->isOpen());
    EXPECT_FALSE(player.rider().deletePanel()->isOpen());
    // Confirming without an open question must do nothing, so the squad stays at its least size
    // even if the press gets through.
    player.rider().ConfirmDeleteRider();
    EXPECT_EQ(player.teams().currentSquad.size(), RiderEditor::leastSquad);
}

TEST_F(Editing, EveryFaceThatCanBeMadeMayStandInAWorld) {
    // Checks each face against the limits for the Face column of the Rider table; fit() throws
    // when a value doesn't suit them.
    const ValueLimits limits("Rider", "Face", "TEXT");
    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    player.rider().EditRider(player.teams().currentSquad[0].RiderCode);
    player.face().EditRiderAppearance();
    for (int part = 0; part < FaceEditor::digits - 1; ++part) {
        player.face().choosePart(part);
        // The options are asked for after the part is chosen, since they belong to that part.
        // Earlier parts keep their last option, so each option is tried once and not in all
        // combinations.
        for (const int value : player.face().options()) {
            player.face().UpdateRiderFace(value);
            EXPECT_NO_THROW(limits.fit(player.face().modifiedFace())) << part << ' ' << value;
        }
    }
}

TEST_F(Editing, AFailedSaveLosesNeitherTheOldWorldNorTheChanges) {
    player.begin(3);
    player.save();
    const QByteArray old = bytesOf(player.file("Custom3.DB"));
    const QString before = player.world(3).Description;
    player.edit(3);
    player.rename("Changed");
    // A folder with something in it takes the name of the draft, so no file can be written there.
    // It has to be removed with its content before the second save can succeed.
    QDir().mkpath(player.file("Arrived3.DB.draft/in the way"));  // as if nothing could be written
    player.save();
    EXPECT_EQ(player.window(), EditorControl::SquadWindow);
    EXPECT_TRUE(player.editor->failurePanel()->isOpen());
    EXPECT_EQ(bytesOf(player.file("Custom3.DB")), old);
    EXPECT_EQ(player.world(3).Description, before);
    QDir(player.file("Arrived3.DB.draft")).removeRecursively();
    // The second save works from the changes that the failed one left in place; nothing is typed
    // again.
    player.save();
    player.edit(3);
    EXPECT_EQ(player.teams().team().name, "Changed");
}

TEST_F(Editing, ChangesOutliveAClosedWindow) {
    player.begin(4);
    player.rename("Changed");
    {
        // The block ends this player's life before the last one starts, so each is a separate
        // start of the game on the same folder.
        EditorPlayer next(saves.path());
        EXPECT_TRUE(next.editor->unfinishedPanel()->isOpen());
        next.edit(4);
        EXPECT_NE(next.window(), EditorControl::TeamsWindow)
            << "there is nothing to open, and nothing is lost";
        // There is only one working copy, so beginning a world in slot 3 would overwrite the
        // changes of slot 4. The question has to come first, and going on with the old changes
        // leads back to slot 4.
        next.begin(3);
        EXPECT_TRUE(next.editor->leavingPanel()->isOpen()) << "another world would take the copy's place";
        next.editor->continueUnfinished();
        next.engine.advance(1);
        EXPECT_EQ(next.teams().team().name, "Changed");
        EXPECT_EQ(next.editor->currentSlot, 4);
        next.save();
        EXPECT_EQ(next.world(4).Available, 1);
    }
    EditorPlayer last(saves.path());
    EXPECT_FALSE(last.editor->unfinishedPanel()->isOpen());
}

TEST_F(Editing, WhoeverEditsAWorldGoesOnWithWhatIsUnsaved) {
    changeStoredWorld();
    EditorPlayer next(saves.path());
    // Closing the panel is no decision to throw the changes away. Editing the same world
    // afterwards picks them up, as the name "Changed" shows.
    next.editor->unfinishedPanel()->close();
    next.edit(3);
    EXPECT_FALSE(next.editor->leavingPanel()->isOpen()) << "nothing is to be lost";
    ASSERT_EQ(next.window(), EditorControl::TeamsWindow);
    EXPECT_EQ(next.teams().team().name, "Changed");

    next.open();
    // Now the note about unsaved changes remains but the copy is gone. The first attempt reports
    // the failure, and the second can be agreed to and opens the stored world.
    QFile::remove(next.file("CustomTemp.DB"));
    next.edit(3);
    EXPECT_TRUE(next.editor->failurePanel()->isOpen());
    next.edit(3);
    next.editor->agree();
    next.engine.advance(1);
    EXPECT_EQ(next.window(), EditorControl::TeamsWindow) << "what can't be opened bars no world";
}

TEST_F(Editing, ChangesThatWaitAreShownAndNeverLeftOutUnasked) {
    changeStoredWorld();
    EditorPlayer next(saves.path());
    // Looks up the card of a slot in the list as it is now. The slot must have a row, since the
    // result of the search is used at once. The editor is asked anew on each call because open()
    // creates another one.
    const auto waits = [&](int slot) {
        const auto* worlds = static_cast<const Rows<BaseRow>*>(next.editor->worlds());
        return std::ranges::find(worlds->list(), slot, &BaseRow::code)->hasUnsaved;
    };
    EXPECT_TRUE(next.editor->unfinishedPanel()->isOpen());
    next.editor->unfinishedPanel()->close();
    EXPECT_TRUE(waits(3));
    EXPECT_FALSE(waits(4));

    // Sharing sends the stored world, so it has to warn first that the unsaved changes stay out.
    // The owner's panel follows only after the player has agreed.
    next.sharing().TryUploadingDB(3);
    EXPECT_TRUE(next.editor->leavingOutPanel()->isOpen());
    EXPECT_FALSE(next.sharing().ownerPanel()->isOpen());
    next.editor->agree();
    EXPECT_TRUE(next.sharing().ownerPanel()->isOpen());

    auto* choice = next.engine.create<GameSelection>();
    choice->NewGame(1);
    choice->SelectBD(1);
    choice->LeadFrom(1);
    // A career also starts from the stored world. The choice therefore stops at the world's window
    // until enterBase confirms it.
    choice->DBSelected(3);
    EXPECT_TRUE(choice->unsavedPanel()->isOpen());
    EXPECT_EQ(choice->currentWindow, GameSelection::BaseWindow);
    choice->enterBase();
    EXPECT_EQ(choice->currentWindow, GameSelection::TeamWindow);

    // The question names the world that loses something, which is the one in slot 3, not the one
    // being begun in slot 4. After agreeing, the mark for unsaved changes moves from 3 to 4.
    next.begin(4);
    EXPECT_TRUE(next.editor->leavingPanel()->isOpen());
    EXPECT_EQ(next.editor->doomedWorld(), "Your men's world") << "whose changes would be lost";
    next.editor->agree();
    next.engine.advance(1);
    next.rename("Begun");
    next.open();
    EXPECT_FALSE(waits(3));
    EXPECT_TRUE(waits(4)) << "a whole new world waits in the free place";
    next.editor->SelectDBType(4);
    next.engine.advance(1);
    EXPECT_EQ(next.teams().team().name, "Begun");
}

TEST_F(Editing, AWorldOfSomebodyElseKeepsItsNameWhenItIsChanged) {
    player.sqLite->takeSharedWorld({3, 1, "Hills", "Eva", {}, "Many hills"},
                                   bytesOf(player.file("Default.DB")));
    player.open();
    player.edit(3);
    EXPECT_EQ(player.editor->worldName(), "Hills");
    player.rename("Changed");
    player.save();
    EXPECT_EQ(player.world(3).Name, "Hills");
    EXPECT_EQ(player.world(3).User, "Eva");
    EXPECT_EQ(player.world(3).IsChanged, 1);
    player.begin(3);
    EXPECT_EQ(player.editor->worldName(), "") << "a new world in its place has none";
}

TEST_F(Editing, ATeamsNameLosesTheBlanksAroundItAndTheWarningOnceItIsRight) {
    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    player.teams().BtnEditTeam();
    // Blanks at both ends don't count: "  a " is one letter, and " Ab " with two is still too
    // short, while " El Paso " is accepted and stored as "El Paso". The warnings appear with the
    // refused save and then follow the typing without another one.
    player.teams().name()->type("  a ");
    player.teams().abb()->type("ab");
    player.teams().SaveTeamData();
    const auto isNameWrong = [&] { return player.teams().property("isNameWrong").toBool(); };
    const auto isAbbWrong = [&] { return player.teams().property("isAbbWrong").toBool(); };
    EXPECT_TRUE(isNameWrong() && isAbbWrong());
    player.teams().name()->type(" Ab ");
    EXPECT_TRUE(isNameWrong());
    player.teams().name()->type(" El Paso ");
    EXPECT_FALSE(isNameWrong());
    EXPECT_TRUE(isAbbWrong());
    player.teams().abb()->type("");
    EXPECT_FALSE(isAbbWrong()) << "the game finds one";
    player.teams().SaveTeamData();
    EXPECT_EQ(player.teams().teamName(), "El Paso");
    EXPECT_EQ(player.teams().teamAbb(), "ELP");
}

TEST_F(Editing, ATeamMovesToARegionOfItsCountry) {
    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    const int team = player.teams().currentFullTeam.TeamCode;
    player.teams().BtnEditTeam();
    player.teams().BtnCountrySelect();
    // Only the country is chosen. The region has to follow by itself, or the team would keep one
    // that lies in its old country.
    player.teams().countries()->SwitchCountry(1);
    player.teams().SelectCountry();
    player.teams().SaveTeamData();
    // The join finds the team only if its region exists and belongs to its country, so the count
    // is 1 when they match and 0 otherwise.
    EXPECT_EQ(
        Connection(player.editor->db())
            .value("SELECT count(*) FROM Team INNER JOIN Regiones ON Codigo = Region AND Nacion = Country"
                   " WHERE TeamCode = ?",
                   team)
            .toInt(),
        1);
}

TEST_F(Editing, ADeletedWorldTakesItsUnsavedChangesAlong) {
    changeStoredWorld();
    player.open();
    player.editor->DeleteDB(3);
    player.editor->ConfirmarBorradoCustom();
    // Choosing the free place has to lead to the choice between men and women. If the changes had
    // outlived the deletion, it would open them instead.
    player.editor->SelectDBType(3);
    player.engine.advance(1);
    EXPECT_EQ(player.window(), EditorControl::KindWindow);
    EXPECT_FALSE(QFile::exists(player.file("CustomTemp.DB")));
}

TEST_F(Editing, UnsavedChangesOfALostWorldAskBeforeTheyReplaceTheNextOne) {
    changeStoredWorld();
    QFile::remove(player.file("Custom3.DB"));
    EditorPlayer next(saves.path());
    next.editor->unfinishedPanel()->close();
    // Another world moves into the slot the changes came from. open() is needed afterwards so that
    // the editor's list knows it.
    next.sqLite->takeSharedWorld({3, 1, "Hills", "Eva", {}, "Many hills"}, bytesOf(next.file("Default.DB")));
    next.open();
    next.editor->continueUnfinished();
    next.engine.advance(1);
    next.save();
    EXPECT_TRUE(next.editor->replacingPanel()->isOpen());
    EXPECT_EQ(next.world(3).User, "Eva");
}

TEST_F(Editing, UnsavedChangesOfALostWorldAreThereWhenTheDeviceHasRoomAgain) {
    changeStoredWorld();
    QFile::remove(player.file("Custom3.DB"));
    {
        // Connections are closed first so that the visits must open their files while the disk is
        // full. Two visits make sure that neither the first failure nor what it leaves behind
        // costs the changes.
        OpenDatabase::closeIdle();
        const FullDisk disk;
        for (int visits = 0; visits < 2; ++visits) player.open();
    }
    EditorPlayer next(saves.path());
    EXPECT_TRUE(next.editor->unfinishedPanel()->isOpen());
    next.editor->continueUnfinished();
    next.engine.advance(1);
    next.save();
    EXPECT_EQ(next.world(3).Available, 1);
    EXPECT_EQ(next.world(3).User, playerOwner);
}

TEST_F(Editing, AWrongPressLosesNothing) {
    player.begin(3);
    player.editor->Back();
    EXPECT_EQ(player.window(), EditorControl::KindWindow) << "nothing was changed";

    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    player.teams().BtnEditTeam();
    player.editor->Back();
    EXPECT_EQ(player.window(), EditorControl::SquadWindow);
    // Opening the team window alone is no change, so Back leaves it unasked. Typed text is one,
    // and then Back only opens the question.
    player.teams().BtnEditTeam();
    player.teams().name()->type("Typed");
    player.editor->Back();
    EXPECT_EQ(player.window(), EditorControl::TeamWindow);
    EXPECT_TRUE(player.editor->leavingPanel()->isOpen());
    player.editor->leavingPanel()->close();
    player.teams().BtnEditEquipacion();
    player.teams().kit()->turnShorts(6);
    player.editor->Back();
    EXPECT_EQ(player.window(), EditorControl::KitWindow);
    // Agreeing throws away the kit window's change alone. The name typed one window further up is
    // still there.
    player.editor->agree();
    EXPECT_EQ(player.window(), EditorControl::TeamWindow);
    EXPECT_EQ(player.teams().name()->text(), "Typed");
    player.teams().SaveTeamData();
    // The first step goes to the list of teams. The second would leave the world and is held up,
    // since the team was saved only to the working copy.
    player.editor->Back();
    player.editor->Back();
    EXPECT_EQ(player.window(), EditorControl::TeamsWindow) << "the change isn't saved";
    player.save();

    const QByteArray old = bytesOf(player.file("Custom3.DB"));
    player.begin(3);
    player.save();
    EXPECT_TRUE(player.editor->replacingPanel()->isOpen()) << "a new world in the place of an old one";
    EXPECT_EQ(bytesOf(player.file("Custom3.DB")), old);
    // The old file stays byte for byte the same until the player agrees. Saving runs on a later
    // frame, hence the time that passes before the comparison.
    player.editor->agree();
    player.engine.advance(0.2);
    EXPECT_NE(bytesOf(player.file("Custom3.DB")), old);
}

TEST_F(Editing, WhoChoosesWhatIsChosenAlreadyLeavesUnasked) {
    player.begin(3);
    player.save();
    player.edit(3);
    player.teams().LoadTeamToEdit(false);
    RiderEditor& rider = player.rider();
    rider.EditRider(player.teams().currentSquad[1].RiderCode);
    // Each choice sets the value the rider has already, or closes a picker without moving it. A
    // change has to be judged by values and not by presses, or Back would ask here.
    rider.SpecUpdate(rider.speciality());
    rider.UpdateRole(rider.role());
    rider.BtnRiderCountrySelect();
    rider.SelectRiderCountry();
    rider.EditAtribute(2);
    rider.CloseEditAtribute();
    player.editor->Back();
    EXPECT_EQ(player.window(), EditorControl::SquadWindow);
    player.editor->Back();
    player.editor->Back();
    EXPECT_EQ(player.window(), EditorControl::WorldsWindow) << "the world was opened there";
}

TEST_F(Editing, AWorldWithoutAFileIsNoLongerOffered) {
    player.begin(3);
    player.save();
    // The list still says that slot 3 holds a world. The failed opening has to correct the entry,
    // or the slot would stay blocked by a world that can't be opened.
    QFile::remove(player.file("Custom3.DB"));
    player.edit(3);
    EXPECT_EQ(player.window(), EditorControl::WorldsWindow);
    EXPECT_TRUE(player.editor->failurePanel()->isOpen());
    EXPECT_EQ(player.world(3).Available, 0);
    player.begin(3);
    EXPECT_EQ(player.window(), EditorControl::TeamsWindow) << "the place can be used again";
}

// So do those who make worlds with other tools.
TEST(WorldEditor, AFileInAWorldsPlaceIsRiddenIn) {
    const LogCapture log;
    const QTemporaryDir saves;
    EditorPlayer player(saves.path());
    player.begin(3);
    player.save();
    QFile::remove(player.file("Custom3.DB"));
    // The list isn't told about the exchange. The career has to take what is in the file, which
    // the renamed team 5 proves.
    ASSERT_TRUE(QFile::copy(PACKAGE_FOLDER "/DefaultF.DB", player.file("Custom3.DB")));
    Connection("URI=file:" + player.file("Custom3.DB"))
        .run("UPDATE Team SET Name = 'Made Elsewhere' WHERE TeamCode = 5");
    player.beginCareer(3);
    EXPECT_EQ(
        Connection(player.sqLite->careerIn(1)).value("SELECT Name FROM Team WHERE TeamCode = 5").toText(),
        "Made Elsewhere");

    DBDataItem listed = player.world(3);
    // An entry whose name is merely its file name counts as having none, so the card shows an
    // empty name instead of the file's.
    listed.Name = listed.Filename;  // what a list that was damaged beyond repair leaves
    EXPECT_EQ(baseRows({listed}, player.engine.saveFolder()).first().name, "");
}

}  // namespace
