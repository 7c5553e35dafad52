/*
 * Walks through the editor's pages on a phone-sized or resized window and checks what is shown
 * there. The tests call the controls directly to open most pages, and use presses where the way
 * back is what matters. After each such step they let the engine advance, because the pages follow
 * the controls only with time.
 */
#include "complaints.h"
#include "editor_case.h"
#include "phone_screen.h"
#include "quick_folder.h"

namespace {

/// On a phone, from the first page to the last.
TEST(EditorPages, AreWholeAndLeadBack) {
    const LogCapture log;
    const QTemporaryDir saves(quickFolder());
    EditorPlayer player(saves.path());
    // Made before the screen, so that it is already there when the first page is loaded.
    const Complaints complaints;
    PhoneScreen screen(player.engine, "EditorView", player.editor);
    // Exactly one page of that type must be shown, which also fails if the page before it is still
    // there twice or a new one never came. The name is added to the failure to tell which step it
    // was.
    const auto see = [&](const char* page) {
        player.engine.advance(0.5);
        rest(600);  // what has just opened takes no press yet
        EXPECT_EQ(screen.shown(page).size(), 1) << page;
        EXPECT_EQ(complaints.lines(), QStringList()) << page;
    };
    see("WorldsPage");
    player.editor->SelectDBType(3);
    see("WorldKindPage");
    player.editor->EditWomenNew();
    player.engine.advance(1);
    see("EditorTeamsPage");
    screen.goOn();
    see("EditorSquadPage");
    screen.goOn();
    see("TeamDataPage");
    player.teams().BtnEditEquipacion();
    see("EditorKitPage");
    // A change to the kit, so that Back() has something to ask about and agree() something to
    // answer. The second visit changes nothing and leaves without a question.
    player.teams().kit()->turnJersey(9);
    player.editor->Back();
    player.editor->agree();
    see("TeamDataPage");
    player.teams().BtnEditEquipacion();
    see("EditorKitPage");
    screen.goOn();
    see("TeamDataPage");
    screen.goOn();
    see("EditorSquadPage");
    player.rider().EditRider(player.teams().currentSquad[3].RiderCode);
    see("RiderEditorPage");
    player.rider().EditAtribute(2);
    player.engine.advance(0.5);
    player.rider().potSlider()->drag(12);
    player.rider().CloseEditAtribute();
    player.face().EditRiderAppearance();
    see("FacePage");
    screen.goOn();
    see("RiderEditorPage");
    // The first Escape asks, the second takes the question back and the third asks again, so that
    // agree() can leave the page.
    screen.press(Qt::Key_Escape);
    EXPECT_TRUE(player.editor->leavingPanel()->isOpen()) << "a skill was changed";
    screen.press(Qt::Key_Escape);
    EXPECT_FALSE(player.editor->leavingPanel()->isOpen());
    screen.press(Qt::Key_Escape);
    player.editor->agree();
    see("EditorSquadPage");
    screen.press(Qt::Key_Escape);
    see("EditorTeamsPage");
    player.editor->ActivateTitle(EditorControl::SharedWindow);
    see("SharedWorldsPage");
}

/// The choices of a part show that part of the rider who is open.
TEST(EditorPages, FacesShowWhatIsChosen) {
    const LogCapture log;
    const QTemporaryDir saves(quickFolder());
    EditorPlayer player(saves.path());
    PhoneScreen screen(player.engine, "EditorView", player.editor);
    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    player.rider().EditRider(player.teams().currentSquad[3].RiderCode);
    player.face().EditRiderAppearance();
    player.engine.advance(0.5);
    for (const int part : {3, 5, 6}) {
        // Part 3 is expected to be the one shown when the page opens, so it is checked without
        // being chosen.
        if (part != 3) player.face().choosePart(part);
        QStringList sources;
        for (const QQuickItem* portrait : screen.shown("Portrait"))
            sources += portrait->property("source").toString();
        for (const int value : {0, 1})
            EXPECT_TRUE(
                sources.contains(player.face().portraitWith(player.face().modifiedFace(), part, value)))
                << part << ' ' << value;
    }
}

/// The cursor rests where a rider is pressed, and his abilities come in under it.
TEST(EditorPages, OnlyTheAbilityUnderTheCursorIsLit) {
    const LogCapture log;
    const QTemporaryDir saves(quickFolder());
    EditorPlayer player(saves.path());
    PhoneScreen screen(player.engine, "EditorView", player.editor);
    screen.window().resize(1280, 800);
    player.begin(3);
    player.teams().LoadTeamToEdit(false);
    player.engine.advance(0.5);
    rest(600);
    // The mouse moves before the rider is opened and not again, so the page appears under a cursor
    // at rest.
    QTest::mouseMove(&screen.window(), {560, 200});
    player.rider().EditRider(player.teams().currentSquad[3].RiderCode);
    // An item without such a property gives an invalid value, which counts as false.
    const auto isLit = [](const QQuickItem& item) { return item.property("hovered").toBool(); };
    player.engine.advance(0.5);
    rest(600);
    EXPECT_LE(screen.shown(isLit).size(), 1);
}

}  // namespace
