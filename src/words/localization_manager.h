#pragma once

#include "component.h"

#include <QHash>
#include <QPointer>
#include <QStringList>

/// The texts of the game in the language of the preference "SLanguageL". Scene 0 makes it; from then on it
/// is the kept component "LocalizationManager". A language is read from the word table when it is first
/// asked for.
class LocalizationManager : public Component {
    Q_OBJECT
public:
    /// The manager that woke last.
    static inline QPointer<LocalizationManager> instance;

    QStringList tags;                                   ///< the languages to load; the first is the default
    QString languageFile = ":/words.xml";               ///< the word table
    QString lang;                                       ///< tag of the present language
    QHash<QString, QHash<QString, QString>> languages;  ///< by tag: the words by key
    QHash<QString, QHash<QString, QString>> womens;     ///< the same: those that differ in a women's world

    LocalizationManager();

    /// The word in the present language, for the world that the texts speak of. A missing key or language is
    /// a Failure.
    QString GetWord(const QString& key);
    QString GetWord(const QString& lan, const QString& key);
    /// The same for a world that need not be the one they speak of.
    QString wordIn(bool womensWorld, const QString& key);

    QString Lang() const { return lang; }
    void Lang(const QString& lan);
    QString GetLang() const { return lang; }
    void SetLang(const QString& lan);

    void wake() override;
    void start() override;
    void frame() override;

private:
    void follow();
    void read(const QString& tag);
    QString find(const QString& lan, const QString& key, bool womensWorld);
};
