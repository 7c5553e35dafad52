#include "word_book.h"

#include <QDir>
#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

class WordBookTest : public testing::Test {
protected:
    QString file(const QString& name, const QString& content) {
        QFile file(folder.filePath(name));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(content.toUtf8());
        return file.fileName();
    }

    /// What is wrong with a file of these lines (cells between blanks) when a source has this content.
    QStringList faults(const QString& lines, const QString& source = {}) {
        WordBook book;
        book.read(file("room.tsv", "Key\tEN\tES\n" + QString(lines).replace(' ', '\t').replace('_', ' ')));
        book.checkRunTimeKeys();
        book.checkUse(file("screen.qml", source));
        return QStringList(book.faults()).replaceInStrings(folder.path() + '/', QString());
    }

    QTemporaryDir folder;
};

TEST_F(WordBookTest, FaultsAreNamedWithTheirPlace) {
    const struct {
        const char* name;
        QString lines;
        QString source;
        QString fault;  // how the only line begins; none if empty
    } cases[] = {
        {"all is there", "txtA %1_a %1_b", "Words.with(\"txtA\", 1)", ""},
        {"a key twice", "txtA a b\ntxtA a b", "", "room.tsv:3: txtA stands already in"},
        {"no text at all", "txtA\ntxtB a b", "Words.of('txtA') + Words.of('txtB')",
         "room.tsv:2: txtA has no text in EN"},
        {"a cell too many", "txtA a b c", "", "room.tsv:2: txtA has more texts than there are languages"},
        {"another place for a value", "txtA %1_a %2_b", "", "room.tsv:2: txtA has the places [%2] in ES"},
        {"values in another order", "txtA %1_%2 %2_%1", "", ""},
        {"a message's values in another order", "msgCA |_@ @_|", "",
         "room.tsv:2: msgCA has the places [@ |] in ES"},
        {"an unknown key", "txtA a b", "\n\nWords.of(\"txtB\")", "screen.qml:3: there is no word txtB"},
        {"an unknown key without its usual start", "txtA a b", "Words.of('Casa')",
         "screen.qml:1: there is no word Casa"},
        {"a key in a comment", "txtA a b", "    // as \"txtB\"", ""},
        {"keys made at run time", "txtA1 a b\ntxtA2 a b\n#run-time_txtA1..2", "Words.of(\"txtA\" + n)", ""},
        {"the beginning of no declared key", "txtA1 a b", "Words.of(\"txtA\" + n)",
         "screen.qml:1: there is no word txtA"},
        {"a missing run-time key", "txtA1 a b\n#run-time_txtA1..2", "", "room.tsv:3: there is no word txtA2"},
    };
    for (const auto& [name, lines, source, fault] : cases) {
        const QStringList found = faults(lines, source);
        EXPECT_EQ(found.size(), fault.isEmpty() ? 0 : 1) << name << ": " << qPrintable(found.join('\n'));
        EXPECT_EQ(found.value(0).left(fault.size()), fault) << name;
    }
}

TEST_F(WordBookTest, WomensWorldsHaveTextsOfTheirOwnWhereTheyNeedThem) {
    const struct {
        const char* name;
        QString lines, fault;
    } cases[] = {
        {"all is there", "txtRider\t\t%1 la", ""},
        {"an unknown key", "txtRidr\t\t%1 la", "women.tsv:2: there is no word txtRidr"},
        {"another place for a value", "txtRider\t\t%2 la", "women.tsv:2: txtRider has the places [%2] in ES"},
        {"a value lost", "txtRider\tshe", "women.tsv:2: txtRider has the places [] in EN"},
        {"a key twice", "txtRider\t\t%1 la\ntxtRider\t\t%1 la", "women.tsv:3: txtRider stands there twice"},
        {"a cell too many", "txtRider\t\t%1 la\t", "women.tsv:2: txtRider has more texts than there are"},
    };
    for (const auto& [name, lines, fault] : cases) {
        WordBook book;
        book.read(file("room.tsv", "Key\tEN\tES\ntxtRider\t%1 he\t%1 el\n"));
        book.readWomens(file("women.tsv", "Key\tEN\tES\n" + lines));
        EXPECT_EQ(book.faults().size(), fault.isEmpty() ? 0 : 1) << name;
        EXPECT_TRUE(book.faults().value(0).contains(fault)) << name;
        if (!fault.isEmpty()) continue;
        EXPECT_TRUE(book.xml().contains(R"(<EN Key="txtRider" Word="%1 he"/>)"));
        EXPECT_TRUE(book.xml().contains(R"(<ES Key="txtRider" Word="%1 el" Women="%1 la"/>)"));
    }
}

TEST_F(WordBookTest, EnglishStandsInForWhatIsNotTranslated) {
    for (const char* line : {"txtA\t%1 a", "txtA\t%1 a\t"}) {
        WordBook book;
        book.read(file("room.tsv", QString("Key\tEN\tES\n") + line));
        EXPECT_TRUE(book.faults().isEmpty()) << qPrintable(book.faults().join('\n'));
        ASSERT_EQ(book.untranslated().size(), 1);
        EXPECT_TRUE(book.untranslated().first().endsWith("room.tsv:2: txtA has no text in ES"));
        EXPECT_TRUE(book.xml().contains(R"(<ES Key="txtA" Word="%1 a"/>)"));
    }
}

TEST_F(WordBookTest, TableHoldsEveryTextAndUnusedKeysAreListed) {
    WordBook book;
    book.read(file("a.tsv", "Key\tEN\ntxtA\t<\"&\">\ntxtB\tb\n"));
    book.checkUse(file("screen.cpp", "label(\"txtB\")"));
    EXPECT_TRUE(book.xml().contains(R"(<EN Key="txtA" Word="&lt;&quot;&amp;&quot;&gt;"/>)"))
        << book.xml().constData();
    EXPECT_EQ(book.unused(), QStringList{"txtA"});
}

}  // namespace
