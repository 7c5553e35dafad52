/*
 * Drives FormPlan with plans of fourteen blocks and compares the whole plan after a drag, not just
 * the dragged block. A plan is laid together with the number of the present block, then blocks are
 * dragged to a step, and the forms and the points left are read back. Steps are turned into forms
 * by one helper, so that the tables stay short enough to check by eye.
 */
#include "form_plan.h"

#include <gtest/gtest.h>

namespace {

// Step 0 gives 50 and step 3 gives 80; plans are written in steps and compared in forms.
QList<int> formsOf(const QList<int>& steps) {
    QList<int> forms;
    for (const int step : steps) forms.append(50 + 10 * step);
    return forms;
}

// The parentheses matter: with braces the list would hold the two numbers themselves instead of
// one step many times.
QList<int> repeated(int step, int times) { return QList<int>(times, step); }

}  // namespace

/// Plans as steps from 0 (form 50) to 5 (form 100). The results were worked out by hand from the two rules:
/// neighbours differ by one step, peaks (4 and 5) last five blocks.
TEST(FormPlanTest, OtherBlocksFollowTheOneThatMoves) {
    struct Case {
        const char* what;
        int currentBlock;
        QList<int> before;
        int block, step;
        QList<int> after;
    };
    for (const Case& each : {
             Case{"a lone peak has slopes",
                  3,
                  repeated(2, 14),
                  7,
                  5,
                  {2, 2, 2, 2, 2, 3, 4, 5, 4, 3, 2, 2, 2, 2}},
             Case{"the present holds the next block back", 1, repeated(2, 14), 2, 5,
                  QList{2, 3, 4, 3} + repeated(2, 10)},
             Case{"a peak at the season's start is a short one", 0, repeated(2, 14), 1, 5,
                  QList{4, 4, 3} + repeated(2, 11)},
             Case{"the sixth peak ends the first one",
                  3,
                  {3, 3, 3, 3, 4, 4, 4, 4, 4, 3, 3, 3, 3, 3},
                  9,
                  4,
                  {3, 3, 3, 3, 3, 4, 4, 4, 4, 4, 3, 3, 3, 3}},
             Case{"even one that is over", 3, repeated(4, 5) + repeated(3, 9), 5, 4,
                  QList{3} + repeated(4, 5) + repeated(3, 8)},
             Case{"three peaks at the start stay", 1, QList{4, 4, 3, 3} + repeated(2, 10), 2, 4,
                  QList{4, 4, 4, 3} + repeated(2, 10)},
             Case{"a new peak cuts an old one short", 0, QList{3, 4, 5, 5, 4} + repeated(3, 9), 5, 5,
                  QList{3, 3, 4, 5, 4, 5, 4} + repeated(3, 7)},
             Case{"what is over can't be moved", 3, repeated(2, 14), 3, 5, repeated(2, 14)},
         }) {
        SCOPED_TRACE(each.what);
        FormPlan plan;
        plan.lay(formsOf(each.before), each.currentBlock);
        plan.block(each.block).drag(each.step);
        EXPECT_EQ(plan.forms(), formsOf(each.after));
    }
}

/// A plan that nobody drew here: its peaks would push each other to and fro for ever.
TEST(FormPlanTest, AnOddPlanCanBeDrawnOver) {
    FormPlan plan;
    plan.lay(formsOf({2, 5, 4, 4, 4, 5, 2, 3, 4, 4, 3, 5, 2, 5}), 6);
    plan.block(7).drag(5);
    for (int block = 7; block < 14; ++block) plan.block(block).drag(2);
    // Block 7 is left out, as it still borders on block 6, which is the present and can't give
    // way; the six blocks from 8 on must have obeyed.
    EXPECT_EQ(plan.forms().mid(8), formsOf(repeated(2, 6)));
}

TEST(FormPlanTest, ASeasonHasFiftyPoints) {
    FormPlan plan;
    plan.lay(formsOf(repeated(3, 14)), 0);
    EXPECT_EQ(plan.CalculateFormPoints(), 8);
    // Blocks 5 and 10 stay at 80 and the other eleven rise one step. A step costs a point, so 8 -
    // 11 = -3.
    for (int block = 1; block < 14; ++block) plan.block(block).drag(block % 5 ? 4 : 3);
    EXPECT_EQ(plan.CalculateFormPoints(), -3);

    // Fourteen blocks at step 4 take 56 points, six too many, yet a plan laid that way starts with
    // 0 left and not with -6.
    plan.lay(formsOf(repeated(4, 14)), 0);
    EXPECT_EQ(plan.CalculateFormPoints(), 0) << "but a plan that has more keeps them";
}
