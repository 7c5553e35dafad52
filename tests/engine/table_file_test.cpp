/*
 * Checks the reader of tab-separated tables: comments and blank lines are skipped, the first
 * remaining line names the columns, and cells are fetched by column name and type. Errors name the
 * file and line, so failure() catches them as text and cuts off the temporary folder.
 */
#include "table_file.h"
#include "failure.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

class Tables : public testing::Test {
protected:
    QString file(const QByteArray& text) {
        const QString path = folder.filePath("t.tsv");
        QFile stored(path);
        // EXPECT and not ASSERT, because ASSERT returns without a value and does not compile in a
        // method that gives one.
        EXPECT_TRUE(stored.open(QIODevice::WriteOnly));
        stored.write(text);
        return path;
    }
    /// What `work` throws, without the folder.
    template <class Work>
    QString failure(Work work) {
        try {
            work();
            return "none";
        } catch (const Failure& failure) {
            return failure.text().mid(folder.path().size() + 1);
        }
    }

    QTemporaryDir folder;
};

TEST_F(Tables, GiveTheirCellsByColumn) {
    const TableFile table(file("# riders\nName\tAge\tForm\n\nIñaki\t27\t0.5\n# more\nAna\t\t1\n"));
    ASSERT_EQ(table.rows().size(), 2U);
    EXPECT_EQ(table.rows()[0].text("Name"), "Iñaki");
    EXPECT_EQ(table.rows()[0].integer("Age"), 27);
    EXPECT_EQ(table.rows()[0].real("Form"), 0.5);
    // The line number counts the comments and the blank line too, so Ana stands in 6. An empty
    // cell fails only when it is read as a number, not on loading.
    EXPECT_EQ(failure([&] { table.rows()[1].integer("Age"); }), "t.tsv:6: \"\" is no whole number");
    EXPECT_EQ(failure([&] { table.rows()[1].text("Team"); }), "t.tsv:6: no column Team");
}

TEST_F(Tables, RefuseRowsWithMissingCells) {
    const QString path = file("Name\tAge\nAna\n");
    // The braces matter: with round brackets this would declare a new variable called path.
    EXPECT_EQ(failure([&] { TableFile{path}; }), "t.tsv:2: 1 cells instead of 2");
}

}  // namespace
