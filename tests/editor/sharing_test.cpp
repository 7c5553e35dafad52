/*
 * Plays the sharing of worlds from both ends: sending, listing, downloading, rating and replacing,
 * with the league's own tables as the witness. Most tests let players enter the league first and
 * then wait for its answers; those about names, focus and questions set the state by hand and need
 * no league. The last test covers the order and the paging of the list alone.
 */
#include "full_disk.h"
#include "open_database.h"
#include "phone_screen.h"
#include "played_seasons.h"
#include "sharing_case.h"

namespace {

// The world goes from slot 3 of one player through the service to slot 4 of the other, who rates
// it, begins a career in it and rides a season.
TEST_F(Sharing, AWorldGoesFromOnePlayerToAnotherWhoRidesInIt) {
    enter(ana);
    enter(bea);
    ana.begin(3);
    ana.rename("Barrio Peloton");
    ana.editor->Back();
    ana.save();
    share(ana, 3, "Ana & Co", "Barrio", 0);
    // The "&" is dropped and the gap it leaves is closed: "Ana & Co" becomes "Ana Co".
    EXPECT_EQ(ana.engine.preferences().text("DBOwner"), "Ana Co");
    EXPECT_GT(ana.engine.preferences().integer("DBUserID"), 0);
    ana.sharing().CloseUplodingLock();
    wait(ana, [&] { return ana.sharing().myDbs.size() == 1; });
    const int id = ana.sharing().myDbs.first().ID;
    // The owner may be empty, because she has a name by now and isn't asked again. With the number
    // of her first world the table still holds one row.
    share(ana, 3, {}, "Barrio again", id);
    EXPECT_EQ(service.league().tables.number("SELECT COUNT(*) FROM Databases"), 1) << "she replaced her own";

    bea.editor->SelectDBType(4);
    list(bea);
    ASSERT_EQ(bea.sharing().DBList.size(), 1);
    EXPECT_EQ(bea.sharing().world().name, "Barrio again");
    bea.sharing().DownloadDB(bea.sharing().world().id);
    wait(bea, [&] { return bea.sharing().createdPanel()->isOpen(); });
    EXPECT_EQ(bea.world(4).User, "Ana Co");
    bea.open();
    // The same player votes twice. The sum is 2 and then 4, not 6, so the second vote takes the
    // place of the first.
    for (const int stars : {2, 4}) {
        bea.sharing().OpenRate(4);
        bea.sharing().Rate(stars);
        wait(bea, [&] { return bea.sharing().ratedPanel()->isOpen(); });
        EXPECT_EQ(service.league().tables.number("SELECT SUM(Stars) FROM Votes"), stars);
        bea.sharing().ratedPanel()->close();
    }
    // This only asks. The world must survive the question, as the career below is begun in slot 4.
    bea.editor->DeleteDB(4);
    EXPECT_EQ(bea.editor->doomedWorld(), "Barrio again") << "the question names what would be lost";
    bea.editor->CancelDelete();
    list(bea);
    EXPECT_EQ(bea.sharing().world().stars, 4);
    EXPECT_EQ(bea.sharing().world().votes, 1) << "one caller has one vote";
    EXPECT_EQ(log.errors(), QStringList());

    bea.beginCareer(4);
    ASSERT_EQ(bea.sqLite->GetSeason(1), 1);
    const QString career = bea.sqLite->careerIn(1);
    EXPECT_EQ(Connection(career).value("SELECT count(*) FROM Team WHERE Name = 'Barrio Peloton'").toInt(), 1);
    // The season is to be ridden in the career's own file, so the first path has to lead there
    // before it starts.
    bea.sqLite->paths[0] = career;
    playSeason(*bea.sqLite, 1);
    EXPECT_EQ(bea.sqLite->GetSeason(1), 2);
}

// One player goes from one league to another and back. Each league must know her by its own
// number, and coming back must not open a second account.
TEST_F(Sharing, ANumberIsKeptForEachLeague) {
    LeagueService other{{.folder = make("other"), .worlds = PACKAGE_FOLDER, .port = 0}};
    enter(ana);
    ana.begin(3);
    ana.save();
    share(ana, 3, "Ana", "Hills", 0);
    const int first = ana.sharing().myUser.UserID;
    // Only the single number remains, with nothing to tell which league gave it. The other league
    // must then give her a new one instead of taking that number for its own.
    ana.engine.preferences().remove("SharingAccounts");  // an older game had one number and no league to it

    move(other.file());
    ana.open();
    share(ana, 3, "Ana", "Hills", 0);
    EXPECT_EQ(other.league().tables.number("SELECT COUNT(*) FROM Accounts"), 1);
    EXPECT_NE(ana.sharing().myUser.UserID, first);

    move(service.file());
    ana.open();
    wait(ana, [&] { return ana.sharing().myDbs.size() == 1; });
    EXPECT_EQ(ana.sharing().myUser.UserID, first);
    move(other.file());
    ana.open();
    wait(ana, [&] { return ana.sharing().myDbs.size() == 1; });
    EXPECT_EQ(other.league().tables.number("SELECT COUNT(*) FROM Accounts"), 1);
}

TEST_F(Sharing, WhoeverSharesIsAskedForAgainWhenTheLeagueIsBack) {
    enter(ana);
    ana.begin(3);
    ana.save();
    share(ana, 3, "Ana", "Hills", 0);
    LeagueFile away = service.file();
    // All else in the file stays as it was; only the address leads to a place where no league is
    // expected to answer.
    away.host = "localhost:1";
    move(away);
    ana.open();
    const auto press = [&] {
        ana.sharing().TryUploadingDB(3);
        // The question closes whether the league answers or not, so the checks after each press
        // tell the two outcomes apart.
        wait(ana, [&] { return !ana.sharing().askingPanel()->isOpen(); });
    };
    press();
    EXPECT_TRUE(ana.editor->failurePanel()->isOpen());
    EXPECT_FALSE(ana.sharing().ownerPanel()->isOpen()) << "he has a name there already";
    move(service.file());
    press();
    EXPECT_TRUE(ana.sharing().dataPanel()->isOpen());
    EXPECT_EQ(ana.sharing().myDbs.size(), 1);
}

/// The world is whole: to download it again wouldn't help.
TEST_F(Sharing, WhoseDeviceHasNoRoomForAWorldIsToldSo) {
    enter(ana);
    enter(bea);
    ana.begin(3);
    ana.save();
    share(ana, 3, "Ana", "Barrio", 0);
    bea.editor->SelectDBType(4);
    list(bea);
    // Has to come after the list is fetched and before the download, and lasts until the end of
    // the test.
    const FillingDisk disk(100, FillingDisk::Kind::copies);  // room for the league's part in it
    bea.sharing().DownloadDB(bea.sharing().world().id);
    wait(bea, [&] { return bea.editor->failurePanel()->isOpen(); });
    EXPECT_EQ(bea.editor->failureText(), "txtDeviceFull");
    // The failed download must not leave slot 4 looking like a world that can be opened.
    EXPECT_EQ(bea.world(4).Available, 0);
}

// The same player asks twice without starting anew. The file that leads to the league is written
// only between the two.
TEST_F(Sharing, ALeagueIsFoundThatStartedAfterTheGame) {
    enter(ana, false);
    list(ana);
    EXPECT_EQ(ana.sharing().listState, DBSystemControl::NoAnswer);
    enter(ana);
    list(ana);
    EXPECT_EQ(ana.sharing().listState, DBSystemControl::Listed);
}

TEST_F(Sharing, WhoeverSharesCanTypeAtOnce) {
    PhoneScreen screen(ana.engine, "EditorView", ana.editor);
    // The key is sent to the window, so it reaches the field only if that has the focus without a
    // press. The text must be that one letter, which also shows that nothing older was left in it.
    const auto type = [&](const TextValue& field, char letter) {
        ana.engine.advance(0.5);
        rest(600);  // what has just opened takes no press yet
        QTest::keyClick(&screen.window(), letter);
        EXPECT_EQ(field.text(), QString(QChar(letter)));
    };
    ana.sharing().OpenGetOwnerName();
    type(*ana.sharing().ownerName(), 'a');
    ana.sharing().SetOwnerName();
    type(*ana.sharing().worldName(), 'b');
    // An empty description makes "Next" refuse, which leaves the form with the focus away from the
    // name. Opening it again has to bring the focus back.
    ana.sharing().worldText()->type("");
    screen.press("Next");  // refused, and the button has the focus
    ana.sharing().CancelNombreYDef();
    ana.sharing().NameDB();
    type(*ana.sharing().worldName(), 'c');
}

TEST_F(Sharing, EachWorldIsNamedAnew) {
    DBSystemControl& sharing = ana.sharing();
    // With a number and an owner set by hand, the form for the world opens at once, without a
    // league or a question about the name.
    sharing.myUser.UserID = 1;
    ana.engine.preferences().set("DBOwner", "Ana");
    sharing.TryUploadingDB(3);
    sharing.worldName()->type("Hills");
    sharing.worldText()->type("Many more hills");
    sharing.AceptarNombreYDef();
    sharing.CloseMyDbs();
    sharing.TryUploadingDB(3);
    EXPECT_EQ(sharing.worldName()->text(), "Hills") << "whoever comes back goes on where he was";
    // Another slot means another world, so what was typed for slot 3 must be gone.
    sharing.TryUploadingDB(4);
    EXPECT_EQ(sharing.worldName()->text(), "");
    EXPECT_EQ(sharing.worldText()->text(), "");
}

TEST_F(Sharing, AWorldTakesAnothersPlaceOnlyAfterAQuestion) {
    PhoneScreen screen(ana.engine, "EditorView", ana.editor);
    DBSystemControl& sharing = ana.sharing();
    // The list is filled by hand, so there is a world to replace without any league.
    sharing.myDbs = {{.ID = 7, .BDName = "Barrio"}};
    sharing.worldName()->type("Barrio 2");
    sharing.worldText()->type("Many more hills");
    sharing.AceptarNombreYDef();
    ana.engine.advance(0.5);
    // A failure shows that sending was tried. It must stay away after "Cancel" and come after
    // "Replace", which tells whether the question was heeded.
    const Panel& outcome = *ana.editor->failurePanel();  // there is no file to send
    screen.press("Barrio");
    screen.press("Cancel");
    EXPECT_FALSE(outcome.isOpen());
    screen.press("Barrio");
    screen.press("Replace");
    EXPECT_TRUE(outcome.isOpen());
}

TEST_F(Sharing, ANewWorldNeverTakesTheNameOfAnOlderOneUnasked) {
    enter(ana);
    ana.begin(3);
    ana.save();
    share(ana, 3, "Ana", "Barrio", 0);
    ana.sharing().CloseUplodingLock();
    wait(ana, [&] { return ana.sharing().myDbs.size() == 1; });
    // The second world differs from the first in its kind, which the league keeps as DBSex: 0 for
    // the older one and 1 for this one. The counts below tell them apart by it.
    ana.begin(4, true);
    ana.save();
    PhoneScreen screen(ana.engine, "EditorView", ana.editor);
    DBSystemControl& sharing = ana.sharing();
    wait(ana, [&] { return sharing.myDbs.size() == 1; });
    const auto worlds = [&](const QString& condition) {
        return service.league().tables.number("SELECT COUNT(*) FROM Databases WHERE " + condition);
    };
    for (const bool knows : {true, false}) {  // of the older one, which he may have shared elsewhere
        // With the list emptied, the player's own game can't see the clash, and only the league
        // can report it.
        if (!knows) sharing.myDbs.clear();
        sharing.TryUploadingDB(4);
        // The older one is called "Barrio": names that differ only in their capitals count as the
        // same.
        sharing.worldName()->type("BARRIO");
        sharing.worldText()->type("Many more hills");
        sharing.AceptarNombreYDef();
        ana.engine.advance(0.5);
        screen.press("Share as a new world");
        wait(ana, [&] { return sharing.sameNamePanel()->isOpen(); });
        EXPECT_EQ(worlds("DBSex = 1"), 0);
        ana.engine.advance(0.5);
        // The first round goes back to the form. The second leaves the question open, because
        // "Replace" after the loop answers it.
        if (knows) screen.press("Another name");
        EXPECT_EQ(sharing.dataPanel()->isOpen(), knows);
    }
    screen.press("Replace");
    wait(ana, [&] { return sharing.uploadedPanel()->isOpen(); });
    EXPECT_EQ(worlds("DBSex = 1"), 1);
    EXPECT_EQ(worlds("DBSex = 0"), 0);
}

TEST_F(Sharing, NamesThatWouldMisleadAreRefused) {
    DBSystemControl& sharing = ana.sharing();
    for (const QString& name : QStringList{"", "&=\"!", playerOwner, stockOwner}) {
        sharing.OpenGetOwnerName();
        // Puts something into the field first, so that the empty text at the end comes from the
        // refusal, even for the empty name.
        sharing.ownerName()->set("?");
        sharing.ownerName()->type(name);
        sharing.SetOwnerName();
        EXPECT_TRUE(sharing.ownerPanel()->isOpen()) << name.toStdString();
        EXPECT_EQ(sharing.ownerName()->text(), "");
    }
    const auto isWrong = [&](const char* field) { return sharing.property(field).toBool(); };
    EXPECT_TRUE(isWrong("isOwnerWrong"));
    // The letter i and a combining accent are two characters here. The name is kept with the
    // single character "í", so equal names don't differ by the keyboard used.
    sharing.ownerName()->type("Ana_Mari\u0301a 2");  // as some keyboards send it
    EXPECT_FALSE(isWrong("isOwnerWrong")) << "it has been put right";
    sharing.SetOwnerName();
    EXPECT_TRUE(sharing.dataPanel()->isOpen());
    EXPECT_EQ(sharing.owner, "Ana_María 2");

    // The first name is too short with two letters, and the second text is too short with nine
    // characters. The third row passes once cleaned: the apostrophe becomes "´", and "=", "[" and
    // "]" are dropped, which leaves "D´Arc1".
    const struct {
        QString name, text, sentName;
        bool passes;
    } cases[] = {{"ab", "ten letters", "ab", false},
                 {"abc", "nine more", "abc", false},
                 {"D'Arc=[1]", "ten letters", "D´Arc1", true}};
    for (const auto& [name, text, sentName, passes] : cases) {
        sharing.NameDB();
        sharing.worldName()->type(name);
        sharing.worldText()->type(text);
        sharing.AceptarNombreYDef();
        EXPECT_EQ(sharing.worldName()->text(), sentName);
        EXPECT_EQ(sharing.myDbsPanel()->isOpen(), passes) << name.toStdString();
        EXPECT_EQ(isWrong("isNameWrong") || isWrong("isTextWrong"), !passes);
        // Typing alone must clear the marks, before the form is sent again.
        sharing.worldName()->type("A world");
        sharing.worldText()->type("ten letters");
        EXPECT_FALSE(isWrong("isNameWrong") || isWrong("isTextWrong")) << "they have been put right";
    }
}

TEST(SharedWorlds, ComeFiftyToAPageTheBestFirst) {
    const LogCapture log;
    const QTemporaryDir saves;
    EditorPlayer player(saves.path());
    DBSystemControl& sharing = player.sharing();
    sharing.listState = DBSystemControl::Listed;
    // Each row holds the number of worlds, of pages and of rows on the last page. No worlds still
    // make one empty page, and 51 make two with one row on the second. Only the first row names
    // its type, which the others take over.
    for (const auto& [worlds, pages, onLast] : {std::array{0, 1, 0}, {50, 1, 50}, {51, 2, 1}, {120, 3, 20}}) {
        sharing.DBList = QList<SharedWorld>(worlds);
        sharing.Prev80();
        EXPECT_EQ(sharing.pages(), pages);
        // Five steps are more than any row has pages, so this also checks that the last page is
        // the end. The steps back do the same for the first one.
        for (int i = 0; i < 5; ++i) sharing.Next80();
        EXPECT_EQ(sharing.currentPage, pages - 1);
        EXPECT_EQ(sharing.page()->rowCount(), onLast);
        for (int i = 0; i < 5; ++i) sharing.Prev80();
    }
    // One vote of five stars ranks as two of three do, so the downloads decide.
    QList<SharedWorld> worlds = {{.ID = 1},
                                 {.ID = 2, .PuntuacionAcumulada = 5, .NumeroVotos = 1, .NumeroDescargas = 3},
                                 {.ID = 3, .PuntuacionAcumulada = 6, .NumeroVotos = 2, .NumeroDescargas = 9},
                                 {.ID = 4, .PuntuacionAcumulada = 40, .NumeroVotos = 9}};
    // World 4 averages about 4.4 stars from nine votes and still comes before world 2 with a
    // single vote of five, so the number of votes counts too. World 3 beats world 2 by nine
    // downloads to three, and the one without votes is last.
    sortByRating(worlds);
    QList<int> order;
    for (const SharedWorld& world : worlds) order.append(world.ID);
    EXPECT_EQ(order, (QList{4, 3, 2, 1}));
}

}  // namespace
