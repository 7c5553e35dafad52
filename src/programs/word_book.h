#pragma once

#include <QHash>
#include <QSet>
#include <QStringList>

#include <vector>

/// All texts of the game from the files of `words/`, one file a room, one line a key, one column a language.
/// A line `#run-time txtSpec1..9 txtOther` names keys that the code puts together at run time.
class WordBook {
public:
    void read(const QString& path);
    /// What some of these texts are in a women's world, in the languages that need another word there. To be
    /// called after the other files.
    void readWomens(const QString& path);

    /// Checks the keys that a source file uses: texts that begin like a key, and what is given to
    /// `Words.of`, `Words.with`, `Obtain` and `GetWord`.
    void checkUse(const QString& sourcePath);
    /// To be called after all files: are the keys of the run-time lines there?
    void checkRunTimeKeys();

    /// What is wrong, each behind its file and line.
    const QStringList& faults() const { return faults_; }
    /// The keys that still lack a language, each behind its place. English stands in for what is missing.
    const QStringList& untranslated() const { return untranslated_; }
    /// The keys that no source file uses, in the order of the files.
    QStringList unused() const;
    /// The word table that the game reads.
    QByteArray xml() const;

private:
    struct Word {
        QString key;
        QStringList texts;   // in the order of the languages
        QStringList womens;  // the same for women's worlds, empty where no other text is needed
    };
    struct RunTimeKey {
        QString key;
        QString place;
    };

    void readLanguages(const QStringList& columns, const QString& place);
    void readWord(const QStringList& cells, const QString& place);
    void readWomensWord(const QStringList& cells, const QString& place);
    void forEachLine(const QString& path, void (WordBook::*read)(const QStringList&, const QString&));
    void readRunTimeKeys(const QString& line, const QString& place);
    void checkMarkers(const Word& word, const QStringList& texts, const QString& place);
    bool isBeginningOfRunTimeKey(const QString& text) const;

    QStringList languages_;
    std::vector<Word> words_;
    QHash<QString, QString> places_;  // by key
    std::vector<RunTimeKey> runTimeKeys_;
    QSet<QString> used_;
    QStringList faults_;
    QStringList untranslated_;
};
