#pragma once

#include "languages.h"

#include <QObject>
#include <QVariantList>

/// The language that the screens are shown in, one for the whole program: its font, its direction and the
/// texts that `Words` hands to the QML.
class InterfaceLanguage : public QObject {
    Q_OBJECT
public:
    /// What stands in the place of a text that is not there.
    static inline const QString missingWord = "####";

    static InterfaceLanguage& shared();

    /// Shows everything in this language from now on. Nothing happens if it is shown already.
    void show(const Language& language);
    const Language& current() const { return Languages::at(tag_); }

    /// The texts speak of a women's world from now on, or of a men's: many languages have other words for its
    /// riders. Whoever puts a world into play says so.
    void speakOf(bool womensWorld);
    bool speaksOfWomen() const { return speaksOfWomen_; }

    /// The text of a key, with its line breaks and good line ends. A missing one is logged and shown as
    /// "####".
    Q_INVOKABLE QString word(const QString& key) const;
    /// The same for a world that need not be the one in play, as in a list of worlds.
    Q_INVOKABLE QString wordIn(bool womensWorld, const QString& key) const;
    /// The same, with the values in the places of %1, %2 and so on.
    Q_INVOKABLE QString filled(const QString& key, const QVariantList& values) const;
    /// Any text in capitals, by the rules of the language.
    Q_INVOKABLE QString capitals(const QString& text) const;
    /// A country of the game world by its code, by the name in the database in play if it has no other.
    Q_INVOKABLE QString country(int code) const;
    /// The day of a time that a saved game holds ("2026/12/30-09:41"), or that a league tells ("30/12/2026").
    Q_INVOKABLE QString date(const QString& saved) const;

    // Numbers as the language writes them, with as many digits behind the decimal sign
    Q_INVOKABLE QString number(double value, int digits = 0) const;         ///< "1,234"
    Q_INVOKABLE QString change(double value, int digits = 0) const;         ///< "+2"
    Q_INVOKABLE QString percent(double value, int digits = 0) const;        ///< "2%", "2 %", "%2"
    Q_INVOKABLE QString percentChange(double value, int digits = 0) const;  ///< "+2%"
    Q_INVOKABLE QString kilometres(double value, int digits = 0) const;     ///< "12 km"

    QString range(int first, int last) const;  ///< "56-67", also in a language that reads from the right

    /// A value for a text of this language. In one that reads from the right, "18 k" would turn into "k 18";
    /// in the others, a sentence that begins with an Arabic name would be read from the right.
    QString ownOrder(const QString& value) const;

    static QString withLineBreaks(QString text) { return text.replace(u'¬', u'\n'); }

signals:
    void changed();

private:
    InterfaceLanguage() = default;
    QStringList families() const;
    QString signedPercent(const QString& number) const;
    QString fromTheLeft(const QString& figure) const;

    QString tag_;
    bool speaksOfWomen_ = false;
};
