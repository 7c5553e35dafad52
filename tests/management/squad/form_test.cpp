/*
 * Plays the form planner and the copying of plans against a real career database. A plan is
 * written into the Rider table, the card is opened on that rider, and the planner or the copier
 * works from there. What was saved is read back from the table, while the panels and the card show
 * what the player would see. The card has to be opened again after the table was changed by hand,
 * since the screens work on the rider it has loaded.
 */
#include "form_copy_screen.h"
#include "form_planner_screen.h"
#include "squad_case.h"

namespace {

class FormTest : public SquadCase {
protected:
    FormTest() {
        // The 55 at the start lies between two steps, which tells a plan that is saved untouched
        // from one that was drawn.
        plan("55!80!80!80!80!80!80!80!80!80!80!80!80!80");
        card().OpenRider(star);
    }
    // The empty second argument leaves his contract alone.
    void plan(const QString& form) { changeStar("Form = '" + form + "'", ""); }
    QString formOf(int rider) {
        return value(QString("SELECT Form FROM Rider WHERE RiderCode = %1").arg(rider)).toText();
    }
    FormPlannerScreen& planner() { return career->screen<FormPlannerScreen>(); }
    FormCopyScreen& copier() { return career->screen<FormCopyScreen>(); }
};

}  // namespace

TEST_F(FormTest, APlanIsSavedAsItWasDrawn) {
    const QString before = formOf(star);
    planner().EditForm();
    planner().SaveNewForm();
    EXPECT_EQ(formOf(star), before) << "untouched, also where it isn't a full ten";

    planner().EditForm();
    planner().draw(5, 90);
    planner().SaveNewForm();
    // Drawing brings the plan onto whole steps, so the 55 of the first block is stored as 50
    // although only block 5 was touched.
    EXPECT_EQ(formOf(star), "50!80!80!80!80!90!80!80!80!80!80!80!80!80");
    EXPECT_FALSE(planner().panel()->isOpen());
    EXPECT_EQ(card().rider().plan[5], 90);
}

TEST_F(FormTest, AChangedPlanIsNotDroppedWithoutAQuestion) {
    planner().EditForm();
    planner().leave();
    EXPECT_FALSE(planner().panel()->isOpen()) << "nothing was changed";

    planner().EditForm();
    planner().draw(5, 90);
    planner().leave();
    EXPECT_TRUE(planner().panel()->isOpen());
    EXPECT_TRUE(planner().unsavedPanel()->isOpen());
    planner().CloseEditForm();
    EXPECT_FALSE(planner().unsavedPanel()->isOpen());
}

TEST_F(FormTest, APlanThatTakesTooManyPointsIsNotSaved) {
    plan("90!90!90!90!90!80!90!90!90!90!80!80!80!80");  // 51 of 50 points, as a season can begin
    card().OpenRider(star);
    planner().EditForm();
    EXPECT_EQ(planner().points(), 0);
    // A fourteenth block at 90 makes it 52 points, one more than the plan had when it was opened.
    planner().draw(13, 90);
    planner().SaveNewForm();
    EXPECT_TRUE(planner().panel()->isOpen());
    EXPECT_EQ(formOf(star).right(2), "80");

    // Lowering block 9 gives that point back: 51 again, and the plan is saved with its new last
    // block.
    planner().draw(9, 80);
    planner().SaveNewForm();
    EXPECT_EQ(formOf(star).right(2), "90") << "no more than before";
}

TEST_F(FormTest, APlanThatCannotBeStoredStaysOnTheTable) {
    planner().EditForm();
    planner().draw(5, 90);
    without("Rider", [&] { planner().SaveNewForm(); });
    // Twenty characters are the first seven blocks, so block 5 is among them.
    EXPECT_EQ(formOf(star).left(20), "55!80!80!80!80!80!80");
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_TRUE(planner().panel()->isOpen());
    EXPECT_EQ(planner().plan()[5], 90);
    EXPECT_EQ(card().rider().plan[5], 80);
}

TEST_F(FormTest, APlanIsCopiedToTheTickedRiders) {
    copier().OpenAssignForm();
    const auto& rows = static_cast<Rows<RiderRow>*>(copier().riders())->list();
    EXPECT_EQ(rows.size(), career->squadList.size() - 1) << "all but the rider himself";
    // The codes are noted before the list is sorted, because a row number may mean another rider
    // afterwards.
    const int ticked = rows[0].code;
    const int unticked = rows[1].code;
    const QString before = formOf(unticked);
    const QString tiredness =
        value(QString("SELECT Tiredness FROM Rider WHERE RiderCode = %1").arg(ticked)).toText();

    copier().SelectRiderToAssign(0);
    copier().SelectRiderToAssign(1);
    // The second call on the same row takes its tick away again.
    copier().SelectRiderToAssign(1);
    copier().ReorderAssignForm(1);
    EXPECT_EQ(copier().assignedRiders(), QList{ticked}) << "sorting keeps the ticks";
    copier().AssignAndClose();
    EXPECT_EQ(formOf(ticked), formOf(star));
    EXPECT_EQ(formOf(unticked), before);
    // Only the form is copied; how tired the other rider is stays his own.
    EXPECT_EQ(value(QString("SELECT Tiredness FROM Rider WHERE RiderCode = %1").arg(ticked)).toText(),
              tiredness);
}

TEST_F(FormTest, PlansAreCopiedOnTheFirstTwoDaysOnly) {
    go(3, 6);
    card().OpenRider(star);
    copier().OpenAssignForm();
    EXPECT_FALSE(copier().panel()->isOpen());
}
