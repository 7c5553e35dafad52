/*
 * Checks that a half-filled editor form comes back after the game has ended without a save. Each
 * test lets one player open and fill a form, then starts a new player on the same folder, or on a
 * copy of it, and looks at what he is offered. The table of forms pairs a way to open a form with
 * the presses that change it, and the parameterised test compares the page before, after and in
 * the next game.
 */
#include "editor_case.h"
#include "phone_screen.h"
#include "quick_folder.h"

#include <filesystem>

namespace {

/// What can be read on the page, also in its fields, and what is drawn there.
QStringList read(const EditorPlayer& player, PhoneScreen& screen) {
    // A hairstyle or the colours of a kit may appear nowhere as text, so the codes of the face and
    // the kit go first. Two readings are compared as lists, so the order of the items counts too.
    const KitDesign& kit = *player.teams().kit();
    QStringList texts{player.face().modifiedFace(), kit.maillot1Text(), kit.culote1Text()};
    for (const QQuickItem* item : screen.shown([](const QQuickItem& item) {
             return item.inherits("QQuickText") || item.inherits("QQuickTextInput");
         }))
        texts.append(item->property("text").toString());
    return texts;
}

// The keys go to the window, not to the field: the press on the field has to give it the focus
// first. A "\b" in the text arrives as the backspace key.
void type(PhoneScreen& screen, const QString& field, const char* text) {
    screen.press(field);
    for (; *text; ++text) QTest::keyClick(&screen.window(), *text);
}

struct Form {
    const char* name;
    std::function<void(EditorPlayer&)> open;
    std::function<void(PhoneScreen&)> fill;

    // GoogleTest finds this by argument-dependent lookup and prints the name instead of the raw
    // bytes of the struct.
    friend void PrintTo(const Form& form, std::ostream* out) { *out << form.name; }
};

// The team is chosen before it is loaded, and loaded before its squad is read. Index 7 needs a
// squad of at least eight riders.
void openRider(EditorPlayer& player) {
    player.teams().choose(4);
    player.teams().LoadTeamToEdit(false);
    player.rider().EditRider(player.teams().currentSquad[7].RiderCode);
}

void openTeam(EditorPlayer& player) {
    player.teams().PopulateTeamGrid(2);
    player.teams().choose(4);
    player.teams().LoadTeamToEdit(false);
    player.teams().BtnEditTeam();
}

// The names become the ends of the test names, so they must be unique and made of letters, digits
// or underscores.
const std::vector<Form> forms = {
    {"Rider", openRider,
     [](PhoneScreen& screen) {
         type(screen, "First name", "aa");
         screen.press("Cobbles");
         screen.press("4");
         screen.press("Age");
         screen.press("Character");
     }},
    {"WrongName", openRider,
     [](PhoneScreen& screen) {
         screen.press("Surname");
         // Selects the whole surname, so that the x replaces it and a surname of one letter is
         // left.
         QTest::keyClick(&screen.window(), Qt::Key_A, Qt::ControlModifier);
         QTest::keyClick(&screen.window(), 'x');
     }},
    {"Face", openRider,
     [](PhoneScreen& screen) {
         screen.press("Surname");
         QTest::keyClick(&screen.window(), 'x');
         screen.press("Appearance");
         screen.press("Hairstyle 5");
     }},
    {"Team", openTeam, [](PhoneScreen& screen) { type(screen, "Team name", "xyz"); }},
    {"Kit", openTeam,
     [](PhoneScreen& screen) {
         type(screen, "Abbreviation", "\b\b\b");
         screen.press("Team kit");
         screen.press("Copy colours to shorts");
     }},
};

/// A phone ends the game without a word: what is on disk then is all that there is.
void copy(const QTemporaryDir& saves, const QTemporaryDir& later) {
    using std::filesystem::copy_options;
    // Both folders exist already, so the contents of the first are put into the second. Without
    // the recursive option its subfolders wouldn't come along.
    std::filesystem::copy(saves.path().toStdString(), later.path().toStdString(),
                          copy_options::recursive | copy_options::overwrite_existing);
}

class OpenForms : public testing::Test {
protected:
    LogCapture log;
    QTemporaryDir saves{quickFolder()}, later{quickFolder()};
};

class EachForm : public OpenForms, public testing::WithParamInterface<Form> {};
INSTANTIATE_TEST_SUITE_P(Of, EachForm, testing::ValuesIn(forms),
                         [](const auto& form) { return form.param.name; });

// The copy is taken while the first player still lives, so nothing that is written as he is
// destroyed can help the second one.
TEST_P(EachForm, IsThereAgainAfterTheGameWasEnded) {
    QStringList typed;
    {
        EditorPlayer player(saves.path());
        player.begin(3);
        GetParam().open(player);
        PhoneScreen screen(player.engine, "EditorView", player.editor);
        const QStringList before = read(player, screen);
        GetParam().fill(screen);
        player.engine.advance(1);
        typed = read(player, screen);
        // A form that the presses left unchanged would make the comparison at the end pass without
        // proving anything.
        EXPECT_NE(typed, before);
        copy(saves, later);
    }
    EditorPlayer player(later.path());
    PhoneScreen screen(player.engine, "EditorView", player.editor);
    screen.press("Continue");
    player.engine.advance(1);
    EXPECT_EQ(read(player, screen), typed);
    EXPECT_EQ(log.errors(), QStringList());
}

// Neither the sliders are closed nor does any time pass after the drag. Here the first player is
// destroyed in the ordinary way before the next one opens the same folder.
TEST_F(OpenForms, KeepASkillWhoseSlidersAreStillOpen) {
    {
        EditorPlayer player(saves.path());
        player.begin(3);
        openRider(player);
        PhoneScreen screen(player.engine, "EditorView", player.editor);
        screen.press("Abilities");
        screen.press("Sprint");
        player.rider().atribSlider()->drag(93);
    }
    EditorPlayer player(saves.path());
    player.editor->continueUnfinished();
    player.engine.advance(1);
    EXPECT_EQ(player.rider().currentRider.Stats.Sprint, 93);
}

// Three games follow each other on one folder: the first leaves a form open, the second gets it
// back and discards it, and the third must not be asked about it.
TEST_F(OpenForms, AskNothingOnceTheyAreDiscarded) {
    {
        EditorPlayer player(saves.path());
        player.begin(3);
        openTeam(player);
        player.teams().name()->type("Typed");
    }
    {
        EditorPlayer player(saves.path());
        player.editor->continueUnfinished();
        player.engine.advance(1);
        EXPECT_EQ(player.teams().name()->text(), "Typed");
        player.editor->Back();
        player.editor->agree();
        player.engine.advance(1);
    }
    EditorPlayer player(saves.path());
    EXPECT_FALSE(player.editor->unfinishedPanel()->isOpen()) << "the world itself never changed";
}

TEST_F(OpenForms, KeepTheTextsOfAWorldThatIsToBeShared) {
    {
        EditorPlayer player(saves.path());
        player.begin(3);
        player.save();
        player.sharing().TryUploadingDB(3);
        PhoneScreen screen(player.engine, "EditorView", player.editor);
        type(screen, "Name", "Ana");
        screen.press("Next");
        // Both pages have a field called "Name": the first takes whoever shares, the second the
        // world.
        type(screen, "Name", "Hills");
    }
    EditorPlayer player(saves.path());
    PhoneScreen screen(player.engine, "EditorView", player.editor);
    screen.press("Share");
    EXPECT_TRUE(read(player, screen).contains("Ana"));
    screen.press("Next");
    EXPECT_TRUE(read(player, screen).contains("Hills"));
    screen.press("Cancel");
    player.sharing().worldName()->type("Hills");
    screen.press("Delete");
    screen.press("Delete");
    // The new world takes slot 3 again, so a draft remembered by its slot alone would wrongly come
    // back here.
    player.begin(3);
    player.save();
    player.sharing().TryUploadingDB(3);
    EXPECT_EQ(player.sharing().worldName()->text(), "") << "that was another world's";
}

}  // namespace
