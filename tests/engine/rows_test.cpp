/*
 * Checks that a list model turns one whole table into another by reporting few changed rows, and
 * that those reports are enough to keep a view right. Watcher plays the view: it patches its own
 * copy from the signals and counts the rows named in them. The tests then compare copy and count
 * with the new table. Rows are gadgets, whose properties the model offers as roles.
 */
#include "rows.h"
#include "random.h"

#include <gtest/gtest.h>

/// A gadget must stand outside unnamed namespaces to be found by its name.
struct PointsRow {
    // Lets the model find the properties by name at run time.
    Q_GADGET
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(int points MEMBER points)
public:
    QString team;
    int points = 0;
    bool operator==(const PointsRow&) const = default;
};

namespace {

/// Does what a view does: changes its own copy by what the model reports, and counts the reported rows.
class Watcher {
public:
    // The connections have no context object, so the model must send nothing once the watcher is
    // gone. The tests declare the watcher after the model for that reason.
    explicit Watcher(Rows<PointsRow>& rows) : rows_(rows) {
        using Model = QAbstractItemModel;
        QObject::connect(&rows, &Model::rowsInserted, [this](const QModelIndex&, int first, int last) {
            // Reads the model during the signal, so each report must come when the model stands
            // exactly as reported. Changing everything first and reporting afterwards could put
            // wrong rows here.
            for (int i = first; i <= last; ++i) seen.insert(i, rows_.at(i));
            reported += last - first + 1;
        });
        QObject::connect(&rows, &Model::rowsRemoved, [this](const QModelIndex&, int first, int last) {
            seen.remove(first, last - first + 1);
            reported += last - first + 1;
        });
        QObject::connect(&rows, &Model::dataChanged,
                         [this](const QModelIndex& first, const QModelIndex& last) {
                             for (int i = first.row(); i <= last.row(); ++i) seen[i] = rows_.at(i);
                             reported += last.row() - first.row() + 1;
                         });
    }

    QList<PointsRow> seen;
    int reported = 0;

private:
    Rows<PointsRow>& rows_;
};

QList<PointsRow> table(const QString& teams) {
    QList<PointsRow> rows;
    for (const QChar team : teams) rows.append({team, 1});
    return rows;
}

TEST(Rows, ReportOnlyWhatDiffers) {
    struct Case {
        const char *before, *after;
        int reported;
    };
    // In the last case a and d stay, two rows change and one is inserted, which makes 3. From
    // "aaa" to "aa" the equal beginning and end overlap, and still just one row may be reported.
    for (const Case& c : {Case{"abcd", "abcd", 0},
                          {"abcd", "abXd", 1},
                          {"abcd", "abcde", 1},
                          {"abcd", "Xabcd", 1},
                          {"abcd", "acd", 1},
                          {"abcd", "", 4},
                          {"", "ab", 2},
                          {"aaa", "aa", 1},
                          {"abcd", "aXYZd", 3}}) {
        Rows<PointsRow> rows;
        rows.set(table(c.before));
        Watcher view(rows);
        // The watcher came after the first table, so it is given that one by hand.
        view.seen = rows.list();
        rows.set(table(c.after));
        EXPECT_EQ(view.reported, c.reported) << c.before << " to " << c.after;
        EXPECT_EQ(view.seen, table(c.after)) << c.before << " to " << c.after;
    }
}

TEST(Rows, KeepAViewRightThroughAnyChanges) {
    SeededRandom random(4);
    Rows<PointsRow> rows;
    Watcher view(rows);
    for (int round = 0; round < 500; ++round) {
        QString teams;
        // Only three letters for up to eight rows, so that equal rows are frequent and the
        // matching is put to the test.
        for (int i = random.between(0, 8); i > 0; --i) teams += QChar('a' + random.between(0, 2));
        rows.set(table(teams));
        ASSERT_EQ(view.seen, table(teams)) << "round " << round;
    }
}

TEST(Rows, GiveTheirPropertiesByName) {
    Rows<PointsRow> rows;
    rows.set({{"Sierra", 12}});
    // Role numbers are the model's own choice, so the test looks the number up by the property's
    // name.
    const int points = rows.roleNames().key("points");
    EXPECT_EQ(rows.data(rows.index(0), points), 12);
    EXPECT_FALSE(rows.data(rows.index(0), Qt::DisplayRole).isValid());
}

}  // namespace

#include "rows_test.moc"
